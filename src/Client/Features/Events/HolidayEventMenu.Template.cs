namespace Ostrevan.Client;

public sealed partial class HolidayEventMenu
{
    const float StagesHeight = 420, TaskHeight = 176;

    [Template(AssetAddressConstants.Menu_HolidayEvent)]
    static SceneObject Build()
    {
        var (stages, time, tier) = (Kit.List(horizontal: true), Kit.Note("", Palette.Cream),
            Kit.Text("", FontSizes.Title, Palette.Ink, bold: true, Anchor.MiddleCenter));
        (stages.Spacing, stages.CentersCells) = (16, true);
        var menu = new HolidayEventMenu
        {
            MenuRoomRequest = (int)RoomType.Anchor, TitleLabel = Kit.Heading(""), TaskTierLabel = tier,
            TaskDescriptionLabel = Kit.Text("", color: Palette.Ink, bold: true),
            TaskProgressBar = ProgressBar.Create("bar_brass", height: 34, isTold: true),
            ClaimHelpLabel = Kit.Text("", alignment: Anchor.MiddleCenter),
            TimerLabel = time, TimerGroup = Kit.Row(Kit.Hourglass(time)), Scroller = stages,
        };
        var task = Kit.Parchment(Kit.Row(
            24, tier.Object.Sized(90, 90), Kit.Column(14, menu.TaskDescriptionLabel, menu.TaskProgressBar).Growing())).Tall(TaskHeight);
        return Kit.Screen(menu.TitleLabel, menu, menu.TimerGroup.Tall(34), task, Kit.Spacer(0.2f), menu.ClaimHelpLabel.Object.Tall(44),
            stages.Object.Sized(height: StagesHeight), Kit.Spacer());
    }

    [Sample]
    static MenuData Sample(Member member)
    {
        var now = member.GetDate();
        return new InitData((HolidayEventDataManager.GetActiveHolidayEvents(now)?[0] ?? HolidayEventDataManager.GetNextEvent(now))?.Id
            ?? 1);
    }
}
