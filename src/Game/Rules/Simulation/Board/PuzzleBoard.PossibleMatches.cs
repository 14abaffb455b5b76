namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    /// <summary>The swaps that would make a match, each listed from the gem that moves.</summary>
    public List<MatchData> GetPossibleMatches(bool endOnceFound) => throw new NotImplementedException();

    public bool HasPotentialMatch() => GetPossibleMatches(true).Count > 0;

    public void CheckPossibleMatch(int boardX, int boardY, List<MatchData> matches, bool checkForBlobMatches) =>
        throw new NotImplementedException();

    public void CheckMatchFromPosition(
        List<MatchData> matches, PuzzleGemData gem, int boardX, int boardY, int moveDirectionIdx,
        bool checkForBlobMatches) =>
        throw new NotImplementedException();

    /// <summary>The match that a swap would make; the board is as before afterwards.</summary>
    public MatchData? GetPossibleMatchOnSwap(
        PuzzleGemData movingGem, int boardX, int boardY, int otherBoardX, int otherBoardY, bool checkForBlobMatches,
        bool checkBothGems) =>
        throw new NotImplementedException();

    /// <summary>Whether the cell continues a run of this colour.</summary>
    public bool CheckGemAndAddToMatch(int x, int y, GemColor gemColor, out PuzzleGemData? gem) =>
        throw new NotImplementedException();
}
