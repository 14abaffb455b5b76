namespace Ostrevan;

public class PuzzleBoardActionTargetTransformGems : PuzzleBoardAction
{
    public int Amount;
    public int TransformToType;
    public TargetGemType TargetGemFilter;

    /// <summary>Below 0 the gems keep their levels.</summary>
    public int BigGemLevels;

    public PuzzleBoardActionTargetTransformGems(
        int amount, int transformToType, TargetGemType targetGemFilter, int bigGemLevels, PuzzleBoard board)
        : base(board)
    {
        Amount = amount;
        TransformToType = transformToType;
        TargetGemFilter = targetGemFilter;
        BigGemLevels = bigGemLevels;
    }

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard) =>
        throw new NotImplementedException();
}
