namespace Ostrevan.Utility;

public static partial class ResourceUtility
{
    /// <summary>Adds the other change's amount to the first when both touch the same resource.</summary>
    public static bool TryConsolidateChange(ResourceChange mainChange, ResourceChange otherChange)
    {
        if (mainChange.GetType() != otherChange.GetType())
        {
            throw new InvalidOperationException(
                "Trying to consolidation different change types! Check first! "
                + $"{mainChange.GetType().FullName} vs {otherChange.GetType().FullName}");
        }
        switch (mainChange, otherChange)
        {
            case (ChangeIntAddRandom main, ChangeIntAddRandom other) when main.Hash == other.Hash:
                main.MinValue += other.MinValue;
                main.MaxValue += other.MaxValue;
                return true;
            case (ChangeIntAddRandom, _):
                return false;
            case (ChangeIntAdd or ChangeIntRemove, ChangeIntField other) when HasSameHash(mainChange, other):
                ((ChangeIntField)mainChange).Value += other.Value;
                return true;
            case (ChangeIntAddFollowerCrystal main, ChangeIntAddFollowerCrystal other) when main.Hash == other.Hash:
                main.Value += other.Value;
                return true;
            default:
                return false;
        }
    }

    /// <summary>Merges changes of the same resource and weight.</summary>
    public static void AddOrConsolidate(
        this List<(ResourceChange Change, float Weight)> changes, (ResourceChange Change, float Weight) change)
    {
        foreach (var (kept, weight) in changes)
        {
            if (kept.GetType() != change.Change.GetType()) continue;
            if (kept is not (ChangeIntAdd or ChangeIntRemove))
            {
                Debug.LogWarning("Unactioned consolidation on type: " + kept.GetType().FullName);
                continue;
            }
            if (weight != change.Weight || !HasSameHash(kept, change.Change)) continue;
            ((ChangeIntField)kept).Value += ((ChangeIntField)change.Change).Value;
            return;
        }
        changes.Add(change);
    }

    public static void AddOrConsolidateRange(
        this List<(ResourceChange Change, float Weight)> changes,
        List<(ResourceChange Change, float Weight)> otherChanges)
    {
        foreach (var change in otherChanges) changes.AddOrConsolidate(change);
    }

    static bool HasSameHash(ResourceChange change, ResourceChange other) =>
        ((NamedChange)change).Hash == ((NamedChange)other).Hash;
}
