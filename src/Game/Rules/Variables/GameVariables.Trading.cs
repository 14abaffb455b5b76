using static Ostrevan.GameVariables.SeneschalRecipeNames;

namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>How many relic types a player may offer to a trader, by the trader's type.</summary>
    public Dictionary<string, int> ValidRelicOfferRelicTypesByFollower { get; private set; } =
        new() { ["Seneschal"] = 25 };

    /// <summary>How many relic types a trader gives a choice of, by the trader's type.</summary>
    public Dictionary<string, int> ValidRelicTradeRelicTypesByFollower { get; private set; } =
        new() { ["Seneschal"] = 15 };

    public Dictionary<string, Dictionary<string, float>> TradeCostForRecipe { get; private set; } = new()
    {
        [RANDOM_LESSER] = new() { ["Coin"] = 750, ["Ore"] = 150 },
        [RANDOM_GREATER] = new() { ["Relic0"] = 2, ["Gem"] = 100, ["Ore"] = 200 },
        [RANDOM_MAJOR] = new() { ["Relic1"] = 3, ["Gem"] = 250, ["Ore"] = 500, ["Crystal_Seneschal"] = 1 },
        [RANDOM_SUPERIOR] = new() { ["Relic2"] = 4, ["Gem"] = 500, ["Ore"] = 1000, ["Crystal_Seneschal"] = 1 },
        [SPECIFIC_LESSER] = new() { ["Relic0"] = 1, ["Coin"] = 750, ["Ore"] = 100 },
        [SPECIFIC_GREATER] = new() { ["Relic1"] = 1, ["Coin"] = 1500, ["Ore"] = 250 },
        [SPECIFIC_MAJOR] = new() { ["Relic2"] = 2, ["Coin"] = 3000, ["Ore"] = 750, ["Crystal_Seneschal"] = 1 },
        [SPECIFIC_SUPERIOR] = new() { ["Relic3"] = 2, ["Coin"] = 5000, ["Ore"] = 1500, ["Crystal_Seneschal"] = 1 },
    };

    public Dictionary<string, Dictionary<string, float>> TradeResultForRecipe { get; private set; } = new()
    {
        [RANDOM_LESSER] = new() { ["Relic0"] = 1 },
        [RANDOM_GREATER] = new() { ["Relic1"] = 1 },
        [RANDOM_MAJOR] = new() { ["Relic2"] = 1 },
        [RANDOM_SUPERIOR] = new() { ["Relic3"] = 1 },
        [SPECIFIC_LESSER] = new() { ["Relic0"] = 1 },
        [SPECIFIC_GREATER] = new() { ["Relic1"] = 1 },
        [SPECIFIC_MAJOR] = new() { ["Relic2"] = 1 },
        [SPECIFIC_SUPERIOR] = new() { ["SpecificRelic3"] = 1 },
    };

    public int[] SeneschalCraftingDurationByRarity { get; private set; } = [21600, 18000, 14400, 10800, 7200, 3600];
    public float SeneschalBaseCrystalChance { get; private set; }
    public float SeneschalCrystalChancePerLevel { get; private set; } = 0.04f;

    public RecipeLevelRequirement[] SeneschalRecipeLevelRequirements { get; private set; } =
    [
        new(5, RANDOM_LESSER), new(15, RANDOM_GREATER), new(25, RANDOM_MAJOR), new(35, RANDOM_SUPERIOR),
        new(40, SPECIFIC_SUPERIOR),
    ];

    public static RecipeLevelRequirement[] GetFollowerTradeRecipeLevelRequirements(string followerType) =>
        throw new NotImplementedException();

    public static RecipeLevelRequirement GetFollowerTradeRecipeName(int index, int followerTypeHash) =>
        GetFollowerTradeRecipeLevelRequirements(ResourceCache.HashType[followerTypeHash])[index];

    public static ResourceRecipe GetFollowerTradeCostRecipe(
        RecipeLevelRequirement recipe, string followerType, int[]? substituteResourceHashes) =>
        GetFollowerTradeCostRecipe(recipe.RecipeName, recipe.Level, followerType, substituteResourceHashes);

    /// <param name="substituteResourceHashes">The superior relics that the player hands in.</param>
    public static ResourceRecipe GetFollowerTradeCostRecipe(
        string recipeName, int levelRequirement, string followerType, int[]? substituteResourceHashes) =>
        throw new NotImplementedException();

    public static float GetSeneschalCrystalChance(int level) =>
        Inst.SeneschalCrystalChancePerLevel * level + Inst.SeneschalBaseCrystalChance;
}
