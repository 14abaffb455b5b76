namespace Ostrevan.Client;

// What buildings, skills and sets add to a hero: a part that stays, and one that grows.
public static partial class CharacterStatExtensions
{
    /// <summary>None when nothing is added.</summary>
    /// <param name="dynamicStats">Count as often as the multiplier says.</param>
    /// <param name="customColorForStat">Of the value, by its name in the palette.</param>
    public static CharacterSimpleDisplayStatData? GetDisplayableBonusStat(
        CharacterStats? staticStats, CharacterStats? dynamicStats, float multiplier,
        string statName, int element = -1, StatLabel label = StatLabel.Plain, string customColorForStat = "")
    {
        var (fixedPart, growingPart) = ((float)ReadAmount(staticStats, statName, element),
            (float)ReadAmount(dynamicStats, statName, element));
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
