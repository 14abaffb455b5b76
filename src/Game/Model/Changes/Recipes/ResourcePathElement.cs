namespace Ostrevan;

/// <summary>One step of a path from a resource down to one of its children: by id, or else by type.</summary>
[BlobPack]
public class ResourcePathElement
{
    /// <summary>Name hash of a resource type; 0 for none.</summary>
    [BlobPack] public int Hash;

    /// <summary>Resource id; below 1 for none.</summary>
    [BlobPack] public long Id;

    public ResourcePathElement() { }

    public ResourcePathElement(int hash, long id) => (Hash, Id) = (hash, id);

    public ResourcePathElement(long id) => Id = id;

    public ResourcePathElement(string type, long id = 0) : this(ResourceCache.TypeHash[type], id) { }

    public string? ResourceType => ResourceCache.HashType.GetValueOrDefault(Hash);
}
