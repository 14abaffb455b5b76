namespace Ostrevan;

/// <summary>Which rolls draw a number is part of the rules: client and server share the sequence.</summary>
public partial class CharacterStats
{
    public float CalculateBaseDamage(int damage) => damage + Power;

    public int RollBaseDamage(RNGoddess rng, bool isElite) => MathUtility.Round(CalculateBaseDamage(Damage));

    public int CalculateWeaponDamage(int damage, bool isElite, bool critDamage)
    {
        var total = DamageBoost / 100 * damage + damage;
        if (critDamage)
            total += total * (CriticalHitDamage / 100);
        if (isElite)
            total += total * (EliteDamageBonus / 100);
        return MathUtility.Round(total);
    }

    /// <summary>The damage of the weapon alone, without the power.</summary>
    public int GetWeaponDamage(bool isElite, bool critDamage) => CalculateWeaponDamage(Damage, isElite, critDamage);

    public int RollWeaponDamage(RNGoddess rng, bool isElite, bool rollCrit, out bool wasCrit)
    {
        wasCrit = rollCrit && CriticalHitChance > rng.Range(0, 100);
        return CalculateWeaponDamage(RollBaseDamage(rng, isElite), isElite, wasCrit);
    }

    public int RollCriticalWeaponDamage(RNGoddess rng, bool isElite) =>
        CalculateWeaponDamage(RollBaseDamage(rng, isElite), isElite, critDamage: true);

    public int RollElementalDamage(ElementType element, bool isElite)
    {
        var damage = (Power + MasteryOf((int)element)) / GameVariables.Inst.ElementalDamagePowerDivider;
        return AddElementalDamageBonus(damage, (int)element, isElite);
    }

    public int AddElementalDamageBonus(float baseDamage, int elementIndex, bool isElite)
    {
        var damage = EntryOrZero(ElementalDamageBonus, elementIndex) / 100 * baseDamage + baseDamage;
        if (isElite)
            damage += damage * (EliteDamageBonus / 100);
        return MathUtility.Round(damage);
    }

    /// <summary>The bonus alone.</summary>
    public float AddEliteDamageBonusFloat(float baseDamage) => EliteDamageBonus / 100 * baseDamage;

    public int AddEliteDamageBonus(float baseDamage) => MathUtility.Round(AddEliteDamageBonusFloat(baseDamage));

    /// <summary>Takes this character's protections off a hit. With <paramref name="canBlock"/> it always draws.
    /// </summary>
    public void CalculateDamageReduction(PuzzleBattleDamageData damageData, RNGoddess rng, bool canBlock)
    {
        float damage = damageData.TotalDamage;
        if (damageData.Types.HasFlag(DamageType.Elite))
            damage += EliteDamageProtectionAmount / -100 * damage;
        if (damageData.Types.HasFlag(DamageType.Missile))
            damage += damage * (MissileDamageProtectionAmount / -100);
        if (damageData.Types.HasFlag(DamageType.Melee))
            damage += damage * (MeleeDamageProtectionAmount / -100);
        if (canBlock && BlockChance > rng.Range(0, 100))
        {
            damageData.BlockTriggered = true;
            damage += damage * (BlockAmount / -100);
        }
        if (damageData.Types.HasFlag(DamageType.Elemental))
            damage += damage * (GetResistanceReduction(damageData.ElementType) / -100);
        damageData.AppliedDamage = Math.Max(MathUtility.Round(damage), 0);
        damageData.BlockedDamage = damageData.TotalDamage - damageData.AppliedDamage;
    }
}
