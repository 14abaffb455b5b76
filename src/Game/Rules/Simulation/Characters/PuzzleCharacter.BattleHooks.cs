namespace Ostrevan;

// An event of the battle reaches the character's own script, its items, its brain and its status effects.
public partial class PuzzleCharacter
{
    public void InvokeOnStartBattle(int newEnemyId, int enemyCount, bool isFinalBattle) =>
        throw new NotImplementedException();

    public void InvokeOnEndBattle(int defeatedEnemyId, int enemyCount, bool isFinalBattle) =>
        throw new NotImplementedException();

    public void InvokeOnEnemyEntered(int newEnemyId, int enemyCount, bool isFinalBattle) =>
        throw new NotImplementedException();

    public void InvokeOnCastSpell(int spellId, int spellIndex, ManaSourceType spellColor, int spellCharges) =>
        throw new NotImplementedException();

    public void InvokeOnEnemyCastSpell(int casterId, int spellId, int spellCharges) =>
        throw new NotImplementedException();

    public void InvokeOnStartTurn(int turnCount) => throw new NotImplementedException();

    public int[]? InvokeOnReceiveMana(int[]? manaGainedPerSource) => throw new NotImplementedException();

    public int InvokeOnDoHeal(int targetCharacterId, int totalHealing, BattleActionHeal.HealType healType) =>
        throw new NotImplementedException();

    public int InvokeOnReceiveHeal(int totalHealing, int bonusHealing, BattleActionHeal.HealType healType) =>
        throw new NotImplementedException();

    public int InvokeOnPreApplyStatusEffect(
        string statusEffectId, int duration, int stackCount, bool canCleanse, bool isDebuff) =>
        throw new NotImplementedException();

    public void InvokeOnInflictStatusEffect(
        int targetCharacterId, string statusEffectId, int appliedDuration, int stackCount, bool canCleanse,
        bool isDebuff) =>
        throw new NotImplementedException();

    public PuzzleBattleDamageData InvokeOnDealDamage(int targetCharacterId, PuzzleBattleDamageData damageData) =>
        throw new NotImplementedException();

    public PuzzleBattleDamageData InvokeOnTakeDamage(int attackingCharacterId, PuzzleBattleDamageData damageData) =>
        throw new NotImplementedException();

    public void InvokeOnPostTakeDamage(
        int attackingCharacterId, int totalAttemptedDamage, int totalAppliedDamage,
        PuzzleBattleDamageData[] damageData) =>
        throw new NotImplementedException();

    public bool InvokeCanBeInstantKilled() => throw new NotImplementedException();

    public bool InvokeCanBeManaDrained() => throw new NotImplementedException();

    /// <summary>A fraction of a full pool.</summary>
    public float InvokeGetStartManaCap() => throw new NotImplementedException();

    public CharacterStats? InvokeOnQueryStatModifiers() => throw new NotImplementedException();

    public CharacterStats? InvokeOnPostQueryStatModifiers(CharacterStats currentStats) =>
        throw new NotImplementedException();

    public bool? InvokeOnDoTurn(int opponentCharacterId) => throw new NotImplementedException();

    public void InvokeOnPostDoTurn(int opponentCharacterId) => throw new NotImplementedException();

    /// <summary>Whether matched power gems make the character attack.</summary>
    public bool DoesNeedSkullMatchesToAttack() =>
        Brain == null || IsPlayer || Brain.InvokeDoesNeedSkullMatchesToAttack();
}
