using System.Runtime.CompilerServices;

namespace Ostrevan;

// What the game's scripts want to know about the board.
public partial class PuzzleGame
{
    protected virtual float Query_RandomValue() => GameRNGoddess.rand();

    /// <summary>-1 outside the board.</summary>
    protected LuaValue Query_GemId(int boardX, int boardY) =>
        PuzzleBoard.DoesPointExist(boardX, boardY) ? PuzzleBoard.GetGemId(boardX, boardY) : -1;

    protected LuaValue[] Query_GemIdToBoardPosition(int gemId)
    {
        var (x, y) = CellOf(gemId);
        return [x, y];
    }

    protected LuaValue Query_GemColor(int boardX, int boardY) => (int)(GemAt(boardX, boardY)?.Color ?? GemColor.None);

    protected LuaValue Query_GemColorById(int gemId) => (int)(GemOf(gemId)?.Color ?? GemColor.None);

    protected LuaValue Query_GemType(int boardX, int boardY) => GemAt(boardX, boardY)?.Type ?? -1;

    protected LuaValue Query_GemTypeById(int gemId) => GemOf(gemId)?.Type ?? -1;

    protected LuaValue Query_GemLockedById(int gemId) => GemOf(gemId)?.IsLockedForMatch ?? false;

    protected LuaValue Query_GemBigLevelById(int gemId) => GemOf(gemId)?.GemLevel ?? 0;

    protected LuaValue Query_CountGemsOfColor(GemColor color) => PuzzleBoard.CountGemsOfColor(color);

    protected LuaValue Query_CountGemsOfType(int type) => PuzzleBoard.CountGemsOfType(type);

    protected LuaValue Query_CountGemsInFilter(TargetGemType gemFilter) => GetAllGemIdsInFilter(gemFilter).Count;

    protected LuaValue[] Query_BoardDimensions() => [PuzzleBoard.BoardWidth, PuzzleBoard.BoardHeight];

    /// <summary>The types of the gems column by column, -1 for an empty cell.</summary>
    protected LuaValue Query_BoardState()
    {
        var types = new List<int>();
        foreach (var gem in BoardState) types.Add(gem?.Type ?? -1);
        return types.ToLuaTable();
    }

    protected LuaValue Query_GetAllGemIdsInFilter(TargetGemType gemFilter) =>
        GetAllGemIdsInFilter(gemFilter).ToLuaTable();

    protected LuaValue Query_GetRandomGemIdsInFilter(int numGems, TargetGemType gemFilter) =>
        DrawGemIds(numGems, GetAllGemIdsInFilter(gemFilter)).ToLuaTable();

    protected LuaValue Query_GetRandomGemIdsInFilterExcluding(
        int numGems, TargetGemType gemFilter, int[]? excludedGemIds) =>
        DrawGemIds(numGems, GetAllGemIdsInFilter(gemFilter, excludedGemIds)).ToLuaTable();

    protected LuaValue Query_GetRandomGemIdsNotOfColor(
        int numGems, GemColor color, bool includeLockedGems, bool includeBigGems) =>
        DrawGemIds(numGems, GetAllGemIdsNotOfColor(color, includeLockedGems, includeBigGems)).ToLuaTable();

    protected LuaValue Query_GetRandomGemIdsOfColor(
        int numGems, GemColor color, bool includeLockedGems, bool includeBigGems) =>
        DrawGemIds(numGems, GetAllGemIdsOfColor(color, includeLockedGems, includeBigGems)).ToLuaTable();

    protected LuaValue Query_GetRandomGemIdsOfType(
        int numGems, int type, bool includeLockedGems, bool includeBigGems) =>
        DrawGemIds(numGems, GetAllGemIdsOfType(type, includeLockedGems, includeBigGems)).ToLuaTable();

    protected LuaValue Query_GetColumnGemIdsById(int gemId)
    {
        var (x, _) = CellOf(gemId);
        return GemIdsOfCells(x, x, 0, PuzzleBoard.BoardHeight - 1).ToLuaTable();
    }

    protected LuaValue Query_GetRowGemIdsById(int gemId)
    {
        var (_, y) = CellOf(gemId);
        return GemIdsOfCells(0, PuzzleBoard.BoardWidth - 1, y, y).ToLuaTable();
    }

