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

    /// <summary>None before the first one.</summary>
    public LiveEventData? FindRunning(long now)
    {
        var start = Events[0].StartDate;
        var length = Events[^1].EndDate - start;
        if (now < start) return null;
        var round = (now - start) / length;
        var (shift, first) = (round * length, round * Events.Length);
        return Array.Find(Events, found => now - shift < found.EndDate) is { } running
            ? Repeat(running, running.EventId + first, shift) : null;
    }

    static LiveEventData Repeat(LiveEventData found, long id, long shift) => new()
    {
        EventId = id, StartDate = found.StartDate + shift, EndDate = found.EndDate + shift, EventType = found.EventType,
        Element = found.Element, Name = found.Name, BattleId = found.BattleId, DungeonBackgroundIndex = found.DungeonBackgroundIndex,
        StartingMaxEnergy = found.StartingMaxEnergy, MapLitterLocatorName = found.MapLitterLocatorName,
        MapLitterFileBase = found.MapLitterFileBase, ShopCacheRecipeBase = found.ShopCacheRecipeBase,
        BattleLootRewards = found.BattleLootRewards, BattleMods = found.BattleMods, RewardsPerTier = found.RewardsPerTier,
        LeaderboardRewardsRecipeBase = found.LeaderboardRewardsRecipeBase,
    };
}
