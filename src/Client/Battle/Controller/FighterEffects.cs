namespace Ostrevan.Client;

/// <summary>The magic that breaks over a figure in battle. Lists go by element.</summary>
sealed class FighterEffects
{
    static readonly Magic[] elements = [Magic.Ice, Magic.Poison, Magic.Fire, Magic.Light, Magic.Dark];

    public Template[] SmallElementalDamageEffects { get; } = Impacts("SmallHit", 0.5f);
    public Template[] ElementalDamageEffects { get; } = Impacts("Hit", 0.75f);
    public Template[] LargeElementalDamageEffects { get; } = Impacts("LargeHit", 1.1f);

    /// <summary>On the hero whose match strikes.</summary>
    public Template PlayerAttackPowerUp { get; } = Pooled("PowerUp", static () => Kit.Charge(Magic.Light, 0.6f));

    /// <summary>By <see cref="BattleActionHeal.HealType"/>.</summary>
    public Template[] GainedEffectPrefabs { get; } =
        [.. new[] { Magic.Poison, Magic.Bone, Magic.Ice }.Select((magic, i) => Pooled($"Gained{i}", () => Kit.Charge(magic, 0.8f)))];

    static Template[] Impacts(string name, float size) =>
        [.. elements.Select((magic, i) => Pooled($"{name}{i}", () => Kit.Impact(magic, size)))];

    static Template Pooled(string name, Func<SceneObject> build) => new(name, () =>
    {
        var effect = build();
        effect.Add(new PoolableObject());
        effect.Add(new ObjectLifeTime());
        return effect;
    });
}
