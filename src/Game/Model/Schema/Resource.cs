namespace Ostrevan;

/// <summary>One node of the account tree: typed fields and children, each known by the hash of its name. What it may
/// hold is decided by the <see cref="ResourceDefinition"/> of its type, which is asked when it is read.</summary>
[BlobPack]
public class Resource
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

    // Creation appends: it asks neither the schema nor whether the entry exists already.

    /// <summary>Adds an empty child, wrapped in the view of its type; the caller gives it its id and fields.</summary>
    public virtual WrappedResource CreateResourceField(int hash)
    {
        var child = WrappedResource.Create(new Resource(hash))
            ?? throw new KeyNotFoundException($"No resource type has the hash {hash}.");
        ResourceFields.Add(child);
        return child;
    }

    public virtual IntField CreateIntField(int hash, int value) =>
        Append(IntFields, new IntField(hash, value));

    public virtual IntArrayField CreateIntArrayField(int hash, int[]? value) =>
        Append(IntArrayFields, new IntArrayField(hash, value));

    public virtual LongField CreateLongField(int hash, long value) =>
        Append(LongFields, new LongField(hash, value));

    public virtual LongArrayField CreateLongArrayField(int hash, long[]? value) =>
        Append(LongArrayFields, new LongArrayField(hash, value));

    public virtual StringField CreateStringField(int hash, string? value) =>
        Append(StringFields, new StringField(hash, value));

    public virtual StringArrayField CreateStringArrayField(int hash, string[]? value) =>
        Append(StringArrayFields, new StringArrayField(hash, value));

    static T Append<T>(List<T> entries, T entry)
    {
        entries.Add(entry);
        return entry;
    }

    // Look-ups. A field or child that the node's type does not allow cannot be asked for, even with a default.

    public WrappedResource? GetResource(int hash)
    {
        Check(Definition.ChildAllowed(hash), "resource", hash);
        return First(ResourceFields, hash);
    }

    public List<WrappedResource> GetResources(int hash)
    {
        Check(Definition.ChildAllowed(hash), "resource", hash);
        return ResourceFields.FindAll(child => child.Hash == hash);
    }

    public WrappedResource? GetResourceByResourceId(long resourceId)
    {
        foreach (var child in ResourceFields)
            if (child.ResourceId == resourceId) return child;
        return null;
    }

    public IntField? GetIntField(int hash)
    {
        Check(Definition.IntFieldAllowed(hash), "int", hash);
        return First(IntFields, hash);
    }

    public IntArrayField? GetIntArrayField(int hash)
    {
        Check(Definition.IntArrayFieldAllowed(hash), "int array", hash);
        return First(IntArrayFields, hash);
    }

    public LongField? GetLongField(int hash)
    {
        Check(Definition.LongFieldAllowed(hash), "long", hash);
        return First(LongFields, hash);
    }

    public LongArrayField? GetLongArrayField(int hash)
    {
        Check(Definition.LongArrayFieldAllowed(hash), "long array", hash);
        return First(LongArrayFields, hash);
    }

    public StringField? GetStringField(int hash)
    {
        Check(Definition.StringFieldAllowed(hash), "string", hash);
        return First(StringFields, hash);
    }

    public StringArrayField? GetStringArrayField(int hash)
    {
        Check(Definition.StringArrayFieldAllowed(hash), "string array", hash);
        return First(StringArrayFields, hash);
    }

    public bool HasIntField(int hash) => GetIntField(hash) != null;
    public bool HasIntArrayField(int hash) => GetIntArrayField(hash) != null;
    public bool HasLongField(int hash) => GetLongField(hash) != null;
    public bool HasLongArrayField(int hash) => GetLongArrayField(hash) != null;
    public bool HasStringField(int hash) => GetStringField(hash) != null;
    public bool HasStringArrayField(int hash) => GetStringArrayField(hash) != null;

    public int GetInt(int hash, int defaultValue) =>
        GetIntField(hash) is { } field ? field.Value : defaultValue;

    public int[]? GetIntArray(int hash, int[]? defaultValue) =>
        GetIntArrayField(hash) is { } field ? field.Value : defaultValue;

    public long GetLong(int hash, long defaultValue) =>
        GetLongField(hash) is { } field ? field.Value : defaultValue;

    public long[]? GetLongArray(int hash, long[]? defaultValue) =>
        GetLongArrayField(hash) is { } field ? field.Value : defaultValue;

    public string? GetString(int hash, string? defaultValue) =>
        GetStringField(hash) is { } field ? field.Value : defaultValue;

    public string[]? GetStringArray(int hash, string[]? defaultValue) =>
        GetStringArrayField(hash) is { } field ? field.Value : defaultValue;

    ResourceDefinition Definition => ResourceCache.HashDefinition[Hash];

    static void Check(bool allowed, string kind, int hash)
    {
        if (!allowed) throw new InvalidOperationException($"disallowed {kind} field {ResourceCache.HashType[hash]}");
    }

    static T? First<T>(List<T> entries, int hash) where T : class, INamedByHash
    {
        foreach (var entry in entries)
            if (entry.Hash == hash) return entry;
        return null;
    }
}
