namespace Ostrevan;

public static partial class BattleGameExtensions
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

    public static int TotalAttemptedDamage(this PuzzleBattleDamageData[] damageData) =>
        damageData.Sum(hit => hit.TotalDamage);

    public static int TotalBlockedDamage(this PuzzleBattleDamageData[] damageData) =>
        damageData.Sum(hit => hit.BlockedDamage);

    public static int TotalAppliedDamage(this PuzzleBattleDamageData[] damageData) =>
        damageData.Sum(hit => hit.AppliedDamage);

    public static bool HasSpellOfColor(this IReadOnlyList<SpellDataProgress> spells, int colorIndex) =>
        spells.Any(spell => (int)spell.SpellData!.ManaSource == colorIndex);
}
