namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    readonly List<MatchData> possibleMatches = [];

    /// <summary>The swaps that would make a match, each listed from the gem that moves.</summary>
    /// <param name="endOnceFound">Whether to stop at the first cell that has a move.</param>
    public List<MatchData> GetPossibleMatches(bool endOnceFound)
    {
        List<MatchData> matches = [];
        GetPossibleMatches(matches, endOnceFound);
        return matches;
    }

    /// <param name="matches">Is filled anew; the records in it are used again.</param>
    public void GetPossibleMatches(List<MatchData> matches, bool endOnceFound)
    {
        Recycle(matches);
        colors.Read(this);
        colors.ReadLandings(Variables.MatchSize);
        for (var x = 0; x < BoardWidth; x++)
        {
            for (var y = 0; y < BoardHeight; y++)
            {
                CheckPossibleMatch(x, y, matches, checkForBlobMatches: !endOnceFound);
                if (endOnceFound && matches.Count > 0) return;
            }
        }
    }

    public bool HasPotentialMatch()
    {
        GetPossibleMatches(possibleMatches, endOnceFound: true);
        return possibleMatches.Count > 0;
    }

    /// <summary>The match that a swap would make; the board is as before afterwards.</summary>
    /// <param name="checkForBlobMatches">Whether to find the whole shape that the swap completes.</param>
    /// <param name="checkBothGems">Whether a match through the other gem counts too.</param>
    public MatchData? GetPossibleMatchOnSwap(
        PuzzleGemData movingGem, int boardX, int boardY, int otherBoardX, int otherBoardY, bool checkForBlobMatches,
        bool checkBothGems)
    {
        if (GetGem(otherBoardX, otherBoardY) is not { CanSwap: true } otherGem || !movingGem.CanSwap) return null;
        colors.Read(this);
        return FindMatchOfMove(movingGem, boardX, boardY, otherBoardX, otherBoardY, checkForBlobMatches)
            ?? (checkBothGems
                ? FindMatchOfMove(otherGem, otherBoardX, otherBoardY, boardX, boardY, checkForBlobMatches)
                : null);
    }

    void CheckPossibleMatch(int x, int y, List<MatchData> matches, bool checkForBlobMatches)
    {
        if (BoardGems[x, y] is not { CanSwap: true } gem) return;
        var directionCount =
            (int)(Variables.AllowDiagonalMatches ? MoveDirections.Count : MoveDirections.CardinalDirectionCount);
        var directions = colors.FindDirections(colors.Cell(x, y), directionCount);
        for (; directions != 0; directions &= directions - 1)
        {
            var direction = int.TrailingZeroCount(directions);
            var step = MoveDirectionsArray[direction];
            var toX = x + step.X;
            var toY = y + step.Y;
            if (BoardGems[toX, toY] is not { CanSwap: true }
                || FindMatchOfMove(gem, x, y, toX, toY, checkForBlobMatches) is not { } match)
                continue;
            match.MatchDirection = (MatchDirections)direction;
            matches.Add(match);
        }
    }

    /// <summary>The match through the cell in which a gem lands when it swaps places.</summary>
    MatchData? FindMatchOfMove(PuzzleGemData gem, int x, int y, int toX, int toY, bool checkForBlobMatches)
    {
        var from = colors.Cell(x, y);
        var to = colors.Cell(toX, toY);
        if (!colors.MakesRun(from, to, Variables.MatchSize)) return null;
        var otherGem = BoardGems[toX, toY];
        SetGemPosition(gem, toX, toY);
        SetGemPosition(otherGem, x, y);
        colors.Swap(from, to);

        var match = checkForBlobMatches ? FindShape(toX, toY) : CheckMatch(toX, toY, forceDestroy: false)!;
        match.OriginBoardLocation = new Point(toX, toY);
        match.ReplaceOriginalGrid(x, y, toX, toY);

        SetGemPosition(gem, x, y);
        SetGemPosition(otherGem, toX, toY);
        colors.Swap(from, to);
        return match;
    }
}
