namespace Ostrevan;

// Creation appends: it asks neither the schema nor whether the entry exists already.
public partial class Resource
{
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
}
