namespace Ostrevan.Client;

/// <summary>A follower who offers a choice. Each entry opens a menu of its own; those for later say what they wait for.</summary>
public abstract class BuildingSelectableEntries : BuildingTimerPanel
{
    protected BuildingSelectableEntries() =>
        Scroller = Kit.List<BuildingEntry>("[FOLLOWER_OFFERS_NOTHING]", () => new BuildingEntryRow { Chosen = Open });

    public ItemList<BuildingEntry> Scroller { get; }

    protected abstract IEnumerable<BuildingEntry> GetData();
    protected abstract void Open(BuildingEntry entry);

    /// <summary>While the follower is at work, nothing else can be begun.</summary>
    public override void Refresh()
    {
        base.Refresh();
        Scroller.Object.SetActive(CurrentMode == ModeType.Idle);
        Scroller.Items = [.. GetData()];
    }

    public override void ToggleStatsOnly(bool statsOnly)
    {
        base.ToggleStatsOnly(statsOnly);
        Scroller.Object.SetActive(!statsOnly);
    }

    protected override void ShowIdle() => ButtonAction.Object.SetActive(false);

    /// <summary>For recipes that come with the follower's levels.</summary>
    protected IEnumerable<BuildingEntry> Describe(IEnumerable<GameVariables.RecipeLevelRequirement> recipes) =>
        recipes.Select((recipe, index) => new BuildingEntry(
            Role, recipe.RecipeName, index, GameVariables.GetFollowerRarityByLevel(recipe.Level),
            BuildingResource.Level >= recipe.Level ? "" : "[UNLOCKS_AT_HOUSE_LEVEL_N]".Localize(recipe.Level)));
}
