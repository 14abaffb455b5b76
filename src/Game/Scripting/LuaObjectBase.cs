namespace Ostrevan;

/// <summary>The base of every object whose behaviour comes from a Lua file.</summary>
public abstract class LuaObjectBase : ILuaObject
{
    protected LuaValue _luaObject;

    /// <summary>The machine that the script ran in.</summary>
    protected TWScript? LuaVM { get; set; }

    public string? LoadedLuaPath { get; protected set; }

    public virtual bool IsLuaLoaded { get; protected set; }

    public virtual LuaValue LuaObject => _luaObject;

    public LuaTable? LuaTable => _luaObject.TryRead<LuaTable>(out var table) ? table : null;

    public long TotalExecutedLuaInstructions => throw new NotImplementedException();

    public virtual void BeginLoadLuaFile(
        string filePath, LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete) =>
        throw new NotImplementedException();

    /// <summary>Runs a text that is already at hand.</summary>
    public void LoadLuaScript(
        string luaScriptText, string luaPath, LuaManager luaManager, int luaVmid, Action<ILuaObject?>? onComplete) =>
        throw new NotImplementedException();

    public virtual void UnloadLuaFile() => throw new NotImplementedException();

    protected virtual void ClearLuaReferences() { }

    /// <summary>Calls a function of the script with the script's own table first.</summary>
    protected LuaValue CallHook(LuaFunction hook, params ReadOnlySpan<LuaValue> arguments) =>
        throw new NotImplementedException();

    /// <summary>The same for a function that only reacts: when it returns a function, that one is called too.</summary>
    protected void CallEventHook(LuaFunction hook, params ReadOnlySpan<LuaValue> arguments) =>
        throw new NotImplementedException();
}
