/*
 * Checks the kingdom's thresholds: crest tiers, bonus ingots, bazaar tiers and the recipes for
 * season ranks. The tests read the current GameVariables and change nothing in it. Their rows sit
 * on or next to the bounds, and beyond both ends of the tables, where the methods fall back to a
 * fixed answer instead of throwing.
 */
namespace Ostrevan.Game.Tests.Variables;

public class KingdomRuleTests
{
    static GameVariables Variables => GameVariables.Inst;

    [Theory]
    [InlineData(49, 0)]
    [InlineData(50, 1)]
    [InlineData(17999, 12)]
    [InlineData(18000, 13)]
    public void CrestsReachTiers(int crests, int tier) =>
        Assert.Equal(tier, Variables.GetWeeklyKingdomCrestRewardTier(crests));

    /// <summary>
    /// A tier pays when the old count was below its bound, the new one reaches it and its bit in
    /// flags is unset. With flags 2 the second tier is already paid, so 15 ingots remain of 20.
    /// From 50 to 150 only the second tier is crossed, which sets bit value 2.
    /// </summary>
    [Theory]
    [InlineData(40, 300, 0, 20, 7)]
    [InlineData(40, 300, 2, 15, 7)]
    [InlineData(50, 150, 0, 5, 2)]
    [InlineData(300, 400, 0, 0, 0)]
    public void EachTierOfIngotsPaysOnce(int oldCrests, int crests, int flags, int ingots, int newFlags)
    {
        Assert.Equal(ingots, Variables.GetBonusIngotRewards(crests, oldCrests, flags, out var result));
        Assert.Equal(newFlags, result);
    }

    /// <summary>
    /// Negative tiers still get an answer. Above the last tier the purchases for a reward keep
    /// rising, from 60 at tier 10 to 150 at tier 40, while the other two values stay at 30 and 50.
    /// </summary>
    [Theory]
    [InlineData(-3, 5, 2, 5)]
    [InlineData(2, 15, 9, 15)]
    [InlineData(10, 60, 30, 50)]
    [InlineData(40, 150, 30, 50)]
    public void BazaarTiers(int tier, int forReward, int forBetterDeals, int level) =>
        Assert.Equal((forReward, forBetterDeals, level),
            (Variables.GetBazaarPurchaseRequirements(tier), Variables.GetBazaarUpgradeRequirements(tier),
                Variables.GetEquivalentLevelForBazaarTier(tier)));

    [Theory]
    [InlineData(0, "reward_kingdom_season_leaderboard_0")]
    [InlineData(2, "reward_kingdom_season_leaderboard_1")]
    [InlineData(99, "reward_kingdom_season_leaderboard_6")]
    [InlineData(250, "")]
    [InlineData(-1, "")]
    public void SeasonRewards(int position, string recipeId) =>
        Assert.Equal(recipeId, Variables.GetKingdomSeasonLeaderboardRewardRecipeId(position));

    /// <summary>
    /// The rows agree with a search that runs down from startIndex to the first band the position
    /// reaches. Position 12 therefore stays in band 1 when the search starts there, and a negative
    /// start comes back unchanged.
    /// </summary>
    [Theory]
    [InlineData(4, 7, 2)]
    [InlineData(12, 1, 1)]
    [InlineData(-1, 7, -1)]
    [InlineData(4, -2, -2)]
    public void BandsOfTheSeason(int position, int startIndex, int band)
    {
        Variables.GetKingdomSeasonLeaderboardRewardRecipeId(position, startIndex, out var index);
        Assert.Equal(band, index);
    }

    [Fact]
    public void TheBazaarTierIsDerived() => Assert.Equal(6, Variables.KingdomMaxBazaarTier);
}
