namespace Ostrevan;

// An event of the battle reaches the character's own script, its items, its brain and its status effects. Where it
// carries a value, each gets what the one before has returned.
public partial class PuzzleCharacter
{
    public void InvokeOnStartBattle(int newEnemyId, int enemyCount, bool isFinalBattle)
    {
        InvokeOnStartBattle(CharacterId, newEnemyId, enemyCount, isFinalBattle, -1, -1);
        CharacterProgress!.OnStartBattle(newEnemyId, enemyCount, isFinalBattle);
        Brain?.InvokeOnStartBattle(CharacterId, newEnemyId, enemyCount, isFinalBattle, -1, -1);
    }

    public void InvokeOnEndBattle(int defeatedEnemyId, int enemyCount, bool isFinalBattle)
    {
        InvokeOnEndBattle(CharacterId, defeatedEnemyId, enemyCount, isFinalBattle, -1, -1);
        CharacterProgress!.OnEndBattle(defeatedEnemyId, enemyCount, isFinalBattle);
        Brain?.InvokeOnEndBattle(CharacterId, defeatedEnemyId, enemyCount, isFinalBattle, -1, -1);
    }

    public void InvokeOnEnemyEntered(int newEnemyId, int enemyCount, bool isFinalBattle)
    {
        InvokeOnEnemyEntered(CharacterId, newEnemyId, enemyCount, isFinalBattle, -1, -1);
        CharacterProgress!.OnEnemyEntered(newEnemyId, enemyCount, isFinalBattle);
        Brain?.InvokeOnEnemyEntered(CharacterId, newEnemyId, enemyCount, isFinalBattle, -1, -1);
    }

    public void InvokeOnCastSpell(int spellId, int spellIndex, ManaSourceType spellColor, int spellCharges)
    {
        InvokeOnCastSpell(CharacterId, spellId, spellIndex, spellColor, -1, -1, spellCharges);
        CharacterProgress!.OnCastSpell(spellId, spellIndex, spellColor, spellCharges);
        Brain?.InvokeOnCastSpell(CharacterId, spellId, spellIndex, spellColor, -1, -1, spellCharges);
    }

    public void InvokeOnEnemyCastSpell(int casterId, int spellId, int spellCharges)
    {
        InvokeOnEnemyCastSpell(CharacterId, casterId, spellId, -1, -1, spellCharges);
        CharacterProgress!.OnEnemyCastSpell(casterId, spellId, spellCharges);
        Brain?.InvokeOnEnemyCastSpell(CharacterId, casterId, spellId, -1, -1, spellCharges);
    }

    public void InvokeOnStartTurn(int turnCount)
    {
        TurnsTaken++;
        InvokeOnStartTurn(CharacterId, turnCount, -1, -1);
        CharacterProgress!.OnStartTurn(turnCount);
        Brain?.InvokeOnStartTurn(CharacterId, turnCount, -1, -1);
        foreach (var (effect, _, element) in ActiveStatusEffects())
            effect.InvokeOnStartTurn(CharacterId, turnCount, -1, element);
    }

    public int[]? InvokeOnReceiveMana(int[]? manaGainedPerSource)
    {
        var mana = InvokeOnReceiveMana(CharacterId, manaGainedPerSource, -1, -1);
        mana = CharacterProgress!.OnReceiveMana(mana);
        if (Brain != null) mana = Brain.InvokeOnReceiveMana(CharacterId, mana, -1, -1);
        foreach (var (effect, _, element) in ActiveStatusEffects())
            mana = effect.InvokeOnReceiveMana(CharacterId, mana, -1, element);
        return mana;
    }

    public int InvokeOnDoHeal(int targetCharacterId, int totalHealing, BattleActionHeal.HealType healType)
    {
        var healing = InvokeOnDoHeal(CharacterId, targetCharacterId, totalHealing, healType, -1, -1);
        healing = CharacterProgress!.OnDoHeal(targetCharacterId, healing, healType);
        if (Brain != null)
            healing = Brain.InvokeOnDoHeal(CharacterId, targetCharacterId, healing, healType, -1, -1);
        foreach (var (effect, _, element) in ActiveStatusEffects())
            healing = effect.InvokeOnDoHeal(CharacterId, targetCharacterId, healing, healType, -1, element);
        return healing;
    }

    /// <summary>Returns the bonus.</summary>
    public int InvokeOnReceiveHeal(int totalHealing, int bonusHealing, BattleActionHeal.HealType healType)
    {
        var bonus = InvokeOnReceiveHeal(CharacterId, totalHealing, bonusHealing, healType, -1, -1);
        bonus = CharacterProgress!.OnReceiveHeal(totalHealing, bonus, healType);
        if (Brain != null) bonus = Brain.InvokeOnReceiveHeal(CharacterId, totalHealing, bonus, healType, -1, -1);
        foreach (var (effect, _, element) in ActiveStatusEffects())
            bonus = effect.InvokeOnReceiveHeal(CharacterId, totalHealing, bonus, healType, -1, element);
        return bonus;
    }

