using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Has particles born all over the screen.</summary>
public sealed class SpellEffectScale : SpellEffectModifier
{
    public override void ApplyModifiers(SOSpellEffectData spellEffectData)
    {
        var area = MenuSystem.Get(MenuSystem.LayerType.Primary)?.Rectangle?.Size ?? new Vector2(Engine.Screen.Width, Engine.Screen.Height);
        foreach (var system in ParticleSystems)
            if (system.Shape.Enabled) system.Shape.Scale = new Vector3(area, 0);
    }
}
