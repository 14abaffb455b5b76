/*
 * Checks the rules that depend on a follower's type, level and rarity: bands of standing, caps,
 * kinds, bonus stats and status effects. Most calls take a follower built by Follower.Of and read
 * the tables of the current GameVariables. A type without an entry usually ends in an exception
 * whose message is pinned with AssertError, but some cases return 0 or null instead, and the tests
 * keep those apart.
 */
using static Ostrevan.Game.Tests.Variables.Errors;

namespace Ostrevan.Game.Tests.Variables;

public class FollowerRuleTests
{
    /// <summary>
    /// A band includes its lower bound, so 20 already belongs to band 2 while 19 is still in band
    /// 1. A standing below the lowest band gives -1, which callers must not use as an index.
    /// </summary>
    [Theory]
    [InlineData(-101, -1)]
    [InlineData(-1, 0)]
    [InlineData(19, 1)]
    [InlineData(20, 2)]
    [InlineData(100, 6)]
    public void BandsOfStanding(int standing, int band) =>
        Assert.Equal(band, GameVariables.GetNPCStandingIndex(standing));

    /// <summary>
    /// The two scales differ at their ends. Past level 50 the follower's rarity drops back to 0,
    /// while the citadel's stays at 5.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 1)]
    [InlineData(6, 1, 1)]
    [InlineData(45, 4, 5)]
    [InlineData(50, 5, 5)]
    [InlineData(51, 0, 5)]
    [InlineData(-1, 0, 0)]
    public void RaritiesOfLevels(int level, int followerRarity, int citadelRarity) =>
        Assert.Equal((followerRarity, citadelRarity), (GameVariables.GetFollowerRarityByLevel(level),
            GameVariables.GetCitadelRarityByLevelIndex(level)));

    /// <summary>
    /// Level 30 and rarity 3 differ, so the result shows which one a cap follows: the Guard's
    /// chests agree with the rarity and its spells with the level. The Dragon's 30000 coins agree
    /// with 1000 for each level.
    /// </summary>
    [Theory]
    [InlineData("Guard", ResourceCapType.Chest, 3)]
    [InlineData("Guard", ResourceCapType.Spell, 30)]
    [InlineData("Dragon", ResourceCapType.Coin, 30000)]
    [InlineData("Dragon", ResourceCapType.Food, 3000)]
    [InlineData("Dragon", ResourceCapType.Ore, 1500)]
    [InlineData("Bard", ResourceCapType.TourneyTokens, 3)]
    [InlineData("Seneschal", ResourceCapType.Gem, 30)]
    public void FollowersRaiseCaps(string type, ResourceCapType cap, int increase) =>
        Assert.Equal(increase, GameVariables.GetFollowerCapIncrease(Follower.Of(type, 30, 3), cap));

    /// <summary>
    /// Level 0 is answered with 0 before the cap type is looked at. From level 1 on, a cap that the
    /// follower does not raise is an error.
    /// </summary>
    [Fact]
    public void AFollowerRaisesItsOwnCapsOnly()
    {
        Assert.Equal(0, GameVariables.GetFollowerCapIncrease(Follower.Of("Guard", 0), ResourceCapType.Coin));
        AssertError("Follower 'Guard' does have an associated cap (Coin)!",
            () => GameVariables.GetFollowerCapIncrease(Follower.Of("Guard", 1), ResourceCapType.Coin));
    }

    [Theory]
    [InlineData("Hunter", true, false, false, false)]
    [InlineData("Seneschal", false, true, false, false)]
    [InlineData("Fae", false, false, true, false)]
    [InlineData("Merchant", false, false, false, true)]
    [InlineData("Guard", false, false, false, false)]
    public void KindsOfFollowers(string type, bool isCrafter, bool isTrader, bool isShop, bool isHarvester)
    {
        var follower = Follower.Of(type, 1);
        // isShop is expected twice, because a shop must count as a purchase trader too. The Fae
        // show that this is not the same as being a trader.
        Assert.Equal((isCrafter, isTrader, isShop, isShop, isHarvester),
            (GameVariables.IsFollowerCrafter(follower), GameVariables.IsFollowerTrader(follower),
            GameVariables.IsFollowerShop(follower), GameVariables.IsFollowerPurchaseTrader(follower),
            GameVariables.IsFollowerHarvester(follower)));
    }

    [Fact]
    public void BonusStatsGrowWithTheLevel()
    {
        var bard = Follower.Of("Bard", 12);
        // The same level gives 3 for the Bard and 6 for the Merchant, so the rate belongs to the
        // type.
        Assert.Equal(3, GameVariables.GetFollowerDynamicBonusStatsMultiplier(bard));
        Assert.Equal(6, GameVariables.GetFollowerDynamicBonusStatsMultiplier(Follower.Of("Merchant", 12)));
        // The table itself is handed out, not a copy, so a caller that changes it changes the
        // shared values.
        Assert.Same(GameVariables.Inst.BardBonusStatsPerLevel, GameVariables.GetFollowerDynamicBonusStats(bard));
        // Null means a known follower without static stats; an unsuited type such as the Dragon
        // throws instead.
        Assert.Null(GameVariables.GetFollowerStaticBonusStats(bard));
        AssertError("Follower 'Dragon' does have an associated stat modifier rate!",
            () => GameVariables.GetFollowerStaticBonusStats(Follower.Of("Dragon", 1)));
    }

    [Fact]
    public void TheFaeGrantStatusEffects()
    {
        var fae = Follower.Of("Fae", 7);
        var rng = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, true);
        Assert.Equal(7, GameVariables.GetFollowerBonusStatusEffectApplicationChance(fae));
        var effects = GameVariables.Inst.FollowerBonusStatusEffects["Fae"].Select(effect => effect.Data);
        // The roll is random, so the test asks only that the effect comes from the Fae's table,
        // which holds for any outcome.
        Assert.Contains(GameVariables.GetRandomFollowerBonusStatusEffect(fae, rng), effects);
        AssertError("Follower 'Bard' does have an associated status effect application chance!",
            () => GameVariables.GetFollowerBonusStatusEffectApplicationChance(Follower.Of("Bard", 1)));
        AssertError("Follower 'Bard' does have an associated status effect application data!",
            () => GameVariables.GetRandomFollowerBonusStatusEffect(Follower.Of("Bard", 1), rng));
    }
}
