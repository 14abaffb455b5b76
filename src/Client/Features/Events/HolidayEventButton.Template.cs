namespace Ostrevan.Client;

public sealed partial class HolidayEventButton
{
    public const float Height = 104;

    public static readonly Template<HolidayEventButton> Template = new("PF_HolidayEventButton", Build);

    static HolidayEventButton Build()
    {
        HolidayEventButton? row = null;
        var (ring, icon) = HubLook.Medallion(70);
        Label name = Kit.Text("", FontSizes.Note, bold: true), timer = Kit.Note("");
        (timer.Alignment, timer.Wraps, name.Wraps) = (Anchor.MiddleRight, false, false);
        name.Object.Add(new LayoutElement { FlexibleWidth = 1 });
        row = new HolidayEventButton
        {
            EventIcon = icon, EventNameLabel = name, TimerLabel = timer,
            ProgressBar = ProgressBar.Create("bar_brass", height: 26, isTold: true),
        };
        var button = Kit.NewButton();
        button.Clicked = row.ButtonOnPress;
        var body = Kit.Pressable("TimedEvent", button, "panel", ring, Kit.Column(6, Kit.Row(8, name, timer), row.ProgressBar).Growing());
        body.Add(row);
        body.Add(new HorizontalGroup
        {
            FillsAcross = false, Padding = new Padding(16, 22, 10, 10), Spacing = 14, ChildAlignment = Anchor.MiddleLeft,
        });
        row.NotificationIcon = MenuNotificationIcon.OnCorner(row);
        return row;
    }
}
