namespace Ostrevan;

public class PuzzleBoardActionDestroyGems : PuzzleBoardAction
{
    [BlobPack] public List<int>? DestroyedGemIds;

    /// <summary>0 takes the gems off the board without an effect.</summary>
    [BlobPack] public float GemEffectMultiplier;

    [BlobPack] public int[]? ExplodingGemIds;
    [BlobPack] public List<int>? DestroyedRows;
    [BlobPack] public List<int>? DestroyedColumns;

    public PuzzleGemData[]? DestroyedGems;

    public PuzzleBoardActionDestroyGems()
    {
    }

    /// <param name="destroyedGemIds">Taken over, without what cannot be destroyed.</param>
    public PuzzleBoardActionDestroyGems(
        List<int> destroyedGemIds, float gemEffectMultiplier, int[]? explodingGemIds, PuzzleBoard board)
        : base(board) =>
        throw new NotImplementedException();

    public void CalculateDestroyedRowColumns(List<int> destroyedGemIds, PuzzleBoard board) =>
        throw new NotImplementedException();

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard) =>
        throw new NotImplementedException();
}
