/*
 * Feeds damaged, random and endlessly nested bytes to Blob.UnpackObject. Mutate spoils valid
 * messages, and Read unpacks the result, lets only the expected errors pass and measures the
 * memory allocated on the way. The random generators have fixed seeds, so a failure comes back on
 * the next run.
 */
namespace Ostrevan.Game.Tests.Schema;

// Whatever arrives ends in an object or in an error of the buffer, and costs no more than its own size allows.
public class HostileBytesTests
{
    /// <summary>
    /// Values written over four bytes at once, to turn a length or count into a negative, huge or
    /// merely wrong one.
    /// </summary>
    static readonly int[] Extremes = [-1, int.MinValue, int.MaxValue, 2_000_000_000, 65536, 255, 1, 0];

    public static TheoryData<object> Messages => new()
    {
        Tree(),
        new ChangeSet(5) { Changes = { new ChangeIntAdd("Coin", 1) { Then = [new ChangeIntRemove("Gem", -1)] } } },
        new[] { 1, 2, 3 },
        new[,] { { "a", "b" }, { "c", null } },
        new Dictionary<int, List<string>> { [1] = ["a", "b"], [2] = [] },
        new List<PackingTests.Shape> { new PackingTests.Circle { Name = "a" }, new PackingTests.Square() },
    };

    [Theory]
    [MemberData(nameof(Messages))]
    public void MutatedMessagesEndInAnErrorOfTheBuffer(object message)
    {
        var valid = Bytes(Blob.Of(message));
        var random = new Random(20_000);
        // Reads the undamaged message first: it must be readable, and anything allocated just once
        // for its type is then not charged to a measured round.
        new Blob(valid, 0, valid.Length).UnpackObject(message.GetType());
        for (var round = 0; round < 20_000; round++) Read(message.GetType(), Mutate(valid, random));
    }

    [Theory]
    [MemberData(nameof(Messages))]
    public void RandomBytesEndInAnErrorOfTheBuffer(object message)
    {
        var random = new Random(20_001);
        for (var round = 0; round < 2_000; round++)
        {
            var bytes = new byte[random.Next(200)];
            random.NextBytes(bytes);
            Read(message.GetType(), bytes);
        }
    }

    [Theory]
    [InlineData(typeof(int[]), int.MaxValue)]
    [InlineData(typeof(int[,]), int.MaxValue, 0)]
    [InlineData(typeof(int[,]), 65536, 65536)]
    [InlineData(typeof(List<int>), 2_000_000_000)]
    [InlineData(typeof(List<int>), -1)]
    [InlineData(typeof(Dictionary<int, int>), 2_000_000_000)]
    [InlineData(typeof(string), 2_000_000_000)]
    public void AnnouncedLengthsReserveNothing(Type type, params int[] lengths)
    {
        // The announced lengths are followed by eight bytes only. The pair 65536, 65536 multiplies
        // to 2^32, which is 0 in 32 bits, and int.MaxValue with 0 has no elements at all; both
        // must still end in "no data".
        var blob = new Blob();
        foreach (var length in lengths) blob.Pack(length);
        blob.Pack(0L);
        blob.SetOffset(0);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Equal("no data", Assert.Throws<BlobException>(() => blob.UnpackObject(type)).Message);
        // Measured on this thread alone. An int array of the announced int.MaxValue elements would
        // take about 8 GB, so the bound shows that the length is checked before memory is
        // reserved.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000);
    }

    [Fact]
    public void DeepNestingIsRefusedBothWays()
    {
        var deep = new Chain();
        // Adds 99 links to the first, and a chain of 100 still passes in both directions.
        for (var i = 1; i < 100; i++) deep = new Chain { Next = deep };
        var bytes = Bytes(Blob.Of(deep));
        Assert.NotNull(new Blob(bytes, 0, bytes.Length).UnpackObject<Chain>().Next);

        // The chain now points to itself, so writing it would never end. Without a limit on depth
        // the stack would overflow, which .NET cannot catch and which would end the whole test
        // run.
        deep.Next = deep;
        Assert.Throws<BlobException>(() => new Blob().Pack(deep));

        // The head of one link: two hashes and a presence byte, again and again.
        var endless = Enumerable.Repeat(bytes[..9], 100_000).SelectMany(link => link).ToArray();
        Assert.Throws<BlobException>(() => new Blob(endless, 0, endless.Length).UnpackObject<Chain>());
    }

    [Fact]
    public void ABufferStaysUsableAfterADeepFailure()
    {
        var endless = new Chain();
        endless.Next = endless;
        var blob = new Blob();
        Assert.Throws<BlobException>(() => blob.Pack(endless));
        // The failed write stopped deep inside the chain. Writing again from the start works only
        // if the failure also took the count of the depth back.
        blob.SetOffset(0);
        blob.Pack(new Chain { Next = new Chain() });
        blob.SetOffset(0);
        Assert.NotNull(blob.UnpackObject<Chain>().Next);
    }

    static void Read(Type type, byte[] bytes)
    {
        var blob = new Blob(bytes, 0, bytes.Length);
        var before = GC.GetAllocatedBytesForCurrentThread();
        try
        {
            blob.UnpackObject(type);
        }
        catch (Exception error) when (error is BlobException or KeyNotFoundException)
        {
            // A change of an unknown kind is the registry's error.
        }
        // Allows 100 bytes for each byte of input and a fixed 50,000 for small messages and the
        // exception. An error of another kind is not caught above and fails the test.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 50_000 + 100L * bytes.Length);
    }

    static byte[] Mutate(byte[] valid, Random random)
    {
        // The range makes a copy, so the valid message stays whole for the next round. At least
        // half of it is kept, and the cut alone can already break it.
        var bytes = valid[..random.Next(valid.Length / 2, valid.Length + 1)];
        // Next(4) gives 0 to 3 and the loop includes 0, so there are one to four changes.
        for (var changes = random.Next(4); changes >= 0; changes--)
        {
            // Leaves room for the four bytes of an extreme: the last possible place is Length - 4.
            // The messages must be long enough for their half to hold that.
            var place = random.Next(bytes.Length - 3);
            if (random.Next(2) == 0) bytes[place] = (byte)random.Next(256);
            else BitConverter.TryWriteBytes(bytes.AsSpan(place), Extremes[random.Next(Extremes.Length)]);
        }
        return bytes;
    }

    /// <summary>
    /// Cuts off the spare capacity, which would otherwise count as part of the message.
    /// </summary>
    static byte[] Bytes(Blob blob) => blob.GetBuffer()[..blob.GetSize()];

    static RootResource Tree()
    {
        var root = (RootResource)WrappedResource.Create(new Resource(Crypto.DumbHash("Root")))!;
        for (var i = 0; i < 3; i++)
        {
            var item = root.CreateResource(Crypto.DumbHash("Item"));
            item.CreateIntField(Crypto.DumbHash("Level"), i);
            // The null in the middle makes the message carry an absent text between two present
            // ones.
            item.CreateStringArrayField(Crypto.DumbHash("Modifiers"), ["a", null!, "b"]);
            item.CreateLongArrayField(Crypto.DumbHash("MinionResourceIds"), [1, 2, 3]);
        }
        return root;
    }

    [BlobPack]
    class Chain
    {
        [BlobPack] public Chain? Next;
    }
}
