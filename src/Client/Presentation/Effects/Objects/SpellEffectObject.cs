namespace Ostrevan.Client;

/// <summary>The effect of a spell, which many spells share: it takes on the looks of the one that is cast.</summary>
public class SpellEffectObject : EffectObject
{
    public List<SpellEffectModifier> Modifiers { get; init; } = [];

    public void ApplyModifiers(SOSpellEffectData spellEffectData)
    {
        foreach (var modifier in Modifiers)
            if (modifier.Exists()) modifier.ApplyModifiers(spellEffectData);
    }
}

/// <summary>Fits particles to a spell.</summary>
public abstract class SpellEffectModifier : VyrnBehaviour
{
    public ParticleSystem[] ParticleSystems { get; init; } = [];

    public abstract void ApplyModifiers(SOSpellEffectData spellEffectData);
}
