namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    /// <param name="character">Pays for the move; none outside battles.</param>
    /// <param name="overrideAllowNonMatchMoves">In place of the game variable.</param>
    public SwapCode SwapGemsAction(
        int characterId, Point boardPosition1, Point boardPosition2, bool lockGemsIfValid, PuzzleCharacter? character,
        bool freeAction, out List<int>? lockedGemIds, bool? overrideAllowNonMatchMoves = null)
    {
        lockedGemIds = null;
        if (GetGem(boardPosition1) is not { } gem1 || GetGem(boardPosition2) is not { } gem2) return SwapCode.Error;
        if (!AreNeighbours(boardPosition1, boardPosition2)) return SwapCode.Error;
        if (!gem1.CanSwap || !gem2.CanSwap) return SwapCode.Locked;

        SetGemPosition(gem1, boardPosition2);
        SetGemPosition(gem2, boardPosition1);
        if (!(overrideAllowNonMatchMoves ?? Variables.AllowNonMatchMoves)
            && CheckMatch(boardPosition2, forceDestroy: false) == null && CheckMatch(boardPosition1, forceDestroy: false) == null)
        {
            SetGemPosition(gem1, boardPosition1);
            SetGemPosition(gem2, boardPosition2);
            return SwapCode.Invalid;
        }

        if (lockGemsIfValid) lockedGemIds = LockMatchesOf(GetGemId(boardPosition2), GetGemId(boardPosition1));
        gem1.SetBoardPosition(boardPosition2, GetGemId(boardPosition2), forceUpdateId: false);
        gem2.SetBoardPosition(boardPosition1, GetGemId(boardPosition1), forceUpdateId: false);
        if (freeAction) return SwapCode.Valid;

        if (character == null) UseAction(characterId, 1, 0);
        else if (character.IsPlayer) UseAction(characterId, 1, character.Stats.SpeedValue);
        else UseAIAction(characterId, 1, character.Stats.SpeedValue);
        return SwapCode.Valid;
    }

    public void PushSwapAction(PuzzleBoardActionSwapGems action) => ActiveTurnSwapStack.Add(action);

    public PuzzleBoardActionSwapGems PopLastSwapAction()
    {
        var swap = ActiveTurnSwapStack[^1];
        ActiveTurnSwapStack.RemoveAt(ActiveTurnSwapStack.Count - 1);
        return swap;
    }

    public void ClearMoveUndoStack() => ActiveTurnSwapStack.Clear();

    /// <summary>Takes the last swap back and gives its move back.</summary>
    /// <param name="newLockedGemIds">The gems that make a match after that.</param>
    public virtual void UndoLastSwap(out PuzzleBoardActionSwapGems? lastSwap, out List<int>? newLockedGemIds)
    {
        lastSwap = null;
        newLockedGemIds = null;
        if (ActiveTurnSwapStack.Count == 0) return;
        lastSwap = PopLastSwapAction();
        foreach (var id in lastSwap.LockedGemIds ?? [])
            if (GetGem(id) is { } gem) gem.IsLockedForMatch = false;
        SwapGemsAction(
            lastSwap.ActiveTurnCharacterId, lastSwap.SwapPoint, lastSwap.OriginPoint, lockGemsIfValid: false,
            character: null, freeAction: true, out _, overrideAllowNonMatchMoves: true);
        newLockedGemIds = LockMatchedGems();
        MoveCounters[lastSwap.ActiveTurnCharacterId]++;
    }

    public void LockMatchGems(MatchData match)
    {
        foreach (var entry in match.Gems!)
        {
            if (GetGem(entry.BoardPoint) is { } gem) gem.IsLockedForMatch = true;
            else Debug.Log($"gem at {entry.BoardPoint.X}, {entry.BoardPoint.Y} is null?!");
        }
    }

    /// <summary>Locks the gems of all matches, and no others; none without a match.</summary>
    public List<int>? LockMatchedGems()
    {
        // Those of a match that has lost a gem since would stay where they are.
        foreach (var gem in BoardGems)
            if (gem != null) gem.IsLockedForMatch = false;
        FindAllMatches(foundMatches, stopOnMatchFound: false);
        return LockMatches(_ => true);
    }

    bool AreNeighbours(Point a, Point b)
    {
        var distanceX = Math.Abs(a.X - b.X);
        var distanceY = Math.Abs(a.Y - b.Y);
        return distanceX <= 1 && distanceY <= 1
            && (distanceX + distanceY == 1 || distanceX + distanceY == 2 && Variables.AllowDiagonalMatches);
    }

    List<int>? LockMatchesOf(int gemId, int otherGemId)
    {
        FindAllMatches(foundMatches, stopOnMatchFound: false);
        return LockMatches(match => match.HasGemId(gemId) || match.HasGemId(otherGemId));
    }

    List<int>? LockMatches(Predicate<MatchData> isWanted)
    {
        List<int>? ids = null;
        foreach (var match in foundMatches)
        {
            if (!isWanted(match)) continue;
            LockMatchGems(match);
            ids ??= [];
            foreach (var gem in match.Gems!) ids.Add(gem.Id);
        }
        return ids;
    }
}
