/*
 * Turns the crafter settings into answers and ResourceRecipe prices for follower buildings.
 * Callers give a type name or a hash, which ResourceCache.HashType turns into the name that the
 * switches here match. A price is worked out as amounts by AtLevel, made into changes by ToCosts
 * and wrapped with the checks that must hold. A crafter with a single recipe is priced from
 * CrafterTables, a named recipe from CraftCostForRecipe. The static methods read the settings
 * through Inst, so it must be set before they are called.
 */
namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>
    /// Only the Armorer, Artisan and Weaponsmith have gear types. For other crafters, such as the
    /// Hunter, CraftedGearTypes gives null and this throws.
    /// </summary>
    public static GearType[] GetFollowerCraftingGearTypes(int followerTypeHash)
    {
        var type = ResourceCache.HashType[followerTypeHash];
        return CraftedGearTypes(type)
            ?? throw new NotSupportedException($"Follower '{type}' does not craft gear!");
    }

    /// <summary>
    /// Does the same lookup from a type name, but reports a missing type with a different
    /// exception, which matters to code that catches it.
    /// </summary>
    public static GearType[] GetItemCrafterReforgeGearType(string followerType) =>
        CraftedGearTypes(followerType)
            ?? throw new InvalidOperationException("Unsupported Follower type for reforge: " + followerType);

    /// <summary>The highest level of the gear that the follower makes.</summary>
    public static int GetFollowerLevelCap(ILevelCapBuilding building)
    {
        var type = ResourceCache.HashType[building.Hash];
        // The switch binds tighter than the product, so it picks just the factor. A level 20
        // Artisan with a factor of 1 gives 20.
        return building.Level * type switch
        {
            "Armorer" => Inst.ArmorerCraftingMaxLevelPerLevel,
            "Artisan" => Inst.ArtisanCraftingMaxLevelPerLevel,
            "Weaponsmith" => Inst.WeaponsmithCraftingMaxLevelPerLevel,
            _ => throw new NotSupportedException($"Follower '{type}' does have an associated rarity cap!"),
        };
    }

    /// <summary>Plain things bear fewer levels than their maker could give them.</summary>
    public static int GetCraftedLevel(int levelCap, int rarity) => Math.Min(levelCap, Inst.CollectableMaxLevelPerRarity[rarity]);

    /// <summary>
    /// The rarity is used directly as an index, so it must lie within the crafter's table, 0 to 5
    /// with the default settings.
    /// </summary>
    public static int GetFollowerCraftingDuration(int followerTypeHash, int rarity) =>
        CrafterTables(ResourceCache.HashType[followerTypeHash]).DurationByRarity[rarity];

    /// <summary>The price of a crafter that has a single recipe.</summary>
    public static ResourceRecipe GetFollowerCraftingCostRecipe(int followerTypeHash, int level, int rarity)
    {
        var type = ResourceCache.HashType[followerTypeHash];
        var (baseCost, costPerLevel, durationByRarity) = CrafterTables(type);
        // Starting the job is one of the recipe's changes, so paying and setting the timer belong
        // to the same recipe.
        var startJob = new ChangeNavigate(type, new ChangeTimerObjectAdd(durationByRarity[rarity]));
        // Requires that the follower has no Timer yet, so a running job keeps a second one from
        // starting.
        var isIdle = new ChangeNavigate(type, new CheckNot(new CheckObjectExists("Timer")));
        // For a Mage at level 10 the name is citadel_mage_10_cost.
        return new ResourceRecipe(
            $"citadel_{type.ToLowerInvariant()}_{level}_cost", [isIdle],
            [startJob, .. ToCosts(AtLevel(baseCost, costPerLevel, level))]);
    }

    /// <summary>
    /// Covers the followers that offer a choice of recipes. Other crafters, such as the Mage, are
    /// priced by the overload that takes a rarity, and throw here.
    /// </summary>
    public static RecipeLevelRequirement[] GetFollowerCraftingRecipeLevelRequirements(string followerType) =>
        followerType switch
        {
            "Armorer" => Inst.ArmorerRecipeLevelRequirements,
            "Artisan" => Inst.ArtisanRecipeLevelRequirements,
            "Hunter" => Inst.HunterRecipeLevelRequirements,
            "Weaponsmith" => Inst.WeaponsmithRecipeLevelRequirements,
            _ => throw new InvalidOperationException(
                "Trying to get craft recipe for an invalid follower: " + followerType),
        };

    /// <summary>
    /// The index is a position in the follower's list, not a level, and one outside the list
    /// throws.
    /// </summary>
    public static RecipeLevelRequirement GetFollowerCraftingRecipeName(int index, int followerTypeHash) =>
        GetFollowerCraftingRecipeLevelRequirements(ResourceCache.HashType[followerTypeHash])[index];

    /// <summary>
    /// Looks only in the follower's own list, so another crafter's recipe is refused even though it
    /// has a price. The entry found also supplies the level that the follower must have.
    /// </summary>
    public static ResourceRecipe GetFollowerCraftingCostRecipe(string recipeName, string followerType, int level)
    {
        var recipe = Array.Find(
            GetFollowerCraftingRecipeLevelRequirements(followerType), recipe => recipe.RecipeName == recipeName);
        return recipe != null
            ? GetFollowerCraftingCostRecipe(recipe, followerType, level)
            : throw new InvalidOperationException($"{followerType} does not contain a recipe for {recipeName}!");
    }

    public static ResourceRecipe GetFollowerCraftingCostRecipe(
        RecipeLevelRequirement recipe, string followerType, int level) =>
        GetFollowerCraftingCostRecipe(recipe.RecipeName, recipe.Level, followerType, level);

    /// <summary>
    /// Trusts the caller for the pairing of recipe and follower and checks only that a price
    /// exists. ARMORER_RANDOM at level 10 costs 480 + 10 * 20 = 680 Coin and 70 + 10 * 5 = 120 Ore.
    /// </summary>
    public static ResourceRecipe GetFollowerCraftingCostRecipe(
        string recipeName, int levelRequirement, string followerType, int level)
    {
        if (!Inst.CraftCostForRecipe.TryGetValue(recipeName, out var cost))
            throw new InvalidOperationException("No craft cost recipe for " + recipeName);
        return WorkRecipe(recipeName, levelRequirement, followerType, AtLevel(cost.BaseCost, cost.PerLevelCost, level));
    }

    /// <summary>A copy of the change that the recipe makes.</summary>
    /// <param name="recipes">Recipes that go before the built-in ones.</param>
    public static ResourceChange GetFollowerCraftingResult(
        string recipeName, string followerType, Dictionary<string, ResourceRecipe>? recipes = null)
    {
        var recipe = recipes?.GetValueOrDefault(recipeName);
        // Without a recipe from the caller the comparison with null is false, and the built-in
        // results are tried next.
        if (recipe?.Changes.Length > 1)
        {
            throw new InvalidOperationException(
                "Follower recipes dont support multiple resource changes inrecipe for " + recipeName);
        }
        // The built-in table covers recipes that make gear. Reforging, element selection and the
        // Hunter's recipes are not in it, so they throw unless the caller's recipes supply a
        // result.
        var result = recipe?.Changes[0]
            ?? Inst.CraftingResultForRecipe.GetValueOrDefault(recipeName)
            ?? throw new InvalidOperationException("No crafting result recipe for " + recipeName);
        // The entry in the table serves as a template for later calls, so the caller gets a copy
        // to fill in.
        return result.Clone();
    }

    /// <summary>
    /// Divides the time by the seconds that one gem buys, 3600 / 30 = 120, and rounds up. So 600
    /// seconds cost 5 gems, 601 cost 6, and no time left costs none.
    /// </summary>
    public int GetGemCostToCompleteTrade(long remainingSeconds) =>
        (int)MathF.Ceiling(remainingSeconds / (3600 / TradeSpeedUpGemCostPerHour));

    public static ResourceRecipe GetFollowerSpeedUpCostRecipe(Member member, ITimerBuilding building)
    {
        var type = ResourceCache.HashType[building.Hash];
        // The gem price is negated before it goes into the change, unlike the positive amounts in
        // the cost tables.
        List<ResourceChange> changes =
            [new ChangeIntRemove("Gem", -Inst.GetGemCostToCompleteTrade(building.RemainingTime))];
        // A harvester collects by date, so ending its timer is not enough. Its CollectDate is
        // moved back by the timer's full duration, as if the whole time had passed.
        if (HarvesterFollowerHashes.Contains(building.Hash) && building.Timer is { } timer)
        {
            var collectDate = member.GetDate() - timer.Duration;
            changes.Add(new ChangeNavigate(type, new ChangeLongSet("CollectDate", collectDate)));
        }
        // The reverse of the check for starting a job: only a follower with a Timer can be sped
        // up.
        var isBusy = new ChangeNavigate(type, new CheckObjectExists("Timer"));
        return new ResourceRecipe($"citadel_{type.ToLowerInvariant()}_speedup_cost", [isBusy], [.. changes]);
    }

    /// <summary>
    /// Gives null for a type that makes no gear, which leaves each caller to throw its own
    /// exception.
    /// </summary>
    static GearType[]? CraftedGearTypes(string followerType) => followerType switch
    {
        "Armorer" => Inst.ArmorerCraftingGearTypes,
        "Artisan" => Inst.ArtisanCraftingGearTypes,
        "Weaponsmith" => Inst.WeaponsmithCraftingGearTypes,
        _ => null,
    };

    /// <summary>
    /// Joins a crafter's three settings so that price and duration come from the same follower. A
    /// new crafter needs an arm here before it can be priced or timed.
    /// </summary>
    static (Dictionary<string, float>? BaseCost, Dictionary<string, float>? CostPerLevel, int[] DurationByRarity)
        CrafterTables(string followerType) => followerType switch
    {
        "Armorer" =>
            (Inst.ArmorerCraftingBaseCost, Inst.ArmorerCraftingCostPerLevel, Inst.ArmorerCraftingDurationByRarity),
        "Artisan" =>
            (Inst.ArtisanCraftingBaseCost, Inst.ArtisanCraftingCostPerLevel, Inst.ArtisanCraftingDurationByRarity),
        "Hunter" =>
            (Inst.HunterCraftingBaseCost, Inst.HunterCraftingCostPerLevel, Inst.HunterCraftingDurationByRarity),
        "Locksmith" =>
            (Inst.LocksmithCraftingBaseCost, Inst.LocksmithCraftingCostPerLevel,
                Inst.LocksmithCraftingDurationPerRarity),
        "Mage" => (Inst.MageCraftingBaseCost, Inst.MageCraftingCostPerLevel, Inst.MageCraftingDurationByRarity),
        "Runesmith" =>
            (Inst.RunesmithCraftingBaseCost, Inst.RunesmithCraftingCostPerLevel,
                Inst.RunesmithCraftingDurationByRarity),
        "Stablemaster" =>
            (Inst.StablemasterCraftingBaseCost, Inst.StablemasterCraftingCostPerLevel,
                Inst.StablemasterCraftingDurationByRarity),
        "Weaponsmith" =>
            (Inst.WeaponsmithCraftingBaseCost, Inst.WeaponsmithCraftingCostPerLevel,
                Inst.WeaponsmithCraftingDurationByRarity),
        _ => throw new NotSupportedException($"Follower '{followerType}' does not craft items!"),
    };

    static Dictionary<string, float> AtLevel(
        Dictionary<string, float>? baseAmounts, Dictionary<string, float>? amountsPerLevel, int level)
    {
        // Works on a copy, since adding to the base amounts directly would raise the price in the
        // settings with each call. Null counts as no amounts.
        var amounts = new Dictionary<string, float>(baseAmounts ?? []);
        // The full level is multiplied, so level 1 already pays one step: 56 + 4 = 60. A resource
        // that appears in the base amounts alone keeps its amount at all levels.
        foreach (var (name, amount) in amountsPerLevel ?? [])
            AddTo(amounts, name, level * amount);
        return amounts;
    }

    /// <summary>The price of a recipe that the follower can use from a level on.</summary>
    static ResourceRecipe WorkRecipe(
        string recipeName, int levelRequirement, string followerType, Dictionary<string, float> costs) =>
        new(
            $"citadel_{followerType.ToLowerInvariant()}_{recipeName.ToLowerInvariant()}_cost",
            [new ChangeNavigate(followerType, new CheckIntGte("Level", levelRequirement))],
            ToCosts(costs));

    /// <summary>
    /// ConvertToChangeIntRemove fills the list it is handed, so the list is made first and copied
    /// into an array after.
    /// </summary>
    static ResourceChange[] ToCosts(Dictionary<string, float> costs)
    {
        var changes = new List<ResourceChange>();
        ResourceUtility.ConvertToChangeIntRemove(changes, costs);
        return [.. changes];
    }
}
