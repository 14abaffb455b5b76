namespace Ostrevan;

/// <summary>Stats as curves between a lowest and a highest value.</summary>
[BlobPack]
public class ProgressCharacterStats
{
    public ProgressStatInt Power;
    public ProgressStatInt Vitality;
    public ProgressStatInt Mastery;
    public ProgressStatInt Masteries_00;
    public ProgressStatInt Masteries_01;
    public ProgressStatInt Masteries_02;
    public ProgressStatInt Masteries_03;
    public ProgressStatInt Masteries_04;
    public ProgressStatInt Armor;
    public ProgressStatInt Resistance;
    public ProgressStatInt Damage;
    public ProgressStatInt Block;
    public ProgressStatFloat CriticalHitChance;
    public ProgressStatFloat CriticalHitDamage;
    public ProgressStatFloat EliteDamageBonus;
    public ProgressStatFloat ElementDamageBonus;
    public ProgressStatFloat ElementalDamageBonus_00;
    public ProgressStatFloat ElementalDamageBonus_01;
    public ProgressStatFloat ElementalDamageBonus_02;
    public ProgressStatFloat ElementalDamageBonus_03;
    public ProgressStatFloat ElementalDamageBonus_04;
    public ProgressStatFloat ElementStartMana;
    public ProgressStatFloat StartMana_00;
    public ProgressStatFloat StartMana_01;
    public ProgressStatFloat StartMana_02;
    public ProgressStatFloat StartMana_03;
    public ProgressStatFloat StartMana_04;
    public ProgressStatFloat StartMana_05;
    public ProgressStatFloat StartMana_06;
    public ProgressStatFloat DamageBoost;
    public ProgressStatFloat BlockChanceBonus;
    public ProgressStatFloat BlockAmountBonus;
    public ProgressStatFloat EliteDamageProtection;
    public ProgressStatFloat ElementDamageProtection;
    public ProgressStatFloat ElementalDamageProtection_00;
    public ProgressStatFloat ElementalDamageProtection_01;
    public ProgressStatFloat ElementalDamageProtection_02;
    public ProgressStatFloat ElementalDamageProtection_03;
    public ProgressStatFloat ElementalDamageProtection_04;
    public ProgressStatFloat MeleeDamageProtection;
    public ProgressStatFloat MissileDamageProtection;
    public ProgressStatInt Speed;
    public ProgressStatFloat LifeBonus;
    public ProgressStatFloat ExperienceBonus;
    public ProgressStatFloat CoinBonus;
    public ProgressStatFloat HealingBoost;
    public ProgressStatFloat HonorBonus;

    /// <param name="normalisedRatio">The position on the curves, from 0 to 1.</param>
    public CharacterStats GetCharacterStats(float normalisedRatio, ElementType element) =>
        new(this, normalisedRatio, element);
}
