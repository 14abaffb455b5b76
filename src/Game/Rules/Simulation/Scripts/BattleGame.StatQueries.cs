namespace Ostrevan;

// The stats that a character has at the moment, as scripts read them.
public partial class BattleGame
{
    protected LuaValue Query_StatPower(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatStartPower(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatVitality(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatMastery(int characterId, int masteryType) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatMasteries(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatDamage(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatArmor(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatResistance(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatBlock(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatCriticalHitChance(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatCriticalHitDamage(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatEliteDamageBonus(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatElementalDamageBonus(int characterId, int element) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatStartMana(int characterId, int manaSourceIndex) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatElementalDamageProtection(int characterId, int element) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatDamageBoost(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatBlockChanceBonus(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatBlockAmountBonus(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatEliteDamageProtection(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatMeleeDamageProtection(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatMissileDamageProtection(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatMaxLife(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatSpeed(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatLifeBonus(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatExperienceBonus(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatCoinBonus(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatHealingBoost(int characterId) =>
        throw new NotImplementedException();

    protected LuaValue Query_StatHonorBonus(int characterId) =>
        throw new NotImplementedException();
}
