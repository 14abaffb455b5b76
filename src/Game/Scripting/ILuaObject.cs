namespace Ostrevan;

/// <summary>An object whose behaviour comes from a Lua file.</summary>
public interface ILuaObject
{
    bool IsLuaLoaded { get; }
    void BeginLoadLuaFile(
        string filePath, LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete);
    void UnloadLuaFile();
}
