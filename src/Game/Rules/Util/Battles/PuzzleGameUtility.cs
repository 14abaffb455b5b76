namespace Ostrevan.Utility;

/// <summary>Gem ids count the board's cells row by row.</summary>
public static class PuzzleGameUtility
{
    public static int GetGemId(int x, int y, int boardWidth) => x + y * boardWidth;

    public static int GetGemId(Point boardPoint, int boardWidth) => GetGemId(boardPoint.X, boardPoint.Y, boardWidth);

    public static void GetBoardPositionFromId(int gemId, int boardWidth, out int x, out int y) =>
        (x, y) = gemId < 0 ? (-1, -1) : (gemId % boardWidth, gemId / boardWidth);

    public static GemColor GemTypeToColor(int gemType) => (GemColor)gemType;

    public static int GemColorToType(GemColor gemColor) => (int)gemColor;
}
