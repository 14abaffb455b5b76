namespace Ostrevan;

/// <summary>What the quests room has on offer.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Quests+RoomInfo")]
public sealed class QuestsRoomInfo
{
    [BlobPack] public LiveEventData[]? ActiveLiveEvents;

    /// <summary>None between two seasons.</summary>
    [BlobPack] public SeasonData? ActiveSeasonData;
    [BlobPack] public PvPTourneyData[]? ActiveTourneys;

    /// <summary>By quest.</summary>
    [BlobPack] public Dictionary<int, ResourceChange[]> CurrentFirstTimeClearQuestRewards = [];

    /// <inheritdoc cref="CurrentFirstTimeClearQuestRewards"/>
    [BlobPack] public Dictionary<int, ResourceChange[]> CurrentQuestRewards = [];
}

/// <summary>What the dungeon of a chapter can give.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Quests+PossibleDungeonRewards")]
public sealed class PossibleDungeonRewards
{
    [BlobPack] public string CrystalType = "";
    [BlobPack] public List<int> GearIds = [];
    [BlobPack] public List<int> MinionIds = [];
    [BlobPack] public int RelicType;
    [BlobPack] public List<string> ShardTypes = [];
    [BlobPack] public List<int> SpellIds = [];
}
