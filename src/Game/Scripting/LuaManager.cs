namespace Ostrevan;

/// <summary>The pool of Lua machines and the source texts that scripts may require.</summary>
public class LuaManager
{
    public bool IsInitialized { get; private set; }

    public TWScript GetMasterVM() => throw new NotImplementedException();

    /// <summary>A machine without the functions of boards and battles. The caller owns it.</summary>
    public TWScript CreateBasicVM() => throw new NotImplementedException();

    /// <summary>The machine of this id, made on first request.</summary>
    public TWScript GetVM(int id) => throw new NotImplementedException();

    public void DestroyVM(int id) => throw new NotImplementedException();

    public void DestroyAllVMs() => throw new NotImplementedException();

    public void RegisterConstantCallbacks(TWScript vm) => throw new NotImplementedException();

    public void RegisterBattleCallbacks(TWScript vm) => throw new NotImplementedException();

    public LuaValue LoadLuaScript(TWScript vm, string? luaScriptText, string luaPath) =>
        throw new NotImplementedException();

    public T LoadLuaScript<T>(TWScript vm, string? luaScriptText, string luaPath, out LuaValue luaObject)
        where T : class, new() =>
        throw new NotImplementedException();

    /// <summary>Runs a script and copies the table that it returns onto the target.</summary>
    public T LoadLuaScript<T>(TWScript vm, string? luaScriptText, string luaPath, out LuaValue luaObject, T target)
        where T : class =>
        throw new NotImplementedException();

    public void CleanUp() => throw new NotImplementedException();

    public static void LoadLuaScripts(IReadOnlyDictionary<string, string>? scriptFiles) =>
        throw new NotImplementedException();

    public static void UnloadLuaScripts(IReadOnlyDictionary<string, string>? scriptFiles) =>
        throw new NotImplementedException();

    public static void UnloadAllLuaScripts() => throw new NotImplementedException();

    public static void GetGenericLuaObject<T>(LuaValue luaObject, out T result) where T : class, new() =>
        throw new NotImplementedException();

    public static LuaValue CallLuaFunction(
        TWScript? vm, string objectName, string functionName, params object?[]? args) =>
        throw new NotImplementedException();

    public static LuaValue CallLuaFunction(
        TWScript vm, LuaValue luaObject, string functionName, params object?[]? args) =>
        throw new NotImplementedException();
}
