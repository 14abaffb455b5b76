namespace Ostrevan;

static class ChildRecords
{
    /// <summary>Adds an empty child. It gets the id that the sender of the change gave it, if any.</summary>
    public static WrappedResource CreateChild(
        this WrappedResource parent, int hash, long resourceId, object? sneakyObject)
    {
        if (!parent.Definition.ChildAllowed(hash))
            throw new InvalidOperationException($"{parent.Type} may not hold {ResourceCache.HashType[hash]}!");
        var child = parent.CreateResource(hash);
        if (resourceId > 0) child.ResourceId = resourceId;
        else if (sneakyObject is IResourceIds ids) child.ResourceId = ids.Next();
        child.Resource.SneakySave(sneakyObject);
        return child;
    }

    /// <summary>Fills a new child and announces it. Where that fails, nothing of the child stays.</summary>
    public static void Complete(
        this WrappedResource parent, WrappedResource child, object? sneakyObject, Action fill, Action announce)
    {
        try
        {
            fill();
            announce();
        }
        catch
        {
            parent.ResourceFields.RemoveItself(child);
            Withdraw(child, parent);
            child.Resource.SneakyDelete(sneakyObject);
            throw;
        }
    }

    /// <summary>Takes a child out with all that it holds, and out of the owner's lists.</summary>
    public static void RemoveChild(this WrappedResource parent, WrappedResource child, object? sneakyObject)
    {
        parent.ResourceFields.RemoveItself(child);
        child.OnRemove(recursive: true, parent);
        child.Resource.SneakyDelete(sneakyObject);
    }

    /// <summary>Removes the record itself, where others may count as equal to it.</summary>
    public static void RemoveItself<T>(this List<T> records, T record) where T : WrappedResource
    {
        var index = records.FindIndex(other => ReferenceEquals(other, record));
        if (index >= 0) records.RemoveAt(index);
    }

    /// <summary>Takes those out of the owner's lists that got as far as being announced.</summary>
    static void Withdraw(WrappedResource record, WrappedResource parent)
    {
        foreach (var child in record.ResourceFields) Withdraw(child, record);
        if (record.Member != null || record.Kingdom != null) record.OnRemove(parent);
    }
}
