/*
 * Picks random gems that pass a filter and has them changed to another type. Execute only chooses
 * the ids; the change itself is queued as a PuzzleBoardActionTransformGems, which also locks the
 * resulting matches.
 */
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

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard)
    {
        // Small gems go first.
        var gemIds = puzzleGame.GetRandomGemIdsInFilter(Amount, TargetGemFilter | TargetGemType.OnlySmallGems);
        // Big gems only make up the shortfall: with Amount 5 and 3 small gems found, 2 big ones
        // are asked for. If those run out too, fewer gems change.
        if (gemIds.Count < Amount)
            gemIds.AddUniqueRange(
                puzzleGame.GetRandomGemIdsInFilter(
                    Amount - gemIds.Count, TargetGemFilter | TargetGemType.OnlyBigGems));
        // A level of -1 sets keepExistingGemLevels, and the board then ignores the number; 0 or
        // more is given to the gems as their level.
        instance.QueueAction(
            new PuzzleBoardActionTransformGems(
                [.. gemIds], TransformToType, keepExistingGemLevels: BigGemLevels < 0, BigGemLevels,
                puzzleGame.ActiveCharacterId, puzzleBoard));
    }
}
