using Ostrevan.Game.Tests.Util;
using static Ostrevan.Game.Tests.Variables.Errors;

namespace Ostrevan.Game.Tests.Variables;

[Collection(GameServicesCollection.Name)]
public class RelicTradeTests
{
    const string SpecificSuperior = GameVariables.SeneschalRecipeNames.SPECIFIC_SUPERIOR;

    [Theory]
    [InlineData("Relic3_07 Relic3_07", "Relic3_07 -2, Coin -5000, Ore -1500, Crystal_Seneschal -1")]
    [InlineData("Relic3_07 Relic3_12", "Relic3_07 -1, Relic3_12 -1, Coin -5000, Ore -1500, Crystal_Seneschal -1")]
    [InlineData("Relic3_07 Relic3_12 Relic3_13",
        "Relic3_07 -1, Relic3_12 -1, Coin -5000, Ore -1500, Crystal_Seneschal -1")]
    public void ThePlayerPaysWithTheRelicsOffered(string relics, string costs)
    {
        var recipe = Trade(SpecificSuperior, relics.Split(' '));
        Assert.Equal("citadel_seneschal_specificsuperiorrelic_cost", recipe.Name);
        Assert.Equal(costs, recipe.Changes.InShort());
    }

    [Fact]
    public void TooFewRelicsCostMoreThanAnyoneOwns()
    {
        using var log = new RecordedLog();
        var recipe = Trade(SpecificSuperior, "Relic3_07");
        Assert.Equal("Relic3_07 -1, Relic3 -2, Coin -5000, Ore -1500, Crystal_Seneschal -1", recipe.Changes.InShort());
        Assert.Equal(["substituteResourceHashesIndex 2 out of range of array length 1"], log.Errors);
    }

    [Theory]
    [InlineData("Relic2", 2)]
    [InlineData("Rune3", -1)] // the quality stands where a relic has it
    public void OnlySuperiorRelicsAreTaken(string offered, int quality) =>
        AssertError($"Invalid relic quality ({quality}) passed into trade. Should be 3",
            () => Trade(SpecificSuperior, "Relic3_07", offered));

    [Fact]
    public void OtherTradesNeedNoOffer()
    {
        var recipe = GameVariables.GetFollowerTradeCostRecipe(
            GameVariables.GetFollowerTradeRecipeName(3, ResourceCache.TypeHash["Seneschal"]), "Seneschal", null);
        Assert.Equal("Relic2 -4, Gem -500, Ore -1000, Crystal_Seneschal -1", recipe.Changes.InShort());
        var requirement = Assert.IsType<ChangeNavigate>(Assert.Single(recipe.Requirements!));
        Assert.Equal(35, Assert.IsType<CheckIntGte>(Assert.Single(requirement.Then!)).Value);
        Assert.Throws<ArgumentNullException>(
            () => GameVariables.GetFollowerTradeCostRecipe(SpecificSuperior, 40, "Seneschal", null));
    }

    [Fact]
    public void TradesThatDoNotExist()
    {
        AssertError("No trade cost recipe for Gift", () => Trade("Gift"));
        AssertError("Trying to get trading recipe for an invalid follower: Fae",
            () => GameVariables.GetFollowerTradeRecipeLevelRequirements("Fae"));
        Assert.Throws<IndexOutOfRangeException>(
            () => GameVariables.GetFollowerTradeRecipeName(5, ResourceCache.TypeHash["Seneschal"]));
    }

    static ResourceRecipe Trade(string recipeName, params string[] relics) =>
        GameVariables.GetFollowerTradeCostRecipe(
            recipeName, 40, "Seneschal", Array.ConvertAll(relics, relic => ResourceCache.TypeHash[relic]));
}
