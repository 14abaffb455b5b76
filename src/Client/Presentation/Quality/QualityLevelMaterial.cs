/*
 * Switches one renderer between two shared materials when the base class reports the quality, on
 * creation and after later changes.
 */
namespace Ostrevan.Client;

/// <summary>Gives a renderer a plainer material up to some quality.</summary>
public sealed class QualityLevelMaterial : QualityLevelBaseComponent
{
    public float LowQualityThreshold { get; init; }
    public required Renderer MeshRenderer { get; init; }
    public required Tabletop.Material HighQualityMaterial { get; init; }
    public required Tabletop.Material LowQualityMaterial { get; init; }

    protected override void OnQualitySettingsChanged(float currentQualityPercent)
    {
        // The threshold itself counts as low: with 0.5, a quality of 0.5 gets the low material and
        // 0.51 the high one.
        var material = currentQualityPercent <= LowQualityThreshold ? LowQualityMaterial : HighQualityMaterial;
        if (MeshRenderer.Exists() && MeshRenderer.SharedMaterial != material) MeshRenderer.SharedMaterial = material;
    }
}
