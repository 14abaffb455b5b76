namespace Ostrevan;

public partial class PuzzleCharacter
{
    protected LuaFunction? GetStrength { get; set; }

    /// <summary>How hard its ability lets it hit now, 1 for as hard as anybody; none where that does not change.</summary>
    public double? InvokeGetStrength() => GetStrength == null ? null : CallHook(GetStrength, CharacterId).Read<double>();

    protected override void ClearLuaReferences()
    {
        base.ClearLuaReferences();
        GetStrength = null;
    }

    /// <param name="puzzleGameId">Also the id of the machine in which all scripts run.</param>
    public void BeginLoadCharacterLua(
        LuaManager luaManager, int puzzleGameId, ITextAssets assets, Action<ILuaObject?>? onPuzzleCharacterComplete,
        bool initialiseStartingValues, bool logPlayerData)
    {
        // The character's own script comes last: it may build on what the others have set up.
        var segmentsLeft = 3;
        BeginInitBrain(luaManager, puzzleGameId, assets, _ => FinishSegment());
        CharacterProgress!.BeginLoadSpellLua(luaManager, puzzleGameId, assets, FinishSegment);
        CharacterProgress!.BeginLoadItemLua(luaManager, puzzleGameId, assets, FinishSegment, logPlayerData && IsPlayer);

        void FinishSegment()
        {
            if (--segmentsLeft == 0 && !IsLuaLoaded) BeginInit(luaManager, puzzleGameId, assets, Finish);
        }

        void Finish(ILuaObject? script)
        {
            if (initialiseStartingValues) InitialiseCharacterStartingValues(recalculate: true);
            FullLuaLoaded = true;
            onPuzzleCharacterComplete?.Invoke(script);
        }
    }

    public void BeginInitBrain(
        LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete)
    {
        Brain?.UnloadLuaFile();
        Brain = null;
        if (CharacterProgress!.AIScriptFileBase is not { Length: > 0 } fileBase)
        {
            onComplete?.Invoke(null);
            return;
        }
        Brain = new PuzzleCharacterBrain();
        Brain.BeginLoadLuaFile(
            AssetAddressConstants.AIScriptAddress(fileBase), luaManager, luaVmid, assets, onComplete);
    }

    public void BeginInit(LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete)
    {
        if (CharacterProgress!.MonsterAbilityFileBase is { Length: > 0 } fileBase)
            base.BeginLoadLuaFile(
                AssetAddressConstants.MonsterAbilityAddress(fileBase), luaManager, luaVmid, assets, onComplete);
        else onComplete?.Invoke(null);
    }

    public override void BeginLoadLuaFile(
        string filePath, LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete) =>
        throw new NotSupportedException("Please use 'BeginInit' instead of 'BeginLoadLuaFile'");
}
