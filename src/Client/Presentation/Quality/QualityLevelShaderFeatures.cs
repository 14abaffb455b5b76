namespace Ostrevan.Client;

/// <summary>Lets a renderer do without its own light, or without moving its surface, up to some quality. What its material does not have
/// is never switched on.</summary>
public sealed class QualityLevelShaderFeatures : QualityLevelBaseComponent
{
    const string EmissiveKeyword = "_EMISSIVE_ENABLE", MeshDeformKeyword = "_DEFORM_ENABLE";

    Tabletop.Material? material;
    bool emits, deforms;

    /// <summary>Without one, the renderer of the same object.</summary>
    public Renderer? MeshRenderer { get; init; }
    public float LowQualityThreshold { get; init; } = 0.1f;
    public bool EmissiveEnabledBelowThreshold { get; init; } = true;
    public bool MeshDeformEnabledBelowThreshold { get; init; }

    protected override void OnCreated()
    {
        material = (MeshRenderer ?? GetComponent<Renderer>())?.Material;
        (emits, deforms) = (material?.IsKeywordOn(EmissiveKeyword) == true, material?.IsKeywordOn(MeshDeformKeyword) == true);
        base.OnCreated();
    }

    protected override void OnQualitySettingsChanged(float currentQualityPercent)
    {
        var isLow = currentQualityPercent <= LowQualityThreshold;
        material?.SetKeyword(EmissiveKeyword, emits && (!isLow || EmissiveEnabledBelowThreshold));
        material?.SetKeyword(MeshDeformKeyword, deforms && (!isLow || MeshDeformEnabledBelowThreshold));
    }
}
