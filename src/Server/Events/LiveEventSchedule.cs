namespace Ostrevan.Server.Events;

/// <summary>There is always one live event. Those in the file follow one another; after the last one all of them come again, as new
/// events.</summary>
public sealed class LiveEventSchedule
{
    public LiveEventSchedule(ServerContent content)
    {
        LiveEventData[] read = [];
        content.Use("Server/LiveEvents.json", text => read = JsonUtility.DeserializeObject<LiveEventData[]>(text)!);
        Events = read;
    }

    /// <summary>Of the first round.</summary>
    public LiveEventData[] Events { get; }

    public LiveEventData? FindByBattle(int battleId) => Array.Find(Events, found => found.BattleId == battleId);

    long Start => Events[0].StartDate;
    long RoundLength => Events[^1].EndDate - Start;

    /// <summary>None before the first one.</summary>
    public LiveEventData? FindRunning(long now) => now < Start ? null
        : Repeat(Array.Find(Events, found => (now - Start) % RoundLength < found.EndDate - Start)!, (now - Start) / RoundLength);

    public LiveEventData[] ListRunning(long now) => FindRunning(now) is { } running ? [running] : [];

    /// <summary>Of any round; none for an id that no event can have.</summary>
    public LiveEventData? Find(long eventId) => eventId - Events[0].EventId is >= 0 and var place
        ? Repeat(Events[place % Events.Length], place / Events.Length) : null;

    /// <summary>The last one of its kind that has begun. It may have ended while the player was on the way to it.</summary>
    public LiveEventData? FindLatest(LiveEventType type, long now)
    {
        var found = FindRunning(now);
        while (found != null && found.EventType != type) found = Find(found.EventId - 1);
        return found;
    }

    LiveEventData Repeat(LiveEventData found, long round) => new()
    {
        EventId = found.EventId + round * Events.Length, StartDate = found.StartDate + round * RoundLength,
        EndDate = found.EndDate + round * RoundLength, EventType = found.EventType,
        Element = found.Element, Name = found.Name, BattleId = found.BattleId, DungeonBackgroundIndex = found.DungeonBackgroundIndex,
        StartingMaxEnergy = found.StartingMaxEnergy, MapLitterLocatorName = found.MapLitterLocatorName,
        MapLitterFileBase = found.MapLitterFileBase, ShopCacheRecipeBase = found.ShopCacheRecipeBase,
        BattleLootRewards = found.BattleLootRewards, BattleMods = found.BattleMods, RewardsPerTier = found.RewardsPerTier,
        LeaderboardRewardsRecipeBase = found.LeaderboardRewardsRecipeBase,
    };
}
