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

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
