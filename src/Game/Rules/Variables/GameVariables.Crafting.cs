namespace Ostrevan;

public sealed partial class GameVariables
{
    public static GearType[] GetFollowerCraftingGearTypes(int followerTypeHash) => throw new NotImplementedException();

    public static GearType[] GetItemCrafterReforgeGearType(string followerType) => throw new NotImplementedException();

    /// <summary>The highest level of the gear that the follower makes.</summary>
    public static int GetFollowerLevelCap(ILevelCapBuilding building) => throw new NotImplementedException();

    public static int GetFollowerCraftingDuration(int followerTypeHash, int rarity) =>
        throw new NotImplementedException();

    /// <summary>The price of a crafter that has a single recipe.</summary>
    public static ResourceRecipe GetFollowerCraftingCostRecipe(int followerTypeHash, int level, int rarity) =>
        throw new NotImplementedException();

    public static RecipeLevelRequirement[] GetFollowerCraftingRecipeLevelRequirements(string followerType) =>
        throw new NotImplementedException();

    public static RecipeLevelRequirement GetFollowerCraftingRecipeName(int index, int followerTypeHash) =>
        GetFollowerCraftingRecipeLevelRequirements(ResourceCache.HashType[followerTypeHash])[index];

    public static ResourceRecipe GetFollowerCraftingCostRecipe(string recipeName, string followerType, int level) =>
        throw new NotImplementedException();

    public static ResourceRecipe GetFollowerCraftingCostRecipe(
        RecipeLevelRequirement recipe, string followerType, int level) =>
        GetFollowerCraftingCostRecipe(recipe.RecipeName, recipe.Level, followerType, level);

    public static ResourceRecipe GetFollowerCraftingCostRecipe(
        string recipeName, int levelRequirement, string followerType, int level) =>
        throw new NotImplementedException();

    /// <summary>A copy of the change that the recipe makes.</summary>
    public static ResourceChange GetFollowerCraftingResult(
        string recipeName, string followerType, Dictionary<string, ResourceRecipe>? recipes = null) =>
        throw new NotImplementedException();

    public int GetGemCostToCompleteTrade(long remainingSeconds) =>
        (int)MathF.Ceiling(remainingSeconds / (3600 / TradeSpeedUpGemCostPerHour));

    public static ResourceRecipe GetFollowerSpeedUpCostRecipe(Member member, ITimerBuilding building) =>
        throw new NotImplementedException();
}
