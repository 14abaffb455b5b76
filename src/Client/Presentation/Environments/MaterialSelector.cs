namespace Ostrevan.Client;

/// <summary>Chooses the material that the computer has strength for.</summary>
public abstract class MaterialSelector : VyrnBehaviour
{
    public required Tabletop.Material HighQualityMaterial { get; init; }
    public required Tabletop.Material LowQualityMaterial { get; init; }
    /// <summary>The first level of quality that has the better one.</summary>
    public int QualityThresholdForHQ { get; init; } = 3;

    protected override void OnStarted() =>
        Apply(UserPreferences.Settings.GraphicsQualityIndex < QualityThresholdForHQ ? LowQualityMaterial : HighQualityMaterial);

    protected abstract void Apply(Tabletop.Material material);
}
