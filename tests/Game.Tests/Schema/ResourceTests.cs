namespace Ostrevan.Game.Tests.Schema;

public class ResourceTests
{
    static readonly int Coin = Crypto.DumbHash("Coin");
    static readonly int Level = Crypto.DumbHash("Level");
    static readonly int Hero = Crypto.DumbHash("Hero");

    readonly Resource root = new(Crypto.DumbHash("Root"));

    [Fact]
    public void AnAbsentFieldReadsAsTheDefault()
    {
        Assert.Equal(5, root.GetInt(Coin, 5));
        Assert.False(root.HasIntField(Coin));
        Assert.Null(root.GetResource(Hero));
        Assert.Empty(root.GetResources(Hero));
    }

    [Fact]
    public void TheSchemaIsAskedBeforeTheDefault()
    {
        root.CreateIntField(Level, 3);
        Assert.Equal("disallowed int field Level", Fails(() => root.GetInt(Level, 5)));
        Assert.Equal("disallowed int array field Coin", Fails(() => root.HasIntArrayField(Coin)));
        Assert.Equal("disallowed long field Coin", Fails(() => root.GetLong(Coin, 5)));
        Assert.Equal("disallowed long array field Coin", Fails(() => root.GetLongArrayField(Coin)));
        Assert.Equal("disallowed string field Coin", Fails(() => root.GetStringField(Coin)));
        Assert.Equal("disallowed string array field Coin", Fails(() => root.GetStringArray(Coin, null)));
        Assert.Equal("disallowed resource field Root", Fails(() => root.GetResources(root.Hash)));
        Assert.Throws<KeyNotFoundException>(() => root.GetInt(12345, 0));
        Assert.Throws<KeyNotFoundException>(() => new Resource(12345).GetInt(Coin, 0));
    }

    [Fact]
    public void TheFirstOfEqualEntriesIsFound()
    {
        root.CreateIntField(Coin, 1);
        root.CreateIntField(Coin, 2);
        Assert.Equal((2, 1), (root.IntFields.Count, root.GetInt(Coin, 0)));
    }

    [Fact]
    public void APresentFieldMayHoldNoArray()
    {
        var settings = Crypto.DumbHash("PhobiaSettings");
        root.CreateIntArrayField(settings, null);
        Assert.True(root.HasIntArrayField(settings));
        Assert.Null(root.GetIntArray(settings, [1]));
    }

    [Fact]
    public void ChildrenAreFoundByTypeAndById()
    {
        var first = root.CreateResourceField(Hero);
        var second = root.CreateResourceField(Hero);
        second.ResourceId = 7;
        Assert.IsType<HeroResource>(first);
        Assert.Same(first, root.GetResource(Hero));
        Assert.Equal([first, second], root.GetResources(Hero));
        Assert.Same(second, root.GetResourceByResourceId(7));
        Assert.Null(root.GetResourceByResourceId(8));
    }

    [Fact]
    public void AnUnknownChildTypeLeavesTheNodeAsItWas()
    {
        Assert.Throws<KeyNotFoundException>(() => root.CreateResourceField(Coin));
        Assert.Empty(root.ResourceFields);
    }

    [Fact]
    public void SavingVisitsParentsFirst()
    {
        List<long> saved = [];
        var tree = Node(1, Node(2, Node(3)), Node(4));
        tree.SneakyRecursiveSave(saved);
        Assert.Equal([1, 2, 3, 4], saved);
    }

    // The whole tree, byte for byte: an account with one coin field, a hero and a name.
    [Fact]
    public void TravelsInItsWireForm()
    {
        const string Bytes =
            "0c1fea32e8222c2000086df35f23ba7602000000000000010000002f85d7c5a1843ed50089a32600000500000000000000000000" +
            "000000000100000016e37ad9e8222c2000086df35f23ba7602000000000000010000002f85d7c5a1843ed500f8ab980500030000" +
            "0000000000000000000000000000000000000000000000000000000e382900000700000000000000000000000000010000009b36" +
            "4708a1843ed5009983ed2f00040000005a6fc3ab0004de2e00000500000000000000";
        root.ResourceId = 5;
        root.CreateIntField(Coin, 5);
        root.CreateStringField(Crypto.DumbHash("MemberName"), "Zoë");
        var hero = root.CreateResourceField(Hero);
        hero.ResourceId = 7;
        hero.CreateIntField(Level, 3);

        var blob = Blob.Of(new RootResource { Resource = root });
        Assert.Equal(Bytes, Convert.ToHexStringLower(blob.GetBuffer(), 0, blob.GetSize()));

        blob.SetOffset(0);
        var copy = blob.UnpackObject<RootResource>();
        Assert.Equal((5, 5, "Zoë"), (copy.ResourceId, copy.GetInt("Coin"), copy.GetString("MemberName")));
        var heroCopy = Assert.IsType<HeroResource>(copy.GetResource(Hero));
        Assert.Equal((7, 3), (heroCopy.ResourceId, heroCopy.GetInt(Level)));
    }

    public static TheoryData<string, object> Fields => new()
    {
        { "2F 85 D7 C5 A1 84 3E D5 00 89 A3 26 00 00 05 00 00 00", new IntField(Coin, 5) },
        { "4E C9 E1 9A A1 84 3E D5 00 84 0C 44 E4 00 02 00 00 00 00 07 00 00 00 00 08 00 00 00",
            new IntArrayField(Crypto.DumbHash("PhobiaSettings"), [7, 8]) },
        { "B4 DE 24 47 A1 84 3E D5 00 7D 4E 1B 95 00 00 00 00 00 00 01 00 00",
            new LongField(Crypto.DumbHash("LastSeenDate"), 1L << 40) },
        { "F3 DD AC C5 A1 84 3E D5 00 CC 28 81 2A 00 01 00 00 00 00 FE FF FF FF FF FF FF FF",
            new LongArrayField(Crypto.DumbHash("PossibleOpponentMemberIds"), [-2]) },
        { "9B 36 47 08 A1 84 3E D5 00 99 83 ED 2F 00 04 00 00 00 5A 6F C3 AB",
            new StringField(Crypto.DumbHash("MemberName"), "Zoë") },
        { "3A 3E B5 97 A1 84 3E D5 00 42 C4 17 88 00 03 00 00 00 00 01 00 00 00 61 01 00 00 00 00 00",
            new StringArrayField(Crypto.DumbHash("Modifiers"), ["a", null!, ""]) },
        { "3A 3E B5 97 A1 84 3E D5 00 42 C4 17 88 01", new StringArrayField(Crypto.DumbHash("Modifiers"), null) },
    };

    [Theory]
    [MemberData(nameof(Fields))]
    public void FieldsTravelInTheirWireForm(string bytes, object field)
    {
        var blob = Blob.Of(field);
        Assert.Equal(bytes, BlobTests.Hex(blob));
        blob.SetOffset(0);
        Assert.Equivalent(field, blob.UnpackObject(field.GetType()));
    }

    static string Fails(Func<object?> read) => Assert.Throws<InvalidOperationException>(read).Message;

    static Node Node(long id, params Node[] children)
    {
        var node = new Node { ResourceId = id };
        node.ResourceFields.AddRange(children.Select(child => new WrappedResource { Resource = child }));
        return node;
    }
}

class Node : Resource
{
    public override void SneakySave(object? sneakyObject) => ((List<long>)sneakyObject!).Add(ResourceId);
}
