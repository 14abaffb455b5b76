using System.Collections.Frozen;

namespace Ostrevan;

/// <summary>The fields of <see cref="CharacterStats"/> in the order of their declaration, which some rules
/// depend on.</summary>
public static class CharacterStatFields
{
    const int ElementCount = (int)ElementType.Count;
    const int ManaSourceCount = (int)ManaSourceType.Count;

    public static readonly StatField[] All =
    [
        new StatField<int>(nameof(CharacterStats.Power), stats => ref stats.Power),
        new StatField<int>(nameof(CharacterStats.Vitality), stats => ref stats.Vitality),
        new StatField<int[]?>(nameof(CharacterStats.Masteries), stats => ref stats.Masteries, ElementCount),
        new StatField<int>(nameof(CharacterStats.Armor), stats => ref stats.Armor),
        new StatField<int>(nameof(CharacterStats.Resistance), stats => ref stats.Resistance),
        new StatField<int>(nameof(CharacterStats.Damage), stats => ref stats.Damage),
        new StatField<int>(nameof(CharacterStats.Block), stats => ref stats.Block),
        new StatField<float>(nameof(CharacterStats.BlockChanceBonus), stats => ref stats.BlockChanceBonus),
        new StatField<float>(nameof(CharacterStats.BlockAmountBonus), stats => ref stats.BlockAmountBonus),
        new StatField<float>(nameof(CharacterStats.CriticalHitChance), stats => ref stats.CriticalHitChance),
        new StatField<float>(nameof(CharacterStats.CriticalHitDamage), stats => ref stats.CriticalHitDamage),
        new StatField<float>(nameof(CharacterStats.EliteDamageBonus), stats => ref stats.EliteDamageBonus),
        new StatField<float[]?>(
            nameof(CharacterStats.ElementalDamageBonus), stats => ref stats.ElementalDamageBonus, ElementCount),
        new StatField<float[]?>(nameof(CharacterStats.StartMana), stats => ref stats.StartMana, ManaSourceCount),
        new StatField<float>(nameof(CharacterStats.DamageBoost), stats => ref stats.DamageBoost),
        new StatField<float>(nameof(CharacterStats.EliteDamageProtection), stats => ref stats.EliteDamageProtection),
        new StatField<float[]?>(
            nameof(CharacterStats.ElementalDamageProtection), stats => ref stats.ElementalDamageProtection,
            ElementCount),
        new StatField<float>(nameof(CharacterStats.MeleeDamageProtection), stats => ref stats.MeleeDamageProtection),
        new StatField<float>(
            nameof(CharacterStats.MissileDamageProtection), stats => ref stats.MissileDamageProtection),
        new StatField<int>(nameof(CharacterStats.Speed), stats => ref stats.Speed),
        new StatField<float>(nameof(CharacterStats.LifeBonus), stats => ref stats.LifeBonus),
        new StatField<float>(nameof(CharacterStats.ExperienceBonus), stats => ref stats.ExperienceBonus),
        new StatField<float>(nameof(CharacterStats.CoinBonus), stats => ref stats.CoinBonus),
        new StatField<float>(nameof(CharacterStats.HealingBoost), stats => ref stats.HealingBoost),
        new StatField<float>(nameof(CharacterStats.HonorBonus), stats => ref stats.HonorBonus),
    ];

    public static readonly FrozenDictionary<string, StatField> ByName = All.ToFrozenDictionary(field => field.Name);

    internal static readonly StatField<int>[] Ints = [.. All.OfType<StatField<int>>()];
    internal static readonly StatField<float>[] Floats = [.. All.OfType<StatField<float>>()];
    internal static readonly StatField<int[]?>[] IntArrays = [.. All.OfType<StatField<int[]?>>()];
    internal static readonly StatField<float[]?>[] FloatArrays = [.. All.OfType<StatField<float[]?>>()];
}
