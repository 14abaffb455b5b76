namespace Ostrevan.Game.Tests.Schema;

public class PackingTests
{
    public enum Colour : byte { Red, Blue = 200 }

    [BlobPack]
    public abstract class Shape
    {
        [BlobPack] public string? Name;
        [BlobPack] public virtual int Size { get; private set; }

#pragma warning disable CS0169, CS0414, CA1823 // Only looked for by the packing.
        [BlobPack] int hidden = 4;
#pragma warning restore CS0169, CS0414, CA1823

        public Shape Sized(int size)
        {
            Size = size;
            return this;
        }

        static Shape BlobPackCreate(int typeHash) =>
            typeHash == Crypto.DumbHash(typeof(Circle)) ? new Circle() : new Square();
    }

    public class Circle : Shape
    {
        [BlobPack] public double[]? Unused;
        [BlobPack] public Colour Colour { get; set; }
    }

    public class Square : Shape
    {
        public override int Size => base.Size + 1;
    }

    [BlobPack]
    public struct Corner
    {
        [BlobPack] public int X;
        [BlobPack] public int Y { get; set; }
    }

    [BlobPack]
    public class Plain
    {
        [BlobPack] public List<int> Numbers = [1];
        [BlobPack] public string? Text = "before";
        [BlobPack] public Corner Corner;

        Plain() { }

        public static Plain Create() => new();
    }

    public class Unmarked;

    public static TheoryData<string, object> Values => new()
    {
        { "01", true },
        { "C8 00 00 00", Colour.Blue },
        { "02 00 00 00 00 07 00 00 00 00 08 00 00 00", new[] { 7, 8 } },
        { "02 00 00 00 01 00 01 00 00 00 61", new[] { null, "a" } },
        { "01 00 00 00 02 00 00 00 00 05 00 06", new byte[,] { { 5, 6 } } },
        { "02 00 00 00 05 06", new List<byte> { 5, 6 } },
        { "03 00 00 00 01 00 00 00 41 02 00 00 00 42 03 00 00 00 43",
            new Dictionary<int, byte> { [3] = 0x43, [1] = 0x41, [2] = 0x42 } },
    };

    [Theory]
    [MemberData(nameof(Values))]
    public void PacksAValueByItsClassAndReadsItBack(string bytes, object value)
    {
        var blob = Blob.Of(value);
        Assert.Equal(bytes, BlobTests.Hex(blob));
        blob.SetOffset(0);
        Assert.Equal(value, blob.UnpackObject(value.GetType()));
    }

    [Fact]
    public void FieldsTravelBeforePropertiesAndInheritedMembersAmongThem()
    {
        var blob = Blob.Of(new Circle { Name = "a", Colour = Colour.Blue }.Sized(2));
        blob.SetOffset(0);
        Assert.Equal(Crypto.DumbHash("Ostrevan.Game.Tests.Schema.PackingTests+Circle"), blob.UnpackInt());
        Assert.Equal(Crypto.DumbHash("NameUnusedColourSize"), blob.UnpackInt());
        Assert.Equal((false, "a"), (blob.UnpackBool(), blob.UnpackString()));
        Assert.True(blob.UnpackBool());
        Assert.Equal((false, 200), (blob.UnpackBool(), blob.UnpackInt()));
        Assert.Equal((false, 2), (blob.UnpackBool(), blob.UnpackInt()));
        Assert.Equal(blob.GetSize(), blob.GetOffset());
    }

    [Fact]
    public void AFactoryPicksTheClassAndFillsIt()
    {
        var blob = Blob.Of(new List<Shape> { new Circle { Name = "a" }.Sized(2), new Square().Sized(5) });
        blob.SetOffset(0);
        var shapes = blob.UnpackObject<List<Shape>>();
        Assert.Equal(("a", 2), (Assert.IsType<Circle>(shapes[0]).Name, shapes[0].Size));
        Assert.Equal(7, Assert.IsType<Square>(shapes[1]).Size);
    }

