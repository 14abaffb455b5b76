using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>Lets developers try out how the world is drawn.</summary>
public static class GraphicsTools
{
    const string CheatGroup = "Graphics";

    /// <summary>In the order of their stored numbers.</summary>
    static readonly string[] worldMapModes = ["Original", "Terrain-based (LOD)"];

    public static void InitialiseCheats()
    {
        CheatsMenu.AddCheat(CheatGroup, new CheatDataToggle("Bloom", static () => Settings.EnablePostProcessBloom, ToggleBloom));
        CheatsMenu.AddCheat(CheatGroup, new CheatDataToggle(
            "High quality bloom", static () => Settings.UseHighQualityBloomFilter, ToggleBloomHighQuality));
        CheatsMenu.AddCheat(CheatGroup, new CheatDataNumber("Bloom iterations", SetBloomIterations, static () => Settings.BloomIterations));
    }

    public static void ToggleBloom()
    {
        Settings.EnablePostProcessBloom = !Settings.EnablePostProcessBloom;
        Tell(nameof(Settings.EnablePostProcessBloom), Settings.EnablePostProcessBloom);
    }

    public static void ToggleBloomHighQuality()
    {
        Settings.UseHighQualityBloomFilter = !Settings.UseHighQualityBloomFilter;
        Tell(nameof(Settings.UseHighQualityBloomFilter), Settings.UseHighQualityBloomFilter);
    }

    public static void SetBloomIterations(int iterations)
    {
        Settings.BloomIterations = iterations;
        Tell(nameof(Settings.BloomIterations), Settings.BloomIterations);
    }

    public static void SetWorldMapMode(string mode) => Settings.WorldMapMode = Array.IndexOf(worldMapModes, mode);

    static void Tell(string setting, object value)
    {
        SettingsManager.NotifySettingsChanged(expensiveChanges: false);
        Debug.Log($"{setting}: {value}");
    }
}
