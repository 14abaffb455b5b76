namespace Ostrevan;

/// <summary>An object whose behaviour comes from a Lua file.</summary>
public interface ILuaObject
{
    bool IsLuaLoaded { get; }

    /// <summary>What the script returned: a table for a well-formed one.</summary>
    LuaValue LuaObject { get; }

    void BeginLoadLuaFile(
        string filePath, LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete);

    void UnloadLuaFile();
}
