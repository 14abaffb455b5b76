namespace Ostrevan;

// The order in which runs are found and merged is part of the rules: it decides which match is left and where its big
// gem appears.
public abstract partial class PuzzleBoard
{
    readonly List<Run> shapeRuns = [];
    readonly List<MatchData> shapeMatches = [];
    readonly List<MatchData> mergedMatches = [];

    /// <summary>Records for the next search.</summary>
    readonly Stack<MatchData> spareMatches = [];

    /// <summary>Gems of one colour side by side, from the left or from below.</summary>
    readonly record struct Run(int X, int Y, bool IsVertical, int Size) : IComparable<Run>
    {
        /// <summary>In the order in which the board is searched: columns first.</summary>
        public int CompareTo(Run other)
        {
            if (IsVertical != other.IsVertical) return IsVertical ? -1 : 1;
            var columns = X - other.X;
            var rows = Y - other.Y;
            return IsVertical ? columns != 0 ? columns : rows : rows != 0 ? rows : columns;
        }
    }

    /// <summary>Looks for runs line by line; returns whether to stop.</summary>
    bool AddRuns(List<MatchData> matches, bool isVertical, bool stopOnMatchFound)
    {
        var (lineCount, length) = isVertical ? (BoardWidth, BoardHeight) : (BoardHeight, BoardWidth);
        var matchSize = Variables.MatchSize;
        for (var line = 0; line < lineCount; line++)
        {
            int size;
            for (var place = 0; place < length; place += size)
            {
                var (x, y) = isVertical ? (line, place) : (place, line);
                size = colors.RunFrom(x, y, isVertical);
                if (size < matchSize) continue;
                matches.Add(ToMatch(new Run(x, y, isVertical, size)));
                if (stopOnMatchFound) return true;
            }
        }
        return false;
    }

    /// <summary>The merged match of all runs that hang together with the ones through a cell.</summary>
    MatchData FindShape(int x, int y)
    {
        shapeRuns.Clear();
        AddCrossingRuns(x, y, isVertical: true);
        AddCrossingRuns(x, y, isVertical: false);
        shapeRuns.Sort();
        shapeMatches.Clear();
        foreach (var run in shapeRuns) shapeMatches.Add(ToMatch(run));
        MergeMatches(shapeMatches);
        return shapeMatches[0];
    }

    void AddCrossingRuns(int x, int y, bool isVertical)
    {
        var before = colors.RunBefore(x, y, isVertical);
        var size = before + colors.RunFrom(x, y, isVertical);
        if (size < Variables.MatchSize) return;
        var run = isVertical ? new Run(x, y - before, isVertical, size) : new Run(x - before, y, isVertical, size);
        if (shapeRuns.Contains(run)) return;
        shapeRuns.Add(run);
        for (var i = 0; i < size; i++)
            if (isVertical) AddCrossingRuns(x, run.Y + i, isVertical: false);
            else AddCrossingRuns(run.X + i, y, isVertical: true);
    }

    MatchData ToMatch(Run run)
    {
        var (x, y, isVertical, size) = run;
        var match = TakeMatch();
        var gems = match.Gems!;
        for (var i = 0; i < size; i++)
        {
            var (gemX, gemY) = isVertical ? (x, y + i) : (x + i, y);
            var gem = new MatchData.GemInfo();
            gem.SetData(GetGemId(gemX, gemY), gemX, gemY, BoardGems[gemX, gemY]!);
            gems.Add(gem);
        }

        // The smallest match has its origin in the middle, a longer one at its first gem.
        var origin = gems[size == Variables.MatchSize ? size / 2 : 0];
        match.SetMatchData(
            origin.BoardPoint, isVertical ? MatchDirections.Vertical : MatchDirections.Horizontal, size,
            (GemColor)origin.Color, gems,
            completeRowIndex: !isVertical && size >= BoardWidth ? y : -1,
            completeColumnIndex: isVertical && size >= BoardHeight ? x : -1);
        return match;
    }

    /// <summary>Later matches take up the earlier ones that share a gem with them, until none is left to take up.
    /// </summary>
    void MergeMatches(List<MatchData> matches)
    {
        var countBefore = 0;
        while (matches.Count > 1 && matches.Count != countBefore)
        {
            countBefore = matches.Count;
            mergedMatches.Clear();
            for (var i = matches.Count - 1; i >= 0; i--)
            {
                var match = matches[i];
                if (AddToSharedMatch(match))
                {
                    matches.RemoveAt(i);
                    spareMatches.Push(match);
                }
                else
                {
                    mergedMatches.Add(match);
                }
            }
        }
        foreach (var match in matches) match.ConvertToBigGem = match.Size > Variables.MatchSize;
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

    MatchData TakeMatch()
    {
        if (!spareMatches.TryPop(out var match)) return new MatchData { Gems = [] };
        match.Reset();
        return match;
    }

    void Recycle(List<MatchData> matches)
    {
        foreach (var match in matches) spareMatches.Push(match);
        matches.Clear();
    }
}
