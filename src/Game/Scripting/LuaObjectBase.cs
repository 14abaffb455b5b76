namespace Ostrevan;

/// <summary>The base of every object whose behaviour comes from a Lua file.</summary>
public abstract class LuaObjectBase : ILuaObject
{
    public string? LoadedLuaPath { get; protected set; }
    public virtual bool IsLuaLoaded { get; protected set; }

    public virtual void BeginLoadLuaFile(
        string filePath, LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete) =>
        throw new NotImplementedException();

    public virtual void UnloadLuaFile() => throw new NotImplementedException();

    protected virtual void ClearLuaReferences() { }
}
