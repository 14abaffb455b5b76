using System.Reflection;

namespace Ostrevan.Client;

/// <summary>Turns the numbers of a character into the lines of its sheet.</summary>
public static class CharacterStatExtensions
{
    const float NoCap = 9_999_999;
    const string Bonus = "Bonus";

    static readonly string[] protectiveStats = ["Armor", "Power", "Masteries"], jewelryStats = ["Resistance", "Power", "Masteries"];

    /// <summary>What a piece of each type is worn for, the most important first. Artefacts are worn for other reasons.</summary>
    public static IReadOnlyDictionary<GearType, string[]> GearPrimaryStats { get; } = new Dictionary<GearType, string[]>
    {
        [GearType.Weapon] = ["Damage", "Power", "Masteries"], [GearType.Shield] = ["Block", "Power", "Masteries"],
        [GearType.Chestpiece] = protectiveStats, [GearType.Pants] = protectiveStats, [GearType.Boots] = protectiveStats,
        [GearType.Gloves] = protectiveStats, [GearType.Shoulderplates] = protectiveStats, [GearType.Helm] = protectiveStats,
        [GearType.Necklace] = jewelryStats, [GearType.Belt] = jewelryStats, [GearType.Ring] = jewelryStats,
    };

    /// <summary>The key of what each type of gear is good for.</summary>
    public static readonly IReadOnlyList<string> GearPrimaryStatLabel =
    [
        "[STAT_DAMAGE_HEADER]", "[STAT_BLOCK_HEADER]",
        .. Enumerable.Repeat("[STAT_ARMOR_HEADER]", GearType.Helm - GearType.Shield),
        .. Enumerable.Repeat("[STAT_RESISTANCE_HEADER]", GearType.Artefact - GearType.Helm),
    ];

    public static StatType GetStatType(string statName) => statName switch
    {
        "Power" or "Vitality" or "Masteries" or "Damage" or "Armor" or "Resistance" or "Block" or "Speed" => StatType.Tier1,
        "CriticalHitChance" or "CriticalHitDamage" or "ElementalDamageBonus" or "DamageBoost" or "EliteDamageBonus" => StatType.Offense,
        "HealingBoost" or "BlockChanceBonus" or "BlockAmountBonus" or "EliteDamageProtection" or "ElementalDamageProtection"
            or "MeleeDamageProtection"
            or "MissileDamageProtection" or "LifeBonus" => StatType.Defense,
        _ => StatType.Utility,
    };

    /// <summary>The key of a stat's name.</summary>
    public static string BuildStatDisplayName(string code, StatLabel label = StatLabel.Plain)
    {
        var name = code.ToUpperInvariant() + (label.HasFlag(StatLabel.PvP) ? "_PVP" : "");
        return label.HasFlag(StatLabel.Caps) ? $"[STAT_{name}_HEADER]" : label.HasFlag(StatLabel.Value)
            ? $"[STAT_N_{name}]" : $"[STAT_{name}]";
    }

    /// <summary>All that is more than the core of a character, in the order of its fields.</summary>
    /// <param name="includeIfZero">Tells also what the character does not have, unless each element has its own. How it blocks is told
    /// in any case.</param>
    public static IEnumerable<(StatType Type, CharacterSimpleDisplayStatData Stat)> GetDisplayableSecondaryStats(
        this CharacterStats stats, bool includeIfZero, CharacterStats? compareToStats = null)
    {
        foreach (var field in typeof(CharacterStats).GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            var type = GetStatType(field.Name);
            if (type == StatType.Tier1) continue;
            foreach (var stat in field.FieldType.IsArray ? OfElements(field.Name) : [OfWhole(field.Name)])
                if (stat != null) yield return (type, stat);
        }

        // Whoever casts fire spells would read that their fire damage is 0%.
        IEnumerable<CharacterSimpleDisplayStatData?> OfElements(string name) =>
            Enumerable.Range(0, (int)ElementType.Count)
                .Select(element => stats.GetDisplayableStat(name, compareToStats, element));

        // What is added to a stat is not told where the whole of it is known.
        CharacterSimpleDisplayStatData? OfWhole(string name) =>
            (name.EndsWith(Bonus, StringComparison.Ordinal) && typeof(CharacterStats).GetProperty(name[..^Bonus.Length]) is { } whole
                ? stats.GetDisplayableStat(whole.Name, compareToStats, forceGetValue: true) : null)
            ?? stats.GetDisplayableStat(name, compareToStats, forceGetValue: includeIfZero);
    }

