namespace Ostrevan.Client;

public sealed partial class CitadelReportMenu
{
    public const string Address = AssetAddressConstants.Menu_CitadelReportMenu;
    const float ArrowSize = 64, BarHeight = 36, GroupWidth = 560, ButtonWidth = 360;

    [Template(Address)]
    static SceneObject Build()
    {
        CitadelReportMenu menu = null!;
        var toggles = new ToggleGroup();
        var group = Kit.Heading("");
        var cycle = new CycleValueInt { Text = group };
        Button less = Kit.IconButton("SA_MenuIcons[back]", cycle.DecrementValue, ArrowSize),
            more = Kit.IconButton("SA_MenuIcons[next]", cycle.IncrementValue, ArrowSize);
        cycle.ButtonDecrease = less;
        cycle.ButtonIncrease = more;
        menu = new CitadelReportMenu
        {
            MenuRoomRequest = (int)RoomType.Tavern, MenuReplaceType = ReplaceType.PopOver,
            SubTitleText = Kit.Text("", color: Palette.Ink, bold: true),
            XPProgress = ProgressBar.Create("bar_brass", height: BarHeight, isTold: true), SkillGroupSelector = cycle,
            SkillsDisplay = [.. Enumerable.Range(0, Constants.CitadelSkillsPerGroup).Select(_ => CitadelSkillDisplay.Create(
                toggles, () => menu.RefreshConfirmButton()))],
            ConfirmButton = Kit.CallToAction("[CITADEL_LEVEL_UP]", () => menu.OnActionEvent()),
            ResetLevelsCost = TWButtonCost.Create(() => menu.ResetCitadelLevel(), "button"),
            ResetLevelHelp = Kit.Text("", color: Palette.Ink),
        };
        // Hidden while there is a skill to choose: then that comes first.
        menu.InitialSelection = more.Rectangle;
        var selector = Kit.Row(10, less, group.Object.Growing(), more).Tall(ArrowSize);
        selector.Add(new LayoutElement { PreferredWidth = GroupWidth, MinWidth = 0, FlexibleWidth = 0, LayoutPriority = 2 });
        selector.Add(cycle);
        selector.Add(toggles);
        return SpeakerScreen.Build(menu, chapter: 2, "Seneschal",
            [Kit.Text("[CITADEL_NAME]", FontSizes.Title, Palette.Ink, bold: true), menu.SubTitleText, menu.XPProgress.Object,
                menu.ResetLevelHelp],
            Kit.Row(24, [.. menu.SkillsDisplay.Select(skill => skill.Object)]),
            Kit.Row(30, selector, menu.ResetLevelsCost.Object, menu.ConfirmButton.Object.Sized(ButtonWidth)));
    }
}
