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
}
