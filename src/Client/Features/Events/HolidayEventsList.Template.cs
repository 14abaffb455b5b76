namespace Ostrevan.Client;

public sealed partial class HolidayEventsList
{
    public static HolidayEventsList Create()
    {
        var scroller = Kit.List();
        var list = new HolidayEventsList { Scroller = scroller };
        scroller.Source = list;
        scroller.Object.Add(list);
        scroller.Object.Growing();
        return list;
    }
}
