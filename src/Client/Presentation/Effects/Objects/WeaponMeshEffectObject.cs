namespace Ostrevan.Client;

/// <summary>An effect that lies along a weapon.</summary>
public sealed class WeaponMeshEffectObject : EffectObject
{
    /// <summary>Born on the weapon's surface.</summary>
    public List<ParticleSystem> EffectsRequiringShape { get; init; } = [];
    public List<SpellEffectElementColor> EffectsRequiringColor { get; init; } = [];

    /// <summary>The template that was loaded for it alone.</summary>
    public Template? PrefabAsset { get; set; }
}
