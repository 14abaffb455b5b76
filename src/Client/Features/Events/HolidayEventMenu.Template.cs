namespace Ostrevan.Client;

public sealed partial class HolidayEventMenu
{
    const float TierSize = 90;

    [Template(AssetAddressConstants.Menu_HolidayEvent)]
    static SceneObject Build()
    {
        var stages = Kit.List(horizontal: true);
        var time = Kit.Note("", Palette.QuietInk);
        var tier = Kit.Text("", FontSizes.Title, Palette.Ink, bold: true, Anchor.MiddleCenter);
        stages.Spacing = 16;
        stages.CentersCells = true;
        var menu = new HolidayEventMenu
        {
            MenuRoomRequest = (int)RoomType.Anchor, TaskTierLabel = tier,
            TitleLabel = Kit.Text("", FontSizes.Title, Palette.Ink, bold: true),
            TaskDescriptionLabel = Kit.Text("", color: Palette.Ink, bold: true),
            TaskProgressBar = ProgressBar.Create("bar_brass", height: 34, isTold: true),
            ClaimHelpLabel = Kit.Text("", color: Palette.Ink),
            TimerLabel = time, TimerGroup = Kit.Row(0, Kit.Hourglass(time, onParchment: true), Kit.Spacer()), Scroller = stages,
        };
        var task = Kit.Parchment(Kit.Row(
            24, tier.Object.Sized(TierSize, TierSize), Kit.Column(10, menu.TaskDescriptionLabel, menu.TaskProgressBar).Growing()));
        task.GetComponent<VerticalGroup>()!.Padding = new Padding(32, 12);
        return SpeakerScreen.Build(
            menu, menu.place, menu.host, [menu.TitleLabel, menu.ClaimHelpLabel, menu.TimerGroup.Tall(34)], stages.Object, task);
    }

    [Sample]
    static MenuData Sample(Member member)
    {
        var now = member.GetDate();
        return new InitData((HolidayEventDataManager.GetActiveHolidayEvents(now)?[0] ?? HolidayEventDataManager.GetNextEvent(now))?.Id
            ?? 1);
    }
}
