namespace Ostrevan;

/// <summary>The values that a battle and the stat screens derive from the stats.</summary>
public partial class CharacterStats
{
    // Kept from their first read on: a block that has been read from counts as finished.
    float[]? _startingMana;
    float? _blockChance;
    float? _blockAmount;
    float? _bonusHealingValue;

    static GameVariables.CharacterStatVariables Limits => GameVariables.Inst.CharacterStats;

    /// <summary>The filled part of each mana source at the start of a battle.</summary>
    public float[] StartingMana => _startingMana ??= GetStartingMana();

    public float BlockChance => Math.Min(Limits.BlockChanceCap, _blockChance ??= BlockChanceBonus + (float)Block / 10);
    public float BlockAmount => Math.Min(Limits.BlockAmountCap, _blockAmount ??= BlockAmountBonus + (float)Block / 10);
    public float EliteDamageProtectionAmount => Math.Min(Limits.EliteDamageProtectionCap, EliteDamageProtection);
    public float MeleeDamageProtectionAmount => Math.Min(Limits.MeleeProtectionCap, MeleeDamageProtection);
    public float MissileDamageProtectionAmount => Math.Min(Limits.MissileProtectionCap, MissileDamageProtection);
    public float BonusHealingMultiplier => _bonusHealingValue ??= (HealingBoost + 100) / 100;
    public float BonusCoinMultiplier => 1 + CoinBonus / 100;
    public float SpeedValue => (float)Math.Min(Limits.SpeedCap, Speed) / 100;

    float[] GetStartingMana()
    {
        var mana = new float[(int)ManaSourceType.Count];
        for (var i = 0; i < mana.Length && i < StartMana?.Length; i++)
            mana[i] = Math.Min(StartMana[i], Limits.StartManaCap) / 100;
        return mana;
    }

    public int GetMaxLife(bool applyLifeBonus)
    {
        var life = MathUtility.Round(Limits.MaxLifeVitalityMultiplier * Vitality);
        return applyLifeBonus ? life + MathUtility.Round(LifeBonus / 100 * life) : life;
    }

    public int GetMaxArmor() => Armor;

    public int GetMaxResistance() => Resistance;

    public float GetMasteryBonusManaMultiplier(ElementType element) => GetMasteryBonusManaMultiplier((int)element);

    public float GetMasteryBonusManaMultiplier(int element)
    {
        float mastery = Masteries![element];
        return mastery / (mastery + 1000) + 1;
    }

    public float GetArmorReduction(int ownerLevel)
    {
        var reduction = Armor == 0 ? 0 : (float)Armor / (Armor + ownerLevel * 50);
        return Armor < 1 ? -reduction : reduction;
    }

    public float GetResistanceReduction(ElementType element) => GetResistanceReduction((int)element);

    public float GetResistanceReduction(int element) =>
        Math.Min(Limits.ElementalProtectionCap, EntryOrZero(ElementalDamageProtection, element));

    /// <summary>The mastery of an element; a mana source that is no element has none.</summary>
    int MasteryOf(int element) => EntryOrZero(Masteries, element);

    static T EntryOrZero<T>(T[]? entries, int index) where T : struct =>
        index >= 0 && index < entries?.Length ? entries[index] : default;
}