    /// <summary>Returns the duration.</summary>
    public int InvokeOnPreApplyStatusEffect(
        string statusEffectId, int duration, int stackCount, bool canCleanse, bool isDebuff)
    {
        duration = InvokeOnPreApplyStatusEffect(
            CharacterId, statusEffectId, duration, stackCount, canCleanse, isDebuff, -1, -1);
        duration = CharacterProgress!.OnPreApplyStatusEffect(
            statusEffectId, duration, stackCount, canCleanse, isDebuff);
        if (Brain != null)
            duration = Brain.InvokeOnPreApplyStatusEffect(
                CharacterId, statusEffectId, duration, stackCount, canCleanse, isDebuff, -1, -1);
        foreach (var (effect, _, element) in ActiveStatusEffects())
            duration = effect.InvokeOnPreApplyStatusEffect(
                CharacterId, statusEffectId, duration, stackCount, canCleanse, isDebuff, -1, element);
        return duration;
    }

    public void InvokeOnInflictStatusEffect(
        int targetCharacterId, string statusEffectId, int appliedDuration, int stackCount, bool canCleanse,
        bool isDebuff)
    {
        InvokeOnInflictStatusEffect(
            CharacterId, targetCharacterId, statusEffectId, appliedDuration, stackCount, canCleanse, isDebuff, -1, -1);
        CharacterProgress!.OnInflictStatusEffect(
            targetCharacterId, statusEffectId, appliedDuration, stackCount, canCleanse, isDebuff);
        Brain?.InvokeOnInflictStatusEffect(
            CharacterId, targetCharacterId, statusEffectId, appliedDuration, stackCount, canCleanse, isDebuff, -1, -1);
        foreach (var (effect, _, element) in ActiveStatusEffects())
            effect.InvokeOnInflictStatusEffect(
                CharacterId, targetCharacterId, statusEffectId, appliedDuration, stackCount, canCleanse, isDebuff, -1,
                element);
    }

    /// <summary>What an item causes does not reach the items again.</summary>
    public PuzzleBattleDamageData InvokeOnDealDamage(int targetCharacterId, PuzzleBattleDamageData damageData)
    {
        damageData = InvokeOnDealDamage(CharacterId, targetCharacterId, damageData, -1, -1);
        if (damageData.Source != BattleActionDealDamage.SourceType.Item)
            damageData = CharacterProgress!.OnDealDamage(targetCharacterId, damageData);
        if (Brain != null)
            damageData = Brain.InvokeOnDealDamage(CharacterId, targetCharacterId, damageData, -1, -1);

        // The effects of an attacker get the target first.
        foreach (var (effect, stackCount, element) in ActiveStatusEffects())
            damageData = effect.InvokeOnDealDamage(targetCharacterId, CharacterId, stackCount, damageData, element);
        return damageData;
    }

    /// <inheritdoc cref="InvokeOnDealDamage(int, PuzzleBattleDamageData)"/>
    public PuzzleBattleDamageData InvokeOnTakeDamage(int attackingCharacterId, PuzzleBattleDamageData damageData)
    {
        damageData = InvokeOnTakeDamage(CharacterId, attackingCharacterId, damageData, -1, -1);
        if (damageData.Source != BattleActionDealDamage.SourceType.Item)
            damageData = CharacterProgress!.OnTakeDamage(attackingCharacterId, damageData);
        if (Brain != null)
            damageData = Brain.InvokeOnTakeDamage(CharacterId, attackingCharacterId, damageData, -1, -1);
        foreach (var (effect, stackCount, element) in ActiveStatusEffects())
            damageData = effect.InvokeOnTakeDamage(CharacterId, attackingCharacterId, stackCount, damageData, element);
        return damageData;
    }

    public void InvokeOnPostTakeDamage(
        int attackingCharacterId, int totalAttemptedDamage, int totalAppliedDamage,
        PuzzleBattleDamageData[] damageData)
    {
        InvokeOnPostTakeDamage(
            CharacterId, attackingCharacterId, totalAttemptedDamage, totalAppliedDamage, damageData, -1, -1);
        if (!IsFromItem(damageData))
            CharacterProgress!.OnPostTakeDamage(
                attackingCharacterId, totalAttemptedDamage, totalAppliedDamage, damageData);
        Brain?.InvokeOnPostTakeDamage(
            CharacterId, attackingCharacterId, totalAttemptedDamage, totalAppliedDamage, damageData, -1, -1);
        foreach (var (effect, stackCount, element) in ActiveStatusEffects())
            effect.InvokeOnPostTakeDamage(
                CharacterId, attackingCharacterId, stackCount, totalAttemptedDamage, totalAppliedDamage, damageData,
                element);
    }

