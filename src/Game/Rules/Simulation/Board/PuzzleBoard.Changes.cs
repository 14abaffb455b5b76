/*
 * Carries out the larger changes to the board: destroying matches, letting gems fall, shuffling
 * and transforming. DestroyMatches removes a match's gems, then what they destroy in turn through
 * DestroyGems, and may leave a big gem behind. That leaves gaps, which DropGems closes and
 * refills. Cells change first and gems learn their new position and id afterwards, so both must
 * agree again before a method returns. Destroying, dropping and transforming clear the undo stack,
 * as recorded swaps no longer fit the board.
 */
namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    /// <summary>Destroys matches with what their gems destroy in turn, and creates the big gems that they leave.
    /// </summary>
    public void DestroyMatches(
        MatchData[] matches, Action<int, GemColor, int>? onBigGemCreated, Action<int, GemColor, int>? onBigGemMatched,
        Func<int, GemColor, int, int>? onPrecreateBigGem, Action<MatchData>? onMatchMade)
    {
        foreach (var match in matches)
        {
            // Read before the callback, so a handler that changes the flag does not affect this
            // match.
            var convertToBigGem = match.ConvertToBigGem;
            onMatchMade?.Invoke(match);
            if (DestroyGemsOf(match, onBigGemMatched) is { ExtraDestroyedGemIds: { } extraIds } extra)
            {
                // The list passed here is also the one inside extra, so ids that are skipped or
                // added during the call change the report as well.
                DestroyGems(extraIds, 1, ref extra!, out var destroyedGems);
                extra.RemoveGemIds(match.Gems!);
                match.SetExtraDestroyedGemData(extra, destroyedGems);
            }
            // Comes after the destruction, which could otherwise hit the new gem in its origin
            // cell.
            if (convertToBigGem) CreateBigGem(match, onBigGemCreated, onPrecreateBigGem);
        }
        ClearMoveUndoStack();
    }

    /// <param name="gemIdsDestroyed">Grows by what the destruction of a gem destroys in turn.</param>
    public void DestroyGems(
        List<int> gemIdsDestroyed, float gemEffectMultiplier, ref GemDestroyedData? gemDestroyedData,
        out PuzzleGemData[] gemsDestroyed)
    {
        var destroyed = new List<PuzzleGemData>();
        // The index advances only after a destruction, because RemoveAt already brings the next id
        // to the same place.
        for (var i = 0; i < gemIdsDestroyed.Count;)
        {
            // Drops empty cells and locked gems, so the list ends up with just the destroyed ids.
            // It also ends chains that lead back: if 4 destroys 7 and 7 names 4 again, 4 is not
            // added twice, and its cell is empty anyway.
            if (GetGem(gemIdsDestroyed[i]) is not { IsLockedForMatch: false } gem)
            {
                gemIdsDestroyed.RemoveAt(i);
                continue;
            }
            destroyed.Add(gem);
            // A multiplier of about zero removes gems without their effect, so no chain starts.
            DestroyGemAtPosition(
                gem.BoardPosition, wasRemoved: gemEffectMultiplier <= float.Epsilon, callOnDestroy: true,
                out var extra);
            if (extra != null)
            {
                if (gemDestroyedData == null) gemDestroyedData = extra;
                else gemDestroyedData.Append(extra);
                gemIdsDestroyed.AddUniqueRange(extra.ExtraDestroyedGemIds ?? []);
            }
            i++;
        }
        gemsDestroyed = [.. destroyed];
        ClearMoveUndoStack();
    }

    /// <summary>Closes the gaps and fills the board up from above.</summary>
    /// <param name="gemsMoved">Copies: first those that fell, then the new ones.</param>
    public void DropGems(out PuzzleGemData[] gemsMoved)
    {
        var moved = new List<PuzzleGemData>();
        // Works upwards from row 0, so each gap takes the nearest free gem above and the gap this
        // leaves is handled later. With gems in rows 0, 3 and 4 of a column, row 1 gets the one
        // from 3 and row 2 the one from 4; rows 3 and 4 then get new gems.
        for (var y = 0; y < BoardHeight; y++)
        {
            for (var x = 0; x < BoardWidth; x++)
            {
                if (BoardGems[x, y] is { } gem) Settle(gem, x, y);
                else PullDown(x, y, moved);
            }
        }
        for (var y = 0; y < BoardHeight; y++)
        {
            for (var x = 0; x < BoardWidth; x++)
            {
                if (BoardGems[x, y] != null) continue;
                moved.Add(
                    new PuzzleGemData(
                        CreateGemAtBoardPosition(x, y, (int)GemColor.None, 0, 1, isBoardInitialisation: false)));
            }
        }
        gemsMoved = [.. moved];
        ClearMoveUndoStack();
    }

    /// <param name="presetGemData">By gem id: "." for a gem that may move.</param>
    /// <returns>Whether the board now has a move and no match.</returns>
    public bool ShuffleBoard(string[]? presetGemData)
    {
        const int MaxPasses = 100;
        // A preset that is null or does not cover the whole board is ignored as a whole.
        if (presetGemData?.Length != BoardWidth * BoardHeight) presetGemData = null;
        var pass = 0;
        // Shuffles at least once, since the test follows the pass; success on the third shuffle
        // leaves pass at 3.
        do ShuffleGems(presetGemData);
        while (++pass < MaxPasses && (HasMatch() || !HasPotentialMatch()));

        // The passes moved gems without telling them, so positions and ids are brought into line
        // once here.
        for (var x = 0; x < BoardWidth; x++)
            for (var y = 0; y < BoardHeight; y++)
                SetGemPosition(BoardGems[x, y], x, y, updateGemPosition: true, forceUpdateId: true);
        return pass < MaxPasses;
    }

    /// <param name="onBigGemCreated">Learns of the gems that have got a new level.</param>
    public void TransformGemsToType(
        int[] gemIds, int newType, bool keepExistingGemLevels, int newBigGemLevels,
        Action<int, int, int>? onBigGemCreated)
    {
        foreach (var id in gemIds)
        {
            if (!DoesGemIdExist(id))
            {
                Debug.LogWarning($"Gem Id {id} is not valid.");
                continue;
            }
            GetBoardPositionFromId(id, out var x, out var y);
            // Has to be read before the gem is replaced; an empty cell counts as level 0.
            var level = BoardGems[x, y]?.GemLevel ?? 0;
            CreateGemAtBoardPosition(
                x, y, newType, keepExistingGemLevels ? level : newBigGemLevels, 1, isBoardInitialisation: false);
            // Going from level 1 to 2 is reported; staying at 2, dropping to 0 or keeping levels
            // is not.
            if (!keepExistingGemLevels && newBigGemLevels >= 1 && newBigGemLevels != level)
                onBigGemCreated?.Invoke(id, newType, newBigGemLevels);
        }
        ClearMoveUndoStack();
    }

    GemDestroyedData? DestroyGemsOf(MatchData match, Action<int, GemColor, int>? onBigGemMatched)
    {
        GemDestroyedData? extra = null;
        foreach (var gem in match.Gems!)
        {
            if (gem.BigLevel > 0) onBigGemMatched?.Invoke(gem.Id, match.MatchColor, gem.BigLevel);
            DestroyGemAtPosition(gem.BoardPoint, wasRemoved: false, callOnDestroy: true, out var extraOfGem);
            // The first result becomes the collecting record, and those of later gems are merged
            // into it.
            if (extra == null) extra = extraOfGem;
            else extra.Append(extraOfGem);
        }
        return extra;
    }

    void CreateBigGem(
        MatchData match, Action<int, GemColor, int>? onBigGemCreated, Func<int, GemColor, int, int>? onPrecreateBigGem)
    {
        // One level for each gem beyond the match size, up to the cap: if MatchSize is 3, a match
        // of 5 gives level 2 unless the cap is lower.
        var naturalLevel = Math.Min(match.Size - Variables.MatchSize, Variables.MaxNaturalBigGemLevel);
        if (naturalLevel < 1)
        {
            Debug.LogError($"BigGemLevel ({naturalLevel}) is not high enough to create a big gem");
            return;
        }
        var origin = match.OriginBoardLocation;
        var id = GetGemId(origin);
        // The callback may replace the level, and its answer is used without applying the cap
        // again.
        var level = onPrecreateBigGem?.Invoke(id, match.MatchColor, naturalLevel) ?? naturalLevel;
        CreateGemAtBoardPosition(
            origin.X, origin.Y, (int)match.MatchColor, level, 1, isBoardInitialisation: false);
        onBigGemCreated?.Invoke(id, match.MatchColor, level);
        match.BigGemLevel = level;
        // Keeps the natural level recoverable: 2 raised to 3 stores level 3 and modifier 1. Both
        // are set after onBigGemCreated has run.
        match.BigGemLevelModifier = level - naturalLevel;
    }

    void ShuffleGems(string[]? presetGemData)
    {
        List<Point> cells = [];
        List<PuzzleGemData> gems = [];
        for (var x = 0; x < BoardWidth; x++)
        {
            for (var y = 0; y < BoardHeight; y++)
            {
                // Needs a full board; an empty cell would fail on the next line.
                var gem = BoardGems[x, y]!;
                // Unlocks gems that stay in place too, as it precedes both exclusions.
                gem.IsLockedForMatch = false;
                if (presetGemData != null && presetGemData[GetGemId(x, y)] != ".") continue;
                if (!gem.Color.MovesOnBoardShuffle()) continue;
                cells.Add(new Point(x, y));
                gems.Add(gem);
            }
        }
        cells.Shuffle(PuzzleGame.GameRNGoddess);
        // The cells are the same ones the gems came from, only reordered, so no gem is lost and no
        // fixed one overwritten.
        for (var i = 0; i < gems.Count; i++) SetGemPosition(gems[i], cells[i]);
    }

    void Settle(PuzzleGemData gem, int x, int y)
    {
        // A mismatch is only logged; the gem then takes over the position of its cell.
        if (gem.Id != GetGemId(x, y))
        {
            GetBoardPositionFromId(gem.Id, out var gemX, out var gemY);
            Debug.LogWarning(
                $"Our board position for the gem at {x}, {y} does not match! ({gemX}, {gemY})");
        }
        gem.SetBoardPosition(x, y, GetGemId(x, y), forceUpdateId: false);
    }

    /// <summary>Locked gems stay where they are; those above fall past them.</summary>
    void PullDown(int x, int y, List<PuzzleGemData> moved)
    {
        // If no free gem lies above, the cell stays empty for DropGems to fill.
        for (var above = y + 1; above < BoardHeight; above++)
        {
            if (BoardGems[x, above] is not { IsLockedForMatch: false } gem) continue;
            SetGemPosition(gem, x, y, updateGemPosition: true);
            // Copied after the move, so the report shows the new position and not later changes.
            moved.Add(new PuzzleGemData(gem));
            BoardGems[x, above] = null;
            return;
        }
    }
}
