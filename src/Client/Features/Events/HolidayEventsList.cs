namespace Ostrevan.Client;

/// <summary>What is on for a limited time: holiday events, the next gift, adventures and the quest pass, in this order.</summary>
public sealed partial class HolidayEventsList : VyrnBehaviour, IListSource
{
    public enum TimedEventType { HolidayEvent, Adventure, QuestPass, Freebie, None }

    Action<TimedEventType, int>? onTimedEventSelected;
    TimedEvent[] events = [];

    public required ListView Scroller { get; init; }

    /// <summary>What is shown now.</summary>
    public IReadOnlyList<TimedEvent> Events => events;

    public void Initialize(Action<TimedEventType, int> onSelected) => onTimedEventSelected = onSelected;

    /// <summary>Whether there is anything to show.</summary>
    public bool SetData(
        Member member, IReadOnlyDictionary<string, ResourceChange[]>? holidayEventRewards,
        IReadOnlyDictionary<string, ResourceChange[]>? adventureEventRewards, ResourceChange[]? questPassRewards,
        IReadOnlyDictionary<string, ResourceChange[]>? freebieRewards)
    {
        var found = new TimedEvents(member, freebieRewards ?? new Dictionary<string, ResourceChange[]>()).Find();
        events = [.. found.Select(timed => timed with { DateOffset = member.GetDateOffset() })];
        MecUtility.ReloadScrollerWhenActiveInHierarchy(this, Scroller, keepPosition: true);
        return events.Length > 0;
    }

    public int GetNumberOfCells(ListView list) => events.Length;
    public float GetCellViewSize(ListView list, int dataIndex) => HolidayEventButton.Height;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(HolidayEventButton.Template);
        cell.OnSelected = onTimedEventSelected;
        cell.SetData(events[dataIndex]);
        return cell;
    }
}
