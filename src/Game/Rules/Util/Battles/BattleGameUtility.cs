namespace Ostrevan.Utility;

public static class BattleGameUtility
{
    /// <summary>What a gem counts for, by its big-gem level.</summary>
    public static int GetGemValue(int gemLevel)
    {
        var multipliers = GameVariables.Inst.BigGemLevelMultipliers;
        return multipliers[Math.Min(gemLevel, multipliers.Length - 1)];
    }

    /// <param name="preferredColor"><see cref="GemColor.None"/> for any.</param>
    public static MatchData? GetPossibleDiagonalMatch(
        IReadOnlyList<MatchData> possibleMatches, GemColor preferredColor = GemColor.None) =>
        possibleMatches.FirstOrDefault(match =>
            (preferredColor == GemColor.None || match.MatchColor == preferredColor)
            && match.OriginBoardLocation.X != match.ToMatchGemLocation.X
            && match.OriginBoardLocation.Y != match.ToMatchGemLocation.Y);

    /// <summary>Splits hits by how they are shown.</summary>
    /// <param name="playAttackAnimation">Whether the last physical hit came from the weapon.</param>
    public static void GetDamageReactionValues(
        IReadOnlyList<PuzzleBattleDamageData> dmgData, out bool playAttackAnimation, out bool damageBlocked,
        out bool criticalHitTriggered, out PuzzleBattleDamageData[] physicalDmgData,
        out PuzzleBattleDamageData[] elementalDmgData)
    {
        const DamageType PhysicalTypes = DamageType.Physical | DamageType.Melee | DamageType.Missile;
        var isPhysical = dmgData.ToLookup(hit => (hit.Types & PhysicalTypes) != 0);
        physicalDmgData = [.. isPhysical[true]];
        elementalDmgData = [.. isPhysical[false]];
        playAttackAnimation =
            physicalDmgData.LastOrDefault()?.Source == BattleActionDealDamage.SourceType.WeaponAttack;
        damageBlocked = physicalDmgData.Any(hit => hit.BlockTriggered);
        criticalHitTriggered = physicalDmgData.Any(hit => hit.CriticalHitTriggered);
    }

    // How a computer-controlled side ranks matches. Client and server choose alike: the order of the arithmetic is fixed.

    static GameVariables.BattleAIVariables AI => GameVariables.Inst.BattleAI;

    /// <param name="colorWeightings">By colour; a colour without entry weighs 1.</param>
    public static float GetMatchWeighting(MatchData? boardMatch, IReadOnlyList<float>? colorWeightings)
    {
        if (boardMatch?.Gems is not { } gems) return 0;
        var bigLevels = 0;
        var customGems = 0f;
        foreach (var gem in gems)
        {
            bigLevels += gem.BigLevel;
            customGems += AI.GetCustomGemWeighting(gem.Type);
        }
        var color = colorWeightings.SafeGet((int)boardMatch.MatchColor, 1f);
        return color * (customGems
            + (AI.WeightingBonusGems * bigLevels
                + (AI.WeightingPerExtraGem * (gems.Count - 3) + AI.Weighting3GemMatch)));
    }

    /// <summary>Weighs each mana source by the spells that it charges.</summary>
    /// <param name="weightings">Filled in place, one entry for each mana source.</param>
    /// <param name="baseWeightings">None for those of the game variables.</param>
    /// <param name="seesFullSpells">Off, every spell counts as one that needs mana: so do enemies play, and both sides rely on
    /// that.</param>
    public static void GeneratePriorityManaColorWeightingsForCharacter(
        List<float> weightings, PuzzleCharacter? character, PuzzleCharacter? opponentCharacter,
        bool includeEnemyWeighting, float matchingColourMultiplier, IReadOnlyList<float>? baseWeightings = null,
        bool seesFullSpells = false)
    {
        if (character == null)
            throw new ArgumentNullException(nameof(character), "No character to generate mana color weightings for!");
        if (baseWeightings.IsNullOrEmpty())
        {
            baseWeightings = character.DoesNeedSkullMatchesToAttack()
                ? AI.BaseColorWeighting
                : AI.EnemyBaseColorWeighting;
        }
        var opponent = includeEnemyWeighting ? opponentCharacter?.CharacterProgress : null;

        for (var source = ManaSourceType.Blue; source < ManaSourceType.Count; source++)
        {
            var (spells, chargeable) = CountSpells(character, source, seesFullSpells);
            var enemySpells = opponent?.Spells?.Count(spell => spell?.SpellData?.ManaSource == source) ?? 0;
            var weight = AI.MatchingEnemySpellBonusWeighting * enemySpells
                + (baseWeightings[(int)source]
                    + AI.MatchingSpellBonusWeighting * matchingColourMultiplier * chargeable
                    + AI.MatchingFullSpellBonusWeighting * matchingColourMultiplier * (spells - chargeable));
            while (weightings.Count <= (int)source) weightings.Add(0);
            weightings[(int)source] = weight * AffinityMultiplier(source, opponent);
        }
    }

    /// <summary>The spells that the source charges, and how many of them count as not full.</summary>
    static (int Spells, int Chargeable) CountSpells(PuzzleCharacter character, ManaSourceType source, bool seesFullSpells)
    {
        var count = 0;
        var chargeable = 0;
        var spells = character.CharacterProgress?.Spells ?? [];
        for (var i = 0; i < spells.Length; i++)
        {
            if (spells[i]?.SpellData?.ManaSource != source) continue;
            count++;
            if (character.SpellManaPools.TryGet(i, out var pool) && (seesFullSpells ? pool.Current : pool.Value) < pool.TotalMax)
                chargeable++;
        }
        return (count, chargeable);
    }

    static float AffinityMultiplier(ManaSourceType source, CharacterDataProgress? opponent)
    {
        var affinity = opponent == null
            ? ElementAffinityType.Normal
            : GameVariables.GetElementalDamageEffectivenessFromTarget((int)source, (int)opponent.ElementAffinity);
        return affinity switch
        {
            ElementAffinityType.Normal => AI.NormalColorAffinityWeightingMultiplier,
            ElementAffinityType.High => AI.HighColorAffinityWeightingMultiplier,
            ElementAffinityType.Low => AI.LowColorAffinityWeightingMultiplier,
            _ => 1,
        };
    }

    // One number for how strong a character is. Single precision throughout: client and server must agree.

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
        var whole = 0f;
        var fractional = 0f;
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
