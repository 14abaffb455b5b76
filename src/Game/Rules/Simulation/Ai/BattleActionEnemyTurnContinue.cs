namespace Ostrevan;

/// <summary>One step of a turn that a script plays as a coroutine.</summary>
public class BattleActionEnemyTurnContinue(BattleGame battleGame, LuaCoroutine turnCoroutine, int characterId)
    : BattleAction(battleGame)
{
    public LuaCoroutine? TurnCoroutine = turnCoroutine;
    public readonly int CharacterId = characterId;

    public override void Cleanup()
    {
        base.Cleanup();
        TurnCoroutine?.CleanUp();
        TurnCoroutine = null;
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        TurnCoroutine!.Resume();
        if (!TurnCoroutine.IsDead)
        {
            battleInstance.QueueAction(new BattleActionEnemyTurnContinue(battleGame, TurnCoroutine, CharacterId));
            return;
        }
        if (battleGame.GetCharacter(CharacterId) == null)
            throw new InvalidOperationException(
                $"Character Id {CharacterId} does not return in BattleGame.GetCharacter");
        battleInstance.QueueAction(new PuzzleBoardActionEndTurn(CharacterId, battleGame.PuzzleBoard));
        Cleanup();
    }
}
