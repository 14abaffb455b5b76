namespace Ostrevan;

// What the game's scripts want to know about the board.
public partial class PuzzleGame
{
    protected float Query_RandomValue() =>
        throw new NotImplementedException();

    protected LuaValue Query_GemId(int boardX, int boardY) =>
        throw new NotImplementedException();

    protected LuaValue[] Query_GemIdToBoardPosition(int gemId) =>
        throw new NotImplementedException();

    protected LuaValue Query_GemColor(int boardX, int boardY) =>
        throw new NotImplementedException();

    protected LuaValue Query_GemColorById(int gemId) =>
        throw new NotImplementedException();

    protected LuaValue Query_GemType(int boardX, int boardY) =>
        throw new NotImplementedException();

    protected LuaValue Query_GemTypeById(int gemId) =>
        throw new NotImplementedException();

    protected LuaValue Query_GemLockedById(int gemId) =>
        throw new NotImplementedException();

    protected LuaValue Query_GemBigLevelById(int gemId) =>
        throw new NotImplementedException();

    protected LuaValue Query_CountGemsOfColor(GemColor color) =>
        throw new NotImplementedException();

    protected LuaValue Query_CountGemsOfType(int type) =>
        throw new NotImplementedException();

    protected LuaValue Query_CountGemsInFilter(TargetGemType gemFilter) =>
        throw new NotImplementedException();

    protected LuaValue[] Query_BoardDimensions() =>
        throw new NotImplementedException();

    protected LuaValue Query_BoardState() =>
        throw new NotImplementedException();

    protected LuaValue Query_GetAllGemIdsInFilter(TargetGemType gemFilter) =>
        throw new NotImplementedException();

    protected LuaValue Query_GetRandomGemIdsInFilter(int numGems, TargetGemType gemFilter) =>
        throw new NotImplementedException();

    protected LuaValue Query_GetRandomGemIdsInFilterExcluding(
        int numGems, TargetGemType gemFilter, int[]? excludedGemIds) =>
        throw new NotImplementedException();

    protected LuaValue Query_GetRandomGemIdsNotOfColor(
        int numGems, GemColor color, bool includeLockedGems, bool includeBigGems) =>
        throw new NotImplementedException();

    protected LuaValue Query_GetRandomGemIdsOfColor(
        int numGems, GemColor color, bool includeLockedGems, bool includeBigGems) =>
        throw new NotImplementedException();

    protected LuaValue Query_GetRandomGemIdsOfType(
        int numGems, int type, bool includeLockedGems, bool includeBigGems) =>
        throw new NotImplementedException();

    protected LuaValue Query_GetColumnGemIdsById(int gemId) =>
        throw new NotImplementedException();

    protected LuaValue Query_GetRowGemIdsById(int gemId) =>
        throw new NotImplementedException();

    protected LuaValue Query_GetSurroundingGemIdsById(int gemId) =>
        throw new NotImplementedException();

    protected LuaValue Query_GetGemIdsDirectionalById(int gemId, int dirX, int dirY) =>
        throw new NotImplementedException();

    protected PuzzleGemData Query_NewGem(
        GemColor color, int gemType, int gemLevel, int boardX, int boardY, byte multiplier) =>
        throw new NotImplementedException();

    protected LuaValue Query_CascadeCount() =>
        throw new NotImplementedException();

    protected LuaValue Query_GameVariablesInt(string propertyName) =>
        throw new NotImplementedException();

    protected LuaValue Query_GameVariablesFloat(string propertyName) =>
        throw new NotImplementedException();

    protected LuaValue Query_GameVariablesBool(string propertyName) =>
        throw new NotImplementedException();

    protected LuaValue Query_GetGemIdsBelowById(int gemId) => throw new NotImplementedException();
}
