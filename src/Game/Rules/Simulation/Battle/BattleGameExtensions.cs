namespace Ostrevan;

public static class BattleGameExtensions
{
    public static bool IsPhysicalDamageType(this DamageType damageType) =>
        (damageType & (DamageType.Physical | DamageType.Melee | DamageType.Missile)) != 0;

    public static int AsInt(this BattleData.Type battleType) => throw new NotImplementedException();

    public static int TotalAttemptedDamage(this PuzzleBattleDamageData[] damageData) =>
        damageData.Sum(hit => hit.TotalDamage);

    public static int TotalBlockedDamage(this PuzzleBattleDamageData[] damageData) =>
        damageData.Sum(hit => hit.BlockedDamage);

    public static int TotalAppliedDamage(this PuzzleBattleDamageData[] damageData) =>
        damageData.Sum(hit => hit.AppliedDamage);

    public static bool HasSpellOfColor(this IReadOnlyList<SpellDataProgress> spells, int colorIndex) =>
        spells.Any(spell => (int)spell.SpellData!.ManaSource == colorIndex);

    public static void BeginLoadSpellLua(
        this CharacterDataProgress characterProgress, LuaManager luaManager, int puzzleGameId, ITextAssets assets,
        Action? onComplete) =>
        throw new NotImplementedException();

    public static void BeginLoadItemLua(
        this CharacterDataProgress characterProgress, LuaManager luaManager, int puzzleGameId, ITextAssets assets,
        Action? onComplete, bool log) =>
        throw new NotImplementedException();

    public static void BeginLoadCharacterLua(
        this CharacterDataProgress characterProgress, LuaManager luaManager, int puzzleGameId, ITextAssets assets,
        Action? onSegmentLoadComplete, bool log) =>
        throw new NotImplementedException();

    public static void UnloadSpellLua(this CharacterDataProgress characterProgress) =>
        throw new NotImplementedException();

    public static void UnloadItemLua(this CharacterDataProgress characterProgress) =>
        throw new NotImplementedException();

    public static void UnloadCharacterLua(this PuzzleCharacter character) => throw new NotImplementedException();

    public static void UnloadCharacterLua(this CharacterDataProgress characterProgress) =>
        throw new NotImplementedException();
}
