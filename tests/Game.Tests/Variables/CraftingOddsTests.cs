using System.Globalization;
using static Ostrevan.Game.Tests.Variables.Errors;

namespace Ostrevan.Game.Tests.Variables;

public class CraftingOddsTests
{
    [Theory]
    [InlineData("Mage", 1, "96 4 0 0 0 0")]
    [InlineData("Mage", 2, "88 12 0 0 0 0")] // two steps
    [InlineData("Mage", 9, "60 40 0 0 0 0")]
    [InlineData("Mage", 10, "58 41 1 0 0 0")]
    [InlineData("Mage", 29, "20 55 20 5 0 0")]
    [InlineData("Mage", 39, "10 50 25 15 0 0")]
    [InlineData("Mage", 50, "0 49 30 20 1 0")]
    [InlineData("Mage", 60, "0 49 30 20 1 0")]
    [InlineData("Hunter", 1, "0 100 0 0 0 0")]
    [InlineData("Hunter", 10, "0 51.5 48.5 0 0 0")]
    [InlineData("Hunter", 50, "0 0 15 50 23 12")]
    public void RaritiesOfCraftedThings(string follower, int level, string percentages)
    {
        var chances = GameVariables.GetCraftingRarityChancesForFollower(follower, level);
        Assert.Equal(percentages, string.Join(
            ' ', chances.Select(chance => chance.Weight.ToString(CultureInfo.InvariantCulture))));
        Assert.Equal(Enumerable.Range(0, 6), chances.Select(chance => (int)chance.Data));
    }

    [Theory]
    [InlineData("Mage", 1, 0, 1)]
    [InlineData("Mage", 50, 1, 4)]
    [InlineData("Hunter", 50, 2, 5)]
    public void LowestAndHighestRarity(string type, int level, int lowest, int highest)
    {
        GameVariables.GetMinMaxRarityForCrafting(Follower.Of(type, level), out var minRarity, out var maxRarity);
        Assert.Equal((lowest, highest), (minRarity, maxRarity));
        Assert.Equal(highest, GameVariables.GetMaxRarityForCrafting(type, level));
    }

    [Fact]
    public void EverySegmentNeedsItsAdjustments()
    {
        float[] weights = [1, 2, 3, 4, 5, 6];
        AssertError("Crafting rarity adjustment arrays don't match!!",
            () => GameVariables.GetCraftingRarityChances(2, weights, [9, 19], [new float[6]]));
        Assert.Equal(weights,
            GameVariables.GetCraftingRarityChances(1, weights, [9, 19], []).Select(chance => chance.Weight));
    }

    [Theory]
    [InlineData("Dragon", 10, 3, 3)]
    [InlineData("Dragon", 10, -1, 2)]
    [InlineData("Armorer", 50, 0, 4)]
    [InlineData("Hunter", 50, -1, 5)]
    public void RarityCaps(string type, int level, int overrideRarity, int cap) =>
        Assert.Equal(cap, GameVariables.GetFollowerRarityCap(Follower.Of(type, level, 2), overrideRarity));

    [Theory]
    [InlineData("Runesmith", 14, -1, 24)]
    [InlineData("Runesmith", 15, -1, 28)] // 1.5 rounds up
    [InlineData("Runesmith", 15, 0, 7)]
    [InlineData("Hunter", 50, 5, 1)]
    public void AmountCaps(string type, int level, int overrideRarity, int cap) =>
        Assert.Equal(cap, GameVariables.GetFollowerAmountCap(Follower.Of(type, level, 2), overrideRarity));

    [Fact]
    public void AMageHasNoAmountCap() =>
        AssertError("Follower 'Mage' does have an associated amount cap!",
            () => GameVariables.GetFollowerAmountCap(Follower.Of("Mage", 1)));

    [Theory]
    [InlineData("Rune0", 1)]
    [InlineData("Scroll4", 5)]
    [InlineData("Rune2_04", 3)]
    [InlineData("Rune1_00", -1)]
    [InlineData("Scroll0_03", -1)]
    [InlineData("Rune2_05", -1)]
    [InlineData("Rune5", -1)]
    [InlineData("Rune", -1)]
    [InlineData("rune0", -1)]
    public void TiersOfRunesAndScrolls(string name, int tier) =>
        Assert.Equal(tier, GameVariables.GetFollowerCraftingResourceRarityTier(name));
}
