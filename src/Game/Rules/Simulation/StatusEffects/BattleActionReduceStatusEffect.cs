namespace Ostrevan;

public class BattleActionReduceStatusEffect : BattleActionRemoveStatusEffect
{
    [BlobPack] public int StacksToRemove;

    public BattleActionReduceStatusEffect()
    {
    }

    public BattleActionReduceStatusEffect(
        int characterId, string statusEffectId, int stacksToRemove, BattleGame battleGame)
        : base(characterId, statusEffectId, 0, false, battleGame, RemovalType.Normal) =>
        StacksToRemove = stacksToRemove;

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
