namespace Reltor;

// What keeps a hostile message from taking more time, memory or stack than its own size allows.
public sealed partial class Blob
{
    /// <summary>No more entries than this are reserved before the first one has arrived.</summary>
    internal const int MaxReserved = 64;

    const int MaxDepth = 100;

    int depth;

    /// <summary>Begins an object inside another one.</summary>
    internal void Enter()
    {
        if (++depth > MaxDepth) throw new BlobException($"objects nested deeper than {MaxDepth}");
    }

    internal void Leave() => depth--;

    /// <summary>Reads how many entries follow.</summary>
    internal int UnpackCount()
    {
        var count = UnpackInt();
        CheckCount(count);
        return count;
    }

    /// <summary>Every entry takes at least one byte.</summary>
    internal void CheckCount(long count)
    {
        if (count < 0 || count > size - offset) throw NoData();
    }
}
