/*
 * Holds the price and the product of the recipes that a crafter offers by name.
 * GetFollowerCraftingCostRecipe reads a price as a base cost plus a cost per level, and
 * GetFollowerCraftingResult hands out a copy of the product. Both tables are keyed by the names in
 * CrafterRecipeNames, which the recipe level lists use too, so a new recipe has to be added in
 * step. Recipes that reforge, select an element or belong to the Hunter have a price here but no
 * product.
 */
using static Ostrevan.GameVariables.CrafterRecipeNames;

namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>
    /// Sets how much time a gem buys: at 30 an hour it is 120 seconds, and at 60 it would be 60.
    /// </summary>
    public float TradeSpeedUpGemCostPerHour { get; private set; } = 30;
    public RarityType MinimumRarityRequiredForAttributeReforge { get; private set; } = RarityType.Epic;

    /// <summary>
    /// The first dictionary is the base cost, the second is added once per level.
    /// ARMORER_SPECIFIC_SET at level 25 costs 280 + 25 * 20 = 780 Ore, while its 250 Gem and one
    /// Relic1 stay fixed because the second dictionary leaves them out. Null in second place means
    /// the price is the same at all levels. A recipe missing here makes
    /// GetFollowerCraftingCostRecipe throw.
    /// </summary>
    public Dictionary<string, FollowerCraftingCost> CraftCostForRecipe { get; private set; } = new()
    {
        [ARMORER_RANDOM] = new(new() { ["Coin"] = 480, ["Ore"] = 70 }, new() { ["Coin"] = 20, ["Ore"] = 5 }),
        [ARMORER_SPECIFIC_SLOT] = new(
            new() { ["Coin"] = 950, ["Ore"] = 190, ["Relic0"] = 1 }, new() { ["Coin"] = 50, ["Ore"] = 1 }),
        [ARMORER_SPECIFIC_SET] = new(new() { ["Ore"] = 280, ["Gem"] = 250, ["Relic1"] = 1 }, new() { ["Ore"] = 20 }),
        [ARMORER_SPECIFIC] = new(new() { ["Ore"] = 500, ["Gem"] = 350, ["Relic2"] = 1 }, null),
        [ARMORER_ATTRIBUTE_REFORGE] = new(new() { ["Ore"] = 300, ["Gem"] = 200 }, null),
        [ARMORER_ELEMENT_REFORGE] = new(new() { ["Ore"] = 500, ["Gem"] = 500 }, null),
        [ARMORER_ELEMENT_SELECT] = new(new() { ["Ore"] = 750, ["Crystal_Armorer"] = 1 }, null),
        [ARTISAN_RANDOM] = new(new() { ["Coin"] = 480, ["Ore"] = 70 }, new() { ["Coin"] = 20, ["Ore"] = 5 }),
        [ARTISAN_SPECIFIC_SLOT] = new(
            new() { ["Coin"] = 500, ["Ore"] = 75, ["Relic0"] = 1 }, new() { ["Coin"] = 50, ["Ore"] = 1 }),
        [ARTISAN_SPECIFIC_SET] = new(new() { ["Ore"] = 280, ["Gem"] = 250, ["Relic1"] = 1 }, new() { ["Ore"] = 20 }),
        [ARTISAN_SPECIFIC] = new(new() { ["Ore"] = 500, ["Gem"] = 250, ["Relic2"] = 1 }, null),
        [ARTISAN_ATTRIBUTE_REFORGE] = new(new() { ["Ore"] = 300, ["Gem"] = 200 }, null),
        [ARTISAN_ELEMENT_REFORGE] = new(new() { ["Ore"] = 500, ["Gem"] = 500 }, null),
        [ARTISAN_ELEMENT_SELECT] = new(new() { ["Ore"] = 750, ["Crystal_Artisan"] = 1 }, null),
        [WEAPONSMITH_RANDOM] = new(new() { ["Coin"] = 480, ["Ore"] = 70 }, new() { ["Coin"] = 20, ["Ore"] = 5 }),
        [WEAPONSMITH_SPECIFIC_SLOT] = new(
            new() { ["Coin"] = 500, ["Ore"] = 75, ["Relic0"] = 1 }, new() { ["Coin"] = 50, ["Ore"] = 1 }),
        [WEAPONSMITH_SPECIFIC_SET] = new(
            new() { ["Ore"] = 280, ["Gem"] = 350, ["Relic1"] = 1 }, new() { ["Ore"] = 20 }),
        [WEAPONSMITH_SPECIFIC] = new(new() { ["Ore"] = 500, ["Gem"] = 350, ["Relic2"] = 1 }, null),
        [WEAPONSMITH_ATTRIBUTE_REFORGE] = new(new() { ["Ore"] = 300, ["Gem"] = 200 }, null),
        [WEAPONSMITH_ELEMENT_REFORGE] = new(new() { ["Ore"] = 500, ["Gem"] = 500 }, null),
        [WEAPONSMITH_ELEMENT_SELECT] = new(new() { ["Ore"] = 750, ["Crystal_Weaponsmith"] = 1 }, null),
        [HUNTER_RANDOM] = new(new() { ["Coin"] = 240, ["Ore"] = 54 }, new() { ["Coin"] = 60, ["Ore"] = 6 }),
        [HUNTER_RANDOM_RUNE] = new(new() { ["Coin"] = 300, ["Ore"] = 68 }, new() { ["Coin"] = 75, ["Ore"] = 7 }),
        [HUNTER_RANDOM_SCROLL] = new(new() { ["Coin"] = 300, ["Ore"] = 68 }, new() { ["Coin"] = 75, ["Ore"] = 7 }),
        [HUNTER_RANDOM_RUNE_OF_ELEMENT] = new(
            new() { ["Coin"] = 360, ["Ore"] = 81, ["Gem"] = 100 }, new() { ["Coin"] = 90, ["Ore"] = 9 }),
        [HUNTER_RANDOM_SCROLL_OF_ELEMENT] = new(
            new() { ["Coin"] = 360, ["Ore"] = 81, ["Gem"] = 100 }, new() { ["Coin"] = 90, ["Ore"] = 9 }),
    };

    /// <summary>What each gear recipe makes.</summary>
    public Dictionary<string, ResourceChange> CraftingResultForRecipe { get; private set; } = new()
    {
        [ARMORER_RANDOM] = CraftedItem(Constants.AllGearTypesArmor, false, false),
        [ARMORER_SPECIFIC_SLOT] = CraftedItem(Constants.AllGearTypesArmor, true, false),
        [ARMORER_SPECIFIC_SET] = CraftedItem(Constants.AllGearTypesArmor, false, true),
        [ARMORER_SPECIFIC] = CraftedItem(Constants.AllGearTypesArmor, true, true),
        [ARTISAN_RANDOM] = CraftedItem(Constants.AllGearTypesAccessories, false, false),
        [ARTISAN_SPECIFIC_SLOT] = CraftedItem(Constants.AllGearTypesAccessories, true, false),
        [ARTISAN_SPECIFIC_SET] = CraftedItem(Constants.AllGearTypesAccessories, false, true),
        [ARTISAN_SPECIFIC] = CraftedItem(Constants.AllGearTypesAccessories, true, true),
        [WEAPONSMITH_RANDOM] = CraftedItem(Constants.AllGearTypesWeapons, false, false),
        [WEAPONSMITH_SPECIFIC_SLOT] = CraftedItem(Constants.AllGearTypesWeapons, true, false),
        [WEAPONSMITH_SPECIFIC_SET] = CraftedItem(Constants.AllGearTypesWeapons, false, true),
        [WEAPONSMITH_SPECIFIC] = CraftedItem(Constants.AllGearTypesWeapons, true, true),
    };

    /// <summary>
    /// The two flags make the four kinds of gear recipe: neither for RANDOM, the type for
    /// SPECIFIC_SLOT, the set for SPECIFIC_SET and both for SPECIFIC. The choices are limited to
    /// the gear types passed in, all elements and the base sets. It has to be static, since the
    /// initializer of CraftingResultForRecipe cannot call an instance method.
    /// </summary>
    static ChangeItemObjectAddWithChoice CraftedItem(GearType[] gearTypes, bool canChooseType, bool canChooseSet) =>
        new(
            0, 0, 0, false, canChooseType, gearTypes, false, Constants.AllElements, canChooseSet,
            Constants.GearSets.BaseSets);
}
