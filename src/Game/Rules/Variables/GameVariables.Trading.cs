/*
 * Prices the relic trades of the Seneschal and says from which level they are open. A recipe is
 * picked by its position among the level requirements, and its name then looks up the price in
 * TradeCostForRecipe. GetFollowerTradeCostRecipe copies that price into a new dictionary, puts the
 * relics that the player hands in where a superior relic is asked for, and passes the sum to
 * WorkRecipe. The same names key the table of results, so a renamed recipe has to change in the
 * costs, the results and the level requirements together.
 */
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

    /// <summary>
    /// Amounts by recipe and resource name. The Relic3 entry of SPECIFIC_SUPERIOR equals
    /// DYNAMIC_SUPERIOR_RELIC and is therefore not charged under that name but replaced by two
    /// relics of the player's choice.
    /// </summary>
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

    /// <summary>
    /// The order matters, because GetFollowerTradeRecipeName picks by position. Each name here
    /// needs an entry in TradeCostForRecipe, or asking for its price throws.
    /// </summary>
    public RecipeLevelRequirement[] SeneschalRecipeLevelRequirements { get; private set; } =
    [
        new(5, RANDOM_LESSER), new(15, RANDOM_GREATER), new(25, RANDOM_MAJOR), new(35, RANDOM_SUPERIOR),
        new(40, SPECIFIC_SUPERIOR),
    ];

    public static RecipeLevelRequirement[] GetFollowerTradeRecipeLevelRequirements(string followerType) =>
        followerType == "Seneschal"
            ? Inst.SeneschalRecipeLevelRequirements
            : throw new InvalidOperationException(
                "Trying to get trading recipe for an invalid follower: " + followerType);

    /// <summary>
    /// The hash is turned back into the type's name first, so a trader other than the Seneschal
    /// ends in the exception above. The index must lie within the requirements: 0 to 4 with the
    /// defaults.
    /// </summary>
    public static RecipeLevelRequirement GetFollowerTradeRecipeName(int index, int followerTypeHash) =>
        GetFollowerTradeRecipeLevelRequirements(ResourceCache.HashType[followerTypeHash])[index];

    public static ResourceRecipe GetFollowerTradeCostRecipe(
        RecipeLevelRequirement recipe, string followerType, int[]? substituteResourceHashes) =>
        GetFollowerTradeCostRecipe(recipe.RecipeName, recipe.Level, followerType, substituteResourceHashes);

    /// <param name="substituteResourceHashes">The superior relics that the player hands in, where they are part of the
    /// price.</param>
    public static ResourceRecipe GetFollowerTradeCostRecipe(
        string recipeName, int levelRequirement, string followerType, int[]? substituteResourceHashes)
    {
        if (!Inst.TradeCostForRecipe.TryGetValue(recipeName, out var prices))
            throw new InvalidOperationException("No trade cost recipe for " + recipeName);

        // The sum is built in a new dictionary, since adding to the prices themselves would change
        // the shared table for later trades.
        var costs = new Dictionary<string, float>();
        foreach (var (name, amount) in prices)
        {
            // Offered relics are looked at only when the price asks for superior ones in a
            // positive amount; for other recipes the array may be null.
            if (name != DYNAMIC_SUPERIOR_RELIC) AddTo(costs, name, amount);
            else if (amount > 0) AddSuperiorRelics(costs, amount, substituteResourceHashes);
        }
        return WorkRecipe(recipeName, levelRequirement, followerType, costs);
    }

    /// <summary>
    /// Grows in a straight line from the base chance, which is 0 by default: level 10 gives 0.4 and
    /// level 25 gives 1.
    /// </summary>
    public static float GetSeneschalCrystalChance(int level) =>
        Inst.SeneschalCrystalChancePerLevel * level + Inst.SeneschalBaseCrystalChance;

    /// <summary>Takes the offered relics. When there are too few, the whole price is added on top in relics of no type,
    /// which nobody owns.</summary>
    static void AddSuperiorRelics(Dictionary<string, float> costs, float amount, int[]? offeredHashes)
    {
        ArgumentNullException.ThrowIfNull(offeredHashes);
        // One relic is taken per pass, so a price of 2 uses the first two offers and ignores
        // further ones. A fractional price rounds up: 1.5 also takes two.
        for (var i = 0; i < amount; i++)
        {
            if (i >= offeredHashes.Length)
            {
                Debug.LogErrorFormat(
                    "substituteResourceHashesIndex {0} out of range of array length {1}", i + 1, offeredHashes.Length);
                // With a price of 2 and one offered relic, the costs end up holding that relic
                // once plus 2 of Relic3. The relics already added stay in, and the return keeps
                // the surcharge from being added again.
                AddTo(costs, DYNAMIC_SUPERIOR_RELIC, amount);
                return;
            }
            RequireSuperiorRelic(offeredHashes[i]);
            // Adding instead of assigning lets the same relic type be offered twice, which then
            // costs 2 of it.
            AddTo(costs, ResourceCache.HashType[offeredHashes[i]], 1);
        }
    }

    static void RequireSuperiorRelic(int hash)
    {
        var required = ResourceUtility.ConvertToQuality(DYNAMIC_SUPERIOR_RELIC);
        // Something that is no relic gets quality -1, so it fails the comparison below and shows
        // up as -1 in the message. The quality has to match exactly; a higher one is refused too.
        var quality = ResourceCache.IsRelic(hash) ? ResourceUtility.GetRelicHashQuality(hash) : -1;
        if (quality != required)
        {
            throw new InvalidOperationException(
                $"Invalid relic quality ({quality}) passed into trade. Should be {required}");
        }
    }

    /// <summary>
    /// A name that is not there yet counts as 0.
    /// </summary>
    static void AddTo(Dictionary<string, float> amounts, string name, float amount) =>
        amounts[name] = amounts.GetValueOrDefault(name) + amount;
}
