namespace Ostrevan.Client;

public sealed partial class HolidayEventsList
{
    /// <summary>What the list takes on its right for the bar, and above the first row for its badge.</summary>
    public const float BarRoom = 20, BadgeRoom = 18;

    public static HolidayEventsList Create()
    {
        var scroller = Kit.List();
        (scroller.Padding, scroller.Spacing) = (new Padding(0, BarRoom, BadgeRoom, BadgeRoom), 14);
        var list = new HolidayEventsList { Scroller = scroller };
        scroller.Source = list;
        scroller.Object.Add(list);
        return list;
    }
}
