namespace Ostrevan;

/// <summary>One node of the account tree: typed fields and children, each known by the hash of its name. What it may
/// hold is decided by the <see cref="ResourceDefinition"/> of its type, which is asked when it is read.</summary>
[BlobPack]
public partial class Resource
{
    [BlobPack] public List<WrappedResource> ResourceFields = [];
    [BlobPack] public List<IntField> IntFields = [];
    [BlobPack] public List<IntArrayField> IntArrayFields = [];
    [BlobPack] public List<LongField> LongFields = [];
    [BlobPack] public List<LongArrayField> LongArrayFields = [];
    [BlobPack] public List<StringField> StringFields = [];
    [BlobPack] public List<StringArrayField> StringArrayFields = [];

    public Resource() { }

    public Resource(int hash) => Hash = hash;

    [BlobPack] public virtual long ResourceId { get; set; }

    /// <summary>The hash of the type's name.</summary>
    [BlobPack] public virtual int Hash { get; set; }

    public static Resource BlobPackCreate(int typeHash) => new();

    public virtual void SneakySave(object? sneakyObject) { }

    public virtual void SneakyRecursiveSave(object? sneakyObject)
    {
        SneakySave(sneakyObject);
        foreach (var child in ResourceFields) child.Resource.SneakyRecursiveSave(sneakyObject);
    }

    public virtual void SneakyDelete(object? sneakyObject) { }
}
