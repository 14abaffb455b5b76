namespace Ostrevan.Client;

/// <summary>Gives the renderer of the same object the material that the computer has strength for.</summary>
public sealed class RendererMaterialSelector : VyrnBehaviour
{
    public required Tabletop.Material HighQualityMaterial { get; init; }
    public required Tabletop.Material LowQualityMaterial { get; init; }
    /// <summary>The first level of quality that has the better one.</summary>
    public int QualityThresholdForHQ { get; init; } = 3;

    protected override void OnStarted() => GetComponent<Renderer>()!.SharedMaterial =
        UserPreferences.Settings.GraphicsQualityIndex < QualityThresholdForHQ ? LowQualityMaterial : HighQualityMaterial;
}
