namespace Ostrevan.Utility;

// A recipe mixes what the player pays with what the player gets: these tell the two apart.
public static partial class ResourceUtility
{
    /// <summary>The changes at the destination, those of navigations inside it included.</summary>
    public static ResourceChange[] NavigateToResources(this ChangeNavigate navigate) => FlattenNavigated(navigate.Then);

    public static ResourceChange[] GetResourceRewardChanges(this IReadOnlyList<ResourceChange> changes)
    {
        var rewards = new List<ResourceChange>();
        foreach (var change in changes) AddRewards(rewards, change.As<ResourceChange>());
        return [.. rewards];
    }

    /// <param name="canNavigate">Whether a navigation gives its costs instead of itself.</param>
    public static ResourceChange[] GetResourceCostChanges(
        this IReadOnlyList<ResourceChange> changes, bool canNavigate = false) =>
        [.. changes.SelectMany(change => CostsOf(change, canNavigate))];

    public static int GetResourceCost(this IReadOnlyList<ResourceChange> changes, string resourceName) =>
        changes.GetResourceCost(ResourceCache.TypeHash[resourceName]);

    /// <summary>Navigations are not entered.</summary>
    public static int GetResourceCost(this IReadOnlyList<ResourceChange> changes, int resourceHash) =>
        changes.OfType<ChangeIntRemove>().Where(remove => remove.Hash == resourceHash).Sum(remove => -remove.Value);

    /// <summary>The first collectable that the changes lead to.</summary>
    public static ICollectable? GetCollectableUpgraded(this IReadOnlyList<ResourceChange?> changes, Member? netMember)
    {
        if (netMember == null) return null;
        foreach (var change in changes)
        {
            if (change is ChangeNavigate { Path: [var first, ..] } && ResourceCache.IsCollectableHash(first.Hash)
                && netMember.TryGetCollectable(first.Id, out var collectable))
            {
                return collectable;
            }
        }
        return null;
    }

    /// <summary>Leaves a number as it is when no requirement names it.</summary>
    public static void GetLevelRarityRequirements(
        IReadOnlyList<ResourceChange?>? requirements, ref int levelRequirement, ref int rarityRequirement)
    {
        foreach (var requirement in requirements ?? [])
        {
            if (requirement is ChangeNavigate)
                GetLevelRarityRequirements(requirement.Then, ref levelRequirement, ref rarityRequirement);
            if (requirement is not CheckIntGte check) continue;
            if (check.ResourceType == "Level") levelRequirement = check.Value;
            if (check.ResourceType == "CurrentRarity") rarityRequirement = check.Value;
        }
    }

    /// <summary>The points that each reward tier of a league asks for; 0 where it asks for none.</summary>
    public static int[] GetTourneyRewardTierPointsRequiredForLeague(IReadOnlyList<ResourceRecipe> recipes)
    {
        var activeTourney = ResourceCache.TypeHash[ChangeNavigate.Paths.ActiveTourney];
        return [.. recipes.Select(PointsRequired)];

        int PointsRequired(ResourceRecipe recipe) =>
            (recipe.Requirements ?? [])
                .OfType<ChangeNavigate>()
                .FirstOrDefault(navigate => navigate.Path.Exists(element => element.Hash == activeTourney))
                ?.Then?.OfType<CheckIntGte>().FirstOrDefault()?.Value ?? 0;
    }

    /// <summary>Whether the recipe gives a collectable that it refuses to who owns it, and the member does.</summary>
    public static bool CheckIsCollectableRewardOwned(
        this ResourceRecipe recipe, Member netMember, long date, out int collectableId)
    {
        foreach (var requirement in recipe.Requirements ?? [])
        {
            if (requirement is not CheckNot { Then: [CheckCollectableOwned owned] }) continue;
            if (!recipe.Changes.Any(change => GivesCollectable(change, owned.CollectableId))) continue;
            if (netMember.EvaluateChange(requirement, date)) continue;
            collectableId = owned.CollectableId;
            return true;
        }
        collectableId = -1;
        return false;
    }

    static ResourceChange[] FlattenNavigated(ResourceChange[]? then)
    {
        var changes = new List<ResourceChange>();
        foreach (var change in then ?? [])
        {
            switch (change.As<ResourceChange>())
            {
                // A selection without any outcome stands for nothing.
                case null: break;
                case ChangeNavigate navigate: changes.AddRange(navigate.NavigateToResources()); break;
                case ChangeGroup group: changes.AddRange(group.Then ?? []); break;
                case { } plain: changes.Add(plain); break;
            }
        }
        return [.. changes];
    }

    static void AddRewards(List<ResourceChange> rewards, ResourceChange? change)
    {
        switch (change)
        {
            case null or ChangeEmpty or ChangeObjectRemove or ChangeIntRemove or ChangeTimerObjectAdd:
                break;
            case ChangeNavigate navigate:
                rewards.AddRange(navigate.NavigateToResources().GetResourceRewardChanges());
                break;
            case INavigateChange navigate:
                rewards.AddRange(NavigateToResources(navigate));
                break;
            case ChangeApplySelected { ChosenChange: { } chosen }:
                AddRewards(rewards, chosen);
                break;
            case ChangeGroup or ChangeIntAddRandomFromPool { Then.Length: > 0 }:
                rewards.AddRange((change.Then ?? []).GetResourceRewardChanges());
                break;
            default:
                rewards.Add(change);
                break;
        }
    }

    static ResourceChange[] CostsOf(ResourceChange change, bool canNavigate)
    {
        switch (change)
        {
            case ChangeNavigate navigate when canNavigate:
                return navigate.NavigateToResources().GetResourceCostChanges(true);
            case ChangeNavigateSeasonProgress navigate when canNavigate:
                return NavigateToResources(navigate).GetResourceCostChanges(true);
            case ChangeGroup:
                return (change.Then ?? []).GetResourceCostChanges(true);
            case ChangeNavigate or ChangeNavigateSeasonProgress or ChangeObjectRemove or ChangeIntRemove:
                return [change];
            case ChangeIntAdd or ChangeIntAddRandomFromPool or ChangeIntAddWithChoice or ChangeIntFlagAdd
                or ChangeBitArrayFlagAdd or ChangeIntAddFollowerCrystal or ChangeObjectAdd or ChangeSkinGroupAdd
                or ChangeModifierAdd or ChangeEmpty or ChangeApplySelected or ChangeWithChoice
                or ChangeItemObjectAddWithChoice or ChangeSkinGroupAddWithChoice or ChangeStringArrayAppendIfUnique:
                return [];
            case var _ when IsHealing(change): return [];
            default:
                Debug.LogErrorFormat(
                    "Unhandled resource type in GetResourceCostChanges: {0}", change.GetType().FullName);
                return [];
        }
    }

    static bool GivesCollectable(ResourceChange change, int collectableId)
    {
        if (change is not ChangeObjectAdd add || !add.IsCollectable()) return false;
        add.GetCollectableVariables(out _, out _, out _, out var id, out _);
        return id == collectableId;
    }
}
