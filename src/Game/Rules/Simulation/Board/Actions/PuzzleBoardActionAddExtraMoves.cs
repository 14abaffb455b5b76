namespace Ostrevan;

public class PuzzleBoardActionAddExtraMoves : PuzzleBoardAction
{
    [BlobPack] public int CharacterId;
    [BlobPack] public int ExtraMovesCount;

    public PuzzleBoardActionAddExtraMoves()
    {
    }

    public PuzzleBoardActionAddExtraMoves(int characterId, int extraMovesCount, PuzzleBoard board) : base(board)
    {
        CharacterId = characterId;
        ExtraMovesCount = extraMovesCount;
    }

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard) =>
        puzzleBoard.AddExtraMoves(CharacterId, ExtraMovesCount);
}
