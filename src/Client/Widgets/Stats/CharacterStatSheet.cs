namespace Ostrevan.Client;

/// <summary>The whole of a character's numbers, section by section, for summaries.</summary>
public sealed class CharacterStatSheet
{
    readonly CharacterStats stats;
    readonly CharacterStats? difference;
    readonly List<CharacterDisplayStatData> lines = [];

    /// <param name="compareToStats">What the colours tell the difference to.</param>
    public CharacterStatSheet(CharacterStats stats, CharacterStats? compareToStats = null) =>
        (this.stats, difference) = (stats, compareToStats == null ? null : stats - compareToStats);

    public StatLabel Label { get; init; }
    /// <summary>The sections that are told.</summary>
    public StatType Types { get; init; } = StatType.All;
    /// <summary>The sections that have a heading.</summary>
    public StatType Headers { get; init; } = StatType.All;
    /// <summary>Leaves out what is 0 and has not changed, and headings with nothing below them.</summary>
    public bool IsCompact { get; init; }
    /// <summary>Players have bonuses that enemies don't know.</summary>
    public bool IsPlayer { get; init; } = true;
    public bool IsInBattle { get; init; }
    public bool IncludesMaxLife { get; init; } = true;
    /// <summary>Resistances are told as the opponent meets them.</summary>
    public bool HasOpponent { get; init; }

    bool TellsMasteries => Types.HasFlag(StatType.Masteries);

    public IReadOnlyList<CharacterDisplayStatData> GetFullDisplayableStats()
    {
        lines.Clear();
        if (Types.HasFlag(StatType.Tier1)) AddSection(StatType.Tier1, AddPrimaryStats);
        if (Types.HasFlag(StatType.Tier2)) AddSection(StatType.Tier2, AddCombatStats);
        AddSection(StatType.Tier3, () =>
        {
            if (Has(StatType.Offense)) AddSection(StatType.Offense, AddOffense);
            if (Has(StatType.Defense)) AddSection(StatType.Defense, AddDefense);
            if (Has(StatType.Utility)) AddSection(StatType.Utility, AddUtility);
        });
        return lines;

        bool Has(StatType section) => (Types & (StatType.Tier3 | section)) != 0;
    }

    void AddPrimaryStats()
    {
        AddWhole("Power", static stats => stats.Power);
        AddWhole("Vitality", static stats => stats.Vitality);
        for (var i = 0; i < (int)ElementType.Count; i++)
        {
            var element = i;
            AddWhole($"Mastery_{i:00}", stats => stats.Masteries.SafeGet(element));
        }
    }

    void AddCombatStats()
    {
        AddWhole("Damage", static stats => stats.Damage);
        AddWhole("Armor", static stats => stats.Armor);
        AddWhole("Resistance", static stats => stats.Resistance);
        AddWhole("Block", static stats => stats.Block);
    }

    void AddOffense()
    {
        if (!Types.HasFlag(StatType.Tier2)) AddWhole("Damage", static stats => stats.Damage);
        AddWhole("Speed", static stats => stats.Speed);
        AddPart("CriticalHitChance", static stats => stats.CriticalHitChance);
        AddPart("CriticalHitDamage", static stats => stats.CriticalHitDamage);
        if (TellsMasteries) AddParts("DamageBonus", (int)ElementType.Count, static (stats, i) => stats.ElementalDamageBonus.SafeGet(i));
        AddPart("DamageBoost", static stats => stats.DamageBoost);
        if (IsPlayer) AddPart("DamageBonus_Elite", static stats => stats.EliteDamageBonus);
    }

    void AddDefense()
    {
        if (!Types.HasFlag(StatType.Tier2))
        {
            AddWhole("Armor", static stats => stats.Armor);
            AddWhole("Resistance", static stats => stats.Resistance);
            if (!Types.HasFlag(StatType.Tier3)) AddWhole("Block", static stats => stats.Block);
        }
        if (Types.HasFlag(StatType.Tier3))
        {
            AddPart("BlockChance", static stats => stats.BlockChance);
            AddPart("BlockAmount", static stats => stats.BlockAmount);
        }
        if (HasOpponent && TellsMasteries && Types.HasFlag(StatType.Calcualated))
            AddParts("ResistanceReduction", (int)ElementType.Count, static (stats, i) => stats.GetResistanceReduction(i));
        AddPart("DamageProtection_Melee", static stats => stats.MeleeDamageProtectionAmount);
        AddPart("DamageProtection_Missile", static stats => stats.MissileDamageProtectionAmount);
        if (IsPlayer) AddPart("DamageProtection_Elite", static stats => stats.EliteDamageProtectionAmount);
        var cap = GameVariables.Inst.CharacterStats.ElementalProtectionCap;
        if (TellsMasteries) AddParts("DamageProtection", (int)ElementType.Count, (stats, i) =>
            Math.Min(cap, stats.ElementalDamageProtection.SafeGet(i)), isPercentage: false, cap);
    }

    void AddUtility()
    {
        if (IsPlayer && !IsInBattle)
        {
            if (IncludesMaxLife) AddWhole("MaxLife", static stats => stats.GetMaxLife(applyLifeBonus: false));
            AddPart("LifeBonus", static stats => stats.LifeBonus);
        }
        AddPart("HealingBoost", static stats => stats.HealingBoost);
        if (IsPlayer)
        {
            AddPart("ExperienceBonus", static stats => stats.ExperienceBonus);
            AddPart("CoinBonus", static stats => stats.CoinBonus);
            AddPart("HonorBonus", static stats => stats.HonorBonus);
        }
        if (TellsMasteries && !IsInBattle)
            AddParts("StartingMana", stats.StartingMana.Length, static (stats, i) => stats.StartingMana.SafeGet(i), isPercentage: false);
    }

    void AddSection(StatType section, Action addLines)
    {
        var start = lines.Count;
        addLines();
        if (Headers.HasFlag(section) && (lines.Count > start || !IsCompact))
            lines.Insert(start, new($"[STAT_CATEGORY_{section.ToString().ToUpperInvariant()}_HEADER]"));
    }

    void AddWhole(string code, Func<CharacterStats, int> read) =>
        Add(code, read(stats), difference == null ? 0 : read(difference), isWhole: true, isPercentage: false, Label);

    void AddPart(string code, Func<CharacterStats, float> read) =>
        Add(code, read(stats), difference == null ? 0 : read(difference), isWhole: false, isPercentage: true, Label);

    /// <summary>Those of single colours are called the same among players.</summary>
    void AddParts(string code, int count, Func<CharacterStats, int, float> read, bool isPercentage = true, float cap = float.MaxValue)
    {
        for (var i = 0; i < count; i++)
            Add($"{code}_{i:00}", read(stats, i), difference == null ? 0 : read(difference, i), isWhole: false, isPercentage,
                Label & ~StatLabel.PvP, cap);
    }

    void Add(string code, double value, double change, bool isWhole, bool isPercentage, StatLabel label, float cap = float.MaxValue) =>
        lines.AddDisplayStat(code, value, change, isWhole, isPercentage, label, IsCompact, cap);
}