    public void InvokeOnPostDealDamage(int targetCharacterId, PuzzleBattleDamageData[] damageData)
    {
        InvokeOnPostDealDamage(CharacterId, targetCharacterId, damageData, -1, -1);
        if (!IsFromItem(damageData)) CharacterProgress!.OnPostDealDamage(targetCharacterId, damageData);
        Brain?.InvokeOnPostDealDamage(CharacterId, targetCharacterId, damageData, -1, -1);
        foreach (var (effect, _, element) in ActiveStatusEffects())
            effect.InvokeOnPostDealDamage(CharacterId, targetCharacterId, damageData, -1, element);
    }

    static bool IsFromItem(PuzzleBattleDamageData[] damageData) =>
        Array.Exists(damageData, hit => hit.Source == BattleActionDealDamage.SourceType.Item);

    /// <summary>Everybody is asked, also after a no.</summary>
    public bool InvokeCanBeInstantKilled()
    {
        var result = InvokeCanBeInstantKilled(CharacterId, -1, -1);
        result &= CharacterProgress!.CanBeInstantKilled();
        result &= Brain?.InvokeCanBeInstantKilled(CharacterId, -1, -1) ?? true;
        foreach (var (effect, _, element) in ActiveStatusEffects())
            result &= effect.InvokeCanBeInstantKilled(CharacterId, -1, element);
        return result;
    }

    /// <inheritdoc cref="InvokeCanBeInstantKilled()"/>
    public bool InvokeCanBeManaDrained()
    {
        var result = InvokeCanBeManaDrained(CharacterId, -1, -1);
        result &= CharacterProgress!.CanBeManaDrained();
        result &= Brain?.InvokeCanBeManaDrained(CharacterId, -1, -1) ?? true;
        foreach (var (effect, _, element) in ActiveStatusEffects())
            result &= effect.InvokeCanBeManaDrained(CharacterId, -1, element);
        return result;
    }

    /// <summary>The highest cap that anybody names, as a fraction of a full pool.</summary>
    public float InvokeGetStartManaCap()
    {
        var cap = InvokeGetStartManaCap(CharacterId, -1, -1);
        cap = Math.Max(cap, CharacterProgress!.GetStartManaCap());
        cap = Math.Max(cap, Brain?.InvokeGetStartManaCap(CharacterId, -1, -1) ?? -1);
        foreach (var (effect, _, element) in ActiveStatusEffects())
            cap = Math.Max(cap, effect.InvokeGetStartManaCap(CharacterId, -1, element));
        if (cap < 0) cap = Variables.CharacterStats.StartManaCap;
        return cap / 100;
    }

    /// <summary>What script, items and brain add to the stats of the character.</summary>
    public CharacterStats? InvokeOnQueryStatModifiers()
    {
        var stats = CharacterProgress!.CurrentStats!;
        return CharacterStats.Add(
            InvokeOnQueryStatModifiers(CharacterId, stats, -1, -1),
            CharacterProgress.QueryStatModifiers(CharacterId, stats),
            Brain?.InvokeOnQueryStatModifiers(CharacterId, stats, -1, -1));
    }

    /// <summary>The stats with everything that is added in view of them.</summary>
    public CharacterStats InvokeOnPostQueryStatModifiers(CharacterStats currentStats)
    {
        var stats = currentStats;
        stats += InvokeOnPostQueryStatModifiers(CharacterId, stats, -1, -1);
        stats += CharacterProgress!.PostQueryStatModifiers(CharacterId, stats);
        stats += Brain?.InvokeOnPostQueryStatModifiers(CharacterId, stats, -1, -1);

        // Status effects go by the stats without any modifier.
        foreach (var (effect, stackCount, element) in ActiveStatusEffects())
            stats += effect.InvokePostQueryStatModifiers(
                CharacterId, CharacterProgress.CurrentStats!, stackCount, StatusEffectBuffModifier,
                StatusEffectDebuffModifier, element);
        return stats;
    }

    /// <summary>Whether the brain has finished; none when it does not say.</summary>
    public bool? InvokeOnDoTurn(int opponentCharacterId) => Brain?.InvokeOnDoTurn(CharacterId, opponentCharacterId);

    public void InvokeOnPostDoTurn(int opponentCharacterId) =>
        Brain?.InvokeOnPostDoTurn(CharacterId, opponentCharacterId);

    /// <summary>Whether matched power gems make the character attack.</summary>
    public bool DoesNeedSkullMatchesToAttack() =>
        Brain == null || IsPlayer || Brain.InvokeDoesNeedSkullMatchesToAttack();
}
