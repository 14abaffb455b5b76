using Newtonsoft.Json;

namespace Ostrevan;

public sealed partial class GameVariables
{
    public Dictionary<string, float> CreateKingdomCost { get; private set; } = new() { ["Coin"] = 5000 };
    public int KingdomMinNameLength { get; private set; } = 3;
    public int KingdomMaxNameLength { get; private set; } = 20;
    public int KingdomMaxMemberCount { get; private set; } = 30;
    public int KingdomRankRequiredForRankChanges { get; private set; } = 2;
    public int KingdomRankRequiredForKicking { get; private set; } = 2;
    public int KingdomAdminRank { get; private set; } = 2;
    public int KingdomTreasurerRank { get; private set; } = 2;
    public int KingdomInviteRank { get; private set; } = 1;
    public long KingdomInactivityTimeSeconds { get; private set; } = 2592000;
    public long KingdomInactivityLongTimeSeconds { get; private set; } = 31536000;
    public int KingdomActivityLogLimit { get; private set; } = 100;
    public int KingdomSearchLimit { get; private set; } = 20;
    public int[] KingdomPlayStyleCasualIndexes { get; private set; } = [0, 1];
    public int[] KingdomPlayStyleBalancedIndexes { get; private set; } = [1, 2, 3];
    public int[] KingdomPlayStyleHardcoreIndexes { get; private set; } = [3, 4];

    public CharacterStats KingdomTitleMasterOfCoinStatBonus { get; private set; } = new() { CoinBonus = 5 };
    public CharacterStats KingdomTitleMasterOfArmsStatBonus { get; private set; } = new() { HonorBonus = 10 };
    public CharacterStats KingdomTitleMasterOfCrestsStatBonus { get; private set; } = new() { ExperienceBonus = 5 };

    public int[] KingdomRewardsCrestPerTier { get; private set; } =
        [50, 100, 250, 500, 750, 1000, 2000, 4000, 6000, 9000, 12000, 15000, 18000];

    /// <summary>The file adds tiers but cannot replace them.</summary>
    public List<IngotReward> KingdomIngotMemberRewardTiers { get; } = [new(50, 5), new(150, 5), new(250, 10)];

    /// <summary>The reward recipes by the first leaderboard position of their band.</summary>
    public Dictionary<int, string> KingdomSeasonLeaderboardRecipeIds { get; private set; } = new()
    {
        [0] = "reward_kingdom_season_leaderboard_0",
        [1] = "reward_kingdom_season_leaderboard_1",
        [3] = "reward_kingdom_season_leaderboard_2",
        [5] = "reward_kingdom_season_leaderboard_3",
        [10] = "reward_kingdom_season_leaderboard_4",
        [20] = "reward_kingdom_season_leaderboard_5",
        [50] = "reward_kingdom_season_leaderboard_6",
        [100] = "",
    };

    [JsonIgnore]
    public int[] KingdomSeasonLeaderboardOrderedRankKeys { get; private set; } = null!;

    void InitialiseKingdoms()
    {
        KingdomMaxBazaarTier =
            Math.Min(KingdomBazaarStockpileCountPerTier.Length, KingdomBazaarUpgradePurchaseCount.Length) - 1;
        KingdomSeasonLeaderboardOrderedRankKeys = [.. KingdomSeasonLeaderboardRecipeIds.Keys.Order()];
    }

    public int GetMaxWeeklyKingdomCrestRewardTier() => KingdomRewardsCrestPerTier.Length;

    public int GetWeeklyKingdomCrestRewardTier(int crests) =>
        KingdomRewardsCrestPerTier.TakeWhile(threshold => threshold <= crests).Count();

    /// <param name="rewardFlags">One bit for each tier that has paid already.</param>
    public int GetBonusIngotRewards(int crests, int oldCrests, int rewardFlags, out int newFlags)
    {
        newFlags = rewardFlags;
        var ingots = 0;
        for (var tier = 0; tier < KingdomIngotMemberRewardTiers.Count; tier++)
        {
            var reward = KingdomIngotMemberRewardTiers[tier];
            var flag = 1 << tier;
            if (oldCrests >= reward.RequiredCrests || crests < reward.RequiredCrests || (rewardFlags & flag) != 0)
                continue;
            newFlags |= flag;
            ingots += reward.IngotsRewarded;
        }
        return ingots;
    }

    public string GetKingdomSeasonLeaderboardRewardRecipeId(int position) =>
        GetKingdomSeasonLeaderboardRewardRecipeId(position, KingdomSeasonLeaderboardOrderedRankKeys.Length - 1, out _);

    /// <param name="startIndex">The highest band to look at.</param>
    /// <param name="index">The band of the position, or -1.</param>
    public string GetKingdomSeasonLeaderboardRewardRecipeId(int position, int startIndex, out int index)
    {
        for (index = startIndex; index >= 0; index--)
        {
            var firstPosition = KingdomSeasonLeaderboardOrderedRankKeys[index];
            if (firstPosition <= position) return KingdomSeasonLeaderboardRecipeIds[firstPosition];
        }
        return "";
    }
}
