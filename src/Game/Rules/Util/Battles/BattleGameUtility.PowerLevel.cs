namespace Ostrevan.Utility;

// One number for how strong a character is. Single precision throughout: client and server must agree.
public static partial class BattleGameUtility
{
    const string StartingMana = nameof(CharacterStats.StartingMana);

    static readonly (string Name, Func<CharacterStats, float> Value)[] DerivedStats =
    [
        (nameof(CharacterStats.BlockChance), stats => stats.BlockChance),
        (nameof(CharacterStats.BlockAmount), stats => stats.BlockAmount),
        (nameof(CharacterStats.EliteDamageProtectionAmount), stats => stats.EliteDamageProtectionAmount),
        (nameof(CharacterStats.MeleeDamageProtectionAmount), stats => stats.MeleeDamageProtectionAmount),
        (nameof(CharacterStats.MissileDamageProtectionAmount), stats => stats.MissileDamageProtectionAmount),
        (nameof(CharacterStats.BonusHealingMultiplier), stats => stats.BonusHealingMultiplier),
        (nameof(CharacterStats.SpeedValue), stats => stats.SpeedValue),
    ];

    static GameVariables.CharacterStatVariables StatVariables => GameVariables.Inst.CharacterStats;

    /// <param name="calculateStats">Whether to compute the character's stats anew first.</param>
    /// <param name="overrideValuesDictionary">Weights that replace those of the game variables.</param>
    public static int CalculatePowerLevel(
        CharacterDataProgress? characterProgress, bool calculateStats,
        Dictionary<string, float>? overrideValuesDictionary = null)
    {
        if (characterProgress == null) return 0;
        if (calculateStats) characterProgress.CalculateStats(addSpellSetBonuses: true);
        var stats = characterProgress.CurrentStats!;
        var weights = GetWeights(overrideValuesDictionary);

        var total = GetStatPower(stats, weights);
        foreach (var spell in characterProgress.Spells ?? [])
        {
            if (spell?.SpellData is not { IsUltimateSpell: false } record) continue;
            var source = (int)record.ManaSource;
            var mana = Weigh(
                StartingMana, stats.StartingMana.SafeGet(source, 0f), weights.GetValueOrDefault(StartingMana));
            var power = spell.GetGearScore(characterProgress.Level)
                + weights.GetValueOrDefault(nameof(stats.Masteries)) * stats.Masteries.SafeGet(source, 0);
            total += power + power * mana;
        }
        foreach (var item in characterProgress.Items ?? [])
        {
            if (item?.AbilityUnlocked == true)
                total += item.GetGearScore(characterProgress.Level) * item.RarityIndex;
        }
        foreach (var bonus in characterProgress.GearSetBonuses ?? []) total += GetSetPower(bonus);
        return (int)MathF.Round(total);
    }

    public static int CalculatePowerLevelForVersus(CharacterDataProgress? characterProgress, bool calculateStats) =>
        CalculatePowerLevel(characterProgress, calculateStats, StatVariables.PowerLevelStatWeightsOverrideVersus);

    static Dictionary<string, float> GetWeights(Dictionary<string, float>? overrides)
    {
        if (overrides == null) return StatVariables.PowerLevelStatWeights;
        var weights = new Dictionary<string, float>(StatVariables.PowerLevelStatWeights);
        foreach (var (name, weight) in overrides) weights[name] = weight;
        return weights;
    }

    /// <summary>The whole stats, and what damage boosts, critical hits and blocks add to them. The fractional stats
    /// act as a percentage on all of it.</summary>
    static float GetStatPower(CharacterStats stats, Dictionary<string, float> weights)
    {
        var (total, percentage) = SumStats(stats, weights);
        var damage = weights.GetValueOrDefault(nameof(stats.Damage), 1) * stats.Damage;
        total += stats.DamageBoost / 100 * damage;
        var criticalChance = stats.CriticalHitChance / 100;
        if (criticalChance > 0) total += stats.CriticalHitDamage / 100 * (criticalChance * damage);
        var blockChance = stats.BlockChance / 100;
        if (blockChance > 0)
        {
            var blockAmount = stats.BlockAmount / 100;
            var vitality = weights.GetValueOrDefault(nameof(stats.Vitality)) * stats.Vitality;
            var armor = weights.GetValueOrDefault(nameof(stats.Armor)) * stats.Armor;
            total += blockAmount * (blockChance * vitality) + blockAmount * (blockChance * armor);
        }
        return total + percentage / 100 * total;
    }

    static (float Whole, float Fractional) SumStats(CharacterStats stats, Dictionary<string, float> weights)
    {
        var (whole, fractional) = (0f, 0f);
        foreach (var field in CharacterStatFields.All)
        {
            if (field.Name == nameof(stats.Masteries) || !weights.TryGetValue(field.Name, out var weight)) continue;
            switch (field)
            {
                case StatField<int> number:
                    whole += Weigh(field.Name, number.Of(stats), weight);
                    break;
                case StatField<float> number:
                    fractional += Weigh(field.Name, number.Of(stats), weight);
                    break;
                case StatField<float[]?> numbers:
                    foreach (var number in numbers.Of(stats) ?? []) fractional += Weigh(field.Name, number, weight);
                    break;
            }
        }
        foreach (var (name, value) in DerivedStats)
        {
            if (weights.TryGetValue(name, out var weight) && weight != 0)
                fractional += Weigh(name, value(stats), weight);
        }
        return (whole, fractional);
    }

    /// <summary>The per-rarity weights, too, go by the number of pieces.</summary>
    static float GetSetPower(GearSetBonusLuaObject bonus)
    {
        var factor = StatVariables.GearSetPowerLevelWeighted.GetValueOrDefault(bonus.FileBase, 1);
        var perCount = StatVariables.GearSetWeightingPerCount.SafeGet(bonus.SetEffectCount);
        var perRarity = StatVariables.GearSetWeightingPerRarity.SafeGet(bonus.SetEffectCount);
        return factor * (perCount * bonus.SetEffectCount + perRarity * bonus.LuaRarityIndex);
    }

    static float Weigh(string name, float value, float weight) =>
        (StatVariables.StatCaps.TryGetValue(name, out var cap) ? Math.Min(value, cap) : value) * weight;

    static float Weigh(string name, int value, float weight) =>
        (StatVariables.StatCaps.TryGetValue(name, out var cap) ? (int)Math.Min(value, cap) : value) * weight;
}
