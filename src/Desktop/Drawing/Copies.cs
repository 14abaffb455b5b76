namespace Ostrevan.Desktop.Drawing;

/// <summary>The graphics card's copies of objects of the engine, by their owners. A copy that was not drawn for a while is
/// freed and made again when it is needed.</summary>
/// <param name="isLasting">Copies that cannot be made again stay until their owner is released.</param>
sealed class Copies<TOwner, TCopy>(Func<TOwner, TCopy> make, Func<TOwner, bool> isReleased, Func<TOwner, bool> isLasting)
    where TOwner : class where TCopy : IDisposable
{
    const int PatienceInFrames = 600;

    readonly Dictionary<TOwner, Entry> entries = [];
    int frame;

    public TCopy Find(TOwner owner)
    {
        if (!entries.TryGetValue(owner, out var entry)) entries[owner] = entry = new Entry(make(owner));
        entry.LastDrawn = frame;
        return entry.Copy;
    }

    /// <summary>To be called once a frame, after drawing.</summary>
    public void FreeUnused()
    {
        frame++;
        foreach (var (owner, entry) in entries)
        {
            if (!isReleased(owner) && (isLasting(owner) || frame - entry.LastDrawn < PatienceInFrames)) continue;
            entry.Copy.Dispose();
            entries.Remove(owner);
        }
    }

    sealed class Entry(TCopy copy)
    {
        public TCopy Copy { get; } = copy;
        public int LastDrawn { get; set; }
    }
}
