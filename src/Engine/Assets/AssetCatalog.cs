namespace Tabletop;

/// <summary>Makes the assets of one class.</summary>
public interface IAssetSource
{
    bool Exists(string address);

    /// <summary>The asset, or null when there is none or it is broken; the source has then said why.</summary>
    EngineObject? Create(string address);
}

/// <summary>Everything that can be had by an address. While somebody holds an address it stands for one object.</summary>
public sealed class AssetCatalog
{
    const int MostResting = 600;
    const float SmallPicture = 100 * 100;

    readonly Dictionary<Type, IAssetSource> sources = [];
    readonly Dictionary<(Type, string), Held> held = [];
    readonly Dictionary<EngineObject, (Type, string)> addresses = [];
    readonly Queue<(string Address, Action<string> Take)> arrivals = [];
    readonly Queue<Held> resting = [];

    internal AssetCatalog(FrameSteps steps) => steps.Add(FrameStep.Arrivals, Deliver);

    /// <summary>Addresses that were asked for and do not exist.</summary>
    public HashSet<string> Missing { get; } = [];

    /// <summary>How many assets of a class have been made and not ended.</summary>
    public int Count<T>() where T : EngineObject => addresses.Keys.Count(static asset => asset is T);

    public void Provide<T>(IAssetSource source) where T : EngineObject => sources[typeof(T)] = source;

    public bool Exists<T>(string address) where T : EngineObject => Exists(typeof(T), address);

    public bool Exists(Type type, string address) => sources.TryGetValue(type, out var source) && source.Exists(address);

    /// <summary>Asks for an asset and, when it arrives, holds it until <see cref="Release"/>.</summary>
    /// <param name="requester">When it is gone by then, nothing is called and nothing held.</param>
    public void Load<T>(string address, Action<T?> onLoaded, EngineObject? requester = null) where T : EngineObject => Await(address, due =>
    {
        if (requester is not { IsDestroyed: true }) onLoaded(Hold<T>(due));
    });

    /// <summary>Calls when an asset may be taken: on a later frame, always, and in the order in which assets were asked for.</summary>
    /// <param name="take">Gets the address, so that whoever asks often can do so with one action.</param>
    public void Await(string address, Action<string> take) => arrivals.Enqueue((address, take));

    /// <summary>The asset at once, held until <see cref="Release"/>.</summary>
    public T? Hold<T>(string address) where T : EngineObject
    {
        var key = (typeof(T), address);
        if (!held.TryGetValue(key, out var entry))
        {
            if (Create<T>(address) is not { } asset)
            {
                Missing.Add(address);
                return null;
            }
            held[key] = entry = new Held(asset);
            addresses[asset] = key;
        }
        entry.WasWantedAgain = entry.IsResting;
        entry.Count++;
        return (T)entry.Asset;
    }

    /// <summary>Gives one hold back. With the last one the asset ends; small pictures rest for a while, as lists show them again
    /// and again.</summary>
    public void Release(EngineObject asset)
    {
        if (!addresses.TryGetValue(asset, out var key) || held[key] is not { } entry || entry.Count == 0 || --entry.Count > 0) return;
        if (asset is Sprite picture && picture.Size.X * picture.Size.Y <= SmallPicture)
        {
            if (!entry.IsResting) resting.Enqueue(entry);
            entry.IsResting = true;
            if (resting.Count > MostResting) EndOldest();
        }
        else End(asset);
    }

    /// <summary>Whatever was wanted again meanwhile gets another round.</summary>
    void EndOldest()
    {
        while (resting.TryDequeue(out var oldest))
        {
            if (oldest is { Count: 0, WasWantedAgain: true })
            {
                oldest.WasWantedAgain = false;
                resting.Enqueue(oldest);
                continue;
            }
            oldest.IsResting = false;
            if (oldest.Count > 0) continue;
            End(oldest.Asset);
            return;
        }
    }

    void End(EngineObject asset)
    {
        if (!addresses.Remove(asset, out var key)) return;
        held.Remove(key);
        asset.IsDestroyed = true;
        (asset as IDisposable)?.Dispose();
    }

    EngineObject? Create<T>(string address)
    {
        try
        {
            return sources.TryGetValue(typeof(T), out var source) && source.Exists(address) ? source.Create(address) : null;
        }
        catch (Exception exception)
        {
            Log.Error($"'{address}' could not be loaded: {exception.Message}", exception);
            return null;
        }
    }

    void Deliver()
    {
        for (var count = arrivals.Count; count > 0; count--)
        {
            var (address, take) = arrivals.Dequeue();
            try
            {
                take(address);
            }
            catch (Exception exception)
            {
                Log.Error($"An arrived asset was not taken well: {exception.Message}", exception);
            }
        }
    }

    sealed class Held(EngineObject asset)
    {
        public EngineObject Asset { get; } = asset;
        public int Count { get; set; }
        public bool IsResting { get; set; }
        public bool WasWantedAgain { get; set; }
    }
}
