using static Ostrevan.BattleEventLuaObjectBase;

namespace Ostrevan;

public partial class CharacterDataProgress
{
    public void OnStartBattle(int newEnemyId, int enemyCount, bool isFinalBattle)
    {
        foreach (var hook in HooksOf(HashOnStartBattle))
            hook.InvokeOnStartBattle(
                OwnerId, newEnemyId, enemyCount, isFinalBattle, hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public void OnEndBattle(int defeatedEnemyId, int enemyCount, bool isFinalBattle)
    {
        foreach (var hook in HooksOf(HashOnEndBattle))
            hook.InvokeOnEndBattle(
                OwnerId, defeatedEnemyId, enemyCount, isFinalBattle, hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public void OnEnemyEntered(int newEnemyId, int enemyCount, bool isFinalBattle)
    {
        foreach (var hook in HooksOf(HashOnEnemyEntered))
            hook.InvokeOnEnemyEntered(
                OwnerId, newEnemyId, enemyCount, isFinalBattle, hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public void OnStartTurn(int turnCount)
    {
        foreach (var hook in HooksOf(HashOnStartTurn))
            hook.InvokeOnStartTurn(OwnerId, turnCount, hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public void OnCastSpell(int spellId, int spellIndex, ManaSourceType spellColor, int spellCharges)
    {
        foreach (var hook in HooksOf(HashOnCastSpell))
            hook.InvokeOnCastSpell(
                OwnerId, spellId, spellIndex, spellColor, hook.LuaRarityIndex, hook.LuaElementIndex, spellCharges);
    }

    public void OnEnemyCastSpell(int casterId, int spellId, int spellCharges)
    {
        foreach (var hook in HooksOf(HashOnEnemyCastSpell))
            hook.InvokeOnEnemyCastSpell(
                OwnerId, casterId, spellId, hook.LuaRarityIndex, hook.LuaElementIndex, spellCharges);
    }

    public PuzzleBattleDamageData OnTakeDamage(int attackingCharacterId, PuzzleBattleDamageData damageData)
    {
        foreach (var hook in HooksOf(HashOnTakeDamage))
            damageData = hook.InvokeOnTakeDamage(
                OwnerId, attackingCharacterId, damageData, hook.LuaRarityIndex, hook.LuaElementIndex);
        return damageData;
    }

    public void OnPostTakeDamage(
        int attackingCharacterId, int totalAttemptedDamage, int totalAppliedDamage,
        PuzzleBattleDamageData[] damageData)
    {
        foreach (var hook in HooksOf(HashOnPostTakeDamage))
            hook.InvokeOnPostTakeDamage(
                OwnerId, attackingCharacterId, totalAttemptedDamage, totalAppliedDamage, damageData,
                hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public PuzzleBattleDamageData OnDealDamage(int targetCharacterId, PuzzleBattleDamageData damageData)
    {
        foreach (var hook in HooksOf(HashOnDealDamage))
            damageData = hook.InvokeOnDealDamage(
                OwnerId, targetCharacterId, damageData, hook.LuaRarityIndex, hook.LuaElementIndex);
        return damageData;
    }

    public void OnPostDealDamage(int targetCharacterId, PuzzleBattleDamageData[] damageData)
    {
        foreach (var hook in HooksOf(HashOnPostDealDamage))
            hook.InvokeOnPostDealDamage(OwnerId, targetCharacterId, damageData, hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public int OnDoHeal(int targetCharacterId, int totalHealing, BattleActionHeal.HealType healType)
    {
        foreach (var hook in HooksOf(HashOnDoHeal))
            totalHealing = hook.InvokeOnDoHeal(
                OwnerId, targetCharacterId, totalHealing, healType, hook.LuaRarityIndex, hook.LuaElementIndex);
        return totalHealing;
    }

    public int OnReceiveHeal(int totalHealing, int bonusHealing, BattleActionHeal.HealType healType)
    {
        foreach (var hook in HooksOf(HashOnReceiveHeal))
            bonusHealing = hook.InvokeOnReceiveHeal(
                OwnerId, totalHealing, bonusHealing, healType, hook.LuaRarityIndex, hook.LuaElementIndex);
        return bonusHealing;
    }

    public int OnPreApplyStatusEffect(
        string statusEffectId, int duration, int stackCount, bool canCleanse, bool isDebuff)
    {
        foreach (var hook in HooksOf(HashOnPreApplyStatusEffect))
            duration = hook.InvokeOnPreApplyStatusEffect(
                OwnerId, statusEffectId, duration, stackCount, canCleanse, isDebuff, hook.LuaRarityIndex,
                hook.LuaElementIndex);
        return duration;
    }

    public void OnInflictStatusEffect(
        int targetCharacterId, string statusEffectId, int appliedDuration, int stackCount, bool canCleanse,
        bool isDebuff)
    {
        foreach (var hook in HooksOf(HashOnInflictStatusEffect))
            hook.InvokeOnInflictStatusEffect(
                OwnerId, targetCharacterId, statusEffectId, appliedDuration, stackCount, canCleanse, isDebuff,
                hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    /// <summary>Everybody is asked, also after a no.</summary>
    public bool CanBeInstantKilled()
    {
        var result = true;
        foreach (var hook in HooksOf(HashCanBeInstantKilled))
            result &= hook.InvokeCanBeInstantKilled(OwnerId, hook.LuaRarityIndex, hook.LuaElementIndex);
        return result;
    }

    public bool CanBeManaDrained()
    {
        var result = true;
        foreach (var hook in HooksOf(HashCanBeManaDrained))
            result &= hook.InvokeCanBeManaDrained(OwnerId, hook.LuaRarityIndex, hook.LuaElementIndex);
        return result;
    }

    /// <summary>The highest cap that anybody names, -1 for none.</summary>
    public float GetStartManaCap()
    {
        float cap = -1;
        foreach (var hook in HooksOf(HashGetStartManaCap))
            cap = Math.Max(cap, hook.InvokeGetStartManaCap(OwnerId, hook.LuaRarityIndex, hook.LuaElementIndex));
        return cap;
    }
}
