using MessagePack;

namespace Ostrevan.Benchmarks;

/// <summary>A node of the account tree as MessagePack would have it.</summary>
[MessagePackObject]
public class MessagePackNode
{
    public MessagePackNode() { }

    public MessagePackNode(Resource resource)
    {
        ResourceId = resource.ResourceId;
        Hash = resource.Hash;
        Children = resource.ResourceFields.ConvertAll(child => new MessagePackNode(child.Resource));
        Ints = resource.IntFields.ConvertAll(field => Field(field.Hash, field.Value));
        IntArrays = resource.IntArrayFields.ConvertAll(field => Field(field.Hash, field.Value));
        Longs = resource.LongFields.ConvertAll(field => Field(field.Hash, field.Value));
        LongArrays = resource.LongArrayFields.ConvertAll(field => Field(field.Hash, field.Value));
        Strings = resource.StringFields.ConvertAll(field => Field(field.Hash, field.Value));
        StringArrays = resource.StringArrayFields.ConvertAll(field => Field(field.Hash, field.Value));
    }

    [Key(0)] public long ResourceId { get; set; }
    [Key(1)] public int Hash { get; set; }
    [Key(2)] public List<MessagePackNode> Children { get; set; } = [];
    [Key(3)] public List<MessagePackField<int>> Ints { get; set; } = [];
    [Key(4)] public List<MessagePackField<int[]?>> IntArrays { get; set; } = [];
    [Key(5)] public List<MessagePackField<long>> Longs { get; set; } = [];
    [Key(6)] public List<MessagePackField<long[]?>> LongArrays { get; set; } = [];
    [Key(7)] public List<MessagePackField<string?>> Strings { get; set; } = [];
    [Key(8)] public List<MessagePackField<string[]?>> StringArrays { get; set; } = [];

    static MessagePackField<T> Field<T>(int hash, T value) => new() { Hash = hash, Value = value };
}

[MessagePackObject]
public class MessagePackField<T>
{
    [Key(0)] public int Hash { get; set; }
    [Key(1)] public T Value { get; set; } = default!;
}
