namespace Ostrevan;

public class PuzzleBoardActionChangeGemDamageMultiplier : PuzzleBoardAction
{
    public int[]? GemIds;

    /// <summary>For the display.</summary>
    public byte[]? OldGemMultipliers;

    public byte[]? NewGemMultipliers;

    public PuzzleBoardActionChangeGemDamageMultiplier(
        int[]? gemIds, byte[]? oldGemMultipliers, byte[]? newGemMultipliers, PuzzleBoard board)
        : base(board)
    {
        GemIds = gemIds;
        OldGemMultipliers = oldGemMultipliers;
        NewGemMultipliers = newGemMultipliers;
    }

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard) =>
        puzzleBoard.SetGemMultipliers(GemIds, NewGemMultipliers);
}
