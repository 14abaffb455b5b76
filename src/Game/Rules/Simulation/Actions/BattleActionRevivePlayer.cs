namespace Ostrevan;

public class BattleActionRevivePlayer : BattleAction
{
    public enum ReviveType
    {
        /// <summary>Free, after a wait.</summary>
        Time = 0,
        Paid = 1,
        Count = 2,
    }

    [BlobPack] public ReviveType ReviveMode;

    public BattleActionRevivePlayer()
    {
    }

    public BattleActionRevivePlayer(ReviveType reviveMode, BattleGame battleGame) : base(battleGame) =>
        ReviveMode = reviveMode;

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
