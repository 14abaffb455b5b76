namespace Ostrevan.Server.Accounts;

/// <summary>Numbers what an account gets. No number comes twice, also when its owner has gone.</summary>
sealed class ResourceIds(long last) : IResourceIds
{
    public long Last { get; private set; } = last;

    public long Next() => ++Last;

    /// <summary>Goes on after all that the account holds.</summary>
    public void Include(WrappedResource resource)
    {
        Last = Math.Max(Last, resource.ResourceId);
        foreach (var child in resource.ResourceFields) Include(child);
    }
}
