using static Ostrevan.Kingdom;

namespace Ostrevan.Server.Social;

/// <summary>Shows players their kingdom, with what it can still earn.</summary>
sealed class KingdomView(GameServer server, Member member)
{
    public KingdomRoomInfo Describe(string context)
    {
        if (KingdomKeeper.TryFind(server, member.KingdomId) is not { } keeper || !keeper.Has(member.MemberId))
            return DescribeRewards(server.Recipes, kingdom: null, context);
        var kingdom = keeper.Kingdom;
        kingdom.UgcMemberInfo = server.DescribePlayers(kingdom.GetUgcMemberIds().Where(author => !keeper.Has(author)));
        var room = DescribeRewards(server.Recipes, kingdom, context);
        room.MemberInfos = keeper.DescribeMembers();
        (room.CurrentAllTimeRank, room.CurrentSeasonRank) = KingdomSearch.FindRanks(server.Kingdoms, kingdom);
        return room;
    }

    public static KingdomRoomInfo DescribeRewards(Recipes recipes, Kingdom? kingdom, string context)
    {
        var rules = GameVariables.Inst;
        var room = new KingdomRoomInfo
        {
            Context = context, Kingdom = kingdom,
            SeasonLeaderboardRewards = recipes.Of(rules.KingdomSeasonLeaderboardRecipeIds.Values),
            BazaarTierRewardRecipes =
            [
                .. Enumerable.Range(0, rules.GetMaxBazaarPurchaseTier())
                    .Select(tier => recipes.ChangesOf(rules.GetBazaarDailyPurchaseRewardRecipeName(tier))[0]),
            ],
        };
        if (kingdom == null) return room;
        room.NextCrestRewardRecipe =
            recipes.ByName.GetValueOrDefault(KingdomCrests.RewardOf(kingdom.GetWeeklyKingdomCrestRewardTier(kingdom.LastResetDate)));
        if (kingdom.GetActiveKingdomDefenseProgress() is not { Tier: var tier }) return room;
        room.KingdomDefenseRewardRecipes = FindRewards(recipes, tier, isWon: true);
        room.KingdomDefenseFailedRewardRecipes = FindRewards(recipes, tier, isWon: false);
        return room;
    }

    static ResourceRecipe[] FindRewards(Recipes recipes, int tier, bool isWon) =>
    [
        .. Enumerable.Range(0, (int)DefenseRank.Count)
            .Select(rank => recipes.ByName.GetValueOrDefault(KingdomDefenses.RewardOf(tier, (DefenseRank)rank, isWon)))
            .OfType<ResourceRecipe>(),
    ];
}
