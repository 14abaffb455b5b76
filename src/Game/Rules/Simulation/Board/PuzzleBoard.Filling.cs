namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    /// <summary>A board that can be filled takes far fewer.</summary>
    const int MaxFillPasses = 1000;

    /// <summary>Fills a new board, so that it has a move and no match.</summary>
    public void InitialiseBoard()
    {
        for (var pass = 0; pass < MaxFillPasses; pass++)
        {
            ClearBoard();
            FillBoard(allowMatches: false, isBoardInitialisation: true);
            Initialised = HasPotentialMatch();
            if (Initialised) return;
        }
        throw new InvalidOperationException($"No board of {BoardWidth} x {BoardHeight} has a move.");
    }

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
                gem.SetBoardPosition(x, y, GetGemId(x, y), forceUpdateId: false);
            }
        }
        Initialised = true;
    }

    public void ClearBoard() => Array.Clear(BoardGems);

    /// <summary>Fills the empty cells from a bag of colours and, when that is empty, with what the game picks.
    /// </summary>
    /// <param name="isBoardInitialisation">Whether no colour may exceed its share of the board.</param>
    public void FillBoard(bool allowMatches, bool isBoardInitialisation)
    {
        var bag = ShuffledColors();
        var next = 0;
        List<MatchData> matches = [];
        for (var pass = 1; pass <= MaxFillPasses; pass++)
        {
            for (var x = 0; x < BoardWidth; x++)
                for (var y = 0; y < BoardHeight; y++)
                    if (BoardGems[x, y] == null)
                        CreateGemAtBoardPosition(
                            x, y, (int)(next < bag.Count ? bag[next++] : GemColor.None), 0, 1, isBoardInitialisation);

            var gemsByColor = isBoardInitialisation ? GemIdsByColor() : [];
            if (!allowMatches) DestroyOrigins(matches);
            var isBalanced = matches.Count > 0 || DestroySurplus(gemsByColor);
            if (!isBalanced || matches.Count > 0) continue;
            if (!allowMatches) Debug.Log($"{pass} total populate attempts");
            ClearMoveUndoStack();
            return;
        }
        throw new InvalidOperationException(
            $"A board of {BoardWidth} x {BoardHeight} cannot be filled with at most {GameData!.MaxSingleManaGems} gems "
            + $"of each colour and {GameData.MaxPowerGems} power gems.");
    }

    /// <param name="type">-1 leaves the choice to the game.</param>
    public PuzzleGemData CreateGemAtBoardPosition(
        int x, int y, int type, int gemLevel, byte gemMultiplier, bool isBoardInitialisation)
    {
        if (GetGem(x, y) is { } oldGem) PuzzleGame.InvokeOnGemRemoved(oldGem);
        var gem = PuzzleGame.InvokeCreateGem(x, y, type, gemLevel, gemMultiplier, isBoardInitialisation);
        BoardGems[x, y] = gem;
        PuzzleGame.InvokeOnGemCreated(gem);
        return gem;
    }

    List<GemColor> ShuffledColors()
    {
        List<GemColor> bag = [.. Enumerable.Repeat(GemColor.Power, GameData!.MaxPowerGems)];
        for (var color = GemColor.Blue; color <= GemColor.Purple; color++)
            bag.AddRange(Enumerable.Repeat(color, GameData.MaxSingleManaGems));
        bag.Shuffle(PuzzleGame.GameRNGoddess);
        return bag;
    }

    List<int>[] GemIdsByColor()
    {
        var ids = new List<int>[(int)GemColor.BaseGemTypeCount];
        for (var color = 0; color < ids.Length; color++) ids[color] = [];
        for (var x = 0; x < BoardWidth; x++)
            for (var y = 0; y < BoardHeight; y++)
                if (BoardGems[x, y] is { } gem && ((int)gem.Color).IsInRange(ids))
                    ids[(int)gem.Color].Add(GetGemId(x, y));
        return ids;
    }

    /// <summary>Breaks every match at its origin.</summary>
    void DestroyOrigins(List<MatchData> matches)
    {
        FindAllMatches(matches, stopOnMatchFound: false);
        foreach (var match in matches)
        {
            Debug.Log($"{match.MatchColor} Match found, destroying origin gem at {match.OriginBoardLocation}");
            DestroyGemAtPosition(match.OriginBoardLocation, wasRemoved: false, callOnDestroy: false, out _);
        }
    }

    /// <summary>Returns whether no colour had too many gems.</summary>
    bool DestroySurplus(List<int>[] gemsByColor)
    {
        var isBalanced = true;
        for (var color = 0; color < gemsByColor.Length; color++)
        {
            var cap = color == (int)GemColor.Power ? GameData!.MaxPowerGems : GameData!.MaxSingleManaGems;
            while (gemsByColor[color].Count > cap)
            {
                var gemId = gemsByColor[color].GetRandomAndRemove(PuzzleGame.GameRNGoddess);
                DestroyGemAtPosition(gemId, wasRemoved: false, callOnDestroy: true, out _);
                isBalanced = false;
            }
        }
        return isBalanced;
    }
}