    /// <summary>None for a stat that the character does not have.</summary>
    /// <param name="statName">A field or property of the stats.</param>
    /// <param name="element">Of a stat that has a value for each.</param>
    /// <param name="forceGetValue">Shows a 0 too.</param>
    public static CharacterSimpleDisplayStatData? GetDisplayableStat(this CharacterStats stats, string statName,
        CharacterStats? compareToStats = null, int element = -1, StatLabel label = StatLabel.Plain, bool forceGetValue = false)
    {
        if (Read(stats, statName, element) is not var (value, isWhole) || value <= 0 && element < 0 && !forceGetValue) return null;
        var cap = GameVariables.Inst.CharacterStats.StatCaps.GetValueOrDefault(statName, NoCap);
        if (isWhole) cap = (int)cap;
        // What is above the cap on both sides is no difference.
        (value, var compared) = (Math.Min(value, cap), Math.Min(ReadAmount(compareToStats, statName, element), cap));
        var change = compareToStats == null ? 0 : Math.Round((float)(value - compared), 2);
        if (value == 0 && change == 0 && !isWhole && !forceGetValue) return null;
        var line = BuildLine(CodeOf(statName, element), value, change, isWhole, isPercentage: !isWhole, label, cap);
        return change > 0 && compared == 0
            ? line with { IsNewStat = true, LabelCode = TextUtility.ColorString("Stat_Buff", line.LabelCode) } : line;
    }

    // What strikes, by hand and by spell.

    /// <summary>What a blow does: the weapon and whoever swings it.</summary>
    public static int GetDisplayDamage(this CharacterStats? stats) => stats == null ? 0 : stats.Damage + stats.Power;

    /// <param name="isCompact">None for a damage that is 0 and has not changed.</param>
    /// <param name="damageLabel">The code of another name for it.</param>
    /// <inheritdoc cref="GetDisplayDamage"/>
    public static CharacterSimpleDisplayStatData? GetDamageDisplayableStat(this CharacterStats stats, CharacterStats? compareToStats = null,
        bool isCompact = false, StatLabel label = StatLabel.Plain, string damageLabel = "Damage")
    {
        var damage = stats.GetDisplayDamage();
        var change = compareToStats == null ? 0 : damage - compareToStats.GetDisplayDamage();
        return isCompact && damage == 0 && change == 0
            ? null : BuildLine(damageLabel, damage, change, isWhole: true, isPercentage: false, label);
    }

    public static CharacterSimpleDisplayStatData GetPowerDisplayableStat(
        this CharacterStats stats, CharacterStats? compareToStats = null, StatLabel label = StatLabel.Plain) =>
        BuildLine("Power", stats.Power, compareToStats == null ? 0 : stats.Power - compareToStats.Power, isWhole: true,
            isPercentage: false, label);

    /// <summary>Next to one without the mastery there is nothing to compare.</summary>
    public static CharacterSimpleDisplayStatData GetMasteryDisplayableStat(
        this CharacterStats stats, int element, CharacterStats? compareToStats = null, StatLabel label = StatLabel.Plain)
    {
        var mastery = ReadElement(stats.Masteries ?? [], nameof(CharacterStats.Masteries), element);
        var compared = compareToStats?.Masteries.SafeGet(element) ?? 0;
        return BuildLine(CodeOf("Mastery", element), mastery, compared == 0 ? 0 : mastery - compared, isWhole: true,
            isPercentage: false, label);
    }

