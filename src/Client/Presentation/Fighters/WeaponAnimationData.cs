namespace Ostrevan.Client;

/// <summary>What a weapon's model tells of it: how it is held, what it throws, and how its element shows.</summary>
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

    /// <summary>By the number of the element.</summary>
    public IReadOnlyList<ElementData> ElementalData { get; init; } = [];

    public ElementType ActiveElement { get; private set; } = ElementType.None;
    /// <summary>Of the element, for as long as the weapon has it.</summary>
    public WeaponMeshEffectObject? WeaponEffect { get; private set; }

    public void SetElement(ElementType element)
    {
        if (element != ActiveElement) RemoveWeaponEffect();
        ActiveElement = element;
        var color = ColorPaletteManager.GetWeaponColorForElement(element);
        SetElementOnRenderer(WeaponMesh, color);
        foreach (var mesh in WeaponMeshesForMasteryColor) SetElementOnRenderer(mesh, color);
        if (WeaponTrail.Exists()) WeaponTrail.SetElement(element);
        LayAlongWeapon(ChildWeaponEffect);
        foreach (var (other, data) in ElementalData.Index())
            foreach (var part in data.ElementObjects)
                if (part.Exists()) part.SetActive(other == (int)element);
        if (WeaponEffect.Exists()) return;
        if (ElementalData.ElementAtOrDefault((int)element)?.PersistentEffectReference is { IsValidKey: true } effect)
            ClientAssetManager.Inst.BeginLoadPrefab(effect.RuntimeKey, template => OnElementalWeaponEffectLoaded(template, element), this);
    }

    /// <summary>A spell has the weapon to itself.</summary>
    public void SetEffectsActive(bool active)
    {
        foreach (var effect in new[] { ChildWeaponEffect, WeaponEffect })
        {
            if (!effect.Exists()) continue;
            if (active) effect.Play();
            else effect.Stop(ParticleStop.Clear);
        }
    }

    void OnElementalWeaponEffectLoaded(Template? template, ElementType element)
    {
        if (template == null) return;
        if (element != ActiveElement || WeaponEffect.Exists())
        {
            ClientAssetManager.ReleaseAsset(template, this);
            return;
        }
        WeaponEffect = template.Instantiate(Transform).GetComponent<WeaponMeshEffectObject>()
            ?? throw new InvalidOperationException($"{template.Name} is no effect for a weapon.");
        WeaponEffect.PrefabAsset = template;
        LayAlongWeapon(WeaponEffect);
    }

    void RemoveWeaponEffect()
    {
        if (!WeaponEffect.Exists()) return;
        if (WeaponEffect.PrefabAsset is { } template) ClientAssetManager.ReleaseAsset(template, this);
        WeaponEffect.Object.Destroy();
        WeaponEffect = null;
    }

    void LayAlongWeapon(WeaponMeshEffectObject? effect)
    {
        if (!effect.Exists()) return;
        effect.Transform.SetLayer(Object.Layer);
        SOWeaponMeshEffectData.ApplyMeshToShape(WeaponMesh as MeshRenderer, effect.EffectsRequiringShape);
        foreach (var colored in effect.EffectsRequiringColor) colored.SetElement(ActiveElement);
    }

    public static void SetElementOnRenderer(Renderer? renderer, Color color)
    {
        if (renderer.Exists()) renderer.Material[MasteryColor] = color;
    }

    /// <summary>What a weapon has only while it has one element.</summary>
    public sealed class ElementData
    {
        public SceneObject[] ElementObjects { get; init; } = [];
        /// <summary>Carries a <see cref="WeaponMeshEffectObject"/>.</summary>
        public AssetReference PersistentEffectReference { get; init; } = "";
    }
}
