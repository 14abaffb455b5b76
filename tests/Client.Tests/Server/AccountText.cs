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
}
