using System.Collections.Concurrent;
using System.Reflection;

namespace Ostrevan;

/// <summary>The pool of Lua machines and the source texts that scripts may require.</summary>
public class LuaManager
{
    const BindingFlags s_LuaObjectPropertyBindingFlags =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Shared by every battle of the process.</summary>
    static readonly ConcurrentDictionary<string, string> LoadedLuaScriptByName = [];

    static readonly LuaScriptLoader ScriptLoader =
        new(LoadedLuaScriptByName.ContainsKey, name => name, GetLoadedLuaVm);

    readonly Dictionary<int, TWScript> LuaVMs = [];
    TWScript? MasterLuaVM;

    public LuaManager()
    {
        GetMasterVM();
        IsInitialized = true;
    }

    public bool IsInitialized { get; }

    public TWScript GetMasterVM() => MasterLuaVM ??= CreateBattleVM(0);

    /// <summary>A machine without the functions of boards and battles. The caller owns it.</summary>
    public TWScript CreateBasicVM()
    {
        var vm = new TWScript(1);
        vm.State.ModuleLoader = ScriptLoader;
        RegisterConstantCallbacks(vm);
        RegisterToTable(vm.State.Environment, vm.CommonCallbacks!);
        return vm;
    }

    /// <summary>The machine of this id, made on first request.</summary>
    public TWScript GetVM(int id)
    {
        if (!LuaVMs.TryGetValue(id, out var vm)) LuaVMs[id] = vm = CreateBattleVM(id);
        return vm;
    }

    public void DestroyVM(int id)
    {
        if (LuaVMs.Remove(id, out var vm)) vm.Dispose();
    }

    public void DestroyAllVMs()
    {
        foreach (var vm in LuaVMs.Values) vm.Dispose();
        LuaVMs.Clear();
    }

    public void RegisterConstantCallbacks(TWScript vm) =>
        RegisterToTable(vm.State.Environment, vm.ConstantCallbacks!);

    public void RegisterBattleCallbacks(TWScript vm) => RegisterToTable(vm.State.Environment, vm.BattleCallbacks!);

    /// <summary>Runs a script and returns what it returns.</summary>
    public LuaValue LoadLuaScript(TWScript vm, string? luaScriptText, string luaPath) =>
        string.IsNullOrEmpty(luaScriptText) ? LuaValue.Nil : vm.Run(luaScriptText, luaPath);

    public T LoadLuaScript<T>(TWScript vm, string? luaScriptText, string luaPath, out LuaValue luaObject)
        where T : class, new() =>
        LoadLuaScript(vm, luaScriptText, luaPath, out luaObject, new T());

    /// <summary>Runs a script and copies the table that it returns onto the target.</summary>
    public T LoadLuaScript<T>(TWScript vm, string? luaScriptText, string luaPath, out LuaValue luaObject, T target)
        where T : class
    {
        if (string.IsNullOrEmpty(luaScriptText))
            Debug.LogWarning("[LuaManager.LoadLuaScript<T>] Empty script lua file");
        luaObject = LoadLuaScript(vm, luaScriptText, luaPath);
        if (IsUsable(luaObject))
            LuaFramework.LuaReader.ReadClassData(target, luaObject, s_LuaObjectPropertyBindingFlags);
        else
            Debug.LogWarning($"[LuaManager.LoadLuaScript<T>] Invalid script object: {luaScriptText}");
        return target;
    }

    /// <summary>The next one who asks for the master machine gets a new one.</summary>
    public void CleanUp()
    {
        MasterLuaVM?.Dispose();
        MasterLuaVM = null;
    }

    public static void LoadLuaScripts(IReadOnlyDictionary<string, string>? scriptFiles)
    {
        foreach (var (name, text) in scriptFiles ?? new Dictionary<string, string>())
            LoadedLuaScriptByName[name] = text;
    }

    public static void UnloadLuaScripts(IReadOnlyDictionary<string, string>? scriptFiles)
    {
        foreach (var name in scriptFiles?.Keys ?? []) LoadedLuaScriptByName.TryRemove(name, out _);
    }

    public static void UnloadAllLuaScripts() => LoadedLuaScriptByName.Clear();

    public static void GetGenericLuaObject<T>(LuaValue luaObject, out T result) where T : class, new()
    {
        result = new T();
        if (IsUsable(luaObject))
            LuaFramework.LuaReader.ReadClassData(result, luaObject, BindingFlags.Instance | BindingFlags.Public);
    }

    /// <summary>Nil when there is no such object or function.</summary>
    public static LuaValue CallLuaFunction(
        TWScript? vm, string objectName, string functionName, params object?[]? args) =>
        vm == null
            ? LuaValue.Nil
            : CallLuaFunction(vm, vm.State.Environment[objectName], functionName, args);

    /// <inheritdoc cref="CallLuaFunction(TWScript, string, string, object[])"/>
    public static LuaValue CallLuaFunction(
        TWScript vm, LuaValue luaObject, string functionName, params object?[]? args) =>
        luaObject.TryRead<LuaTable>(out var table) && table[functionName].TryRead<LuaFunction>(out var function)
            ? vm.Call(function, Array.ConvertAll(args ?? [], LuaValueExtensions.ToLuaObject))
            : LuaValue.Nil;

    static bool IsUsable(LuaValue luaObject) =>
        luaObject.Type != LuaValueType.Nil && !(luaObject.TryRead<double>(out var number) && double.IsNaN(number));

    static string GetLoadedLuaVm(string name) =>
        LoadedLuaScriptByName.TryGetValue(name, out var text)
            ? text
            : throw new KeyNotFoundException($"LuaManager::GetLoadedLuaVm - Unable to load file '{name}'");

    static void RegisterToTable(LuaTable table, Dictionary<string, LuaValue> pairs)
    {
        foreach (var (name, value) in pairs) table[name] = value;
    }

    TWScript CreateBattleVM(int id)
    {
        var vm = new TWScript(id);
        vm.State.ModuleLoader = ScriptLoader;
        RegisterConstantCallbacks(vm);
        RegisterToTable(vm.State.Environment, vm.CommonCallbacks!);
        RegisterBattleCallbacks(vm);
        return vm;
    }
}
