namespace Ostrevan.Game.Tests.Simulation;

/// <summary>Boards written as rows of digits from top to bottom, one for each colour; "." for gems without one.
/// </summary>
static class BoardRows
{
    /// <summary>Rows and gems that are left out are ".".</summary>
    public static void SetRows(this PuzzleBoard board, params string[] rows)
    {
        for (var y = 0; y < board.BoardHeight; y++)
        {
            var row = rows.ElementAtOrDefault(board.BoardHeight - 1 - y) ?? "";
            for (var x = 0; x < board.BoardWidth; x++)
            {
                var color = x < row.Length && row[x] != '.' ? row[x] - '0' : -1;
                board.SetGemPosition(
                    new PuzzleGemData((GemColor)color, color, 0, x, y, board.GetGemId(x, y), 1), x, y);
            }
        }
    }

    public static string[] GetRows(this PuzzleBoard board) =>
    [
        .. from row in Enumerable.Range(1, board.BoardHeight)
           select string.Concat(
               from x in Enumerable.Range(0, board.BoardWidth)
               let gem = board.GetGem(x, board.BoardHeight - row)
               select gem == null ? " " : gem.Color == GemColor.None ? "." : $"{(int)gem.Color}"),
    ];
}
