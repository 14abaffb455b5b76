namespace Ostrevan.Server.Accounts;

/// <summary>Counts on from the highest id in the account.</summary>
sealed class ResourceIds(Member member) : IResourceIds
{
    long last;

    public long Next() => last = 1 + (last > 0 ? last : Highest(member.RootResource));

    static long Highest(WrappedResource resource) =>
        resource.ResourceFields.Select(Highest).Append(resource.ResourceId).Max();
}
