namespace Ostrevan.Server.Events;

/// <summary>There is always one live event. Those in the file follow one another; after the last one all of them come again, as new
/// events. One that is added to the file takes turns from its start date on.</summary>
public sealed class LiveEventSchedule
{
    /// <summary>For more than five hundred years.</summary>
    const int MostRounds = 10_000;

    static readonly LastingIds ids = new(firstRows: 5);

    readonly record struct Turn(LiveEventData Event, long Round, long Start)
    {
        public long End => Start + Event.EndDate - Event.StartDate;
    }

    public LiveEventSchedule(ServerContent content)
    {
        LiveEventData[] read = [];
        content.Use("Server/LiveEvents.json", text => read = JsonUtility.DeserializeObject<LiveEventData[]>(text)!);
        Events = read;
    }

    /// <summary>Of the first round.</summary>
    public LiveEventData[] Events { get; }

    public LiveEventData? FindByBattle(int battleId) => Array.Find(Events, found => found.BattleId == battleId);

    IEnumerable<Turn> Turns
    {
        get
        {
            var start = Events[0].StartDate;
            for (var round = 0; round < MostRounds; round++)
                foreach (var found in Events)
                {
                    if (found.StartDate > start) continue;
                    var turn = new Turn(found, round, start);
                    yield return turn;
                    start = turn.End;
                }
        }
    }

    /// <summary>None before the first one.</summary>
    public LiveEventData? FindRunning(long now) =>
        now < Events[0].StartDate ? null : Describe(Turns.FirstOrDefault(turn => now < turn.End));

    public LiveEventData[] ListRunning(long now) => FindRunning(now) is { } running ? [running] : [];

    /// <summary>Of any round; none for an id that no event can have.</summary>
    public LiveEventData? Find(long eventId)
    {
        var place = ids.Read(eventId);
        return Describe(Turns.FirstOrDefault(turn => (turn.Event.EventId, turn.Round) == place));
    }

    /// <summary>The last one of its kind that has begun. It may have ended while the player was on the way to it.</summary>
    public LiveEventData? FindLatest(LiveEventType type, long now) =>
        Describe(Turns.TakeWhile(turn => turn.Start <= now).LastOrDefault(turn => turn.Event.EventType == type));

    static LiveEventData? Describe(Turn turn) =>
        turn.Event?.Repeat(ids.Create(turn.Event.EventId, turn.Round), turn.Start, turn.End);
}
