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

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        var player = battleGame.PlayerCharacter;
        var isPaid = ReviveMode == ReviveType.Paid;
        if (!player.IsDead)
            throw new InvalidOperationException("Player is not dead, yet we have a revive player action??");
        if (isPaid && battleGame.PlayerRevivesUsed >= battleGame.PlayerRevivesAvailable)
            throw new InvalidOperationException("No player revives available!");
        battleGame.RevivePlayer(useRevive: isPaid);

        // Many fall in the turn in which they were stunned, and would get up only to be struck again.
        if (player.IsStunned)
            battleInstance.QueueAction(
                new BattleActionRemoveStatusEffect(
                    player.CharacterId, Constants.STUN_STATUS_ID, statusEffectInstanceId: -1, checkDuration: false, battleGame,
                    BattleActionRemoveStatusEffect.RemovalType.Normal));
        battleInstance.QueueAction(new PuzzleBoardActionStartTurn(player.CharacterId, battleGame.PuzzleBoard));
    }
}
