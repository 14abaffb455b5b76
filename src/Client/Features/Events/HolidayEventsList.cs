namespace Ostrevan.Client;

/// <summary>What is on for a limited time: holiday events, the next gift, adventures and the quest pass, in this order.</summary>
public sealed partial class HolidayEventsList : VyrnBehaviour, IListSource
{
    public enum TimedEventType { HolidayEvent, Adventure, QuestPass, Freebie, None }

    Action<TimedEventType, int>? onTimedEventSelected;
    TimedEvent[] events = [];
    int dateOffset;

    public required ListView Scroller { get; init; }
    /// <summary>On the way to the day's tasks, which holidays decorate.</summary>
    public required TWImage TasksIcon { get; init; }

    /// <summary>What is shown now.</summary>
    public IReadOnlyList<TimedEvent> Events => events;

    /// <summary>Where the player takes part.</summary>
    public static string ScreenOf(TimedEventType type) => type switch
    {
        TimedEventType.HolidayEvent => AssetAddressConstants.Menu_HolidayEvent,
        TimedEventType.Adventure => AssetAddressConstants.Menu_Adventure,
        TimedEventType.QuestPass => AssetAddressConstants.Menu_QuestPass,
        TimedEventType.Freebie => AssetAddressConstants.Menu_FreebieInterstitial,
        _ => throw new InvalidOperationException($"Unhandled Timed Event Selected {type}"),
    };

    public void Initialize(Action<TimedEventType, int> onSelected) => onTimedEventSelected = onSelected;

    /// <param name="room">Knows the rewards.</param>
    public void SetData(Member member, AnchorRoomInfo room)
    {
        dateOffset = member.GetDateOffset();
        var found = new TimedEvents(member, room, onUpdated: () =>
        {
            if (this.Exists()) SetData(member, room);
        });
        events = [.. found.Find()];
        if (found.FindTasksIcon() is { Length: > 0 } icon) TasksIcon.SetImageAddress(icon);
        else TasksIcon.ClearImage(setInactive: false);
        MecUtility.ReloadScrollerWhenActiveInHierarchy(this, Scroller, keepPosition: true);
        Object.SetActive(events.Length > 0);
    }

    public int GetNumberOfCells(ListView list) => events.Length;
    public float GetCellViewSize(ListView list, int dataIndex) => HolidayEventButton.Height;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(HolidayEventButton.Template);
        cell.OnSelected = onTimedEventSelected;
        cell.SetData(events[dataIndex], dateOffset);
        return cell;
    }
}
