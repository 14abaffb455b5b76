using System.Text;

namespace Ostrevan;

/// <summary>Plays an action in this game that has happened in another one.</summary>
public class PuzzleGameAction_SequencedExecute : PuzzleGameAction
{
    public PuzzleGameAction_SequencedExecute()
    {
    }

    public PuzzleGameAction_SequencedExecute(PuzzleGame puzzleGame, int originPuzzleGameId, int originSequentialId)
        : base(puzzleGame)
    {
        OriginPuzzleGameId = originPuzzleGameId;
        OriginSequentialId = originSequentialId;
    }

    [BlobPack] public int OriginPuzzleGameId { get; private set; }
    [BlobPack] public int OriginSequentialId { get; private set; }

    /// <summary>The copy that was played.</summary>
    public PuzzleGameAction? ExecutedAction { get; private set; }

    /// <summary>The number of the last copy that was looked at.</summary>
    public int ActualSequentialId { get; private set; }

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame) => throw new NotImplementedException();

    public override void StringifyInner(int indent, StringBuilder text) => throw new NotImplementedException();
}
