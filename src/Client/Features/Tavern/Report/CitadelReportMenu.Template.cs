namespace Ostrevan.Client;

public sealed partial class CitadelReportMenu
{
    public const string Address = AssetAddressConstants.Menu_CitadelReportMenu;
    const float Width = 940, ArrowSize = 56, BarHeight = 40, ButtonWidth = 340;

    [Template(Address)]
    static SceneObject Build()
    {
        CitadelReportMenu menu = null!;
        var (toggles, group, experience) = (new ToggleGroup(), Kit.Heading(""),
            Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter));
        var cycle = new CycleValueInt { Text = group };
        Button less = Kit.IconButton("SA_MenuIcons[back]", cycle.DecrementValue, ArrowSize),
            more = Kit.IconButton("SA_MenuIcons[next]", cycle.IncrementValue, ArrowSize);
        (cycle.ButtonDecrease, cycle.ButtonIncrease) = (less, more);
        experience.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        menu = new CitadelReportMenu
        {
            MenuRoomRequest = (int)RoomType.Tavern, SubTitleText = Kit.Text("", alignment: Anchor.MiddleCenter),
            XPProgress = ProgressBar.Create("bar_brass"), ExperienceText = experience, SkillGroupSelector = cycle,
            SkillsDisplay = [.. Enumerable.Range(0, Constants.CitadelSkillsPerGroup).Select(_ => CitadelSkillDisplay.Create(
                toggles, () => menu.RefreshConfirmButton()))],
            ConfirmButton = Kit.CallToAction("[CITADEL_LEVEL_UP]", () => menu.OnActionEvent()),
            ResetLevelsButton = TWButton.On(Kit.Button("", () => menu.ResetCitadelLevel())), ResetLevelHelp = Kit.Note(""),
        };
        menu.XPProgress.Object.Add(Kit.Stretched(experience).Object);
        menu.ResetLevelHelp.Alignment = Anchor.MiddleCenter;
        var selector = Kit.Row(10, less, group.Object.Growing(), more).Tall(ArrowSize);
        selector.Add(cycle);
        selector.Add(toggles);
        return Kit.Popup(
            "[CITADEL_NAME]", menu, Width, menu.SubTitleText.Object, menu.XPProgress.Object.Tall(BarHeight), selector,
            Kit.Column(10, [.. menu.SkillsDisplay.Select(skill => skill.Object)]), menu.ResetLevelHelp.Object,
            Kit.Row(menu.ResetLevelsButton.Object.Sized(ButtonWidth), menu.ConfirmButton.Object));
    }
}
