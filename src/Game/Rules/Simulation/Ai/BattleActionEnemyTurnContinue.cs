namespace Ostrevan;

/// <summary>One step of a turn that a script plays as a coroutine.</summary>
public class BattleActionEnemyTurnContinue(BattleGame battleGame, LuaCoroutine turnCoroutine, int characterId)
    : BattleAction(battleGame)
{
    public LuaCoroutine? TurnCoroutine = turnCoroutine;
    public readonly int CharacterId = characterId;

    public override void Cleanup() => throw new NotImplementedException();

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
