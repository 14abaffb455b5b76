/*
 * Sets what the crafters make, what they charge, how long they work and from which level their
 * recipes open. The class's static methods read these settings through Inst: CrafterTables picks
 * the costs and durations by follower type, and AtLevel adds the cost per level to the base cost.
 * Recipes chosen by name take their price from CraftCostForRecipe instead, and the level lists
 * here say only when they open.
 */
using static Ostrevan.GameVariables.CrafterRecipeNames;

namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>
    /// Reforging uses this list as well, since both lookups go through CraftedGearTypes.
    /// </summary>
    public GearType[] ArmorerCraftingGearTypes { get; private set; } =
        [GearType.Helm, GearType.Shoulderplates, GearType.Chestpiece, GearType.Gloves, GearType.Pants, GearType.Boots];

    /// <summary>
    /// Together with the cost per level, a level 10 job takes 56 + 10 * 4 = 96 Coin and as much
    /// Ore.
    /// </summary>
    public Dictionary<string, float> ArmorerCraftingBaseCost { get; private set; } = CoinAndOre(56);
    public Dictionary<string, float> ArmorerCraftingCostPerLevel { get; private set; } = CoinAndOre(4);
    /// <summary>
    /// Index 0 takes 21600 seconds, or six hours, and each further rarity takes an hour less, down
    /// to one hour at index 5.
    /// </summary>
    public int[] ArmorerCraftingDurationByRarity { get; private set; } = CraftingDurations();
    /// <summary>
    /// GetFollowerLevelCap multiplies this by the building's level, so at 1 a level 20 Armorer
    /// makes gear up to level 20.
    /// </summary>
    public int ArmorerCraftingMaxLevelPerLevel { get; private set; } = 1;

    /// <summary>
    /// The order counts, because GetFollowerCraftingRecipeName picks by position: a recipe put in
    /// the middle shifts those after it. The number becomes the Level check in the recipe's price.
    /// </summary>
    public RecipeLevelRequirement[] ArmorerRecipeLevelRequirements { get; private set; } =
    [
        new(1, ARMORER_RANDOM),
        new(15, ARMORER_SPECIFIC_SLOT),
        new(25, ARMORER_SPECIFIC_SET),
        new(35, ARMORER_SPECIFIC),
        new(40, ARMORER_ATTRIBUTE_REFORGE),
        new(45, ARMORER_ELEMENT_REFORGE),
        new(50, ARMORER_ELEMENT_SELECT),
    ];

    public GearType[] ArtisanCraftingGearTypes { get; private set; } =
        [GearType.Belt, GearType.Ring, GearType.Necklace];

    public Dictionary<string, float> ArtisanCraftingBaseCost { get; private set; } = CoinAndOre(56);
    public Dictionary<string, float> ArtisanCraftingCostPerLevel { get; private set; } = CoinAndOre(4);
    public int[] ArtisanCraftingDurationByRarity { get; private set; } = CraftingDurations();
    public int ArtisanCraftingMaxLevelPerLevel { get; private set; } = 1;

    /// <summary>
    /// A name listed here also needs an entry in CraftCostForRecipe, or pricing it throws.
    /// </summary>
    public RecipeLevelRequirement[] ArtisanRecipeLevelRequirements { get; private set; } =
    [
        new(1, ARTISAN_RANDOM),
        new(15, ARTISAN_SPECIFIC_SLOT),
        new(25, ARTISAN_SPECIFIC_SET),
        new(35, ARTISAN_SPECIFIC),
        new(40, ARTISAN_ATTRIBUTE_REFORGE),
        new(45, ARTISAN_ELEMENT_REFORGE),
        new(50, ARTISAN_ELEMENT_SELECT),
    ];

    public GearType[] WeaponsmithCraftingGearTypes { get; private set; } = [GearType.Weapon, GearType.Shield];

    public Dictionary<string, float> WeaponsmithCraftingBaseCost { get; private set; } = CoinAndOre(56);
    public Dictionary<string, float> WeaponsmithCraftingCostPerLevel { get; private set; } = CoinAndOre(4);
    public int[] WeaponsmithCraftingDurationByRarity { get; private set; } = CraftingDurations();
    public int WeaponsmithCraftingMaxLevelPerLevel { get; private set; } = 1;

    public RecipeLevelRequirement[] WeaponsmithRecipeLevelRequirements { get; private set; } =
    [
        new(1, WEAPONSMITH_RANDOM),
        new(15, WEAPONSMITH_SPECIFIC_SLOT),
        new(25, WEAPONSMITH_SPECIFIC_SET),
        new(35, WEAPONSMITH_SPECIFIC),
        new(40, WEAPONSMITH_ATTRIBUTE_REFORGE),
        new(45, WEAPONSMITH_ELEMENT_REFORGE),
        new(50, WEAPONSMITH_ELEMENT_SELECT),
    ];

    /// <summary>
    /// The Mage has no recipe list, so its price comes from these tables by follower type, and
    /// asking for its recipe levels throws.
    /// </summary>
    public Dictionary<string, float> MageCraftingBaseCost { get; private set; } = CoinAndOre(56);
    public Dictionary<string, float> MageCraftingCostPerLevel { get; private set; } = CoinAndOre(4);
    public int[] MageCraftingDurationByRarity { get; private set; } = CraftingDurations();

    public Dictionary<string, float> LocksmithCraftingBaseCost { get; private set; } = CoinAndOre(56);
    public Dictionary<string, float> LocksmithCraftingCostPerLevel { get; private set; } = CoinAndOre(4);
    public int[] LocksmithCraftingDurationPerRarity { get; private set; } = CraftingDurations();

    /// <summary>
    /// Food takes the place of Ore at twice the Coin amount: level 10 costs 96 Coin and 192 Food.
    /// </summary>
    public Dictionary<string, float> StablemasterCraftingBaseCost { get; private set; } =
        new() { ["Coin"] = 56, ["Food"] = 112 };

    public Dictionary<string, float> StablemasterCraftingCostPerLevel { get; private set; } =
        new() { ["Coin"] = 4, ["Food"] = 8 };

    public int[] StablemasterCraftingDurationByRarity { get; private set; } = CraftingDurations();

    public Dictionary<string, float> RunesmithCraftingBaseCost { get; private set; } = CoinAndOre(56);
    public Dictionary<string, float> RunesmithCraftingCostPerLevel { get; private set; } = CoinAndOre(4);
    public int[] RunesmithCraftingDurationByRarity { get; private set; } = CraftingDurations();

    public Dictionary<string, float> HunterCraftingBaseCost { get; private set; } = CoinAndOre(56);
    public Dictionary<string, float> HunterCraftingCostPerLevel { get; private set; } = CoinAndOre(4);
    public int[] HunterCraftingDurationByRarity { get; private set; } = CraftingDurations();

    /// <summary>
    /// Two recipes may open at the same level. These names have no entry in
    /// CraftingResultForRecipe, so GetFollowerCraftingResult needs the caller's own recipes for
    /// them.
    /// </summary>
    public RecipeLevelRequirement[] HunterRecipeLevelRequirements { get; private set; } =
    [
        new(1, HUNTER_RANDOM),
        new(15, HUNTER_RANDOM_RUNE),
        new(15, HUNTER_RANDOM_SCROLL),
        new(25, HUNTER_RANDOM_RUNE_OF_ELEMENT),
        new(25, HUNTER_RANDOM_SCROLL_OF_ELEMENT),
    ];

    /// <summary>
    /// Builds a new dictionary on each call, so changing one crafter's costs leaves the others
    /// alone. It is static because property initializers cannot call instance methods.
    /// </summary>
    static Dictionary<string, float> CoinAndOre(float amount) => new() { ["Coin"] = amount, ["Ore"] = amount };

    /// <summary>In seconds, by the crafter's rarity.</summary>
    static int[] CraftingDurations() => [21600, 18000, 14400, 10800, 7200, 3600];
}
