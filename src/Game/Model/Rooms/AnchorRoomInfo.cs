namespace Ostrevan;

/// <summary>What the home hub has on offer.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Anchor+RoomInfo")]
public sealed class AnchorRoomInfo
{
    [BlobPack] public int ActiveKingdomDefenseBossId = -1;
    [BlobPack] public long ActiveKingdomDefenseEndDate;
    [BlobPack] public int ActiveKingdomDefenseEnergy = -1;
    [BlobPack] public long ActiveKingdomDefenseStartDate;
    [BlobPack] public LiveEventData[]? ActiveLiveEvents;
    [BlobPack] public long ActiveSeasonEndDate;
    [BlobPack] public string ActiveSeasonFileBase = "";
    [BlobPack] public int ActiveSeasonId = -1;
    [BlobPack] public float ActiveSeasonVersion;
    [BlobPack] public PvPTourneyData[]? ActiveTourneys;
    [BlobPack] public Dictionary<string, ResourceChange[]>? AdventureEventRewardRecipes;

    /// <summary>By quest.</summary>
    [BlobPack] public Dictionary<int, ResourceChange[]> CurrentFirstTimeClearQuestRewards = [];

    /// <inheritdoc cref="CurrentFirstTimeClearQuestRewards"/>
    [BlobPack] public Dictionary<int, ResourceChange[]> CurrentQuestRewards = [];

    [BlobPack] public ResourceChange? DailyLoginNextReward;
    [BlobPack] public ResourceChange[]? DailyLoginWeeklyRewards;
    [BlobPack] public Dictionary<string, ResourceChange[]>? FreebieRewardRecipes;
    [BlobPack] public Dictionary<string, ResourceChange[]>? HolidayEventDailyRewardRecipes;
    [BlobPack] public Dictionary<string, ResourceChange[]>? HolidayEventRewardRecipes;

    /// <summary>By level: the pass may rise, or a new one begin, while the player stays in the hub.</summary>
    [BlobPack] public ResourceChange[]? NextQuestPassRewards;

    [BlobPack] public Dictionary<string, ResourceChange[]>? QuestPassTaskRewards;

    /// <summary>How many fights at the kingdom's wall the player still has; 0 while nobody attacks it.</summary>
    public int CountDefenseFights(long now)
    {
        if (ActiveKingdomDefenseBossId < 1 || now < ActiveKingdomDefenseStartDate || now >= ActiveKingdomDefenseEndDate) return 0;
        return ActiveKingdomDefenseEnergy < 0 ? GameVariables.Inst.KingdomDefenseMemberEnergy : ActiveKingdomDefenseEnergy;
    }
}
