namespace Ostrevan.Utility;

// Merging like changes, so that a screen shows one line for each resource.
public static partial class ResourceUtility
{
    /// <summary>Merges the change into one of the same kind and resource, or else appends it. The change that is kept
    /// grows: clone what others hold, too.</summary>
    public static void AddOrConsolidate<T>(List<T> resourceList, T otherChange) where T : ResourceChange
    {
        if (!resourceList.Exists(kept => TryMerge(kept, otherChange))) resourceList.Add(otherChange);
    }

    public static void AddOrConsolidateRange<T>(List<T> resourceList, IEnumerable<T> others) where T : ResourceChange
    {
        foreach (var other in others) AddOrConsolidate(resourceList, other);
    }

    static bool TryMerge(ResourceChange kept, ResourceChange other)
    {
        if (kept.GetType() != other.GetType()) return false;
        switch (kept)
        {
            // Their amounts are more than a range, or of an unknown resource: merged, a part would be lost.
            case ChangeIntAddRandomAndDouble or ChangeIntAddRandomWithAmountByChestLevel
                or ChangeIntAddRandomWithQualityByChestLevel:
                return false;
            case ChangeIntAdd or ChangeIntRemove or ChangeIntAddFollowerCrystal or ChangeIntAddRandomFromPool:
                return TryConsolidateChange(kept, other);
            case ChangeObjectAdd or ChangeWeightedRandom:
                return false;
            case ChangeNavigate navigate:
                return navigate.ComparePath(((ChangeNavigate)other).Path) && MergeThen(kept, other);
            case INavigateChange navigate:
                return navigate.SameDestination(other) && MergeThen(kept, other);
            case IPossibleResourceChangeList { DisplayChange: var shown }:
                var otherShown = ((IPossibleResourceChangeList)other).DisplayChange;
                return shown != null && shown.GetType() == otherShown?.GetType()
                    && TryConsolidateChange(shown, otherShown);
            default:
                Debug.LogWarning("Unactioned consolidation on type: " + kept.GetType().FullName);
                return false;
        }
    }

    /// <summary>Moves everything that the other navigation carries into the kept one.</summary>
    static bool MergeThen(ResourceChange kept, ResourceChange other)
    {
        foreach (var change in other.Then ?? [])
        {
            var isMerged = Array.Exists(
                kept.Then ?? [], then => then.GetType() == change.GetType() && TryConsolidateChange(then, change));
            if (!isMerged) kept.Then = [.. kept.Then ?? [], change];
        }
        return true;
    }

    // Searching, flattening and building lists of changes.

    /// <summary>The first <typeparamref name="T"/> anywhere inside the changes.</summary>
    public static T? GetResourceChange<T>(IEnumerable<ResourceChange>? changes, bool canNavigate = true)
        where T : ResourceChange
    {
        foreach (var change in changes ?? [])
            if (Find(change.As<ResourceChange>()) is { } found)
                return found;
        return null;

        T? Find(ResourceChange? change) => change switch
        {
            null => null,
            ChangeNavigate when canNavigate => GetResourceChange<T>(change.Then),
            ChangeWeightedRandom or ChangeWeightedRandomByChestLevel =>
                GetResourceChange<T>(PossibleOutcomes(change), canNavigate),
            ChangeIntAddFollowerCrystal or ChangeIntAddRandomFromPool or ChangeGroup =>
                GetResourceChange<T>(change.Then, canNavigate),
            _ => change.As<T>(),
        };
    }

    /// <param name="choosenRandomChanges">Whether only the drawn outcome of a random change counts.</param>
    public static List<T> GetResourceChangesOfType<T>(
        IEnumerable<ResourceChange>? changes, bool canNavigate = true, bool choosenRandomChanges = false)
        where T : ResourceChange
    {
        return [.. (changes ?? []).SelectMany(change => FindAll(change.As<ResourceChange>()))];

        List<T> FindAll(ResourceChange? change) => change switch
        {
            null => [],
            ChangeNavigate navigate when canNavigate => GetResourceChangesOfType<T>(navigate.NavigateToResources()),
            ChangeWeightedRandom random when choosenRandomChanges =>
                GetResourceChangesOfType<T>([DrawnOutcome(random)], canNavigate, choosenRandomChanges),
            ChangeWeightedRandom or ChangeWeightedRandomByChestLevel =>
                GetResourceChangesOfType<T>(PossibleOutcomes(change), canNavigate),
            ChangeIntAddFollowerCrystal or ChangeIntAddRandomFromPool { Then.Length: > 0 } =>
                GetResourceChangesOfType<T>(change.Then, canNavigate),
            ChangeGroup => GetResourceChangesOfType<T>(change.Then, canNavigate, choosenRandomChanges),
            _ => change.As<T>() is { } found ? [found] : [],
        };
    }

    /// <summary>The changes that a navigation carries, those of navigations inside it included.</summary>
    public static ResourceChange[] NavigateToResources<T>(T navigation) where T : INavigateChange =>
        FlattenNavigated(navigation.Then);

    /// <summary>Appends one change for each amount, rounded up after the multiplication.</summary>
    public static void ConvertToResourceChanges<T>(
        ref List<T> results, Dictionary<string, float> values, double multiplier, Func<int, int, T> newChange)
        where T : ResourceChange
    {
        foreach (var (name, amount) in values)
            results.Add(newChange(ResourceCache.TypeHash[name], (int)Math.Ceiling(amount * multiplier)));
    }

    /// <summary>The first collectable of each id.</summary>
    public static List<T>? GetUniqueResourceList<T>(IEnumerable<T?>? collectables) where T : ICollectable =>
        collectables == null
            ? null
            : [.. collectables.OfType<T>().DistinctBy(collectable => collectable.CollectableId)];

    /// <summary>Appends the changes that make the record of an event the only active one.</summary>
    public static void ActivateEventProgress<T>(IEnumerable<T> progresses, ChangeSet changeSet, int eventId)
        where T : IActiveProgressResource => ActivateOnly(progresses, changeSet, progress => progress.Id == eventId);

    /// <inheritdoc cref="ActivateEventProgress{T}(IEnumerable{T}, ChangeSet, int)"/>
    public static void ActivateEventProgress<T>(IEnumerable<T> progresses, ChangeSet changeSet, long eventId)
        where T : IActiveProgressResource =>
        ActivateOnly(progresses, changeSet, progress => progress.IdLong == eventId);

    static void ActivateOnly<T>(IEnumerable<T> progresses, ChangeSet changeSet, Predicate<T> isOfEvent)
        where T : IActiveProgressResource
    {
        foreach (var progress in progresses)
        {
            var active = isOfEvent(progress);
            if (active != progress.Active)
                changeSet.AddChange(
                    new ChangeNavigate(progress.ResourceId, new ChangeIntSet("Active", active.AsInt())));
        }
    }

    static IEnumerable<ResourceChange> PossibleOutcomes(ResourceChange random) =>
        ((IPossibleResourceChangeList)random).PossibleChanges.Select(entry => entry.Data);

    static ResourceChange DrawnOutcome(ChangeWeightedRandom random) => random.ChosenChange
        ?? throw new InvalidOperationException("Cant use choosenRandomChanges if change set not applied");
}
