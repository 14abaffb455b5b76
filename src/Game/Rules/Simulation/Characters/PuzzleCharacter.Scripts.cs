namespace Ostrevan;

public partial class PuzzleCharacter
{
    public void BeginLoadCharacterLua(
        LuaManager luaManager, int puzzleGameId, ITextAssets assets, Action<ILuaObject?>? onPuzzleCharacterComplete,
        bool initialiseStartingValues, bool logPlayerData) =>
        throw new NotImplementedException();

    public void BeginInitBrain(
        LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete) =>
        throw new NotImplementedException();

    public void BeginInit(LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete) =>
        throw new NotImplementedException();

    public override void BeginLoadLuaFile(
        string filePath, LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete) =>
        throw new NotSupportedException("Please use 'BeginInit' instead of 'BeginLoadLuaFile'");
}
