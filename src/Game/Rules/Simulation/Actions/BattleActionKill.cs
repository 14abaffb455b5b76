namespace Ostrevan;

public class BattleActionKill : BattleAction
{
    [BlobPack] public int TargetCharacterId;
    [BlobPack] public int AttackingCharacterId;

    /// <summary>Whether the target's scripts have refused it.</summary>
    [BlobPack] protected bool IsImmune;

    public BattleActionKill()
    {
    }

    public BattleActionKill(int targetCharacterId, int attackingCharacterId, BattleGame battleGame) : base(battleGame)
    {
        TargetCharacterId = targetCharacterId;
        AttackingCharacterId = attackingCharacterId;
    }

    public override bool Sequenced => true;

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        var target = battleGame.GetCharacter(TargetCharacterId);
        var attacker = battleGame.GetCharacter(AttackingCharacterId);
        if (SequencedOriginPuzzleGameId == battleGame.PuzzleGameId)
            throw new InvalidOperationException("shoudn't happen!");
        var isCopy = SequencedOriginPuzzleGameId != 0;
        if (target == null)
        {
            if (isCopy) return;
            throw new InvalidOperationException($"targetCharacter (Id: {TargetCharacterId}) is null!");
        }
        if (!isCopy) IsImmune = !target.InvokeCanBeInstantKilled();
        if (IsImmune) return;

        PuzzleBattleDamageData[] damage =
        [
            new(
                target.LifePoints.TotalMax, DamageType.True, ElementType.None, blockTriggered: false,
                criticalHitTriggered: false, BattleActionDealDamage.SourceType.MatchResolution, gemsInMatch: 0,
                ElementAffinityType.Normal),
        ];
        var wasDead = target.IsDead;
        target.DealDamage(damage, isCopy ? null : attacker, ignoreEvents: true, isCopy ? null : battleGame);
        if (!isCopy && !target.IsPlayer)
            battleInstance.GetCharacter(TargetCharacterId).DealDamage(damage, null, ignoreEvents: true, null);
        if (!isCopy && !target.IsDead)
            throw new InvalidOperationException(
                $"BatleActionKill didn't kill targetCharacter (Id: {TargetCharacterId})!");
        if (target.IsDead && !wasDead)
            battleInstance.QueueAction(new BattleActionCharacterDied(battleGame, TargetCharacterId, Utc.GetDateMs()));
    }
}
