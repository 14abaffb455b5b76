namespace Reltor;

/// <summary>A map travels as its count and its pairs in ascending order of the keys.</summary>
sealed class MapPacker<TKey, TValue> : Packer<Dictionary<TKey, TValue>> where TKey : notnull
{
    static readonly IComparer<TKey> Order =
        typeof(TKey) == typeof(string) ? (IComparer<TKey>)StringComparer.Ordinal : Comparer<TKey>.Default;

    readonly Packer<TKey> keyPacker = For<TKey>();
    readonly Packer<TValue> valuePacker = For<TValue>();

    public override void Write(Blob blob, Dictionary<TKey, TValue> value)
    {
        blob.Pack(value.Count);
        foreach (var key in value.Keys.Order(Order))
        {
            keyPacker.Write(blob, key);
            valuePacker.Write(blob, value[key]);
        }
    }

    public override Dictionary<TKey, TValue> Read(Blob blob) => ReadInto(blob, []);

    public override object ReadObject(Blob blob, object? target) =>
        ReadInto(blob, (Dictionary<TKey, TValue>?)target ?? []);

    Dictionary<TKey, TValue> ReadInto(Blob blob, Dictionary<TKey, TValue> map)
    {
        for (var count = blob.UnpackCount(); count > 0; count--)
        {
            var key = keyPacker.Read(blob);
            map[key] = valuePacker.Read(blob);
        }
        return map;
    }
}
