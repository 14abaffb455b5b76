namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    const sbyte Border = -2;

    /// <summary>The colours of the board with a border around it, for the search of moves; -1 for what ends a run.
    /// </summary>
    sbyte[] colorGrid = [];

    readonly List<MatchData> possibleMatches = [];

    /// <summary>The swaps that would make a match, each listed from the gem that moves.</summary>
    /// <param name="endOnceFound">Whether to stop at the first cell that has a move.</param>
    public List<MatchData> GetPossibleMatches(bool endOnceFound)
    {
        List<MatchData> matches = [];
        FindPossibleMatches(matches, endOnceFound);
        return matches;
    }

    public bool HasPotentialMatch()
    {
        FindPossibleMatches(possibleMatches, endOnceFound: true);
        return possibleMatches.Count > 0;
    }

    /// <param name="checkForBlobMatches">Whether to find the whole shape that a move completes.</param>
    public void CheckPossibleMatch(int boardX, int boardY, List<MatchData> matches, bool checkForBlobMatches)
    {
        ReadColors();
        CheckMoves(boardX, boardY, matches, checkForBlobMatches);
    }

    public void CheckMatchFromPosition(
        List<MatchData> matches, PuzzleGemData gem, int boardX, int boardY, int moveDirectionIdx,
        bool checkForBlobMatches)
    {
        var step = MoveDirectionsArray[moveDirectionIdx];
        var match = GetPossibleMatchOnSwap(
            gem, boardX, boardY, boardX + step.X, boardY + step.Y, checkForBlobMatches, checkBothGems: false);
        if (match == null) return;
        match.MatchDirection = (MatchDirections)moveDirectionIdx;
        matches.Add(match);
    }

    /// <summary>The match that a swap would make; the board is as before afterwards.</summary>
    /// <param name="checkBothGems">Whether a match through the other gem counts too.</param>
    public MatchData? GetPossibleMatchOnSwap(
        PuzzleGemData movingGem, int boardX, int boardY, int otherBoardX, int otherBoardY, bool checkForBlobMatches,
        bool checkBothGems)
    {
        if (GetGem(otherBoardX, otherBoardY) is not { CanSwap: true } otherGem || !movingGem.CanSwap) return null;
        SetGemPosition(movingGem, otherBoardX, otherBoardY);
        SetGemPosition(otherGem, boardX, boardY);
        var (from, to) = (new Point(boardX, boardY), new Point(otherBoardX, otherBoardY));
        var match = CheckMatch(to, forceDestroy: false);
        if (match == null && checkBothGems)
        {
            (from, to) = (to, from);
            match = CheckMatch(to, forceDestroy: false);
        }
        if (match != null)
        {
            if (checkForBlobMatches) match = WholeShapeOf(match, GetGemId(to));
            match.ReplaceOriginalGrid(from.X, from.Y, to.X, to.Y);
        }
        SetGemPosition(movingGem, boardX, boardY);
        SetGemPosition(otherGem, otherBoardX, otherBoardY);
        return match;
    }

    void FindPossibleMatches(List<MatchData> matches, bool endOnceFound)
    {
        matches.Clear();
        ReadColors();
        for (var x = 0; x < BoardWidth; x++)
        {
            for (var y = 0; y < BoardHeight; y++)
            {
                CheckMoves(x, y, matches, checkForBlobMatches: !endOnceFound);
                if (endOnceFound && matches.Count > 0) return;
            }
        }
    }

    void CheckMoves(int x, int y, List<MatchData> matches, bool checkForBlobMatches)
    {
        if (GetGem(x, y) is not { IsLockedForMatch: false } gem) return;
        var directionCount =
            (int)(Variables.AllowDiagonalMatches ? MoveDirections.Count : MoveDirections.CardinalDirectionCount);
        for (var direction = 0; direction < directionCount; direction++)
            if (MakesRun(x, y, MoveDirectionsArray[direction], gem.Color))
                CheckMatchFromPosition(matches, gem, x, y, direction, checkForBlobMatches);
    }

    void ReadColors()
    {
        var stride = BoardWidth + 2;
        var size = stride * (BoardHeight + 2);
        if (colorGrid.Length != size)
        {
            colorGrid = new sbyte[size];
            Array.Fill(colorGrid, Border);
        }
        for (var x = 0; x < BoardWidth; x++)
            for (var y = 0; y < BoardHeight; y++)
                colorGrid[(y + 1) * stride + x + 1] =
                    BoardGems[x, y] is { MarkedForDestroy: false } gem ? (sbyte)gem.Color : (sbyte)-1;
    }

    /// <summary>Whether a gem of this colour that steps from its cell would stand in a run. A quick test that spares
    /// the full one for the few swaps that pass.</summary>
    bool MakesRun(int x, int y, Point step, GemColor color)
    {
        var stride = BoardWidth + 2;
        var from = (y + 1) * stride + x + 1;
        var to = from + step.Y * stride + step.X;
        var (ownColor, otherColor) = (colorGrid[from], colorGrid[to]);
        if (otherColor == Border || color == GemColor.None) return false;
        colorGrid[from] = otherColor;
        var matchSize = Variables.MatchSize;
        var isRun = RunThrough(to, 1, (sbyte)color) >= matchSize || RunThrough(to, stride, (sbyte)color) >= matchSize;
        colorGrid[from] = ownColor;
        return isRun;
    }

    int RunThrough(int cell, int step, sbyte color)
    {
        var size = 1;
        for (var i = cell + step; colorGrid[i] == color; i += step) size++;
        for (var i = cell - step; colorGrid[i] == color; i -= step) size++;
        return size;
    }

    /// <summary>The merged match that contains the gem, with the origin of the one that was found.</summary>
    MatchData WholeShapeOf(MatchData match, int gemId)
    {
        FindAllMatches(foundMatches, stopOnMatchFound: false);
        if (foundMatches.Find(whole => whole.HasGemId(gemId)) is not { } shape) return match;
        shape.OriginBoardLocation = match.OriginBoardLocation;
        return shape;
    }
}
