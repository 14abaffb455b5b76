/*
 * Covers the building's timed work, its recipes and its status effects. Timer and the stored
 * change string describe the work in hand, while costs, durations and recipe lists are looked up
 * in GameVariables by role, level or rarity.
 */
namespace Ostrevan;

// Crafting, trading and the shop.
public partial class BuildingResource :
    ISeneschalBuilding, IGearCrafterBuilding, IResourceCrafterBuilding, IDoubleChanceBuilding, IFaeBuilding
{
    /// <summary>
    /// Null when the child resource is missing or of another type.
    /// </summary>
    public TimerResource? Timer => GetResource(NameHash.Timer) as TimerResource;

    /// <summary>
    /// With a timer from 100 to 160, time 90 gives 60, time 130 gives 30 and time 200 gives 0.
    /// Waiting before the start is not counted, and -1 means no timer, which sets it apart from a
    /// finished one.
    /// </summary>
    public long RemainingTime => Timer is { } timer
        ? Math.Max(0, timer.EndDate - Math.Max(Member!.GetDate(), timer.StartDate))
        : -1;

    /// <summary>
    /// Depends on role and rarity only, whereas the crafting cost also depends on level.
    /// </summary>
    public int CraftDuration => GameVariables.GetFollowerCraftingDuration(Hash, CurrentRarity);
    public float DoubleChance => GameVariables.Inst.FollowerCraftResourceDoubleChancePerLevel * Level;
    public string ResourceChangeString => GetString(NameHash.ResourceChanges);

    public ResourceRecipe GetCraftingCostRecipe() =>
        GameVariables.GetFollowerCraftingCostRecipe(Hash, Level, CurrentRarity);

    public GameVariables.RecipeLevelRequirement[] GetCraftRecipeLevelsAndNames() =>
        GameVariables.GetFollowerCraftingRecipeLevelRequirements(Type);

    public GameVariables.RecipeLevelRequirement[] GetTradeRecipeLevelsAndNames() =>
        GameVariables.GetFollowerTradeRecipeLevelRequirements(Type);

    public string[] GetRecipeIds() => GameVariables.Inst.FollowerRecipeIds[Type];

    /// <param name="parser">Callers keep one, because it is costly to build.</param>
    public ResourceChange[] GetResourceChangeList(RecipeParser? parser) =>
        StoredChanges.Read(ResourceChangeString, parser);

    /// <summary>
    /// The clone flag decides whether the split works on cloned changes or on the recipe's own.
    /// </summary>
    public void SplitRecipeCostRewards(
        ResourceRecipe recipe, out ResourceChange[] costs, out ResourceChange[] rewards, bool clone)
    {
        var changes = clone ? recipe.CloneResourceChanges() : recipe.Changes;
        costs = changes.GetResourceCostChanges();
        rewards = changes.GetResourceRewardChanges();
    }

    public float StatusEffectApplicationChance =>
        GameVariables.GetFollowerBonusStatusEffectApplicationChance(this);

    public WeightedData<StatusEffectApplicationData>[] StatusEffects =>
        GameVariables.Inst.FollowerBonusStatusEffects[Type];

    public StatusEffectApplicationData GetRandomStatusEffectApplication(RNGoddess rng) =>
        GameVariables.GetRandomFollowerBonusStatusEffect(this, rng);
}
