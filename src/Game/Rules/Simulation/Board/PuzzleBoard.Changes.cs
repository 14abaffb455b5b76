namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    public void DestroyMatches(
        MatchData[] matches, Action<int, GemColor, int>? onBigGemCreated, Action<int, GemColor, int>? onBigGemMatched,
        Func<int, GemColor, int, int>? onPrecreateBigGem, Action<MatchData>? onMatchMade) =>
        throw new NotImplementedException();

    /// <param name="gemIdsDestroyed">Grows by what the destruction of a gem destroys in turn.</param>
    public void DestroyGems(
        List<int> gemIdsDestroyed, float gemEffectMultiplier, ref GemDestroyedData? gemDestroyedData,
        out PuzzleGemData[] gemsDestroyed) =>
        throw new NotImplementedException();

    /// <summary>Closes the gaps and fills the board up from above.</summary>
    public void DropGems(out PuzzleGemData[] gemsMoved) => throw new NotImplementedException();

    /// <param name="presetGemData">By gem id: "." for a gem that may move.</param>
    /// <returns>Whether the board now has a move and no match.</returns>
    public bool ShuffleBoard(string[]? presetGemData) => throw new NotImplementedException();

    public void TransformGemsToType(
        int[] gemIds, int newType, bool keepExistingGemLevels, int newBigGemLevels,
        Action<int, int, int>? onBigGemCreated) =>
        throw new NotImplementedException();
}
