namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    /// <summary>Every match now on the board, merged where matches of one colour share a gem.</summary>
    public void FindAllMatches(List<MatchData> matches, bool stopOnMatchFound) => throw new NotImplementedException();

    public List<MatchData> FindAllMatches(bool stopOnMatchFound)
    {
        List<MatchData> matches = [];
        FindAllMatches(matches, stopOnMatchFound);
        return matches;
    }

    public bool HasMatch() => FindAllMatches(true).Count > 0;

    /// <summary>The match through one cell.</summary>
    public MatchData? CheckMatch(int boardX, int boardY, bool forceDestroy) => throw new NotImplementedException();

    public MatchData? CheckMatch(Point boardPoint, bool forceDestroy) =>
        CheckMatch(boardPoint.X, boardPoint.Y, forceDestroy);
}
