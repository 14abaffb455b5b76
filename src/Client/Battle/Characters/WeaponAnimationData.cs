namespace Ostrevan.Client;

/// <summary>What a weapon's model tells of it: how it is held, what it throws, and what takes the colour of its element.</summary>
public sealed class WeaponAnimationData : VyrnBehaviour
{
    const string MasteryColor = "_WeaponMasteryColor";

    public enum WieldType { Left = 0, Right = 1, Dual = 2 }

    public WeaponGroupType WeaponGroup { get; init; }
    /// <summary>The hand that holds it.</summary>
    public WieldType Wield { get; init; } = WieldType.Right;
    public MeleeWeaponTrail? WeaponTrail { get; init; }
    public Animator? WeaponAnimator { get; init; }
    public Renderer? WeaponMesh { get; init; }
    public Renderer[] WeaponMeshesForMasteryColor { get; init; } = [];
    /// <summary>Lies along the weapon.</summary>
    public WeaponMeshEffectObject? ChildWeaponEffect { get; init; }

    /// <summary>Carries a <see cref="Body"/>.</summary>
    public Template? ProjectilePrefab { get; init; }
    public bool HasProjectile => ProjectilePrefab != null;
    /// <summary>The hand that it leaves from.</summary>
    public WieldType ProjectileSpawnJoint { get; init; } = WieldType.Right;
    /// <summary>In seconds.</summary>
    public float ProjectileLifeTime { get; init; } = 0.25f;

    public ElementType ActiveElement { get; private set; } = ElementType.None;

    public void SetElement(ElementType element)
    {
        ActiveElement = element;
        var color = ColorPaletteManager.GetWeaponColorForElement(element);
        SetElementOnRenderer(WeaponMesh, color);
        foreach (var mesh in WeaponMeshesForMasteryColor) SetElementOnRenderer(mesh, color);
        if (WeaponTrail.Exists()) WeaponTrail.SetElement(element);
        if (!ChildWeaponEffect.Exists()) return;
        ChildWeaponEffect.Transform.SetLayer(Object.Layer);
        SOWeaponMeshEffectData.ApplyMeshToShape(WeaponMesh as MeshRenderer, ChildWeaponEffect.EffectsRequiringShape);
        foreach (var colored in ChildWeaponEffect.EffectsRequiringColor) colored.SetElement(element);
    }

    public static void SetElementOnRenderer(Renderer? renderer, Color color)
    {
        if (renderer.Exists()) renderer.Material[MasteryColor] = color;
    }
}
