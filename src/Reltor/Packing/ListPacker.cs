namespace Reltor;

/// <summary>A list travels as its count and its entries, none of which is absent.</summary>
sealed class ListPacker<T> : Packer<List<T>>
{
    readonly Packer<T> entryPacker = For<T>();

    public override void Write(Blob blob, List<T> value)
    {
        blob.Pack(value.Count);
        foreach (var entry in value) entryPacker.Write(blob, entry);
    }

    public override List<T> Read(Blob blob) => ReadInto(blob, []);

    public override List<T> ReadMember(Blob blob, List<T>? current) =>
        ReadInto(blob, current is { Count: 0 } ? current : []);

    public override object ReadObject(Blob blob, object? target) => ReadInto(blob, (List<T>?)target ?? []);

    List<T> ReadInto(Blob blob, List<T> list)
    {
        var count = blob.UnpackCount();
        list.EnsureCapacity(list.Count + Math.Min(count, Blob.MaxReserved));
        for (var i = 0; i < count; i++) list.Add(entryPacker.Read(blob));
        return list;
    }
}
