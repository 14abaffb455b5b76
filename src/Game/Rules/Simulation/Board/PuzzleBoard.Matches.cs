namespace Ostrevan;

// The order in which matches are found and merged is part of the rules: it decides which match is left and where its
// big gem appears.
public abstract partial class PuzzleBoard
{
    readonly List<MatchData> foundMatches = [];
    readonly List<MatchData> mergedMatches = [];

    /// <summary>Every match now on the board, merged where matches of one colour share a gem.</summary>
    public void FindAllMatches(List<MatchData> matches, bool stopOnMatchFound)
    {
        matches.Clear();
        if (FindRuns(matches, isVertical: true, stopOnMatchFound)
            || FindRuns(matches, isVertical: false, stopOnMatchFound)
            || matches.Count == 0)
            return;
        MergeMatches(matches);
        foreach (var match in matches) match.ConvertToBigGem = match.Size > Variables.MatchSize;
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
        var gems = new List<MatchData.GemInfo>();
        if (isHorizontal) gems.AddRange(horizontalMatchBuffer.MatchGemInfo);
        if (isVertical) gems.AddRange(verticalMatchBuffer.MatchGemInfo);
        return new MatchData(
            new Point(boardX, boardY), directions, gems.Count, gem.Color, gems,
            horizontalMatchBuffer.Count >= BoardWidth ? boardY : -1,
            verticalMatchBuffer.Count >= BoardHeight ? boardX : -1);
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

    /// <summary>Looks for runs line by line; returns whether to stop.</summary>
    bool FindRuns(List<MatchData> matches, bool isVertical, bool stopOnMatchFound)
    {
        var (lineCount, length) = isVertical ? (BoardWidth, BoardHeight) : (BoardHeight, BoardWidth);
        var matchSize = Variables.MatchSize;
        for (var line = 0; line < lineCount; line++)
        {
            int size;
            for (var start = 0; start < length; start += size)
            {
                size = 1;
                var gem = isVertical ? BoardGems[line, start] : BoardGems[start, line];
                if (gem == null) continue;
                while (start + size < length && ContinuesRun(line, start + size, isVertical, gem.Color)) size++;
                if (size < matchSize) continue;
                matches.Add(RunToMatch(line, start, size, isVertical, gem.Color));
                if (stopOnMatchFound) return true;
            }
        }
        return false;
    }

    bool ContinuesRun(int line, int place, bool isVertical, GemColor color)
    {
        var gem = isVertical ? BoardGems[line, place] : BoardGems[place, line];
        return gem is { MarkedForDestroy: false } && gem.MatchesColor(color);
    }

    MatchData RunToMatch(int line, int start, int size, bool isVertical, GemColor color)
    {
        var buffer = isVertical ? verticalMatchBuffer : horizontalMatchBuffer;
        buffer.Clear();
        for (var place = start; place < start + size; place++)
            if (isVertical) buffer.AddGemToMatchIds(line, place);
            else buffer.AddGemToMatchIds(place, line);

        // The smallest match has its origin in the middle, a longer one at its first gem.
        var origin = size == Variables.MatchSize ? start + size / 2 : start;
        return isVertical
            ? new MatchData(
                new Point(line, origin), MatchDirections.Vertical, size, color, [.. buffer.MatchGemInfo], -1,
                size >= BoardHeight ? line : -1)
            : new MatchData(
                new Point(origin, line), MatchDirections.Horizontal, size, color, [.. buffer.MatchGemInfo],
                size >= BoardWidth ? line : -1, -1);
    }

    /// <summary>Later matches take up the earlier ones that share a gem with them, until none is left to take up.
    /// </summary>
    void MergeMatches(List<MatchData> matches)
    {
        int countBefore;
        mergedMatches.Clear();
        do
        {
            countBefore = mergedMatches.Count;
            mergedMatches.Clear();
            for (var i = matches.Count - 1; i >= 0; i--)
            {
                if (AddToSharedMatch(matches[i])) matches.RemoveAt(i);
                else mergedMatches.Add(matches[i]);
            }
        }
        while (mergedMatches.Count != countBefore);
    }

    bool AddToSharedMatch(MatchData other)
    {
        foreach (var match in mergedMatches)
        {
            if (!match.MatchColor.Matches(other.MatchColor)) continue;
            foreach (var gem in other.Gems!)
            {
                if (!match.HasGemId(gem.Id)) continue;
                match.AddToMatch(other);
                match.OriginBoardLocation = gem.BoardPoint;
                return true;
            }
        }
        return false;
    }
}
