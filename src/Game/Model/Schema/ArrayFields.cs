namespace Ostrevan;

[BlobPack]
public class ArrayField<T> : INamedByHash
{
    public ArrayField() { }

    public ArrayField(int hash, T[]? value) => (Hash, Value) = (hash, value);

    [BlobPack] public virtual int Hash { get; protected set; }
    [BlobPack] public virtual T[]? Value { get; set; }

    public string Type => ResourceCache.HashType[Hash];

    public virtual void SneakySave(object? sneakyObject) { }
}

[BlobPack]
public class IntArrayField : ArrayField<int>
{
    public IntArrayField() { }

    public IntArrayField(int hash, int[]? value) : base(hash, value) { }

    public static IntArrayField BlobPackCreate(int typeHash) => new();
}

[BlobPack]
public class LongArrayField : ArrayField<long>
{
    public LongArrayField() { }

    public LongArrayField(int hash, long[]? value) : base(hash, value) { }

    public static LongArrayField BlobPackCreate(int typeHash) => new();
}

[BlobPack]
public class StringArrayField : ArrayField<string>
{
    public StringArrayField() { }

    public StringArrayField(int hash, string[]? value) : base(hash, value) { }

    public static StringArrayField BlobPackCreate(int typeHash) => new();
}
