namespace Ostrevan;

// What the scripts of a battle ask for. Amounts are worked out at once; the change itself is an action.
public partial class BattleGame
{
    protected void Do_Heal(
        int characterId, int targetCharacterId, int healAmount, BattleActionHeal.HealType type) =>
        throw new NotImplementedException();

    protected void Callback_DealDamage(
        int characterId, int targetCharacterId, int damageAmount, DamageType damageTypes, ElementType element,
        bool criticalHitTriggered, BattleActionDealDamage.SourceType damageSourceType) =>
        throw new NotImplementedException();

    protected void Callback_DoWeaponAttack(int characterId, int targetCharacterId) =>
        throw new NotImplementedException();

    protected void Callback_HealLife(int characterId, int targetCharacterId, int healAmount) =>
        throw new NotImplementedException();

    protected void Callback_HealArmor(int characterId, int targetCharacterId, int healAmount) =>
        throw new NotImplementedException();

    protected void Callback_HealResistance(int characterId, int targetCharacterId, int healAmount) =>
        throw new NotImplementedException();

    protected void Callback_Kill(int targetCharacterId, int attackingCharacterId) =>
        throw new NotImplementedException();

    protected void Callback_GiveMana(int characterId, ManaSourceType manaSource, int manaAmount) =>
        throw new NotImplementedException();

    protected void Callback_GiveManaPerSpell(int characterId, int[]? spellIndicies, int[]? manaAmountPerSpell) =>
        throw new NotImplementedException();

    protected void Callback_AdjustManaByPercentage(int characterId, float manaPercentage) =>
        throw new NotImplementedException();

    protected void Callback_ManaDrain(int characterId) =>
        throw new NotImplementedException();

    protected void Callback_ManaDrainByPercentage(int characterId, float manaReductionPercentage) =>
        throw new NotImplementedException();

    protected void Callback_CauseStatusEffect(
        int characterId, string statusEffectId, int duration, int sourceCharacterId, int stackCount, bool canCleanse) =>
        throw new NotImplementedException();

    protected void Callback_RemoveStatusEffect(int characterId, string statusEffectId) =>
        throw new NotImplementedException();

    protected void Callback_ReduceStatusEffect(int characterId, string statusEffectId, int stacksToRemove) =>
        throw new NotImplementedException();

    protected void Callback_AddToStatusEffectBuffModifier(int characterId, float addValue) =>
        throw new NotImplementedException();

    protected void Callback_AddToStatusEffectDebuffModifier(int characterId, float addValue) =>
        throw new NotImplementedException();

    protected void Callback_AddToStatusEffectModifier(int characterId, string statusEffectId, float addValue) =>
        throw new NotImplementedException();

    protected void Callback_Cleanse(int characterId, int amount) =>
        throw new NotImplementedException();

    protected void Callback_Dispel(int characterId, int targetCharacterId, int amount) =>
        throw new NotImplementedException();

    protected void Callback_CastSpell(int characterId, int spellIndex, int targetCharacterId, int[]? targetPoints) =>
        throw new NotImplementedException();

    protected LuaValue Callback_TryCastSpell(
        int characterId, int spellIndex, int targetCharacterId, int[]? targetPoints) =>
        throw new NotImplementedException();

    protected void Callback_DoMatch(int characterId) =>
        throw new NotImplementedException();

    protected void Callback_UseAP(int characterId, int amount) =>
        throw new NotImplementedException();
}
