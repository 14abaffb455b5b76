/*
 * Checks the rules for minion missions: the rarities a hero's level allows, the price of finishing
 * early and the highest number of slots. Rolls use a fixed seed and are reduced to a sorted set,
 * so a test compares which rarities can appear and not how often.
 */
namespace Ostrevan.Game.Tests.Variables;

public class MinionMissionRuleTests
{
    static GameVariables.MinionMissionVariables Missions => GameVariables.Inst.MinionMissions;

    /// <summary>
    /// Below level 5 a roll gives null, which joins to an empty text. A VIP slot at level 5 leaves
    /// out Common.
    /// </summary>
    [Theory]
    [InlineData(4, false, "")]
    [InlineData(5, false, "Common Uncommon")]
    [InlineData(5, true, "Uncommon")]
    [InlineData(40, false, "Common Uncommon Rare Epic Legendary Mythic")]
    public void BetterMissionsNeedAHigherHero(int heroLevel, bool isVipSlot, string rarities)
    {
        var rng = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, false);
        rng.seed(12345);
        var rolls = Enumerable.Range(0, 2000).Select(_ => Missions.RollMissionRarity(heroLevel, isVipSlot, rng));
        Assert.Equal(rarities, string.Join(' ', rolls.Distinct().Order()));
    }

    /// <summary>
    /// Each started minute costs 2 Food, so 61 seconds cost 4. OfType drops a null price, which
    /// lets a finished mission read as an empty text.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(60, "Food -2")]
    [InlineData(61, "Food -4")]
    [InlineData(121, "Food -6")]
    public void StartedMinutesArePaid(long seconds, string price) => Assert.Equal(
        price, new[] { Missions.GetResourceChangeCostToCompleteMission(seconds) }.OfType<ResourceChange>().InShort());

    [Fact]
    public void TheMostSlotsAreCountedOnce()
    {
        var missions = new GameVariables.MinionMissionVariables();
        Assert.Equal(6, missions.GetMaxNumMinionSlots());
        // The first call keeps its result, so a later change of the table has no effect. Tables
        // must be set before the first call, as with the empty one below, which gives -1.
        missions.MinionSlotsPerRarity = [9];
        Assert.Equal(6, missions.GetMaxNumMinionSlots());
        Assert.Equal(-1, new GameVariables.MinionMissionVariables { MinionSlotsPerRarity = [] }.GetMaxNumMinionSlots());
    }
}
