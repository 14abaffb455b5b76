namespace Ostrevan;

// What lies in a cell. Colour, type and lock can only be asked of a cell that holds a gem.
public partial class PuzzleGame
{
    public int GetGemId(int x, int y) => PuzzleBoard.GetGemId(x, y);

    public void GetBoardPositionFromId(int gemId, out int x, out int y) =>
        PuzzleBoard.GetBoardPositionFromId(gemId, out x, out y);

    public GemColor GetGemColor(int x, int y) => PuzzleBoard.GetGem(x, y)!.Color;

    public GemColor GetGemColor(int gemId) => PuzzleBoard.GetGem(gemId)!.Color;

    public int GetGemType(int x, int y) => PuzzleBoard.GetGem(x, y)!.Type;

    public int GetGemType(int gemId) => PuzzleBoard.GetGem(gemId)!.Type;

    public bool GetGemLocked(int gemId) => PuzzleBoard.GetGem(gemId)!.IsLockedForMatch;

    public int GetGemLevel(Point point) => PuzzleBoard.GetGem(point)?.GemLevel ?? 0;

    public int GetGemLevel(int x, int y) => PuzzleBoard.GetGem(x, y)?.GemLevel ?? 0;

    public int GetGemLevel(int gemId) => PuzzleBoard.GetGem(gemId)?.GemLevel ?? 0;

    /// <summary>The gems that a spell with this filter can aim at, column by column.</summary>
    public List<int> GetGemsIdsInTargetType(TargetGemType targetType) =>
        [.. GemsByColumn().Where(gem => gem.CanTarget(targetType)).Select(gem => gem.Id)];

    /// <summary>The first by column, -1 without a big gem.</summary>
    public int GetFirstBigGemId() => GemsByColumn().FirstOrDefault(gem => gem.GemLevel > 0)?.Id ?? -1;

    // A grid is walked along its first index first.
    IEnumerable<PuzzleGemData> GemsByColumn() => BoardState.OfType<PuzzleGemData>();
}
