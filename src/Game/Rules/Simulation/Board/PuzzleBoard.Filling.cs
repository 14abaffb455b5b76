namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    public void InitialiseBoard() => throw new NotImplementedException();

    /// <summary>Puts the gems of a board that has been read back in their places.</summary>
    public void CheckBoardIsInitised() => throw new NotImplementedException();

    public void ClearBoard() => throw new NotImplementedException();

    public void FillBoard(bool allowMatches, bool isBoardInitialisation) => throw new NotImplementedException();

    /// <param name="type">-1 leaves the choice to the game.</param>
    public PuzzleGemData CreateGemAtBoardPosition(
        int x, int y, int type, int gemLevel, byte gemMultiplier, bool isBoardInitialisation) =>
        throw new NotImplementedException();
}
