namespace Ostrevan.Utility;

// Searching, flattening and merging lists of changes.
public static partial class ResourceUtility
{
    /// <summary>The first <typeparamref name="T"/> anywhere inside the changes.</summary>
    public static T? GetResourceChange<T>(IEnumerable<ResourceChange>? changes, bool canNavigate = true)
        where T : ResourceChange => throw new NotImplementedException();

    /// <param name="choosenRandomChanges">Whether only the drawn outcome of a random change counts.</param>
    public static List<T> GetResourceChangesOfType<T>(
        IEnumerable<ResourceChange>? changes, bool canNavigate = true, bool choosenRandomChanges = false)
        where T : ResourceChange => throw new NotImplementedException();

    /// <summary>The changes that a navigation carries, those of navigations inside it included.</summary>
    public static ResourceChange[] NavigateToResources<T>(T navigation) where T : INavigateChange =>
        throw new NotImplementedException();

    /// <summary>Merges the change into one of the same kind and resource, or else appends it.</summary>
    public static void AddOrConsolidate<T>(List<T> resourceList, T otherChange) where T : ResourceChange =>
        throw new NotImplementedException();

    public static void AddOrConsolidateRange<T>(List<T> resourceList, IEnumerable<T> others) where T : ResourceChange
    {
        foreach (var other in others) AddOrConsolidate(resourceList, other);
    }

    /// <summary>Appends one change for each amount, rounded up after the multiplication.</summary>
    public static void ConvertToResourceChanges<T>(
        ref List<T> results, Dictionary<string, float> values, double multiplier, Func<int, int, T> newChange)
        where T : ResourceChange => throw new NotImplementedException();

    /// <summary>The first collectable of each id.</summary>
    public static List<T>? GetUniqueResourceList<T>(IEnumerable<T>? collectables) where T : ICollectable =>
        throw new NotImplementedException();

    /// <summary>Appends the changes that make the record of an event the only active one.</summary>
    public static void ActivateEventProgress<T>(IEnumerable<T> progresses, ChangeSet changeSet, int eventId)
        where T : IActiveProgressResource => throw new NotImplementedException();

    public static void ActivateEventProgress<T>(IEnumerable<T> progresses, ChangeSet changeSet, long eventId)
        where T : IActiveProgressResource => throw new NotImplementedException();
}
