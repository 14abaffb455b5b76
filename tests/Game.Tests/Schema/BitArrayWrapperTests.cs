/*
 * Checks a set of flags kept as bits in int fields of a resource, 32 to a field. Flags builds a
 * wrapper over a resource from Root, which stores each word under the hash of the key and the
 * word's number, such as "AccountFlags0". The tests then compare single reads, scans and random
 * draws with values worked out by hand.
 */
namespace Ostrevan.Game.Tests.Schema;

public class BitArrayWrapperTests
{
    [Fact]
    public void ReadsSingleFlags()
    {
        var flags = Flags("AccountFlags", 1 << 19, 0);
        Assert.Equal([19], Enumerable.Range(0, 64).Where(flags.IsSet));
        Assert.False(flags.IsSet(-40));
        // Two words hold flags 0 to 63. Flag 64 would lie in word 64 / 32 = 2, the third, hence
        // size 3 in the message; a negative index is just not set.
        var error = Assert.Throws<InvalidOperationException>(() => flags.IsSet(64));
        Assert.Equal("Increase AccountFlags array length. Requires size: 3!", error.Message);
    }

    [Theory]
    [InlineData(1 << 19, 0, 1, 0, 19)]
    [InlineData(7, 0, 3, 3, 2)]
    [InlineData(-1, 1, 33, 33, 32)]
    [InlineData(int.MinValue, 3, 3, 0, 33)]
    [InlineData(0, 0, 0, 0, -1)]
    [InlineData(-1, -1, 64, 64, 63)]
    public void ScansAllWords(int word0, int word1, int count, int lowestClear, int highest)
    {
        var flags = Flags("AccountFlags", word0, word1);
        List<int> set = [];
        flags.GetSetIndicies(set.Add);
        Assert.Equal(Enumerable.Range(0, 64).Where(flags.IsSet), set);
        // With int.MinValue and 3, flags 31, 32 and 33 are set, so the sign bit counts like any
        // other. With no flag clear, the lowest clear index is 64, one past the end. A start of -1
        // searches from the top.
        Assert.Equal((count, lowestClear, highest),
            (flags.GetSetCount(), flags.GetMinUnsetIndex(), flags.GetHighestSetIndex(-1)));
    }

    [Theory]
    [InlineData(32, 32)]
    [InlineData(31, 31)]
    [InlineData(30, -1)]
    [InlineData(64, 33)]
    [InlineData(-1, 33)]
    public void FindsTheHighestFlagUpToAStart(int start, int highest) =>
        Assert.Equal(highest, Flags("AccountFlags", int.MinValue, 3).GetHighestSetIndex(start));

    [Fact]
    public void DrawsOneNumberWhateverIsSet()
    {
        var rng = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, false);
        var twin = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, false);
        var flags = Flags("AccountFlags", 1 << 3, 1 << 8);
        var none = Flags("AccountFlags", 0, 0);
        List<int> drawn = [];
        for (var i = 0; i < 20; i++)
        {
            Assert.Equal(0, none.GetRandomSetValue(rng));
            // The twin draws from the same empty range, 1 to 0, to stay in step. If an empty set
            // used up its numbers differently, the comparisons below would drift apart.
            twin.RangeInclusive(1, 0);
            drawn.Add(flags.GetRandomSetValue(rng));
            // The draw picks the n-th set flag: 1 gives flag 3, and 2 gives 32 + 8 = 40.
            Assert.Equal(twin.RangeInclusive(1, 2) == 1 ? 3 : 40, drawn[^1]);
        }
        Assert.Equal([3, 40], drawn.Distinct().Order());
    }

    [Fact]
    public void TheFirstParentStays()
    {
        var flags = Flags("AccountFlags", 1);
        flags.SetParent(Root("AccountFlags", 0));
        // The second parent holds 0 in that word, so a set flag proves that it was ignored.
        Assert.True(flags.IsSet(0));
        Assert.Throws<InvalidOperationException>(() => new BitArrayWrapper("AccountFlags", 1).IsSet(0));
    }

    static BitArrayWrapper Flags(string key, params int[] words)
    {
        var flags = new BitArrayWrapper(key, words.Length);
        flags.SetParent(Root(key, words));
        return flags;
    }

    static WrappedResource Root(string key, params int[] words)
    {
        var root = WrappedResource.Create(new Resource(Crypto.DumbHash("Root")))!;
        for (var i = 0; i < words.Length; i++) root.CreateIntField(Crypto.DumbHash(key + i), words[i]);
        return root;
    }
}
