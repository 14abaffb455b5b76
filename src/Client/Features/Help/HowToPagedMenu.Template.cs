namespace Ostrevan.Client;

public partial class HowToPagedMenu
{
    const float Width = 900, PageHeight = 470;

    /// <summary>For each lesson a title, and pages with the names of their texts and a piece of the board.</summary>
    static readonly Dictionary<Tutorials.Id, (string Title, (string Text, string[] Gems)[] Pages)> lessons = new()
    {
        [Tutorials.Id.BasicBattle] = ("[GUIDE_BASICBATTLE_TITLE]", [match, skulls, shields]),
        [Tutorials.Id.BasicSpells] = ("[GUIDE_BASICSPELLS_TITLE]", [mana, casting]),
        [Tutorials.Id.AdvancedBattle] = ("[GUIDE_ADVANCEDBATTLE_TITLE]", [bigGems, lines]),
        [Tutorials.Id.ElementalDamage] = ("[GUIDE_ELEMENTALDAMAGE_TITLE]", [elements, affinities]),
        [Tutorials.Id.CombinedBattle] = ("[GUIDE_COMBINEDBATTLE_TITLE]", [match, skulls, shields, mana, casting, bigGems, lines]),
    };

    static (string, string[]) match => ("BATTLE_MATCH", ["spIlf", "fIpId", "ldfsp"]);
    static (string, string[]) skulls => ("BATTLE_SKULLS", ["lpfid", "fSSSi", "idlpf"]);
    static (string, string[]) shields => ("BATTLE_SHIELDS", ["SSS", "FFF"]);
    static (string, string[]) mana => ("SPELLS_MANA", ["lsidp", "dPPPf", "fidls"]);
    static (string, string[]) casting => ("SPELLS_CAST", ["IPFLD"]);
    static (string, string[]) bigGems => ("BATTLE_BIGGEMS", ["pisld", "LLLLi", "dfpsf"]);
    static (string, string[]) lines => ("BATTLE_LINES", ["dfDls", "FFFFF", "plDsi"]);
    static (string, string[]) elements => ("ELEMENTS_WHEEL", ["IFPI", "LDL"]);
    static (string, string[]) affinities => ("ELEMENTS_SIGN", ["IPFLD"]);

    public static void Register(TemplateSource templates)
    {
        foreach (var (id, lesson) in lessons) templates.Register(AssetAddressUtility.HowToPlayMenu(id), () => Build(lesson.Title, lesson.Pages));
    }

    static SceneObject Build(string title, (string Text, string[] Gems)[] content)
    {
        var pages = content.Select(static page => HowToTransitionPage.Create(page.Text, GemPicture.Build(page.Gems))).ToArray();
        var group = new ToggleGroup();
        var menu = new HowToPagedMenu { TutorialPages = pages, PageToggles = [.. pages.Select(_ => Kit.RadioButton("", group))] };
        foreach (var (i, toggle) in menu.PageToggles.Index()) toggle.SwitchedOn = () => menu.BeginShowPage(i);
        var cycle = menu.PageNavigationCycle;
        cycle.ButtonDecrease = Kit.IconButton("SA_MenuIcons[back]", cycle.DecrementValue, 60);
        cycle.ButtonIncrease = Kit.IconButton("SA_MenuIcons[next]", cycle.IncrementValue, 60);
        cycle.OnValueChanged += menu.CyclePage;
        var navigation = Kit.Row(10, [cycle.ButtonDecrease.Object, .. menu.PageToggles.Select(static toggle => toggle.Object.Sized(48, 48)), cycle.ButtonIncrease.Object]);
        foreach (var part in (Component[])[cycle, group, menu.NavigationCanvasController, menu.NavigationCanvasController.CanvasGroup!]) navigation.Add(part);
        return Kit.Popup(
            title, menu, Width, new SceneObject("Pages", new RectTransform()) { new ClipMask(), pages.Select(static page => page.Object) }.Sized(height: PageHeight),
            navigation, Kit.Row(Kit.CallToAction("[CONTINUE]", menu.ButtonContinue).Object));
    }
}