    /// <summary>What a piece of gear is worn for. None for artefacts.</summary>
    public static CharacterSimpleDisplayStatData? GetPrimaryDisplayableStat(this ItemDataProgress item, CharacterStats? compareToStats) =>
        item.BaseItemData is WeaponData { Type: GearType.Weapon } weapon ? item.ItemStats!.GetDamageDisplayableStat(
            compareToStats, label: StatLabel.Caps, damageLabel: weapon.DamageTypes.LocalizeCodeBase())
        : GearPrimaryStats.TryGetValue(item.BaseItemData!.Type, out var names)
            ? item.ItemStats!.GetDisplayableStat(names[0], compareToStats, label: StatLabel.Caps, forceGetValue: true)
            : null;

    /// <summary>A value, and how far it is from another one in the colour of its sign. Empty when it is the same.</summary>
    public static (string Value, string CompareValue) GetDisplayValues(double value, double change, bool isWhole, bool isPercentage) =>
        (Write(value, isWhole, isPercentage), change == 0 ? "" : TextUtility.ColorString(
            change > 0 ? "Stat_Buff" : "Stat_Debuff",
            "[STAT_COMPARE]".Localize((change > 0 ? "+" : "") + Write(change, isWhole, isPercentage))));

    // Lines.

    /// <summary>False when there is nothing to tell.</summary>
    /// <param name="isCompact">Leaves out what is 0 and has not changed.</param>
    public static bool AddDisplayStat(
        this ICollection<CharacterDisplayStatData> lines, string code, double value, double change, bool isWhole, bool isPercentage,
        StatLabel label = StatLabel.Plain, bool isCompact = false, float cap = float.MaxValue)
    {
        if (isCompact && value == 0 && change == 0) return false;
        lines.Add(BuildLine(code, value, change, isWhole, isPercentage, label, cap));
        return true;
    }

    /// <summary>The weakest blow and the strongest, each in the colour of its change.</summary>
    /// <param name="isBonus">Tells the middle of both, in per cent.</param>
    /// <inheritdoc cref="AddDisplayStat"/>
    public static bool AddDamageRangeDisplayStat(
        this ICollection<CharacterDisplayStatData> lines, string damageCode, (int Value, int Change) min, (int Value, int Change) max,
        bool isBonus = false, StatLabel label = StatLabel.Plain, bool isCompact = false)
    {
        if (isBonus) min = max = (Middle(min.Value, max.Value), Middle(min.Change, max.Change));
        if (min == max)
            return lines.AddDisplayStat(damageCode, max.Value, max.Change, isWhole: true, isPercentage: isBonus, label, isCompact);
        lines.Add(BuildLine(damageCode, "[STAT_DAMAGE_RANGE]".Localize(Write(min), Write(max)), label));
        return true;

        static int Middle(int least, int most) => (int)Math.Ceiling(((double)least + most) / 2);
        static string Write((int Value, int Change) bound) => TextUtility.ColorStatString(bound.Value, bound.Change, includeSign: false);
    }

    static string CodeOf(string statName, int element) => element < 0 ? statName : $"{statName}_{element:00}";

    /// <summary>Names that tell the value bring their own per cent sign.</summary>
    static CharacterSimpleDisplayStatData BuildLine(
        string code, double value, double change, bool isWhole, bool isPercentage, StatLabel label, float cap = float.MaxValue)
    {
        var (text, compareText) = GetDisplayValues(value, change, isWhole, isPercentage && !label.HasFlag(StatLabel.Value));
        return BuildLine(code, value >= cap ? TextUtility.Bold(text) : text,
            label) with { CompareValue = compareText, RawCompareValue = change };
    }

    static CharacterSimpleDisplayStatData BuildLine(string code, string value, StatLabel label) =>
        new(value, BuildStatDisplayName(code, label).Localize(value))
        {
            LocalizedStatName = BuildStatDisplayName(code, label & ~StatLabel.Value).Localize(),
        };

    static string Write(double value, bool isWhole, bool isPercentage)
    {
        var number = isWhole ? ((int)value).Localize() : ((float)value).Localize();
        return isPercentage ? "[STAT_PERCENTAGE]".Localize(number) : number;
    }

    static double ReadAmount(CharacterStats? stats, string name, int element) => Read(stats, name, element)?.Value ?? 0;

