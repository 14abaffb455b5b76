namespace Ostrevan.Client;

/// <summary>Gives the ground of the same object as many points, and as fine a cover, as the computer has strength for.</summary>
public sealed class TerrainLODsetting : QualityLevelBaseComponent
{
    const int FirstDetailedQuality = 2;

    /// <summary>By graphics quality: how often the number of points from side to side is halved.</summary>
    static readonly int[] halvings = [3, 2, 2, 1, 0];

    /// <summary>Gets how often it is halved.</summary>
    public required Func<int, Mesh> BuildTerrain { get; init; }
    public required Tabletop.Material DetailedMaterial { get; init; }
    public required Tabletop.Material PlainMaterial { get; init; }

    protected override void OnQualitySettingsChanged(float currentQualityPercent) => UpdateTerrainLOD();

    public void UpdateTerrainLOD()
    {
        var terrain = GetComponent<MeshRenderer>()!;
        var quality = UserPreferences.Settings.GraphicsQualityIndex;
        terrain.Mesh = BuildTerrain(halvings[quality]);
        terrain.SharedMaterial = quality < FirstDetailedQuality ? PlainMaterial : DetailedMaterial;
    }
}
