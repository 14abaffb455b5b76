namespace Ostrevan;

/// <summary>One Lua machine with everything that the game's scripts may call. It holds no state of the game: what a
/// script calls becomes an event, and a game that owns the script answers it.</summary>
public partial class TWScript : IDisposable
{
    /// <summary>The answer of the random functions while no game is attached.</summary>
    public static readonly LuaValue DefaultNumber = 0;

    public readonly int Id;

    public TWScript(int id) => Id = id;

    /// <summary>The interpreter's own machine.</summary>
    public LuaState State { get; } = LuaState.Create();

    /// <summary>The functions of the board and of battles, by their Lua names.</summary>
    public Dictionary<string, LuaValue>? BattleCallbacks { get; private set; }

    public Dictionary<string, LuaValue>? CommonCallbacks { get; private set; }

    public Dictionary<string, LuaValue>? ConstantCallbacks { get; private set; }

    /// <summary>Runs a source text and returns what it returns.</summary>
    public LuaValue Run(string luaScriptText, string chunkName) => throw new NotImplementedException();

    /// <summary>Calls a function and returns its first result, nil when it has none.</summary>
    public LuaValue Call(LuaFunction function, params ReadOnlySpan<LuaValue> arguments) =>
        throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();
}
