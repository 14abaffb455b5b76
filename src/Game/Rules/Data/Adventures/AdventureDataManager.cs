using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Ostrevan;

/// <summary>Loads adventures one by one, each from a file of its own, and keeps them.</summary>
public class AdventureDataManager : DataManager<AdventureData>
{
    public const string ADVENTURE_CURRENCY_HASH_NAME_0 = "AdventureCurrency0";
    public const string ADVENTURE_CURRENCY_HASH_NAME_1 = "AdventureCurrency1";
    public const string ADVENTURE_CURRENCY_HASH_NAME_2 = "AdventureCurrency2";

    static readonly string[] CurrencyNames =
    [
        Constants.Resources.AdventureCurrencyPrefix, ADVENTURE_CURRENCY_HASH_NAME_0, ADVENTURE_CURRENCY_HASH_NAME_1,
        ADVENTURE_CURRENCY_HASH_NAME_2,
    ];

    static readonly JsonSerializerSettings SerializerSettings = new()
    {
        TypeNameHandling = TypeNameHandling.Auto,
        SerializationBinder = new AdventureDataSerializationBinder(),
    };

    readonly Dictionary<int, AdventureData> DataCache = [];
    readonly object LockDataCache = new();
    ITextAssets? AssetMan;

    public void Init(ITextAssets assets)
    {
        if (AssetMan != null)
            throw new InvalidOperationException("Asset manager is already set! Is this right?");
        AssetMan = assets;
        base.Init();
    }

    public override void Init() =>
        throw new InvalidOperationException("Do not use this - use Init(AssetManager) instead!");

    public override void Deinit()
    {
        AssetMan = null;
        base.Deinit();
    }

    /// <param name="onGet">Gets the adventure, at once when it is there; none when its file cannot be read.</param>
    public static void Get(int adventureId, Action<AdventureData?> onGet)
    {
        if (onGet == null)
            throw new ArgumentException("onGet is null!");
        ((AdventureDataManager)Instance).Load(adventureId, onGet);
    }

    void Load(int adventureId, Action<AdventureData?> onGet)
    {
        if (DataCache.TryGetValue(adventureId, out var cached))
            onGet(cached);
        else
            AssetMan!.BeginLoadTextAsset(
                AssetAddressConstants.AdventureData(adventureId), json => onGet(Keep(json, adventureId)));
    }

    AdventureData? Keep(string json, int adventureId)
    {
        if (!TryDeserialize(json, adventureId, out var adventure))
            return null;
        lock (LockDataCache)
            DataCache[adventureId] = adventure;
        return adventure;
    }

    static bool TryDeserialize(string json, int adventureId, [NotNullWhen(true)] out AdventureData? adventure)
    {
        try
        {
            adventure = Deserialize(json, adventureId);
            return true;
        }
        catch (JsonException)
        {
            adventure = null;
            return false;
        }
    }

    public static AdventureData Deserialize(string json, int adventureId)
    {
        try
        {
            var adventure = JsonUtility.DeserializeObject<AdventureData>(json, SerializerSettings)
                ?? throw new JsonSerializationException("The file is empty.");
            MeasuredScores.Inst.GiveTo(adventure, adventureId);
            return adventure;
        }
        catch (JsonException)
        {
            Debug.LogError($"Failed to deserialize adventure data [ID: {adventureId}]. Json: {json}");
            throw;
        }
    }

    public static bool IsAdventureCurrencyHash(int hash) =>
        Array.Exists(CurrencyNames, name => ResourceCache.TypeHash[name] == hash);

    public override void Get<U>(int id, out U? data) where U : class =>
        throw new NotSupportedException("Not supported!");

    public override void SlowGet<U>(int id, out U? data) where U : class =>
        throw new NotSupportedException("Not supported!");
}
