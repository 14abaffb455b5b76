namespace Ostrevan;

[BlobPack]
public class IntField : INamedByHash
{
    public IntField() { }

    public IntField(int hash, int value) => (Hash, Value) = (hash, value);

    [BlobPack] public virtual int Hash { get; protected set; }
    [BlobPack] public virtual int Value { get; set; }

    public string Type => ResourceCache.HashType[Hash];

    public virtual void SneakySave(object? sneakyObject) { }

    public static IntField BlobPackCreate(int typeHash) => new();
}

[BlobPack]
public class LongField : INamedByHash
{
    public LongField() { }

    public LongField(int hash, long value) => (Hash, Value) = (hash, value);

    [BlobPack] public virtual int Hash { get; protected set; }
    [BlobPack] public virtual long Value { get; set; }

    public string Type => ResourceCache.HashType[Hash];

    public virtual void SneakySave(object? sneakyObject) { }

    public static LongField BlobPackCreate(int typeHash) => new();
}

[BlobPack]
public class StringField : INamedByHash
{
    public StringField() { }

    public StringField(int hash, string? value) => (Hash, Value) = (hash, value);

    [BlobPack] public virtual int Hash { get; protected set; }
    [BlobPack] public virtual string? Value { get; set; }

    public string Type => ResourceCache.HashType[Hash];

    public virtual void SneakySave(object? sneakyObject) { }

    public static StringField BlobPackCreate(int typeHash) => new();
}
