using static Ostrevan.Kingdom;

namespace Ostrevan.Server.Social;

/// <summary>Shows players their kingdom, with what it can still earn.</summary>
sealed class KingdomView(GameServer server, Member member)
{
    readonly long now = Utc.GetDate();

    public KingdomRoomInfo Describe(string context)
    {
        var rules = GameVariables.Inst;
        var room = new KingdomRoomInfo
        {
            Context = context,
            SeasonLeaderboardRewards = server.Recipes.Of(rules.KingdomSeasonLeaderboardRecipeIds.Values),
            BazaarTierRewardRecipes =
            [
                .. Enumerable.Range(0, rules.GetMaxBazaarPurchaseTier())
                    .Select(tier => server.Recipes.ChangesOf(rules.GetBazaarDailyPurchaseRewardRecipeName(tier))[0]),
            ],
        };
        if (KingdomKeeper.TryFind(server, member.KingdomId) is not { } keeper || !keeper.Has(member.MemberId)) return room;

        var (kingdom, season) = (keeper.Kingdom, SeasonDataManager.GetActiveSeasonId(now));
        (room.Kingdom, room.MemberInfos) = (kingdom, keeper.DescribeMembers());
        kingdom.UgcMemberInfo = server.DescribePlayers(kingdom.GetUgcMemberIds().Where(author => !keeper.Has(author)));
        room.CurrentAllTimeRank = KingdomSearch.FindRank(server.Kingdoms, kingdom, other => other.Crests);
        room.CurrentSeasonRank = KingdomSearch.FindRank(server.Kingdoms, kingdom, other => other.GetTotalSeasonCrests(season));
        room.NextCrestRewardRecipe = Find(KingdomCrests.RewardOf(kingdom.GetWeeklyKingdomCrestRewardTier(kingdom.LastResetDate)));
        if (kingdom.GetActiveKingdomDefenseProgress() is not { Tier: var tier }) return room;
        room.KingdomDefenseRewardRecipes = FindRewards(tier, isWon: true);
        room.KingdomDefenseFailedRewardRecipes = FindRewards(tier, isWon: false);
        return room;
    }

    ResourceRecipe[] FindRewards(int tier, bool isWon) =>
    [
        .. Enumerable.Range(0, (int)DefenseRank.Count).Select(rank => Find(KingdomDefenses.RewardOf(tier, (DefenseRank)rank, isWon)))
            .OfType<ResourceRecipe>(),
    ];

    ResourceRecipe? Find(string name) => server.Recipes.ByName.GetValueOrDefault(name);
}
