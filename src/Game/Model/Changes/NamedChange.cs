namespace Ostrevan;

/// <summary>A change of one field or one type of resource, addressed by the hash of its name.</summary>
public abstract class NamedChange : ResourceChange
{
    [BlobPack] public int Hash;

    protected NamedChange() { }

    protected NamedChange(string type) : this(ResourceCache.TypeHash[type]) { }

    protected NamedChange(int hash) => Hash = hash;

    public virtual string ResourceType => ResourceCache.HashType[Hash];
}
