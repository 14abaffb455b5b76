namespace Tabletop;

/// <summary>Makes the assets of one class.</summary>
public interface IAssetSource
{
    bool Exists(string address);

    /// <summary>The asset, or null when there is none or it is broken; the source has then said why.</summary>
    EngineObject? Create(string address);
}

/// <summary>An asset on its way. It arrives on a later frame, always, and in the order in which assets were asked for.</summary>
public sealed class AssetLoad<T> : IEnding where T : EngineObject
{
    internal AssetLoad(string address) => Address = address;

    public string Address { get; }
    public bool HasEnded { get; internal set; }
    /// <summary>Null until the load has ended, and for ever when there is no such asset.</summary>
    public T? Asset { get; internal set; }
}

/// <summary>Everything that can be had by an address. While somebody holds an address it stands for one object.</summary>
public sealed class AssetCatalog
{
    const int MostResting = 300;
    const float SmallPicture = 100 * 100;

    readonly Dictionary<Type, IAssetSource> sources = [];
    readonly Dictionary<(Type, string), Held> held = [];
    readonly Dictionary<EngineObject, (Type, string)> addresses = [];
    readonly Queue<Action> arrivals = [];
    readonly Queue<Held> resting = [];

    internal AssetCatalog(FrameSteps steps) => steps.Add(FrameStep.Arrivals, Deliver);

    /// <summary>Addresses that were asked for and do not exist.</summary>
    public HashSet<string> Missing { get; } = [];

    public void Provide<T>(IAssetSource source) where T : EngineObject => sources[typeof(T)] = source;

    public bool Exists<T>(string address) where T : EngineObject => Exists(typeof(T), address);

    public bool Exists(Type type, string address) => sources.TryGetValue(type, out var source) && source.Exists(address);

    /// <summary>Asks for an asset and, when it arrives, holds it until <see cref="Release"/>.</summary>
    /// <param name="requester">When it is gone by then, nothing is called and nothing held.</param>
    public AssetLoad<T> Load<T>(string address, Action<T?>? onLoaded = null, EngineObject? requester = null) where T : EngineObject
    {
        var load = new AssetLoad<T>(address);
        arrivals.Enqueue(() =>
        {
            load.HasEnded = true;
            if (requester is { IsDestroyed: true }) return;
            load.Asset = Hold<T>(address);
            onLoaded?.Invoke(load.Asset);
        });
        return load;
    }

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
            try
            {
                arrivals.Dequeue()();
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
