/*
 * Registers the Lua functions through which battle scripts read the puzzle board, each forwarding
 * its arguments to a Query_ event and handing the subscriber's answer back. InitBattleComponents
 * runs AddBoardQueries once BattleCallbacks exists, and that in turn runs AddGemSelections for the
 * functions that pick gem ids. Single answers go through Add, several results at once through
 * AddPair. Both look at the event when the script calls, so subscribers may bind after
 * registration. A call with nobody bound throws InvalidOperationException with the message given
 * at registration.
 */
namespace Ostrevan;

public partial class TWScript
{
    /// <summary>
    /// In these lambdas `?.` skips the argument list as well when nobody is bound, so the unbound
    /// message wins over a bad argument: HAS_MATCH_MOVE with colour -1 then reports "not
    /// implemented", not an invalid colour.
    /// </summary>
    void AddBoardQueries()
    {
        Add(
            "GET_GAME_VARIABLES_INT", a => Query_GameVariablesInt?.Invoke(a.Text(0)),
            "Query_GameVariablesInt not implemented");
        Add(
            "GET_GAME_VARIABLES_FLOAT", a => Query_GameVariablesFloat?.Invoke(a.Text(0)),
            "Query_GameVariablesFloat not implemented");
        Add(
            "GET_GAME_VARIABLES_BOOL", a => Query_GameVariablesBool?.Invoke(a.Text(0)),
            "Query_GameVariablesBool not implemented");
        // The lambda yields a LuaValue? that is null only when the event is unbound. A subscriber
        // that answers LuaValue.Nil has therefore answered, and the script gets nil, not an
        // exception.
        Add("GEM_ID", a => Query_GemId?.Invoke(a.Int(0), a.Int(1)), "Query_GemId no implemented");
        AddPair(
            "GEM_ID_TO_BOARD_POSITION", a => Query_GemIdToBoardPosition?.Invoke(a.Int(0)),
            "Query_GemIdToBoardPosition no implemented");
        Add("GEM_COLOR", a => Query_GemColor?.Invoke(a.Int(0), a.Int(1)), "Query_GemColor no implemented");
        Add("GEM_COLOR_BY_ID", a => Query_GemColorById?.Invoke(a.Int(0)), "Query_GemColorById no implemented");
        Add("GEM_TYPE", a => Query_GemType?.Invoke(a.Int(0), a.Int(1)), "Query_GemType no implemented");
        Add("GEM_TYPE_BY_ID", a => Query_GemTypeById?.Invoke(a.Int(0)), "Query_GemTypeById no implemented");
        Add("GEM_LOCKED_BY_ID", a => Query_GemLockedById?.Invoke(a.Int(0)), "Query_GemLockedById no implemented");
        Add(
            "GEM_BIG_LEVEL_BY_ID", a => Query_GemBigLevelById?.Invoke(a.Int(0)),
            "Query_GemBigLevelById no implemented");
        Add(
            "COUNT_GEMS_OF_COLOR", a => Query_CountGemsOfColor?.Invoke((GemColor)a.Int(0)),
            "Query_CountGemsOfColor no implemented");
        Add("COUNT_GEMS_OF_TYPE", a => Query_CountGemsOfType?.Invoke(a.Int(0)), "Query_CountGemsOfType no implemented");
        Add(
            "COUNT_GEMS_IN_FILTER", a => Query_CountGemsInFilter?.Invoke(ToFilter(a[0])),
            "Query_CountGemsInFilter not implemented");
        AddPair("BOARD_DIMENSIONS", _ => Query_BoardDimensions?.Invoke(), "Query_BoardDimensions no implemented");
        Add("BOARD_STATE", _ => Query_BoardState?.Invoke(), "Query_BoardState not implemented");
        AddGemSelections();
        // GemColor.None as the lower bound lets a script pass GEM_NONE here, whereas
        // HAS_MATCH_MOVE starts at 0 and throws on -1.
        AddPair(
            "RANDOM_MATCH_OPENING",
            a => Query_GetRandomMatchOpening?.Invoke(
                a.Int(0), ColorOf(a.Int(1), (int)GemColor.None, nameof(Query_GetRandomMatchOpening)), a.Int(2)),
            "Query_GetRandomMatchOpening not implemented");
        Add(
            "HAS_MATCH_MOVE", a => Query_HasMatchMove?.Invoke(ColorOf(a.Int(0), 0, nameof(Query_HasMatchMove))),
            "Query_HasMatchMove not implemented");
        // The subscriber returns a PuzzleGemData, which has to be turned into a Lua object first.
        // The unbound case must give default(LuaValue?), which is null; LuaValue.Nil would count
        // as an answer and hide the missing subscriber.
        Add(
            "NEW_GEM_DATA",
            a => Query_NewGem == null
                ? default(LuaValue?)
                : Query_NewGem(
                    ColorOf(a.Int(0), (int)GemColor.None, nameof(Query_NewGem)), a.Int(1), a.Int(2), a.Int(3), a.Int(4),
                    a.Byte(5)).ToLuaObject(),
            "Query_NewGem not implemented");
        Add("CASCADE_COUNT", _ => Query_CascadeCount?.Invoke(), "Query_CascadeCount not implemented");
    }

