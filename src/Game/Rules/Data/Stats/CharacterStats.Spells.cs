namespace Ostrevan;

public partial class CharacterStats
{
    public int GetBaseSpellDamage(SpellData spellData, int level, int levelMultiplier)
    {
        var power = (Power + MasteryOf((int)spellData.ManaSource)) * GameVariables.Inst.BaseSpellDamageMultiplier;
        return MathUtility.Round(
            spellData.ScalingDamageMultiplier * (level * levelMultiplier) + spellData.BaseDamageMultiplier * power);
    }

    public int GetBaseSpellDamage(SpellDataProgress spell, int levelMultiplier) =>
        GetBaseSpellDamage(spell.SpellData!, spell.Level, levelMultiplier);

    public int GetScalingSpellDamage(SpellData spellData, int level) =>
        GetBaseSpellDamage(spellData, level, GameVariables.Inst.ScalingSpellLevelMultiplier);

    public int GetScalingSpellDamage(SpellDataProgress spell) => GetScalingSpellDamage(spell.SpellData!, spell.Level);

    public int GetSpellHealValue(SpellData spellData, int level) =>
        HealingOf(spellData, level, GameVariables.Inst.BaseSpellHealDivider);

    public int GetSpellHealValue(SpellDataProgress spell) => GetSpellHealValue(spell.SpellData!, spell.Level);

    public int GetSpellHealArmorValue(SpellData spellData, int level) =>
        HealingOf(spellData, level, GameVariables.Inst.BaseSpellHealArmorDivider);

    public int GetSpellHealArmorValue(SpellDataProgress spell) =>
        GetSpellHealArmorValue(spell.SpellData!, spell.Level);

    public int GetSpellHealResistanceValue(SpellData spellData, int level) =>
        HealingOf(spellData, level, GameVariables.Inst.BaseSpellHealResistanceDivider);

    public int GetSpellHealResistanceValue(SpellDataProgress spell) =>
        GetSpellHealResistanceValue(spell.SpellData!, spell.Level);

    // What comes of it: heroes are better or worse at a spell than its formula says, and whoever is healed adds their bonus once more.

    [SpellDescriptionFunction("SPELL_DAMAGE", true)]
    public int GetDamageBySpell(SpellDataProgress spell) => spell.Strengthen(GetScalingSpellDamage(spell));

    [SpellDescriptionFunction("SPELL_HEAL_VALUE", true)]
    public int GetHealingBySpell(SpellDataProgress spell) => AddBonusHealing(spell.Strengthen(GetSpellHealValue(spell)));

    [SpellDescriptionFunction("SPELL_HEAL_ARMOR_VALUE", true)]
    public int GetArmorBySpell(SpellDataProgress spell) => AddBonusHealing(spell.Strengthen(GetSpellHealArmorValue(spell)));

    [SpellDescriptionFunction("SPELL_HEAL_RESISTANCE_VALUE", true)]
    public int GetResistanceBySpell(SpellDataProgress spell) => AddBonusHealing(spell.Strengthen(GetSpellHealResistanceValue(spell)));

    public int AddBonusHealing(int amount) => amount + GetBonusHealing(amount);

    public int GetBonusHealing(int amount) => MathUtility.Round((BonusHealingMultiplier - 1) * amount);

    [SpellDescriptionFunction("SPELL_POWER_VALUE", true)]
    public int GetPowerBySpell(SpellDataProgress spell) => spell.Strengthen(GetSpellPowerValue(spell));

    public int GetSpellPowerValue(SpellData spellData, int level) =>
        MathUtility.Round(BuffOf(spellData, level, GameVariables.Inst.BaseSpellPowerDivider));

    public int GetSpellPowerValue(SpellDataProgress spell) => GetSpellPowerValue(spell.SpellData!, spell.Level);

    public int GetSpellChargeCount(SpellData spellData, int level) => spellData.GetSpellChargeCount();

    [SpellDescriptionFunction("SPELL_CHARGE_COUNT", false)]
    public int GetSpellChargeCount(SpellDataProgress spell) => GetSpellChargeCount(spell.SpellData!, spell.Level);

    int HealingOf(SpellData spellData, int level, int divider) =>
        MathUtility.Round(BonusHealingMultiplier * BuffOf(spellData, level, divider));

    float BuffOf(SpellData spellData, int level, int divider)
    {
        var power = divider == 0 ? 0 : (Power + MasteryOf((int)spellData.ManaSource)) / divider;
        return spellData.ScalingBuffMultiplier * level + spellData.BaseBuffMultiplier * power;
    }
}
