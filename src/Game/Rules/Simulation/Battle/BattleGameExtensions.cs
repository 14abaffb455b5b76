namespace Ostrevan;

public static class BattleGameExtensions
{
    public static bool IsPhysicalDamageType(this DamageType damageType) =>
        (damageType & (DamageType.Physical | DamageType.Melee | DamageType.Missile)) != 0;

    public static int AsInt(this BattleData.Type battleType)
    {
        if (battleType is not (BattleData.Type.Regular or BattleData.Type.PvP or BattleData.Type.PvPInterception
            or BattleData.Type.Dungeon or BattleData.Type.Single or BattleData.Type.ChallengeSkirmish
            or BattleData.Type.ChallengeDungeon))
            Debug.Log($"{battleType} has not been added to the AsInt function. Please add it here.");
        return (int)battleType;
    }

    public static bool IsDungeon(this BattleData.Type battleType) =>
        battleType is BattleData.Type.Dungeon or BattleData.Type.ChallengeDungeon;

    /// <summary>What players call it: one of the day's challenges is a skirmish or a dungeon, too.</summary>
    public static BattleData.Type FindKind(this BattleData.Type battleType) => battleType switch
    {
        BattleData.Type.ChallengeSkirmish => BattleData.Type.Skirmish,
        BattleData.Type.ChallengeDungeon => BattleData.Type.Dungeon,
        _ => battleType,
    };

    public static int TotalAttemptedDamage(this PuzzleBattleDamageData[] damageData) =>
        damageData.Sum(hit => hit.TotalDamage);

    public static int TotalBlockedDamage(this PuzzleBattleDamageData[] damageData) =>
        damageData.Sum(hit => hit.BlockedDamage);

    public static int TotalAppliedDamage(this PuzzleBattleDamageData[] damageData) =>
        damageData.Sum(hit => hit.AppliedDamage);

    public static bool HasSpellOfColor(this IReadOnlyList<SpellDataProgress> spells, int colorIndex) =>
        spells.Any(spell => (int)spell.SpellData!.ManaSource == colorIndex);

    // Loading and unloading the scripts of a character. Texts may arrive at once or later.

    public static void BeginLoadSpellLua(
        this CharacterDataProgress characterProgress, LuaManager luaManager, int puzzleGameId, ITextAssets assets,
        Action? onComplete)
    {
        var spells = Array.FindAll(characterProgress.Spells ?? [], spell => spell != null && !IsLoading(spell));
        var pending = new Countdown(spells.Length, onComplete);
        foreach (var spell in spells) spell.BeginInit(luaManager, puzzleGameId, assets, _ => pending.Finish());
        pending.Finish();
    }

    public static void BeginLoadItemLua(
        this CharacterDataProgress characterProgress, LuaManager luaManager, int puzzleGameId, ITextAssets assets,
        Action? onComplete, bool log)
    {
        var bonuses = (characterProgress.GearSetBonuses ?? []).Where(bonus => !bonus.IsLuaLoaded).ToArray();
        var items = Array.FindAll(characterProgress.Items ?? [], item => item != null && !IsLoading(item));
        var pending = new Countdown(
            bonuses.Length + items.Length, () => characterProgress.InitialiseItemCallbacks(onComplete, log));
        foreach (var bonus in bonuses) bonus.BeginInit(luaManager, puzzleGameId, assets, _ => pending.Finish());
        foreach (var item in items) item!.BeginInit(luaManager, puzzleGameId, assets, _ => pending.Finish());
        pending.Finish();
    }

    /// <param name="onSegmentLoadComplete">Called once for the spells and once for the items.</param>
    public static void BeginLoadCharacterLua(
        this CharacterDataProgress characterProgress, LuaManager luaManager, int puzzleGameId, ITextAssets assets,
        Action? onSegmentLoadComplete, bool log)
    {
        characterProgress.BeginLoadSpellLua(luaManager, puzzleGameId, assets, onSegmentLoadComplete);
        characterProgress.BeginLoadItemLua(luaManager, puzzleGameId, assets, onSegmentLoadComplete, log);
    }

    public static void UnloadSpellLua(this CharacterDataProgress characterProgress) =>
        Unload(characterProgress.Spells);

    public static void UnloadItemLua(this CharacterDataProgress characterProgress)
    {
        characterProgress.ClearItemCallbacks();
        Unload(characterProgress.Items);
        Unload(characterProgress.GearSetBonuses);
    }

    public static void UnloadCharacterLua(this PuzzleCharacter character)
    {
        character.UnloadLuaFile();
        character.Brain?.UnloadLuaFile();
        character.CharacterProgress?.UnloadCharacterLua();
    }

    public static void UnloadCharacterLua(this CharacterDataProgress characterProgress)
    {
        characterProgress.UnloadSpellLua();
        characterProgress.UnloadItemLua();
    }

    /// <summary>Whether it has been asked for, also when it has arrived.</summary>
    static bool IsLoading(LuaObjectBase script) => script.IsLuaLoaded || !string.IsNullOrEmpty(script.LoadedLuaPath);

    static void Unload(IEnumerable<LuaObjectBase?>? scripts)
    {
        foreach (var script in scripts ?? [])
            if (script != null && IsLoading(script)) script.UnloadLuaFile();
    }

    /// <summary>Counts the scripts that are still to come and, as one more, the start of their loading.</summary>
    sealed class Countdown(int scriptCount, Action? onComplete)
    {
        int left = scriptCount + 1;

        public void Finish()
        {
            if (--left == 0) onComplete?.Invoke();
        }
    }
}
