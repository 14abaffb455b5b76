namespace Ostrevan;

/// <summary>Every type of the account tree, with the fields and children that it may hold.</summary>
internal static partial class ResourceCatalogue
{
    /// <summary>In the order of registration: of types that share a view, the last one answers for it.</summary>
    public static IEnumerable<ResourceTypeRow> Types => [.. Root, .. Account, .. Citadel, .. Shared];
}
