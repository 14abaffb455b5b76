namespace Ostrevan;

// What becomes of destroyed, dropped and changed gems.
public partial class PuzzleGame
{
    MatchData[] ActiveCharacterMatches = [];

    /// <summary>The gems that effects have destroyed for the active character; they count at the end of the turn.
    /// </summary>
    public MatchData[] GetActiveCharacterMatches() => ActiveCharacterMatches;

    /// <summary>The value of those gems by colour.</summary>
    public int[] GetStagedGemCounts()
    {
        var counts = new int[(int)GemColor.BaseGemTypeCount];
        foreach (var match in ActiveCharacterMatches)
            counts[(int)match.MatchColor] += match.Gems!.Sum(gem =>
                Variables.BigGemLevelMultipliers.SafeGet(gem.BigLevel, Variables.MaxBigGemLevelMultiplier));
        return counts;
    }

    public void DestroyMatches(MatchData[] matchesDestroyed, Action<MatchData>? onMatchMade) =>
        PuzzleBoard.DestroyMatches(
            matchesDestroyed, OnBigGemCreated, OnBigGemMatched, OnPrecreateBigGem, onMatchMade);

    /// <param name="gemEffectMultiplier">0 for gems that have no effect.</param>
    public virtual void OnGemsDestroyed(
        PuzzleGemData?[] gemsDestroyed, float gemEffectMultiplier, bool resolvingPlayerTurn,
        bool endTurnOnNoPotentialMatches)
    {
        if (gemEffectMultiplier > 0)
            ActiveCharacterMatches = [.. ActiveCharacterMatches, .. MatchesByColor(gemsDestroyed)];
        PuzzleBoard.ClearMoveUndoStack();
        Instance.QueueAction(new PuzzleBoardActionDropGems(
            ActiveCharacterId, PuzzleBoard, resolvingPlayerTurn, null, null, endTurnOnNoPotentialMatches));
    }

    public virtual void OnBigGemCreated(int gemId, GemColor color, int level) { }

    public virtual void OnBigGemMatched(int gemId, GemColor color, int level) { }

    /// <summary>Returns the level that the gem gets.</summary>
    public virtual int OnPrecreateBigGem(int gemId, GemColor color, int level) => level;

    public virtual void OnGemsHaveDropped(PuzzleGemData[] gemsMoved) => InvokeOnGemDropped(gemsMoved);

    public virtual void OnGemsTransformed(PuzzleBoardActionTransformGems action) { }

    /// <summary>Clears the whole board, without effect, so that it is filled anew.</summary>
    public virtual void OnNoPossibleMatchesRemaining()
    {
        List<int> allGemIds = [.. Enumerable.Range(0, PuzzleBoard.BoardWidth * PuzzleBoard.BoardHeight)];
        Instance.QueueAction(new PuzzleBoardActionDestroyGems(allGemIds, 0, [], PuzzleBoard));
    }

    static List<MatchData> MatchesByColor(PuzzleGemData?[] gems)
    {
        List<MatchData> matches = [];
        foreach (var gem in gems)
        {
            if (gem == null || gem.Color == GemColor.None) continue;
            if (matches.Find(match => match.MatchColor == gem.Color) is { } match) match.AddToMatch(gem);
            else matches.Add(new MatchData(gem));
        }
        return matches;
    }
}
