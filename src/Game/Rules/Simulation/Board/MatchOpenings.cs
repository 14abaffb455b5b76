namespace Ostrevan;

/// <summary>Finds where a few gems of another colour would let a player make a match. Only gems that lie still count: what is above
/// matched ones will fall.</summary>
sealed class MatchOpenings
{
    /// <summary>By the size of the match. What it lacks is one move into the gap at 2, 0.</summary>
    static readonly Dictionary<int, (int X, int Y)[][]> Shapes = new()
    {
        [3] = InAllDirections([(0, 0), (1, 0), (3, 0)]),
        [4] = InAllDirections([(0, 0), (1, 0), (3, 0), (2, 1)]),
        [5] = InAllDirections([(0, 0), (1, 0), (3, 0), (4, 0), (2, 1)], [(0, 0), (1, 0), (2, 1), (2, 2), (3, 0)]),
    };

    readonly PuzzleBoard board;

    /// <summary>None where no gem lies still.</summary>
    readonly GemColor?[,] colors;

    readonly List<(int X, int Y, GemColor Color)> missing = [];

    public MatchOpenings(PuzzleBoard board)
    {
        this.board = board;
        colors = new GemColor?[board.BoardWidth, board.BoardHeight];
        for (var x = 0; x < board.BoardWidth; x++)
            for (var y = 0; y < board.BoardHeight && board.BoardGems[x, y]?.IsLockedForMatch != true; y++)
                colors[x, y] = board.BoardGems[x, y]?.Color ?? GemColor.None;
    }

    /// <summary>The gems that would have to change, and their new colour. The order counts, since one of them is drawn.</summary>
    /// <param name="color">None for any.</param>
    /// <param name="lacks">How many gems would have to change.</param>
    public List<(int[] GemIds, GemColor Color)> Find(int size, GemColor color, int lacks)
    {
        List<(int[], GemColor)> openings = [];
        var (first, last) = color == GemColor.None ? (GemColor.Blue, GemColor.Power) : (color, color);
        for (var x = 0; x < board.BoardWidth; x++)
            for (var y = 0; y < board.BoardHeight; y++)
                for (var wanted = first; wanted <= last; wanted++)
                    foreach (var shape in Shapes[size])
                        if (IsOpening(shape, x, y, wanted, lacks))
                            openings.Add(([.. missing.Select(gem => board.GetGemId(gem.X, gem.Y))], wanted));
        return openings;
    }

    /// <summary>Whether a gem of the colour would make a match in a cell next to it.</summary>
    public bool HasMove(GemColor color)
    {
        for (var x = 0; x < board.BoardWidth; x++)
            for (var y = 0; y < board.BoardHeight; y++)
                if (colors[x, y] is { } other && other != color && IsGap(x, y, color, other)) return true;
        return false;
    }

    static (int X, int Y)[][] InAllDirections(params (int Along, int Beside)[][] shapes) =>
    [
        .. from shape in shapes
           from side in (int[])[1, -1]
           from isUpright in (bool[])[false, true]
           select Array.ConvertAll(
               shape, gem => isUpright ? (gem.Beside * side, gem.Along) : (gem.Along, gem.Beside * side)),
    ];

    /// <summary>Leaves what is missing in the list. With it there must not be a match yet.</summary>
    bool IsOpening((int X, int Y)[] shape, int x, int y, GemColor color, int lacks)
    {
        missing.Clear();
        foreach (var gem in shape)
        {
            var gemX = x + gem.X;
            var gemY = y + gem.Y;
            if (ColorAt(gemX, gemY) is not { } found || found != color && missing.Count == lacks) return false;
            if (found != color) missing.Add((gemX, gemY, found));
        }
        return missing.Count == lacks && !WouldMatch(color);
    }

    bool WouldMatch(GemColor color)
    {
        var matches = false;
        foreach (var gem in missing) colors[gem.X, gem.Y] = color;
        foreach (var gem in missing) matches |= IsInMatch(gem.X, gem.Y, color);
        foreach (var gem in missing) colors[gem.X, gem.Y] = gem.Color;
        return matches;
    }

    bool IsGap(int x, int y, GemColor color, GemColor other)
    {
        for (var fromX = x - 1; fromX <= x + 1; fromX++)
        {
            for (var fromY = y - 1; fromY <= y + 1; fromY++)
            {
                if (ColorAt(fromX, fromY) != color) continue;
                colors[fromX, fromY] = other;
                var matches = IsInMatch(x, y, color);
                colors[fromX, fromY] = color;
                if (matches) return true;
            }
        }
        return false;
    }

    /// <summary>Whether a gem of the colour would be in a match there.</summary>
    bool IsInMatch(int x, int y, GemColor color)
    {
        return Count(1, 0) + Count(-1, 0) >= 2 || Count(0, 1) + Count(0, -1) >= 2;

        int Count(int stepX, int stepY)
        {
            var count = 0;
            while (ColorAt(x + (count + 1) * stepX, y + (count + 1) * stepY) == color) count++;
            return count;
        }
    }

    GemColor? ColorAt(int x, int y) => board.DoesPointExist(x, y) ? colors[x, y] : null;
}
