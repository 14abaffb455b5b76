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
    public const string ADVENTURE_DATA_ASSET_LABEL = "adventure";

    public Dictionary<string, string>? Assets;
    public Dictionary<string, List<string>>? AssetLabels;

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
}
