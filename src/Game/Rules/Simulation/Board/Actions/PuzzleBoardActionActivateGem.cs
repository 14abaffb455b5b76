namespace Ostrevan;

public class PuzzleBoardActionActivateGem : PuzzleBoardAction
{
    [BlobPack] public int GemId;

    public PuzzleBoardActionActivateGem()
    {
    }

    public PuzzleBoardActionActivateGem(int gemId, PuzzleBoard board) : base(board) => GemId = gemId;

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard) =>
        puzzleGame.InvokeOnGemActivated(
            puzzleBoard.GetGem(GemId)
            ?? throw new InvalidOperationException($"PuzzleBoardActionActivateGem: No gem for id {GemId}?!"));
}
