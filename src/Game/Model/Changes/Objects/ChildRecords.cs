namespace Ostrevan;

static class ChildRecords
{
    /// <summary>Adds an empty child. It gets the id that the sender of the change gave it, if any.</summary>
    public static WrappedResource CreateChild(
        this WrappedResource parent, int hash, long resourceId, object? sneakyObject)
    {
        var child = parent.CreateResource(hash);
        if (resourceId > 0) child.ResourceId = resourceId;
        child.Resource.SneakySave(sneakyObject);
        return child;
    }
}