    void AddGemSelections()
    {
        Add(
            "ALL_GEM_IDS_IN_FILTER", a => Query_GetAllGemIdsInFilter?.Invoke(ToFilter(a[0])),
            "Query_GetAllGemIdsInFilter not implemented");
        Add(
            "RANDOM_GEM_IDS_IN_FILTER", a => Query_GetRandomGemIdsInFilter?.Invoke(a.Int(0), ToFilter(a[1])),
            "Query_GetRandomGemIdsInFilter not implemented");
        Add(
            "RANDOM_GEM_IDS_IN_FILTER_EXCLUDING",
            a => Query_GetRandomGemIdsInFilterExcluding?.Invoke(a.Int(0), ToFilter(a[1]), a[2].ToIntArray()),
            "Query_GetRandomGemIdsInFilterExcluding not implemented");
        Add(
            "RANDOM_GEM_IDS_NOT_OF_COLOR",
            a => Query_GetRandomGemIdsNotOfColor?.Invoke(
                a.Int(0), ColorOf(a.Int(1), 0, nameof(Query_GetRandomGemIdsNotOfColor)), a.Bool(2), a.Bool(3)),
            "Query_GetRandomGemIdsNotOfColor not implemented");
        Add(
            "RANDOM_GEM_IDS_OF_COLOR",
            a => Query_GetRandomGemIdsOfColor?.Invoke(
                a.Int(0), ColorOf(a.Int(1), 0, nameof(Query_GetRandomGemIdsOfColor)), a.Bool(2), a.Bool(3)),
            "Query_GetRandomGemIdsOfColor not implemented");
        Add(
            "RANDOM_GEM_IDS_OF_TYPE",
            a => Query_GetRandomGemIdsOfType?.Invoke(a.Int(0), TypeOf(a.Int(1)), a.Bool(2), a.Bool(3)),
            "Query_GetRandomGemIdsOfType not implemented");
        Add(
            "COLUMN_GEM_IDS_BY_ID", a => Query_GetColumnGemIdsById?.Invoke(a.Int(0)),
            "Query_GetColumnGemIdsById not implemented");
        Add(
            "ROW_GEM_IDS_BY_ID", a => Query_GetRowGemIdsById?.Invoke(a.Int(0)),
            "Query_GetRowGemIdsById not implemented");
        Add(
            "SURROUNDING_GEM_IDS_BY_ID", a => Query_GetSurroundingGemIdsById?.Invoke(a.Int(0)),
            "Query_GetSurroundingGemIdsById not implemented");
        // The eight directions share one event and differ only in the step, where y grows upwards:
        // LEFT_UP is (-1, 1).
        AddDirection("BELOW_GEM_IDS_BY_ID", 0, -1);
        AddDirection("ABOVE_GEM_IDS_BY_ID", 0, 1);
        AddDirection("LEFT_GEM_IDS_BY_ID", -1, 0);
        AddDirection("RIGHT_GEM_IDS_BY_ID", 1, 0);
        AddDirection("LEFT_UP_GEM_IDS_BY_ID", -1, 1);
        AddDirection("LEFT_DOWN_GEM_IDS_BY_ID", -1, -1);
        AddDirection("RIGHT_UP_GEM_IDS_BY_ID", 1, 1);
        AddDirection("RIGHT_DOWN_GEM_IDS_BY_ID", 1, -1);
    }

    /// <summary>
    /// The script passes only the gem id; the steps are captured at registration, so the subscriber
    /// tells the directions apart by them alone.
    /// </summary>
    void AddDirection(string name, int stepX, int stepY) =>
        Add(
            name, a => Query_GetGemIdsDirectionalById?.Invoke(a.Int(0), stepX, stepY),
            "Query_GetGemIdsDirectionalById not implements");

    /// <summary>
    /// Bypasses ToLuaFunction, whose queries give at most one value. Here the elements of the array
    /// become separate Lua results, as in `local x, y = GEM_ID_TO_BOARD_POSITION(id)`. Their number
    /// is not checked.
    /// </summary>
    void AddPair(string name, Func<LuaArguments, LuaValue[]?> query, string unboundMessage) =>
        BattleCallbacks![name] = new LuaFunction(
            name, (context, _) =>
            {
                // A bound subscriber that returns a null array ends in this same exception, so it
                // must return an array, if need be an empty one.
                var results = query(new LuaArguments(context)) ?? throw new InvalidOperationException(unboundMessage);
                return new ValueTask<int>(context.Return(results));
            });

    /// <summary>
    /// Accepts lowest up to, but not including, BaseGemTypeCount. The caller picks lowest to say
    /// whether "no colour" is a valid request, and passes its event's name for the message.
    /// </summary>
    static GemColor ColorOf(int color, int lowest, string query) =>
        color >= lowest && color < (int)GemColor.BaseGemTypeCount
            ? (GemColor)color
            : throw new ArgumentException($"{query} invalid color index {color}");

    /// <summary>
    /// Refuses negative types only and has no upper limit. The message names one event outright, so
    /// a second caller would need the name passed in, as ColorOf does.
    /// </summary>
    static int TypeOf(int type) =>
        type >= 0 ? type : throw new ArgumentException($"Query_GetRandomGemIdsOfType invalid type index {type}");
}
