namespace Ostrevan;

public partial class PuzzleCharacter
{
    public int RollWeaponDamage(RNGoddess rng, bool isTargetElite, bool rollCrit, out bool isCriticalHit) =>
        Stats.RollWeaponDamage(rng, isTargetElite, rollCrit, out isCriticalHit);

    public PuzzleBattleDamageData DoWeaponAttack(
        RNGoddess rng, PuzzleCharacter targetCharacter, float damageMultiplier, bool canRollCrit,
        BattleActionDealDamage.SourceType source) =>
        throw new NotImplementedException();

    /// <summary>A hit with what the attacker adds to it.</summary>
    public PuzzleBattleDamageData CalculateDamageData(
        PuzzleCharacter targetCharacter, int damageAmount, DamageType damageType, ElementType element,
        bool isCriticalHit, BattleActionDealDamage.SourceType source) =>
        throw new NotImplementedException();

    public int CalculateGearScoreModifiedDamage(int baseDamage, PuzzleCharacter targetCharacter) =>
        throw new NotImplementedException();

    /// <summary>What the target takes off a hit.</summary>
    public void CalculateDamageReduction(PuzzleBattleDamageData damageData, RNGoddess rng) =>
        throw new NotImplementedException();

    /// <param name="ignoreEvents">Whether the amounts are final already.</param>
    public void DealDamage(
        PuzzleBattleDamageData[] damageData, PuzzleCharacter? attackingCharacter, bool ignoreEvents,
        BattleGame? battleGame) =>
        throw new NotImplementedException();

    /// <summary>Returns the amount with the bonus.</summary>
    public int HealAmount(
        BattleActionHeal.HealType healType, int healAmount, out int bonusHealing, bool addBonusHealing) =>
        throw new NotImplementedException();
}
