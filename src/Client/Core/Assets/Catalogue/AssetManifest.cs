using System.Diagnostics.CodeAnalysis;

namespace Ostrevan.Client;

/// <summary>The data files on the asset server: address → stored file name, and which addresses carry a label.</summary>
public sealed class AssetManifest
{
    public const string GAMEDATA_ASSET_LABEL = "gamedata";
    public const string LOCALIZATION_ASSET_LABEL = "localization";
    public const string INITIAL_LOCALIZATION_ASSET_LABEL = "initiallocalization";
    public const string BASELUA_ASSET_LABEL = "baselua";
    public const string LUA_ASSET_LABEL = "lua";
    public const string PRIVATE_ASSET_LABEL = "private";
    public const string SOUNDBANK_ASSET_LABEL = "soundbank";
    public const string SERVER_ASSET_LABEL = "server";
    public const string ADVENTURE_DATA_ASSET_LABEL = "adventure";
    public const string LABEL_AS_PRIVATE_ASSET_IF_NAME_CONTAINS = "Server";

    public Dictionary<string, string>? Assets;
    public Dictionary<string, List<string>>? AssetLabels;

    public static string GetExportKey(Constants.EnvironmentType environment, string version) =>
        $"{environment.ToString().ToLowerInvariant()}_{version}";

    public void Init() => (Assets, AssetLabels) = ([], []);

    public string? GetAssetName(string address)
    {
        if (TryGetAssetName(address, out var name)) return name;
        Console.WriteLine($"{address} does not exist in the manifest");
        return null;
    }

    public List<string>? GetAssetAddressesFromLabel(string label)
    {
        if (TryGetAssetAddressesFromLabel(label, out var addresses)) return addresses;
        Console.WriteLine($"{label} label does not exist");
        return null;
    }

    public bool TryGetAssetName(string address, [NotNullWhen(true)] out string? name)
    {
        name = null;
        return Assets != null && Assets.TryGetValue(address, out name);
    }

    public bool TryGetAssetAddressesFromLabel(string label, [NotNullWhen(true)] out List<string>? addresses)
    {
        addresses = null;
        return AssetLabels != null && AssetLabels.TryGetValue(label, out addresses);
    }

    public bool HasAssetName(string address) => Assets != null && Assets.ContainsKey(address);
    public bool HasLabel(string label) => AssetLabels != null && AssetLabels.ContainsKey(label);

    public void AddAssetAddress(string address, string name) => (Assets ??= [])[address] = name;

    public void AddAssetToLabel(string label, string name)
    {
        AssetLabels ??= [];
        if (!AssetLabels.TryGetValue(label, out var addresses)) AssetLabels[label] = addresses = [];
        addresses.Add(name);
    }

    public void AddAssetAddressesForLabel(string label, List<string> addresses) => (AssetLabels ??= [])[label] = addresses;
}
