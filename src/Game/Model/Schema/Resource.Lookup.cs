namespace Ostrevan;

// Look-ups. A field or child that the node's type does not allow cannot be asked for, even with a default.
public partial class Resource
{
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
