namespace Ostrevan;

/// <summary>The base of every object whose behaviour comes from a Lua file.</summary>
public abstract class LuaObjectBase : ILuaObject
{
    protected LuaValue _luaObject;

    ITextAssets? textAssets;

    /// <summary>The machine that the script ran in.</summary>
    protected TWScript? LuaVM { get; set; }

    /// <summary>None before any file has been loaded.</summary>
    public string? LoadedLuaPath { get; protected set; }

    public virtual bool IsLuaLoaded { get; protected set; }

    public virtual LuaValue LuaObject => _luaObject;

    public LuaTable? LuaTable => _luaObject.TryRead<LuaTable>(out var table) ? table : null;

    /// <summary>By the machine of the script; -1 without one.</summary>
    public long TotalExecutedLuaInstructions => LuaVM?.ExecutedInstructions ?? -1;

    public virtual void BeginLoadLuaFile(
        string filePath, LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete)
    {
        if (IsLuaLoaded)
            throw new InvalidOperationException($"Lua Object has already initialised! (File Path: {filePath})");
        LoadedLuaPath = filePath;
        textAssets = assets;
        assets.BeginLoadTextAsset(filePath, text => LoadLuaScript(text, filePath, luaManager, luaVmid, onComplete));
    }

    /// <summary>Runs a text that is already at hand.</summary>
    public void LoadLuaScript(
        string luaScriptText, string luaPath, LuaManager luaManager, int luaVmid, Action<ILuaObject?>? onComplete)
    {
        try
        {
            LuaVM = luaManager.GetVM(luaVmid);
            luaManager.LoadLuaScript(LuaVM, luaScriptText, luaPath, out _luaObject, this);
            IsLuaLoaded = true;
            onComplete?.Invoke(this);
        }
        catch (Exception e)
        {
            var detail = e is LuaCompileException syntaxError ? $"{syntaxError.Message}\n{syntaxError.NearToken}" : "";
            throw new InvalidOperationException(
                $"Unable to load lua file '{LoadedLuaPath}'. Breaking out and not initializing this file!\n"
                + $"{detail}\n\n{luaScriptText}", e);
        }
    }

    public virtual void UnloadLuaFile()
    {
        if (!string.IsNullOrEmpty(LoadedLuaPath)) textAssets?.UnloadTextAsset(LoadedLuaPath);
        textAssets = null;
        IsLuaLoaded = false;
        LoadedLuaPath = "";
        ClearLuaReferences();
        _luaObject = LuaValue.Nil;
        LuaVM = null;
    }

    /// <summary>Lets go of the functions that the class has taken from the script.</summary>
    protected virtual void ClearLuaReferences() { }

    /// <summary>Calls a function of the script with the script's own table first.</summary>
    protected LuaValue CallHook(LuaFunction hook, params ReadOnlySpan<LuaValue> arguments) =>
        LuaVM!.CallMethod(hook, _luaObject, arguments);

    /// <summary>The same for a function that only reacts: when it returns a function, that one is called too.</summary>
    protected void CallEventHook(LuaFunction hook, params ReadOnlySpan<LuaValue> arguments)
    {
        if (CallHook(hook, arguments).TryRead<LuaFunction>(out var next)) LuaVM!.Call(next);
    }
}
