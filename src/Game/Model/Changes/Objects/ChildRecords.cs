namespace Ostrevan;

static class ChildRecords
{
    /// <summary>Adds an empty child. It gets the id that the sender of the change gave it, if any.</summary>
    public static WrappedResource CreateChild(
        this WrappedResource parent, int hash, long resourceId, object? sneakyObject)
    {
        var child = parent.CreateResource(hash);
        if (resourceId > 0) child.ResourceId = resourceId;
        else if (sneakyObject is IResourceIds ids) child.ResourceId = ids.Next();
        child.Resource.SneakySave(sneakyObject);
        return child;
    }

    /// <summary>Takes a child out with all that it holds, and out of the owner's lists.</summary>
    public static void RemoveChild(this WrappedResource parent, WrappedResource child, object? sneakyObject)
    {
        parent.ResourceFields.Remove(child);
        child.OnRemove(true, parent);
        child.Resource.SneakyDelete(sneakyObject);
    }
}
