namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    readonly List<MatchData> foundMatches = [];

    /// <summary>Every match now on the board, merged where matches of one colour share a gem.</summary>
    /// <param name="matches">Is filled anew; the records in it are used again.</param>
    public void FindAllMatches(List<MatchData> matches, bool stopOnMatchFound)
    {
        Recycle(matches);
        colors.Read(this);
        if (AddRuns(matches, isVertical: true, stopOnMatchFound)
            || AddRuns(matches, isVertical: false, stopOnMatchFound)
            || matches.Count == 0)
            return;
        MergeMatches(matches);
    }

    public List<MatchData> FindAllMatches(bool stopOnMatchFound)
    {
        List<MatchData> matches = [];
        FindAllMatches(matches, stopOnMatchFound);
        return matches;
    }

    public bool HasMatch()
    {
        FindAllMatches(foundMatches, stopOnMatchFound: true);
        return foundMatches.Count > 0;
    }

    /// <summary>The match through one cell.</summary>
    /// <param name="forceDestroy">Whether a gem that is about to be destroyed counts.</param>
    public MatchData? CheckMatch(int boardX, int boardY, bool forceDestroy)
    {
        if (GetGem(boardX, boardY) is not { IsSwappable: true } gem || gem.MarkedForDestroy && !forceDestroy)
            return null;
        horizontalMatchBuffer.Clear();
        horizontalMatchBuffer.AddGemToMatchIds(gem, boardX, boardY);
        AddRun(horizontalMatchBuffer, gem.Color, boardX, boardY, 1, 0);
        AddRun(horizontalMatchBuffer, gem.Color, boardX, boardY, -1, 0);
        verticalMatchBuffer.Clear();
        verticalMatchBuffer.AddGemToMatchIds(gem, boardX, boardY);
        AddRun(verticalMatchBuffer, gem.Color, boardX, boardY, 0, 1);
        AddRun(verticalMatchBuffer, gem.Color, boardX, boardY, 0, -1);

        var isHorizontal = horizontalMatchBuffer.Count >= Variables.MatchSize;
        var isVertical = verticalMatchBuffer.Count >= Variables.MatchSize;
        if (!isHorizontal && !isVertical) return null;
        var directions = (isHorizontal ? MatchDirections.Horizontal : MatchDirections.None)
            | (isVertical ? MatchDirections.Vertical : MatchDirections.None);

        // In a cross the gem in its middle is listed twice.
        var match = TakeMatch();
        var gems = match.Gems!;
        if (isHorizontal) gems.AddRange(horizontalMatchBuffer.MatchGemInfo);
        if (isVertical) gems.AddRange(verticalMatchBuffer.MatchGemInfo);
        match.SetMatchData(
            new Point(boardX, boardY), directions, gems.Count, gem.Color, gems,
            horizontalMatchBuffer.Count >= BoardWidth ? boardY : -1,
            verticalMatchBuffer.Count >= BoardHeight ? boardX : -1);
        return match;
    }

    public MatchData? CheckMatch(Point boardPoint, bool forceDestroy) =>
        CheckMatch(boardPoint.X, boardPoint.Y, forceDestroy);

    /// <summary>Whether the cell continues a run of this colour.</summary>
    public bool CheckGemAndAddToMatch(int x, int y, GemColor gemColor, out PuzzleGemData? gem)
    {
        gem = GetGem(x, y);
        return gem is { MarkedForDestroy: false } && gem.MatchesColor(gemColor);
    }

    void AddRun(MatchBuffer buffer, GemColor color, int x, int y, int stepX, int stepY)
    {
        while (CheckGemAndAddToMatch(x += stepX, y += stepY, color, out var gem)) buffer.AddGemToMatchIds(gem, x, y);
    }
}
