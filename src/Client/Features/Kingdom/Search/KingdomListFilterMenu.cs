using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Asks what kind of kingdom the player is looking for.</summary>
public sealed class KingdomListFilterMenu : VyrnMenu
{
    const int DigitsOfLevel = 3;
    const float FieldWidth = 130, LineHeight = 64, ClearSize = 56;

    KingdomSearchFilter initial = KingdomSearchFilter.Default;
    Action<KingdomSearchFilter>? onClose;

    public required InputField KingdomNameInput { get; init; }
    public required InputField HeroLevelInput { get; init; }
    public required InputField CitadelLevelInput { get; init; }
    public required Toggle Casual { get; init; }
    public required Toggle Balanced { get; init; }
    public required Toggle Hardcore { get; init; }

    [Template(AssetAddressConstants.Menu_KingdomListFilter)]
    static SceneObject Build()
    {
        var menu = new KingdomListFilterMenu
        {
            KingdomNameInput = Kit.InputField("[KINGDOM_FILTER_NAME]"), HeroLevelInput = Number(), CitadelLevelInput = Number(),
            Casual = Kit.CheckBox("[KINGDOM_STYLE_CASUAL]"), Balanced = Kit.CheckBox("[KINGDOM_STYLE_BALANCED]"),
            Hardcore = Kit.CheckBox("[KINGDOM_STYLE_HARDCORE]"),
        };
        var search = Kit.CallToAction("[KINGDOM_FILTER_SEARCH]", menu.CloseMenu);
        foreach (var field in (InputField[])[menu.KingdomNameInput, menu.HeroLevelInput, menu.CitadelLevelInput]) field.SubmitBy(search);
        return Kit.Popup("[KINGDOM_FILTER_HEADER]", menu, 920,
            Kit.Row(14, menu.KingdomNameInput.Object.Growing(), Kit.IconButton("SA_MenuIcons[close]", menu.ButtonClearName,
                ClearSize).Object)
                .Tall(LineHeight),
            Kit.Row(14, Kit.Text("[KINGDOM_FILTER_HERO]").Object.Growing(), menu.HeroLevelInput.Object).Tall(LineHeight),
            Kit.Row(14, Kit.Text("[KINGDOM_FILTER_CITADEL]").Object.Growing(), menu.CitadelLevelInput.Object).Tall(LineHeight),
            Kit.Row(10, menu.Casual.Object.Growing(), menu.Balanced.Object.Growing(), menu.Hardcore.Object.Growing()).Tall(LineHeight),
            Kit.Row(Kit.Button("[KINGDOM_FILTER_RESET]", menu.ButtonReset), Kit.Button("[KINGDOM_FILTER_CLEAR]", menu.ButtonClear),
                search));
    }

    static InputField Number()
    {
        var field = Kit.InputField();
        (field.Content, field.CharacterLimit) = (InputContent.Number, DigitsOfLevel);
        field.Object.Sized(FieldWidth, flexible: 0);
        return field;
    }

    [Sample]
    static MenuData Sample() => new InitData(null, _ => { });

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        initial = data.CurrentFilter ?? KingdomSearchFilter.Default;
        onClose = data.OnClose;
        KingdomNameInput.CharacterLimit = GameVariables.Inst.KingdomMaxNameLength;
        Show(initial);
        base.LoadData(menuData);
    }

    void Show(KingdomSearchFilter filter)
    {
        KingdomNameInput.SetTextWithoutNotify(filter.KingdomName);
        HeroLevelInput.SetTextWithoutNotify($"{Math.Max(0, filter.MinHeroLevel)}");
        CitadelLevelInput.SetTextWithoutNotify($"{Math.Max(0, filter.MinCitadelLevel)}");
        Casual.SetWithoutNotify(filter.IsCasual);
        Balanced.SetWithoutNotify(filter.IsBalanced);
        Hardcore.SetWithoutNotify(filter.IsHardcore);
    }

    KingdomSearchFilter Read() =>
        new KingdomSearchFilter(
            KingdomNameInput.Text, MinHeroLevel: ReadLevel(HeroLevelInput), MinCitadelLevel: ReadLevel(CitadelLevelInput))
            .WithStyles(Casual.IsOn, Balanced.IsOn, Hardcore.IsOn);

    static int ReadLevel(InputField field) =>
        int.TryParse(field.Text, NumberStyles.None, CultureInfo.InvariantCulture, out var level) && level > 0 ? level : -1;

    public void ButtonClearName() => KingdomNameInput.Text = "";
    public void ButtonReset() => Show(initial);
    public void ButtonClear() => Show(KingdomSearchFilter.Default);

    public override void CloseMenu()
    {
        onClose?.Invoke(Read());
        onClose = null;
        base.CloseMenu();
    }

    /// <summary>Away without a search.</summary>
    public override void OnCloseButton()
    {
        onClose = null;
        base.OnCloseButton();
    }

    /// <param name="currentFilter">None before the first search.</param>
    public sealed class InitData(KingdomSearchFilter? currentFilter, Action<KingdomSearchFilter> onClose) : MenuData
    {
        public KingdomSearchFilter? CurrentFilter { get; } = currentFilter;
        public Action<KingdomSearchFilter> OnClose { get; } = onClose;
    }
}
