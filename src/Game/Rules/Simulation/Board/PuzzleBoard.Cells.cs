namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    /// <summary>None for a cell outside the board.</summary>
    public PuzzleGemData? GetGem(int x, int y) => throw new NotImplementedException();

    public PuzzleGemData? GetGem(Point boardPoint) => GetGem(boardPoint.X, boardPoint.Y);

    public PuzzleGemData? GetGem(int id) => throw new NotImplementedException();

    public int GetGemId(int x, int y) => PuzzleGameUtility.GetGemId(x, y, BoardWidth);

    public int GetGemId(Point boardPoint) => PuzzleGameUtility.GetGemId(boardPoint, BoardWidth);

    public void GetBoardPositionFromId(int gemId, out int x, out int y) =>
        PuzzleGameUtility.GetBoardPositionFromId(gemId, BoardWidth, out x, out y);

    public bool DoesPointExist(int x, int y) => throw new NotImplementedException();

    public bool DoesPointExist(Point boardPoint) => DoesPointExist(boardPoint.X, boardPoint.Y);

    public bool DoesGemIdExist(int gemId) => gemId.IsInRange(BoardWidth * BoardHeight);

    public void DestroyGemAtPosition(
        int x, int y, bool wasRemoved, bool callOnDestroy, out GemDestroyedData? extraDestroyedGems) =>
        throw new NotImplementedException();

    public void DestroyGemAtPosition(
        Point boardPoint, bool wasRemoved, bool callOnDestroy, out GemDestroyedData? extraDestroyedGems) =>
        DestroyGemAtPosition(boardPoint.X, boardPoint.Y, wasRemoved, callOnDestroy, out extraDestroyedGems);

    public void DestroyGemAtPosition(
        int gemId, bool wasRemoved, bool callOnDestroy, out GemDestroyedData? extraDestroyedGems) =>
        throw new NotImplementedException();

    /// <param name="updateGemPosition">Whether the gem learns of its new place.</param>
    public void SetGemPosition(
        PuzzleGemData? gem, int boardX, int boardY, bool updateGemPosition = false, bool forceUpdateId = false) =>
        throw new NotImplementedException();

    public void SetGemPosition(PuzzleGemData? gem, Point boardPoint) => SetGemPosition(gem, boardPoint.X, boardPoint.Y);

    public void SetBigGemLevels(int[]? gemIds, int[]? newBigGemLevels) => throw new NotImplementedException();

    public void SetGemMultipliers(int[]? gemIds, byte[]? newGemMultipliers) => throw new NotImplementedException();

    public int CountGemsOfColor(GemColor color) => throw new NotImplementedException();

    public int CountGemsOfType(int type) => throw new NotImplementedException();

    public bool HasLockedGems() => throw new NotImplementedException();
}
