namespace Ostrevan;

/// <summary>One step of the rules of a battle.</summary>
public abstract class BattleAction : PuzzleGameAction
{
    protected BattleAction()
    {
    }

    protected BattleAction(BattleGame battleGame) : base(battleGame)
    {
    }

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame) =>
        Execute((BattleInstance)instance, (BattleGame)puzzleGame);

    public abstract void Execute(BattleInstance battleInstance, BattleGame battleGame);

    /// <summary>The first of player and enemy that is not the character.</summary>
    protected static PuzzleCharacter OpponentOf(PuzzleCharacter character, BattleGame battleGame) =>
        character == battleGame.PlayerCharacter ? battleGame.EnemyCharacter : battleGame.PlayerCharacter;
}
