/*
 * Checks VIP levels, the loyalty reward of a day, a cycle and a purchase, against the values in
 * the shared GameVariables.Inst. Rewards are compared as short texts, so their order counts too.
 */
namespace Ostrevan.Game.Tests.Variables;

public class VipTests
{
    static GameVariables Variables => GameVariables.Inst;

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(59, 0)]
    [InlineData(60, 1)]
    [InlineData(100000, 11)]
    public void Levels(int experience, int level) => Assert.Equal(level, Variables.GetVIPLevel(experience));

    /// <summary>
    /// 100000 experience gives level 11, so 20 lies beyond the end and gets the last requirement
    /// instead of failing.
    /// </summary>
    [Fact]
    public void TheLastLevelNeedsTheMostExperience() =>
        Assert.Equal(75010, Variables.GetVIPExpRequiredForLevel(20));

    /// <summary>
    /// The level can change the item as well as the amount: day 4 gives Rune0 1 at level 0, but
    /// Rune3_00 4 at level 11.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "ShardWeapon 5")]
    [InlineData(100, 11, "ShardWeapon 360")]
    [InlineData(4, 0, "Rune0 1")]
    [InlineData(4, 11, "Rune3_00 4")]
    [InlineData(49, 0, "Crystal_Follower 1")]
    [InlineData(49, 11, "Crystal_Follower 4")]
    [InlineData(99, 2, "GlyphArmor 2")]
    public void Days(int day, int vipLevel, string reward) =>
        Assert.Equal(reward, new[] { Variables.GetVIPDayLoyalityRewards(day, vipLevel) }.InShort());

    [Fact]
    public void ACycleLastsFiveDays() => Assert.Equal(
        "ShardAccessory 5, Ore 50, ShardSpell 5, ShardMinion 5, LootTicketSkirmish 1",
        Variables.GetVIPFullCycleLoyalityRewards(7, 0).InShort());

    [Fact]
    public void APurchaseGivesItsDaysAtOnce()
    {
        const string rewards =
            "ShardWeapon 5, Ore 50, ChestKey2 2, Gem 120, LootTicketSkirmish 4, LootTicketDungeon 2";
        Assert.Equal(rewards, Variables.GetTotalVIPRewards(-3, 2, 0).InShort());
        Assert.Equal(rewards, Variables.GetTotalVIPRewards(-3, 2, 0).InShort()); // the table keeps its amounts
        // No days give an empty list here, but null from the base rewards.
        Assert.Empty(Variables.GetTotalVIPRewards(0, 0, 0));
        Assert.Null(Variables.GetTotalBaseVIPRewards(0));
    }
}
