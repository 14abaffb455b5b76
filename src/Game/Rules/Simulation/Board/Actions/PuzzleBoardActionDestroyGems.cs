namespace Ostrevan;

public class PuzzleBoardActionDestroyGems : PuzzleBoardAction
{
    [BlobPack] public List<int>? DestroyedGemIds;

    /// <summary>0 takes the gems off the board without an effect.</summary>
    [BlobPack] public float GemEffectMultiplier;

    [BlobPack] public int[]? ExplodingGemIds;
    [BlobPack] public List<int>? DestroyedRows;
    [BlobPack] public List<int>? DestroyedColumns;

    public PuzzleGemData[]? DestroyedGems;

    public PuzzleBoardActionDestroyGems()
    {
    }

    /// <param name="destroyedGemIds">Taken over, without what cannot be destroyed.</param>
    public PuzzleBoardActionDestroyGems(
        List<int> destroyedGemIds, float gemEffectMultiplier, int[]? explodingGemIds, PuzzleBoard board)
        : base(board)
    {
        destroyedGemIds.RemoveDuplicateValues();
        DestroyedRows = [];
        DestroyedColumns = [];
        CalculateDestroyedRowColumns(destroyedGemIds, board);
        destroyedGemIds.RemoveAll(id => board.GetGem(id) is not { IsLockedForMatch: false });
        DestroyedGemIds = destroyedGemIds;
        ExplodingGemIds = explodingGemIds;
        GemEffectMultiplier = gemEffectMultiplier;
    }

    /// <summary>Notes the rows and columns that are destroyed as a whole.</summary>
    public void CalculateDestroyedRowColumns(List<int> destroyedGemIds, PuzzleBoard board)
    {
        var hitsByRow = new int[board.BoardHeight];
        var hitsByColumn = new int[board.BoardWidth];
        foreach (var id in destroyedGemIds)
        {
            if (!board.DoesGemIdExist(id)) continue;
            board.GetBoardPositionFromId(id, out var x, out var y);
            hitsByRow[y]++;
            hitsByColumn[x]++;
        }
        AddFull(DestroyedColumns ??= [], hitsByColumn, board.BoardHeight);
        AddFull(DestroyedRows ??= [], hitsByRow, board.BoardWidth);
    }

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard)
    {
        if (DestroyedGemIds is not { Count: > 0 }) return;
        GemDestroyedData? extra = null;
        puzzleBoard.DestroyGems(DestroyedGemIds, GemEffectMultiplier, ref extra, out DestroyedGems);
        if (extra != null)
        {
            if (extra.ExplodedGemIds is { Count: > 0 } exploded)
                ExplodingGemIds = [.. ExplodingGemIds ?? [], .. exploded];
            (DestroyedColumns ??= []).AddUniqueRange(extra.DestroyedColumns ?? []);
            (DestroyedRows ??= []).AddUniqueRange(extra.DestroyedRows ?? []);
        }
        puzzleGame.OnGemsDestroyed(
            DestroyedGems, GemEffectMultiplier, resolvingPlayerTurn: false, endTurnOnNoPotentialMatches: IsCheat);
    }

    static void AddFull(List<int> lines, int[] hits, int length)
    {
        for (var line = 0; line < hits.Length; line++)
            if (hits[line] >= length && !lines.Contains(line)) lines.Add(line);
    }
}
