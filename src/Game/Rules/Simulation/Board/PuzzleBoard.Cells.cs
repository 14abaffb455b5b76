/*
 * Gives access to the board's cells by coordinates, point or gem id, and makes the basic changes
 * to them. An id stands for a cell and is converted with the board's width, so it changes when a
 * gem moves. The lookups end in GetGem(x, y), which tolerates cells outside the board, whereas the
 * writing methods index BoardGems directly and need a valid cell. Batch changes and counts run
 * through the two private helpers at the end.
 */
namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    /// <summary>None for a cell outside the board.</summary>
    public PuzzleGemData? GetGem(int x, int y) => DoesPointExist(x, y) ? BoardGems[x, y] : null;

    public PuzzleGemData? GetGem(Point boardPoint) => GetGem(boardPoint.X, boardPoint.Y);

    public PuzzleGemData? GetGem(int id)
    {
        GetBoardPositionFromId(id, out var x, out var y);
        return GetGem(x, y);
    }

    public int GetGemId(int x, int y) => PuzzleGameUtility.GetGemId(x, y, BoardWidth);

    public int GetGemId(Point boardPoint) => PuzzleGameUtility.GetGemId(boardPoint, BoardWidth);

    public void GetBoardPositionFromId(int gemId, out int x, out int y) =>
        PuzzleGameUtility.GetBoardPositionFromId(gemId, BoardWidth, out x, out y);

    public bool DoesPointExist(int x, int y) =>
        x.IsInRange(BoardGems.GetLength(0)) && y.IsInRange(BoardGems.GetLength(1));

    public bool DoesPointExist(Point boardPoint) => DoesPointExist(boardPoint.X, boardPoint.Y);

    /// <summary>
    /// Checks only the range of the id; the cell may still be empty.
    /// </summary>
    public bool DoesGemIdExist(int gemId) => gemId.IsInRange(BoardWidth * BoardHeight);

    /// <param name="wasRemoved">Whether the gem only leaves the board, without an effect.</param>
    /// <param name="callOnDestroy">Whether the game learns of it.</param>
    public void DestroyGemAtPosition(
        int x, int y, bool wasRemoved, bool callOnDestroy, out GemDestroyedData? extraDestroyedGems)
    {
        extraDestroyedGems = null;
        // An empty cell raises no events but is still cleared below.
        if (callOnDestroy && GetGem(x, y) is { } gem)
        {
            // Both calls run while the gem is still in its cell. What the first one returns is
            // only passed on: the caller has to destroy those further gems.
            if (!wasRemoved) extraDestroyedGems = PuzzleGame.InvokeOnGemDestroyed(gem);
            PuzzleGame.InvokeOnGemRemoved(gem);
        }
        BoardGems[x, y] = null;
        // A recorded swap may involve the gem that is now gone, so it can no longer be taken back.
        ClearMoveUndoStack();
    }

    public void DestroyGemAtPosition(
        Point boardPoint, bool wasRemoved, bool callOnDestroy, out GemDestroyedData? extraDestroyedGems) =>
        DestroyGemAtPosition(boardPoint.X, boardPoint.Y, wasRemoved, callOnDestroy, out extraDestroyedGems);

    public void DestroyGemAtPosition(
        int gemId, bool wasRemoved, bool callOnDestroy, out GemDestroyedData? extraDestroyedGems)
    {
        GetBoardPositionFromId(gemId, out var x, out var y);
        DestroyGemAtPosition(x, y, wasRemoved, callOnDestroy, out extraDestroyedGems);
    }

    /// <param name="updateGemPosition">Whether the gem learns of its new place.</param>
    public void SetGemPosition(
        PuzzleGemData? gem, int boardX, int boardY, bool updateGemPosition = false, bool forceUpdateId = false)
    {
        // Overwrites whatever was here and leaves the gem's former cell alone; a caller that moves
        // a gem must empty or refill that cell.
        BoardGems[boardX, boardY] = gem;
        // Without the update the gem keeps its old position and id, which ShuffleBoard relies on
        // between passes and corrects at the end.
        if (updateGemPosition) gem?.SetBoardPosition(boardX, boardY, GetGemId(boardX, boardY), forceUpdateId);
    }

    public void SetGemPosition(PuzzleGemData? gem, Point boardPoint) => SetGemPosition(gem, boardPoint.X, boardPoint.Y);

    public void SetBigGemLevels(int[]? gemIds, int[]? newBigGemLevels) =>
        ChangeGems(gemIds, newBigGemLevels, nameof(newBigGemLevels), (gem, level) => gem.SetBigGemLevel(level));

    public void SetGemMultipliers(int[]? gemIds, byte[]? newGemMultipliers) =>
        ChangeGems(
            gemIds, newGemMultipliers, nameof(newGemMultipliers),
            (gem, multiplier) => gem.SetDamageMultiplier(multiplier));

    public int CountGemsOfColor(GemColor color) => CountGems(gem => gem.Color == color);

    public int CountGemsOfType(int type) => CountGems(gem => gem.Type == type);

    public bool HasLockedGems() => CountGems(gem => gem.IsLockedForMatch) > 0;

    int CountGems(Predicate<PuzzleGemData> isWanted)
    {
        var count = 0;
        foreach (var gem in BoardGems)
            if (gem != null && isWanted(gem)) count++;
        return count;
    }

    void ChangeGems<T>(int[]? gemIds, T[]? values, string name, Action<PuzzleGemData, T> change)
    {
        // A missing array is logged and changes nothing, while unequal lengths throw before the
        // first gem is touched.
        if (gemIds == null || values == null)
        {
            Debug.LogError($"Error: gemIds is {gemIds} and {name} is {values}");
            return;
        }
        if (gemIds.Length != values.Length)
            throw new ArgumentException(
                $"GemIds length ({gemIds.Length}) does no match {name} length ({values.Length})!");

        // Ids and values pair up by index: ids 3 and 8 with levels 1 and 2 give gem 3 level 1 and
        // gem 8 level 2. An id without a gem loses only its own pair.
        for (var i = 0; i < gemIds.Length; i++)
        {
            if (GetGem(gemIds[i]) is { } gem) change(gem, values[i]);
            else Debug.LogWarning($"No gem for id {gemIds[i]}?");
        }
    }
}