    protected LuaValue Query_GetSurroundingGemIdsById(int gemId)
    {
        var (x, y) = CellOf(gemId);
        var ids = GemIdsOfCells(
            Math.Max(x - 1, 0), Math.Min(x + 1, PuzzleBoard.BoardWidth - 1), Math.Max(y - 1, 0),
            Math.Min(y + 1, PuzzleBoard.BoardHeight - 1));
        ids.Remove(gemId);
        return ids.ToLuaTable();
    }

    /// <summary>The gems on one side of a gem; a diagonal direction gives a quarter of the board.</summary>
    protected LuaValue Query_GetGemIdsDirectionalById(int gemId, int dirX, int dirY)
    {
        if (PuzzleBoard.GetGem(gemId) == null) return Array.Empty<int>().ToLuaTable();
        var (x, y) = CellOf(gemId);
        var ids = GemIdsOfCells(
            dirX < 0 ? 0 : x, dirX > 0 ? PuzzleBoard.BoardWidth - 1 : x, dirY < 0 ? 0 : y,
            dirY > 0 ? PuzzleBoard.BoardHeight - 1 : y);
        ids.RemoveAll(id => id == gemId || PuzzleBoard.GetGem(id) == null);
        return ids.ToLuaTable();
    }

    /// <summary>Gems that would let a player make a match if they had the colour that follows. It draws even when there are none, which
    /// gives nil.</summary>
    protected LuaValue[] Query_GetRandomMatchOpening(int size, GemColor color, int lacks)
    {
        var openings = new MatchOpenings(PuzzleBoard).Find(size, color, lacks);
        var place = (int)Math.Ceiling((double)Query_RandomValue() * openings.Count);
        if (openings.Count == 0) return [LuaValue.Nil];
        var (gemIds, found) = openings[Math.Max(0, place - 1)];
        return [gemIds.ToLuaTable(), (int)found];
    }

    protected LuaValue Query_HasMatchMove(GemColor color) => new MatchOpenings(PuzzleBoard).HasMove(color);

    /// <summary>A gem that is not on the board yet: the script hands it back when it is asked to create one.</summary>
    protected PuzzleGemData Query_NewGem(
        GemColor color, int gemType, int gemLevel, int boardX, int boardY, byte multiplier) =>
        new(color, gemType, gemLevel, boardX, boardY, PuzzleBoard.GetGemId(boardX, boardY), multiplier);

    protected LuaValue Query_CascadeCount() => PuzzleBoard.CascadeCount;

    protected LuaValue Query_GameVariablesInt(string propertyName) => GetGameVariablesValue<int>(propertyName);

    protected LuaValue Query_GameVariablesFloat(string propertyName) => GetGameVariablesValue<float>(propertyName);

    protected LuaValue Query_GameVariablesBool(string propertyName) => GetGameVariablesValue<bool>(propertyName);

    /// <summary>From the gem down to the lowest row.</summary>
    protected LuaValue Query_GetGemIdsBelowById(int gemId)
    {
        var (x, y) = CellOf(gemId);
        var ids = GemIdsOfCells(x, x, 0, y - 1);
        ids.Reverse();
        return ids.ToLuaTable();
    }

    (int X, int Y) CellOf(int gemId, [CallerMemberName] string query = "")
    {
        if (!PuzzleBoard.DoesGemIdExist(gemId))
            throw new ArgumentException($"[PuzzleGameLua.{query}] Invalid Gem Id {gemId}");
        PuzzleBoard.GetBoardPositionFromId(gemId, out var x, out var y);
        return (x, y);
    }

    PuzzleGemData? GemOf(int gemId, [CallerMemberName] string query = "")
    {
        var (x, y) = CellOf(gemId, query);
        return BoardState[x, y];
    }

    PuzzleGemData? GemAt(int x, int y, [CallerMemberName] string query = "") =>
        PuzzleBoard.DoesPointExist(x, y)
            ? BoardState[x, y]
            : throw new ArgumentException($"[PuzzleGameLua.{query}] Board point out of bounds ({x}, {y})");

    /// <summary>The ids of a rectangle of cells, column by column, also of empty ones.</summary>
    List<int> GemIdsOfCells(int minX, int maxX, int minY, int maxY)
    {
        var ids = new List<int>();
        for (var x = minX; x <= maxX; x++)
            for (var y = minY; y <= maxY; y++)
                ids.Add(PuzzleBoard.GetGemId(x, y));
        return ids;
    }
}
