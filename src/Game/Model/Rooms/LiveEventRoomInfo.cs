namespace Ostrevan;

/// <summary>The live events that run now. The room of a single event tells of that one, too.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Event+RoomInfo")]
public class LiveEventRoomInfo
{
    [BlobPack] public LiveEventData[]? ActiveLiveEvents;

    /// <summary>What the event sells next.</summary>
    [BlobPack] public ResourceRecipe? CurrentShopCacheItem;

    /// <summary>The one that the room is about. The list of all is about none.</summary>
    public virtual LiveEventData? ActiveLiveEvent { get => null; set { } }

    public virtual ResourceRecipe[]? LeaderboardRewards => null;
    public virtual ILeaderboardEntry[]? LeaderboardEntries => null;
}

[BlobPack("Ostrevan.Client.ClientRoom_EventSiege+SiegeRoomInfo")]
public sealed class SiegeRoomInfo : LiveEventRoomInfo
{
    [BlobPack] public LiveEventData? ActiveSiegeEvent;

    public override LiveEventData? ActiveLiveEvent { get => ActiveSiegeEvent; set => ActiveSiegeEvent = value; }
}

[BlobPack("Ostrevan.Client.ClientRoom_EventDungeon+EventDungeonRoomInfo")]
public sealed class EventDungeonRoomInfo : LiveEventRoomInfo
{
    [BlobPack] public LiveEventData? ActiveEventDungeonEvent;
    [BlobPack] public LiveEventLeaderboardEntry[]? DungeonLeaderboardEntries;
    [BlobPack] public ResourceRecipe[]? DungeonLeaderboardRewards;

    public override LiveEventData? ActiveLiveEvent { get => ActiveEventDungeonEvent; set => ActiveEventDungeonEvent = value; }
    public override ResourceRecipe[]? LeaderboardRewards => DungeonLeaderboardRewards;
    public override ILeaderboardEntry[]? LeaderboardEntries => DungeonLeaderboardEntries;
}
