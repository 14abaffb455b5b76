namespace Ostrevan.Client;

public sealed partial class HolidayEventsList
{
    /// <summary>What the list takes beyond its rows: above for a badge, on its left for the frame of the row that is selected.
    /// </summary>
    public const float BadgeRoom = 18, FrameRoom = 12;

    /// <param name="tasksIcon">Keeps its own picture on ordinary days.</param>
    public static HolidayEventsList Create(Image tasksIcon)
    {
        var scroller = Kit.List();
        scroller.Padding = new Padding(FrameRoom, 0, BadgeRoom, BadgeRoom);
        scroller.Spacing = 14;
        var list = new HolidayEventsList { Scroller = scroller, TasksIcon = new TWImage { Image = tasksIcon } };
        scroller.Source = list;
        scroller.Object.Add(list);
        scroller.Object.Add(list.TasksIcon);
        return list;
    }
}
