/*
 * Checks how a battle pass turns horns into levels and which rewards are still to be collected.
 * Rewards sit on four tracks, free and premium, each also doubled, and each track keeps its own
 * bit per level. The pass type decides which tracks are open.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class BattlePassTests
{
    static BattlePassResource Pass(TestResource pass) => new TestAccount { pass }.Unpack().BattlePasses[0];

    /// <summary>
    /// A level takes 100 horns and the level stops at 50. Past that the remainder still runs from 0
    /// to 99: 5075 gives 75, and 6000 gives 0.
    /// </summary>
    [Theory]
    [InlineData(99, 0, 99)]
    [InlineData(250, 2, 50)]
    [InlineData(5075, 50, 75)]
    [InlineData(6000, 50, 0)]
    public void HornsMakeLevels(int horns, int level, int hornsIntoLevel)
    {
        var pass = Pass(new TestResource("BattlePass", 1) { { "Horns", horns } });
        Assert.Equal((level, hornsIntoLevel), (pass.GetCurrentLevel(), pass.GetCurrentLevelHorns()));
    }

    /// <summary>
    /// 200 horns open level indexes 0 and 1, so flags of 3 clear a track. With nothing waiting, the
    /// first level equals the level reached. The count is not one per clear flag: the last row has
    /// seven clear flags but counts 3.
    /// </summary>
    [Theory]
    [InlineData(BattlePassType.Free, 0, 0, 0, 0, 0, 0, 0)]
    [InlineData(BattlePassType.Free, 300, 3, 0, 0, 0, 1, 2)]
    [InlineData(BattlePassType.Premium, 200, 3, 1, 0, 0, 1, 1)]
    [InlineData(BattlePassType.PremiumPlus, 200, 3, 3, 3, 1, 1, 1)]
    [InlineData(BattlePassType.PremiumPlus, 200, 3, 3, 3, 3, 0, 2)]
    [InlineData(BattlePassType.PremiumPlus, 200, 0, 0, 1, 0, 3, 0)]
    public void RewardsWaitOnTheOpenTracks(
        BattlePassType type, int horns, int free, int premium, int freeDoubled, int premiumDoubled, int waiting,
        int firstLevel)
    {
        var pass = Pass(new TestResource("BattlePass", 1)
        {
            { "BattlePassType", type }, { "Horns", horns }, { "CollectedFlags0", free },
            { "CollectedFlagsPremium0", premium }, { "CollectedFlagsDoubled0", freeDoubled },
            { "CollectedFlagsPremiumDoubled0", premiumDoubled },
        });
        Assert.Equal((waiting > 0, waiting, firstLevel), (
            pass.HasResourcesToCollect(), pass.GetNumberOfRewardsAvailable(), pass.GetUncollectedRewardsLevel()));
    }

    [Fact]
    public void EveryTrackHasFlagsOfItsOwn()
    {
        var pass = Pass(new TestResource("BattlePass", 1)
        {
            { "CollectedFlags0", 1 }, { "CollectedFlagsDoubled0", 2 }, { "CollectedFlagsPremium0", 4 },
            { "CollectedFlagsPremiumDoubled1", 1 },
        });
        Assert.True(pass.AreRewardsCollected(0, false, false));
        Assert.True(pass.AreRewardsCollected(1, false, true));
        Assert.True(pass.AreRewardsCollected(2, true, false));
        // Level 32 is bit 0 of the second flag word, hence the field ending in 1.
        Assert.True(pass.AreRewardsCollected(32, true, true));
        Assert.False(pass.AreRewardsCollected(0, true, true));
    }
}