    [Fact]
    public void AFactoryOfABaseClassDoesNotCount()
    {
        var blob = Blob.Of(new Square());
        blob.SetOffset(0);
        var error = Assert.Throws<BlobException>(() => blob.UnpackObject<Circle>());
        Assert.Equal(
            $"not unpacking the same object?? {Crypto.DumbHash(typeof(Square))} vs {Crypto.DumbHash(typeof(Circle))}",
            error.Message);
    }

    [Fact]
    public void FillsAGivenObject()
    {
        var source = Plain.Create();
        source.Numbers = [7, 8];
        source.Text = null;
        source.Corner = new Corner { X = 1, Y = 2 };
        var blob = Blob.Of(source);

        var target = Plain.Create();
        blob.SetOffset(0);
        Assert.Same(target, blob.UnpackObject<Plain>(target));
        Assert.Equal([7, 8], target.Numbers);
        Assert.Null(target.Text);
        Assert.Equal((1, 2), (target.Corner.X, target.Corner.Y));

        blob.SetOffset(0);
        Assert.Throws<BlobException>(() => blob.UnpackObject(typeof(Plain), new Circle()));
    }

    [Fact]
    public void AppendsToAGivenListAndOverwritesInAGivenMap()
    {
        var blob = Blob.Of(new List<int> { 3 }, new Dictionary<string, int> { ["a"] = 1 });
        blob.SetOffset(0);
        Assert.Equal([1, 2, 3], blob.UnpackObject<List<int>>(new List<int> { 1, 2 }));
        var map = new Dictionary<string, int> { ["a"] = 5, ["b"] = 6 };
        Assert.Equal(new() { ["a"] = 1, ["b"] = 6 }, blob.UnpackObject<Dictionary<string, int>>(map));
    }

    [Fact]
    public void AMemberThatIsNeverNullKeepsItsDefaultWhenAbsent()
    {
        var source = Plain.Create();
        source.Numbers = null!;
        var blob = Blob.Of(source);
        blob.SetOffset(0);
        Assert.Equal([1], blob.UnpackObject<Plain>().Numbers);
    }

    [Fact]
    public void AViewWithoutItsNodeIsRefused()
    {
        var blob = Blob.Of(new WrappedResource());
        blob.SetOffset(0);
        var error = Assert.Throws<BlobException>(() => blob.UnpackObject<WrappedResource>());
        Assert.Equal("Ostrevan.WrappedResource.Resource is missing", error.Message);
    }

    [Fact]
    public void ChecksTheNamesOfTheMembers()
    {
        var blob = Blob.Of(Crypto.DumbHash(typeof(Plain)), Crypto.DumbHash("TextNumbersCorner"));
        blob.SetOffset(0);
        var error = Assert.Throws<BlobException>(() => blob.UnpackObject<Plain>());
        Assert.Equal("not unpacking the same object??", error.Message);
    }

    public static TheoryData<string, object> Unpackable => new()
    {
        { "object does not have BlobPack attribute", new Unmarked() },
        { "object does not have BlobPack attribute", 1.5 },
        { "object does not have BlobPack attribute", 'a' },
        { "object does not have BlobPack attribute", new List<ulong> { 1 } },
        { "multidimensional array!", new int[1, 1, 1] },
        { "bad!", new System.Collections.ArrayList() },
    };

    [Theory]
    [MemberData(nameof(Unpackable))]
    public void RefusesWhatDoesNotTravel(string message, object value)
    {
        Assert.Equal(message, Assert.Throws<BlobException>(() => new Blob().Pack(value)).Message);
        var blob = Blob.Of(1, 1, 1, 1);
        blob.SetOffset(0);
        Assert.Equal(message, Assert.Throws<BlobException>(() => blob.UnpackObject(value.GetType())).Message);
    }

    [Fact]
    public void AListHoldsNoAbsentEntry()
    {
        Assert.ThrowsAny<Exception>(() => new Blob().Pack(new List<string?> { null }));
        Assert.ThrowsAny<Exception>(() => new Blob().Pack(new List<Plain?> { null }));
    }
}