    /// <summary>None for what is not there.</summary>
    static (double Value, bool IsWhole)? Read(CharacterStats? stats, string name, int element)
    {
        if (stats == null) return null;
        return (typeof(CharacterStats).GetField(name)?.GetValue(stats) ?? typeof(CharacterStats).GetProperty(name)?.GetValue(stats)) switch
        {
            int whole => (whole, true),
            float part => (part, false),
            int[] { Length: > 0 } all => (ReadElement(all, name, element), true),
            float[] { Length: > 0 } all => (ReadElement(all, name, element), false),
            _ => null,
        };
    }

    static T ReadElement<T>(T[] all, string name, int element) => element >= 0 && element < all.Length
        ? all[element] : throw new ArgumentOutOfRangeException(
            nameof(element), $"Element index {element} is not in range of stat {name}, their length is {all.Length}");

    // What buildings, skills and sets add to a hero: a part that stays, and one that grows.

    /// <summary>None when nothing is added.</summary>
    /// <param name="dynamicStats">Count as often as the multiplier says.</param>
    /// <param name="customColorForStat">Of the value, by its name in the palette.</param>
    public static CharacterSimpleDisplayStatData? GetDisplayableBonusStat(
        CharacterStats? staticStats, CharacterStats? dynamicStats, float multiplier,
        string statName, int element = -1, StatLabel label = StatLabel.Plain, string customColorForStat = "")
    {
        var fixedPart = (float)ReadAmount(staticStats, statName, element);
        var growingPart = (float)ReadAmount(dynamicStats, statName, element);
        // Only bonuses of single elements may take something away.
        if (element < 0) (fixedPart, growingPart) = (Math.Max(fixedPart, 0), Math.Max(growingPart, 0));
        if (fixedPart == 0 && growingPart == 0) return null;
        var cap = element < 0 ? float.MaxValue : GameVariables.Inst.CharacterStats.StatCaps.GetValueOrDefault(statName, float.MaxValue);
        return BuildBonus(CodeOf(statName, element), Math.Min(fixedPart + growingPart * multiplier, cap), label, customColorForStat, cap);
    }

    /// <summary>Mana that all colours begin with alike is told once.</summary>
    public static IEnumerable<CharacterSimpleDisplayStatData> GetStartManaDisplayableBonusStat(
        CharacterStats? staticStats, CharacterStats dynamicStats, float multiplier, StatLabel label = StatLabel.Plain,
        string customColorForStat = "")
    {
        if (dynamicStats.StartMana is not { Length: > 0 } mana) return [];
        if (Array.TrueForAll(mana, amount => amount == mana[0]))
            return mana[0] == 0 ? [] : [BuildBonus(nameof(CharacterStats.StartMana), mana[0] * multiplier, label, customColorForStat)];
        return Enumerable.Range(0, (int)ElementType.Count)
            .Select(element =>
                GetDisplayableBonusStat(staticStats, dynamicStats, multiplier, nameof(CharacterStats.StartMana), element, label))
            .OfType<CharacterSimpleDisplayStatData>();
    }

    /// <param name="isCompact">None for no damage at all.</param>
    public static CharacterSimpleDisplayStatData? GetDamageDisplayableBonusStat(
        CharacterStats? staticStats, CharacterStats? dynamicStats, float multiplier,
        bool isCompact = false, StatLabel label = StatLabel.Plain, string damageLabel = "Damage")
    {
        var damage = staticStats.GetDisplayDamage() + dynamicStats.GetDisplayDamage() * multiplier;
        return isCompact && damage == 0 ? null : BuildBonus(damageLabel, damage, label);
    }

    static CharacterSimpleDisplayStatData BuildBonus(
        string code, float value, StatLabel label, string color = "", float cap = float.MaxValue)
    {
        var text = "[STAT_PERCENTAGE]".Localize(TextUtility.GetSignForValue(value) + value.Localize());
        if (value >= cap) text = TextUtility.Bold(text);
        return BuildLine(code, color == "" ? text : TextUtility.ColorString(color, text), label);
    }
}
