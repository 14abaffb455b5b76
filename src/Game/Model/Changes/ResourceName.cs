namespace Ostrevan;

/// <summary>A field or a type of resource, given by its name or by the hash of that.</summary>
public readonly record struct ResourceName(int Hash)
{
    public static implicit operator ResourceName(string name) => new(ResourceCache.TypeHash[name]);
    public static implicit operator ResourceName(int hash) => new(hash);
}
