namespace Ostrevan.Client;

/// <summary>Gives particles the materials of an element.</summary>
public sealed class SpellEffectElementMaterial : SpellEffectModifier
{
    /// <summary>Whether an element without a material has that of no element.</summary>
    public bool FallbackToDefaults { get; init; } = true;

    /// <summary>First for no element, then for each. Without any, particles keep what they have.</summary>
    public Tabletop.Material?[] Materials { get; init; } = [];
    public Tabletop.Material?[] TrailMaterials { get; init; } = [];

    public override void ApplyModifiers(SOSpellEffectData spellEffectData) => SetElement(spellEffectData.PrimaryElement);

    public void SetElement(ElementType element)
    {
        if (element is < ElementType.None or >= ElementType.Count)
        {
            Debug.Log($"Failed to find color data for element '{element}' in {Object.Name}");
            return;
        }
        var material = Find(Materials, element);
        var trail = Find(TrailMaterials, element);
        foreach (var system in ParticleSystems)
        {
            if (!system.Exists() || system.GetComponent<ParticleRenderer>() is not { } renderer) continue;
            if (material != null) renderer.SharedMaterial = material;
            if (trail != null) renderer.TrailMaterial = trail;
        }
    }

    Tabletop.Material? Find(Tabletop.Material?[] materials, ElementType element) =>
        materials.ElementAtOrDefault((int)element + 1) ?? (FallbackToDefaults ? materials.FirstOrDefault() : null);
}
