namespace Ostrevan;

public partial class PuzzleGame
{
    MatchData[] ActiveCharacterMatches = [];

    /// <summary>The gems that effects have destroyed for the active character; they count at the end of the turn.
    /// </summary>
    public MatchData[] GetActiveCharacterMatches() => ActiveCharacterMatches;

    /// <summary>The value of those gems by colour.</summary>
    public int[] GetStagedGemCounts() => throw new NotImplementedException();

    public int GetGemId(int x, int y) => PuzzleBoard.GetGemId(x, y);

    public void GetBoardPositionFromId(int gemId, out int x, out int y) =>
        PuzzleBoard.GetBoardPositionFromId(gemId, out x, out y);

    public GemColor GetGemColor(int x, int y) => PuzzleBoard.GetGem(x, y)!.Color;

    public GemColor GetGemColor(int gemId) => PuzzleBoard.GetGem(gemId)!.Color;

    public int GetGemType(int x, int y) => PuzzleBoard.GetGem(x, y)!.Type;

    public int GetGemType(int gemId) => PuzzleBoard.GetGem(gemId)!.Type;

    public bool GetGemLocked(int gemId) => PuzzleBoard.GetGem(gemId)!.IsLockedForMatch;

    public int GetGemLevel(Point point) => PuzzleBoard.GetGem(point)?.GemLevel ?? 0;

    public int GetGemLevel(int x, int y) => PuzzleBoard.GetGem(x, y)?.GemLevel ?? 0;

    public int GetGemLevel(int gemId) => PuzzleBoard.GetGem(gemId)?.GemLevel ?? 0;

    public virtual List<int> GetGemsIdsInTargetType(TargetGemType targetType) => throw new NotImplementedException();

    /// <summary>-1 without a big gem.</summary>
    public virtual int GetFirstBigGemId() => throw new NotImplementedException();

    public virtual void DestroyMatches(MatchData[] matchesDestroyed, Action<MatchData>? onMatchMade) =>
        throw new NotImplementedException();

    public virtual void OnGemsDestroyed(
        PuzzleGemData?[] gemsDestroyed, float gemEffectMultiplier, bool resolvingPlayerTurn,
        bool endTurnOnNoPotentialMatches) =>
        throw new NotImplementedException();

    public virtual void OnBigGemCreated(int gemId, GemColor color, int level) { }

    public virtual void OnBigGemMatched(int gemId, GemColor color, int level) { }

    /// <summary>Returns the level that the gem gets.</summary>
    public virtual int OnPrecreateBigGem(int gemId, GemColor color, int level) => level;

    public virtual void OnGemsHaveDropped(PuzzleGemData[] gemsMoved) => throw new NotImplementedException();

    public virtual void OnGemsTransformed(PuzzleBoardActionTransformGems action) { }

    public virtual void OnNoPossibleMatchesRemaining() => throw new NotImplementedException();
}
