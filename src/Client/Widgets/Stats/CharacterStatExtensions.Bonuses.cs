namespace Ostrevan.Client;

// What buildings, skills and sets add to a hero: a part that stays, and one that grows.
public static partial class CharacterStatExtensions
{
    /// <summary>None when nothing is added.</summary>
    /// <param name="dynamicStats">Count as often as the multiplier says.</param>
    /// <param name="customColorForStat">Of the value, by its name in the palette.</param>
    public static CharacterSimpleDisplayStatData? GetDisplayableBonusStat(CharacterStats? staticStats, CharacterStats? dynamicStats, float multiplier,
        string statName, int element = -1, StatLabel label = StatLabel.Plain, string customColorForStat = "")
    {
        var (fixedPart, growingPart) = (Read(staticStats, statName, element).Value, Read(dynamicStats, statName, element).Value);
        // Only bonuses of single elements may take something away.
        if (element < 0) (fixedPart, growingPart) = (Math.Max(fixedPart, 0), Math.Max(growingPart, 0));
        if (fixedPart == 0 && growingPart == 0) return null;
        var cap = element < 0 ? float.MaxValue : GameVariables.Inst.CharacterStats.StatCaps.GetValueOrDefault(statName, float.MaxValue);
        return BuildBonus(CodeOf(statName, element), Math.Min((float)(fixedPart + growingPart * multiplier), cap), label, customColorForStat, cap);
    }

    /// <summary>Mana that all colours begin with alike is told once.</summary>
    public static IEnumerable<CharacterSimpleDisplayStatData> GetStartManaDisplayableBonusStat(
        CharacterStats? staticStats, CharacterStats dynamicStats, float multiplier, StatLabel label = StatLabel.Plain, string customColorForStat = "")
    {
        if (dynamicStats.StartMana is not { Length: > 0 } mana) return [];
        if (Array.TrueForAll(mana, amount => amount == mana[0]))
            return mana[0] == 0 ? [] : [BuildBonus(nameof(CharacterStats.StartMana), mana[0] * multiplier, label, customColorForStat)];
        return Enumerable.Range(0, (int)ElementType.Count)
            .Select(element => GetDisplayableBonusStat(staticStats, dynamicStats, multiplier, nameof(CharacterStats.StartMana), element, label))
            .OfType<CharacterSimpleDisplayStatData>();
    }

    public static CharacterSimpleDisplayStatData GetDamageDisplayableBonusStat(
        CharacterStats? staticStats, CharacterStats? dynamicStats, float multiplier, StatLabel label = StatLabel.Plain, string damageLabel = "Damage") =>
        BuildBonus(damageLabel, staticStats.GetDisplayDamage() + dynamicStats.GetDisplayDamage() * multiplier, label);

    static CharacterSimpleDisplayStatData BuildBonus(string code, float value, StatLabel label, string color = "", float cap = float.MaxValue)
    {
        var text = "[STAT_PERCENTAGE]".Localize((value > 0 ? "+" : "") + value.Localize());
        if (value >= cap) text = TextUtility.Bold(text);
        return BuildLine(code, (color == "" ? text : TextUtility.ColorString(color, text), ""), change: 0, label);
    }
}
