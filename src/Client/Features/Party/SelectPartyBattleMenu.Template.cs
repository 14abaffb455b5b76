namespace Ostrevan.Client;

public sealed partial class SelectPartyBattleMenu
{
    const float Width = 860, StepSize = 64, PictureHeight = 136, LineHeight = 64, NoteHeight = 58;

    [Template(AssetAddressConstants.Menu_PartySelectBattle)]
    static SceneObject Build()
    {
        SelectPartyBattleMenu menu = null!;
        var kinds = new ToggleGroup();
        var picture = new Image { Mode = ImageMode.Simple, RaycastTarget = false };
        menu = new SelectPartyBattleMenu
        {
            SkirmishBattleTypeToggle = Kit.Tab("[SKIRMISH]", kinds, () => menu.ToggleSkirmishOn()),
            DungeonBattleTypeToggle = Kit.Tab("[DUNGEON]", kinds, () => menu.ToggleDungeonOn()),
            BattleCycle = Steps(index => menu.CycleBattle(index)), DifficultyCycle = Steps(difficulty => menu.CycleDifficulty(difficulty)),
            BattleBackgroundImage = new TWImage { Image = picture }, BattleLabel = Kit.Heading(""),
            ChapterLabel = Kit.Text("", alignment: Anchor.MiddleCenter),
            HeroLabel = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter), DifficultyLabel = Line(bold: true),
            DifficultyLevelLabel = Line(bold: false),
            HarderLabel = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter),
            Visibility = PartyVisibilityChoice.Create(),
        };
        menu.HeroLabel.Wraps = false;
        menu.HeroLabel.Shrinks = true;
        var tabs = Kit.Row(10, menu.SkirmishBattleTypeToggle.Object.Growing(), menu.DungeonBattleTypeToggle.Object.Growing()).Tall(
            LineHeight);
        tabs.Add(kinds);
        var view = Kit.Stretched(picture).Object;
        view.Add(new AspectFitter { Mode = AspectMode.EnvelopeParent, Ratio = Constants.DungeonBackgroundAspectRatio });
        var place = new SceneObject("Place", new RectTransform()) { menu.BattleBackgroundImage, new ClipMask(), view }
            .Tall(PictureHeight);
        return Kit.Popup("[CHOOSE_PARTY_BATTLE]", menu, Width, tabs, place,
            Choose(menu.BattleCycle, Kit.Column(0, menu.BattleLabel, menu.ChapterLabel)), menu.HeroLabel,
            Choose(menu.DifficultyCycle, Kit.Column(0, menu.DifficultyLabel, menu.DifficultyLevelLabel)),
            menu.HarderLabel.Object.Tall(NoteHeight), Kit.Divider(),
            menu.Visibility.Object, Kit.Row(Kit.CallToAction("[CHOOSE_BATTLE]", menu.ButtonChoose)));
    }

    static Label Line(bool bold) => Kit.Text("", bold: bold, alignment: Anchor.MiddleCenter);

    static CycleValueInt Steps(Action<int> choose)
    {
        var cycle = new CycleValueInt { CanWrapValue = false, HideButtonsIfNoOptions = false };
        cycle.ButtonDecrease = Kit.IconButton("SA_MenuIcons[back]", cycle.DecrementValue, StepSize);
        cycle.ButtonIncrease = Kit.IconButton("SA_MenuIcons[next]", cycle.IncrementValue, StepSize);
        cycle.OnValueChanged += choose;
        return cycle;
    }

    static SceneObject Choose(CycleValueInt cycle, SceneObject shown)
    {
        var row = Kit.Row(16, cycle.ButtonDecrease!.Object, shown.Growing(), cycle.ButtonIncrease!.Object);
        row.Add(cycle);
        return row;
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(
        new PartyBattleOffers(member).Skirmishes[0], PartySamples.Describe(member), () => { });
}
