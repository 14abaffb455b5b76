/*
 * Checks what it costs to raise a follower's level and rarity, and what the Guard's crafting slots
 * cost. Followers come from Follower.Of, and the cost lists are compared as short text, so the
 * order of the resources counts too. A target that is already reached gives an empty list, not an
 * error.
 */
namespace Ostrevan.Game.Tests.Variables;

public class FollowerCostTests
{
    static GameVariables Variables => GameVariables.Inst;

    /// <summary>
    /// The coins agree with 50 plus 25 for each level reached, summed over the steps: from 9 to 12
    /// that is 300 + 325 + 350 = 975. The starting level is not paid again, so equal or lower
    /// targets are free.
    /// </summary>
    [Theory]
    [InlineData(4, 5, "Coin -175, Food -65")]
    [InlineData(9, 12, "Coin -975, Food -428")] // 82.5 Food for level 11 rounds up
    [InlineData(49, 50, "Coin -1300, Food -580, Crystal_Guard -5")]
    [InlineData(50, 51, "Coin -1325, Food -590, Crystal_Guard -5")]
    [InlineData(45, 47, "Coin -2425, Food -1090, Crystal_Guard -10")]
    [InlineData(12, 12, "")]
    [InlineData(12, 3, "")]
    public void Levels(int level, int targetLevel, string costs) =>
        Assert.Equal(costs, Variables.GetFollowerLevelUpCost(Follower.Of("Guard", level), targetLevel).InShort());

    /// <summary>
    /// Steps are summed here as well: the coins agree with 1000 times the rarity reached, so 0 to 2
    /// costs 1000 + 2000.
    /// </summary>
    [Theory]
    [InlineData(0, 2, "Coin -3000, Crystal_Bard -4")]
    [InlineData(4, 5, "Coin -5000, Crystal_Bard -15")]
    [InlineData(5, 5, "")]
    public void Rarities(int rarity, int targetRarity, string costs) => Assert.Equal(
        costs, Variables.GetFollowerEvolveCost(Follower.Of("Bard", 50, rarity), targetRarity).InShort());

    /// <summary>
    /// Rarity 5 is the last, and a step beyond it throws instead of being free.
    /// </summary>
    [Fact]
    public void NothingComesAfterTheLastRarity() => Assert.Throws<KeyNotFoundException>(
        () => Variables.GetFollowerEvolveCost(Follower.Of("Bard", 50, 5), 6));

    /// <summary>
    /// Both costs are merged by resource: 175 coins for the level and 1000 for the rarity become
    /// one entry of 1175.
    /// </summary>
    [Theory]
    [InlineData(5, 1, "Coin -1175, Food -65, Crystal_Fae -1")]
    [InlineData(4, 1, "Coin -1000, Crystal_Fae -1")]
    [InlineData(5, 0, "Coin -175, Food -65")]
    [InlineData(4, 0, "")]
    public void LevelsAndRaritiesTogether(int targetLevel, int targetRarity, string costs) => Assert.Equal(
        costs, Variables.GetFollowerUpgradeCost(Follower.Of("Fae", 4), targetLevel, targetRarity).InShort());

    /// <summary>
    /// Merging must not add into stored prices, or the second call would be dearer than the first.
    /// </summary>
    [Fact]
    public void PricesAreNotKept()
    {
        var fae = Follower.Of("Fae", 4);
        var first = Variables.GetFollowerUpgradeCost(fae, 10, 3).InShort();
        Assert.Equal(first, Variables.GetFollowerUpgradeCost(fae, 10, 3).InShort());
    }

    /// <summary>
    /// The ore agrees with 500 plus 100 for each slot already crafted, up to 5000 a slot: from 44,
    /// three slots cost 4900 + 5000 + 5000 = 14900.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 1100, 2)]
    [InlineData(9, 2, 2900, 3)]
    [InlineData(44, 3, 14900, 6)]
    [InlineData(7, 0, 0, 0)]
    public void TheGuardsSlots(int crafted, int toCraft, int ore, int crystals) =>
        Assert.Equal((ore, crystals), (GameVariables.GetGuardCraftingOreCost(crafted, toCraft),
            GameVariables.GetGuardCraftingCrystalCost(crafted, toCraft)));
}
