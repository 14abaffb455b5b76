namespace Ostrevan.Client.Tests.Server;

/// <summary>An account as lines that can be compared.</summary>
static class AccountText
{
    public static IEnumerable<string> Describe(WrappedResource resource)
    {
        var name = $"{resource.Type} {resource.ResourceId}";
        return resource.IntFields.Select(field => $"{name} {ResourceCache.HashType[field.Hash]} {field.Value}")
            .Concat(resource.LongFields.Select(field => $"{name} {ResourceCache.HashType[field.Hash]} {field.Value}"))
            .Concat(resource.StringFields.Select(field => $"{name} {ResourceCache.HashType[field.Hash]} {field.Value}"))
            .Concat(resource.ResourceFields.SelectMany(Describe)).Append(name);
    }

    /// <summary>The same for accounts with the same lines, whatever their order. Faster than to write them.</summary>
    public static long Sum(WrappedResource resource)
    {
        var id = resource.ResourceId;
        var sum = (long)HashCode.Combine(resource.Hash, resource.ResourceId);
        foreach (var field in resource.IntFields) sum += HashCode.Combine(id, field.Hash, field.Value);
        foreach (var field in resource.LongFields) sum += HashCode.Combine(id, field.Hash, field.Value);
        foreach (var field in resource.StringFields) sum += HashCode.Combine(id, field.Hash, field.Value);
        foreach (var child in resource.ResourceFields) sum += Sum(child);
        return sum;
    }
}
