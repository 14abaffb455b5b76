namespace Ostrevan;

public partial class CharacterStats
{
    /// <summary>The stats at a position of their curves.</summary>
    /// <param name="element">The element that the curves without an index apply to.</param>
    public CharacterStats(ProgressCharacterStats progressStats, float normalizedValue, ElementType element)
    {
        Power = progressStats.Power.GetValue(normalizedValue);
        Vitality = progressStats.Vitality.GetValue(normalizedValue);
        Armor = progressStats.Armor.GetValue(normalizedValue);
        Resistance = progressStats.Resistance.GetValue(normalizedValue);
        Damage = progressStats.Damage.GetValue(normalizedValue);
        Block = progressStats.Block.GetValue(normalizedValue);
        CriticalHitChance = progressStats.CriticalHitChance.GetValue(normalizedValue);
        CriticalHitDamage = progressStats.CriticalHitDamage.GetValue(normalizedValue);
        EliteDamageBonus = progressStats.EliteDamageBonus.GetValue(normalizedValue);
        DamageBoost = progressStats.DamageBoost.GetValue(normalizedValue);
        BlockChanceBonus = progressStats.BlockChanceBonus.GetValue(normalizedValue);
        BlockAmountBonus = progressStats.BlockAmountBonus.GetValue(normalizedValue);
        EliteDamageProtection = progressStats.EliteDamageProtection.GetValue(normalizedValue);
        MeleeDamageProtection = progressStats.MeleeDamageProtection.GetValue(normalizedValue);
        MissileDamageProtection = progressStats.MissileDamageProtection.GetValue(normalizedValue);
        Speed = progressStats.Speed.GetValue(normalizedValue);
        LifeBonus = progressStats.LifeBonus.GetValue(normalizedValue);
        ExperienceBonus = progressStats.ExperienceBonus.GetValue(normalizedValue);
        CoinBonus = progressStats.CoinBonus.GetValue(normalizedValue);
        HealingBoost = progressStats.HealingBoost.GetValue(normalizedValue);
        HonorBonus = progressStats.HonorBonus.GetValue(normalizedValue);
        Masteries = ProgressStatInt.EvaluateAll(
            [
                progressStats.Masteries_00, progressStats.Masteries_01, progressStats.Masteries_02,
                progressStats.Masteries_03, progressStats.Masteries_04,
            ],
            normalizedValue);
        AddToEntry(Masteries, (int)element, progressStats.Mastery.GetValue(normalizedValue));
        ElementalDamageBonus = ProgressStatFloat.EvaluateAll(
            [
                progressStats.ElementalDamageBonus_00, progressStats.ElementalDamageBonus_01,
                progressStats.ElementalDamageBonus_02, progressStats.ElementalDamageBonus_03,
                progressStats.ElementalDamageBonus_04,
            ],
            normalizedValue);
        AddToEntry(ElementalDamageBonus, (int)element, progressStats.ElementDamageBonus.GetValue(normalizedValue));
        StartMana = ProgressStatFloat.EvaluateAll(
            [
                progressStats.StartMana_00, progressStats.StartMana_01, progressStats.StartMana_02,
                progressStats.StartMana_03, progressStats.StartMana_04, progressStats.StartMana_05,
                progressStats.StartMana_06,
            ],
            normalizedValue);
        AddToEntry(StartMana, (int)element, progressStats.ElementStartMana.GetValue(normalizedValue));
        ElementalDamageProtection = ProgressStatFloat.EvaluateAll(
            [
                progressStats.ElementalDamageProtection_00, progressStats.ElementalDamageProtection_01,
                progressStats.ElementalDamageProtection_02, progressStats.ElementalDamageProtection_03,
                progressStats.ElementalDamageProtection_04,
            ],
            normalizedValue);
        AddToEntry(
            ElementalDamageProtection, (int)element, progressStats.ElementDamageProtection.GetValue(normalizedValue));
    }
}
