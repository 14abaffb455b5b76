namespace Ostrevan;

/// <summary>A change of one field or one type of resource, addressed by the hash of its name.</summary>
public abstract class NamedChange : ResourceChange
{
    [BlobPack] public int Hash;

    protected NamedChange() { }

    protected NamedChange(ResourceName type) => Hash = type.Hash;

    public virtual string ResourceType => ResourceCache.HashType[Hash];
}
