namespace Ostrevan;

/// <summary>What a player sees of the own kingdom.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Social+RoomInfo")]
public sealed class KingdomRoomInfo
{
    [BlobPack] public string Context = "";
    [BlobPack] public List<KingdomMemberInfo> MemberInfos = [];
    /// <summary>By tier.</summary>
    [BlobPack] public ResourceChange[] BazaarTierRewardRecipes { get; set; } = [];
    [BlobPack] public int CurrentAllTimeRank { get; set; } = -1;
    [BlobPack] public int CurrentSeasonRank { get; set; } = -1;
    /// <summary>None for a player without one.</summary>
    [BlobPack] public Kingdom? Kingdom { get; set; }
    [BlobPack] public ResourceRecipe[] KingdomDefenseFailedRewardRecipes { get; set; } = [];
    [BlobPack] public ResourceRecipe[] KingdomDefenseRewardRecipes { get; set; } = [];
    [BlobPack] public ResourceRecipe? NextCrestRewardRecipe { get; set; }
    [BlobPack] public Dictionary<string, ResourceRecipe> SeasonLeaderboardRewards { get; set; } = [];

    public int GetHighestMemberRank() => GetHighestRank(MemberInfos);

    /// <summary>Of those who were seen lately.</summary>
    public int GetHighestActiveMemberRank(long date) =>
        GetHighestRank(MemberInfos.Where(member => member.LastSeenDate >= date - GameVariables.Inst.KingdomInactivityTimeSeconds));

    public ResourceChange? GetCurrentBazaarPurchaseReward() =>
        Kingdom is { BazaarRewardTier: >= 0 and var tier } && tier < BazaarTierRewardRecipes.Length ? BazaarTierRewardRecipes[tier] : null;

    static int GetHighestRank(IEnumerable<KingdomMemberInfo> members) =>
        members.Select(member => member.KingdomRank).Append(0).Max();
}
