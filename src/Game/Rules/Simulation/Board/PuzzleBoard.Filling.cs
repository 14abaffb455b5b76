namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    public void InitialiseBoard() => throw new NotImplementedException();

    /// <summary>Puts the gems of a board that has been read back in their places.</summary>
    public void CheckBoardIsInitised()
    {
        Initialised = false;
        for (var x = 0; x < BoardWidth; x++)
        {
            for (var y = 0; y < BoardHeight; y++)
            {
                if (GetGem(x, y) is not { } gem)
                {
                    Debug.LogError($"Puzzle Board is not initialised. Gem at {x},{y} is null!");
                    return;
                }
                gem.SetBoardPosition(x, y, GetGemId(x, y), false);
            }
        }
        Initialised = true;
    }

    public void ClearBoard() => throw new NotImplementedException();

    public void FillBoard(bool allowMatches, bool isBoardInitialisation) => throw new NotImplementedException();

    /// <param name="type">-1 leaves the choice to the game.</param>
    public PuzzleGemData CreateGemAtBoardPosition(
        int x, int y, int type, int gemLevel, byte gemMultiplier, bool isBoardInitialisation) =>
        throw new NotImplementedException();
}
