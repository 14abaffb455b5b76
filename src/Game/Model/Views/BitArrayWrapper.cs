using System.Numerics;

namespace Ostrevan;

/// <summary>Reads a set of flags that is stored as numbered 32-bit int fields of one resource: flag 33 of
/// "AccountFlags" is bit 1 of "AccountFlags1".</summary>
public class BitArrayWrapper(string resourceKey, int arrayLength)
{
    public const int BIT_COUNT = 32;

    WrappedResource? parentResource;
    int[]? wordHashes;

    public int BitFlagLength => arrayLength * BIT_COUNT;

    /// <summary>The first parent stays.</summary>
    public void SetParent(WrappedResource parent) => parentResource ??= parent;

    public bool ValidateLength(int word)
    {
        if (word < arrayLength) return word >= 0;
        throw new InvalidOperationException($"Increase {resourceKey} array length. Requires size: {word + 1}!");
    }

    public bool IsSet(int flag)
    {
        var word = flag / BIT_COUNT;
        return ValidateLength(word) && (ReadWord(word) & (1u << flag)) != 0;
    }

    public int GetSetCount()
    {
        var count = 0;
        for (var word = 0; word < arrayLength; word++) count += BitOperations.PopCount(ReadWord(word));
        return count;
    }

    /// <summary>Calls back once for each set flag, in ascending order.</summary>
    public void GetSetIndicies(Action<int>? callback)
    {
        if (callback == null) return;
        for (var word = 0; word < arrayLength; word++)
            for (var bits = ReadWord(word); bits != 0; bits &= bits - 1)
                callback(word * BIT_COUNT + BitOperations.TrailingZeroCount(bits));
    }

    /// <summary>One set flag drawn at random, or 0 when none is set. Takes one number from the generator either way.
    /// </summary>
    public int GetRandomSetValue(RNGoddess rng)
    {
        var remaining = rng.RangeInclusive(1, GetSetCount());
        var drawn = 0;
        GetSetIndicies(flag =>
        {
            if (--remaining == 0) drawn = flag;
        });
        return drawn;
    }

    /// <summary>The lowest clear flag, or the number of flags when all are set.</summary>
    public int GetMinUnsetIndex()
    {
        for (var word = 0; word < arrayLength; word++)
        {
            var clear = ~ReadWord(word);
            if (clear != 0) return word * BIT_COUNT + BitOperations.TrailingZeroCount(clear);
        }
        return BitFlagLength;
    }

    /// <summary>The highest set flag up to <paramref name="start"/>, or of all when that is negative; -1 when there is
    /// none.</summary>
    public int GetHighestSetIndex(int start)
    {
        var last = start < 0 ? BitFlagLength - 1 : Math.Min(start, BitFlagLength - 1);
        for (var word = last / BIT_COUNT; last >= 0 && word >= 0; word--)
        {
            var bits = ReadWord(word);
            if (word == last / BIT_COUNT) bits &= uint.MaxValue >> (BIT_COUNT - 1 - last % BIT_COUNT);
            if (bits != 0) return word * BIT_COUNT + BitOperations.Log2(bits);
        }
        return -1;
    }

    uint ReadWord(int word)
    {
        if (parentResource == null) throw new InvalidOperationException($"{resourceKey} has no resource to read.");

        wordHashes ??= [.. Enumerable.Range(0, arrayLength).Select(index => Crypto.DumbHash(resourceKey + index))];
        return unchecked((uint)parentResource.GetInt(wordHashes[word]));
    }
}
