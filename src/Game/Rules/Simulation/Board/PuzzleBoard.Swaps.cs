namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    /// <param name="character">Pays for the move; none outside battles.</param>
    /// <param name="overrideAllowNonMatchMoves">In place of the game variable.</param>
    public SwapCode SwapGemsAction(
        int characterId, Point boardPosition1, Point boardPosition2, bool lockGemsIfValid, PuzzleCharacter? character,
        bool freeAction, out List<int>? lockedGemIds, bool? overrideAllowNonMatchMoves = null) =>
        throw new NotImplementedException();

    public void PushSwapAction(PuzzleBoardActionSwapGems action) => ActiveTurnSwapStack.Add(action);

    public PuzzleBoardActionSwapGems PopLastSwapAction() => throw new NotImplementedException();

    public void ClearMoveUndoStack() => ActiveTurnSwapStack.Clear();

    public virtual void UndoLastSwap(out PuzzleBoardActionSwapGems? lastSwap, out List<int>? newLockedGemIds) =>
        throw new NotImplementedException();

    public void LockMatchGems(MatchData match) => throw new NotImplementedException();

    /// <summary>Locks the gems of all matches; none without a match.</summary>
    public List<int>? LockMatchedGems() => throw new NotImplementedException();
}
