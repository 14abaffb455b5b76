/*
 * Checks the rules of live events: which tier a hero unlocks, how strong chests and enemies are,
 * who reaches the leaderboard and what loot drops. Tiers count from 0, and each method treats a
 * tier outside its table in its own way: some hold the last value, some return 0 and others throw.
 * Random loot is checked over many rolls from a fixed seed, so a run can be repeated.
 */
using Ostrevan.Game.Tests.Accounts;
using static Ostrevan.Game.Tests.Variables.Errors;

namespace Ostrevan.Game.Tests.Variables;

public class LiveEventRuleTests
{
    static GameVariables.LiveEventVariables LiveEvent => GameVariables.Inst.LiveEvent;

    [Theory]
    [InlineData(9, 0)]
    [InlineData(10, 1)]
    [InlineData(70, 9)]
    public void HeroesUnlockTiers(int heroLevel, int tier) => Assert.Equal(
        tier, LiveEvent.GetTierForEvent(new TestAccount { new TestResource("Hero", 2) { { "Level", heroLevel } } }));

    /// <summary>
    /// Chest levels stop at 100, so tier 20 gets the same as tier 19. Battle levels have no such
    /// limit: tier 10 is past the end and throws.
    /// </summary>
    [Fact]
    public void ChestsAndEnemiesGrowWithTheTier()
    {
        Assert.Equal((5, 100, 100), (LiveEvent.GetRewardTierChestLevel(0), LiveEvent.GetRewardTierChestLevel(19),
            LiveEvent.GetRewardTierChestLevel(20)));
        Assert.Equal(38, LiveEvent.GetEventBattleTierLevel(9));
        AssertError("Invalid Tier 10.", () => LiveEvent.GetEventBattleTierLevel(10));
    }

    /// <summary>
    /// The rows agree with half the enemy count, rounded down, as a place counted from 1 and held
    /// within the list. 5 gives the second entry and 6 the third; 1 is raised to the first and 20
    /// lowered to the last.
    /// </summary>
    [Theory]
    [InlineData(5, 4)] // the middle lies between the second and the third
    [InlineData(6, 6)]
    [InlineData(1, 2)]
    [InlineData(20, 10)]
    public void TheMiniBossComesInTheMiddle(int enemyCount, int level) =>
        Assert.Equal(level, LiveEvent.GetMiniBossLevel([2, 4, 6, 8, 10], enemyCount));

    /// <summary>
    /// The required score is the fourth of a tier, or the last when there are fewer: 300 from three
    /// scores, 4 from five. Reaching it exactly is enough. A Siege admits nobody, although its
    /// required score is 0.
    /// </summary>
    [Theory]
    [InlineData(LiveEventType.Siege, 0, 1000, 0, false)]
    [InlineData(LiveEventType.Dungeon, 0, 300, 300, true)] // the threshold lies behind the last score
    [InlineData(LiveEventType.Dungeon, 0, 299, 300, false)]
    [InlineData(LiveEventType.Dungeon, 1, 4, 4, true)]
    [InlineData(LiveEventType.Dungeon, 2, 0, 0, true)] // a tier without scores
    [InlineData(LiveEventType.Dungeon, 9, 0, 0, true)] // a tier that the event does not know
    public void AScoreAdmitsToTheLeaderboard(LiveEventType type, int tier, int score, int required, bool qualifies)
    {
        var liveEvent = new LiveEventData
        {
            EventType = type,
            RewardsPerTier = [new() { Scores = [100, 200, 300] }, new() { Scores = [1, 2, 3, 4, 5] }, default],
        };
        Assert.Equal(required, LiveEvent.GetScoreRequiredForLeaderboard(tier, liveEvent));
        Assert.Equal(qualifies, LiveEvent.QualifiesForLeaderboard(Progress(tier, score), liveEvent));
        // A negative tier or missing progress never qualifies, even where the required score is 0.
        Assert.False(LiveEvent.QualifiesForLeaderboard(Progress(-1, score), liveEvent));
        Assert.False(LiveEvent.QualifiesForLeaderboard(null, liveEvent));
    }

    static LiveEventProgressResource Progress(int tier, int score) =>
        (LiveEventProgressResource)new TestResource("LiveEventProgress") { { "Tier", tier }, { "Score", score } }.View;

    [Fact]
    public void LootFollowsTheRowOfItsTier()
    {
        var rng = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, false);
        rng.seed(12345);
        // 500 rolls are enough to show each possible rarity with this seed. Sorting makes the
        // comparison independent of the order in which they first turn up.
        var rarities = Enumerable.Range(0, 500).Select(_ => LiveEvent.RollRarityForCollectableLootTier(1, rng));
        Assert.Equal([RarityType.Common, RarityType.Uncommon, RarityType.Rare], rarities.Distinct().Order());
        var materials = Enumerable.Range(0, 500).Select(_ => LiveEvent.GetLootEvolutionMaterial(19, rng));
        Assert.Equal(["Glyph", "Rune", "Scroll"], materials.Distinct().Order());
    }

    /// <summary>
    /// The tables have 20 rows, so 19 is the last valid tier and 20 already fails. The number in
    /// the messages is the count of rows, not the highest tier.
    /// </summary>
    [Fact]
    public void LootTiersEnd()
    {
        var rng = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, true);
        AssertError(
            "Battle Difficulty 20 is not defined in the CollectableRarityChancesPerTier!! (Only goes to 20)",
            () => LiveEvent.RollRarityForCollectableLootTier(20, rng));
        AssertError(
            "Battle Tier -1 is not defined in the ShardRuneScrollQualityChancesByTier!! (Only goes to 20)",
            () => LiveEvent.GetLootShardRuneScrollQualityChancesByTier(-1));
        AssertError(
            "Battle Tier 20 is not defined in the EventEvolutionMaterialChancesPerTier!! (Only goes to 20)",
            () => LiveEvent.GetLootEvolutionMaterial(20, rng));
    }
}
