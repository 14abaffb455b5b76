namespace Ostrevan.Utility;

public static partial class BattleGameUtility
{
    /// <summary>What a gem counts for, by its big-gem level.</summary>
    public static int GetGemValue(int gemLevel)
    {
        var multipliers = GameVariables.Inst.BigGemLevelMultipliers;
        return multipliers[Math.Min(gemLevel, multipliers.Length - 1)];
    }

    /// <param name="preferredColor"><see cref="GemColor.None"/> for any.</param>
    public static MatchData? GetPossibleDiagonalMatch(
        IReadOnlyList<MatchData> possibleMatches, GemColor preferredColor = GemColor.None) =>
        possibleMatches.FirstOrDefault(match =>
            (preferredColor == GemColor.None || match.MatchColor == preferredColor)
            && match.OriginBoardLocation.X != match.ToMatchGemLocation.X
            && match.OriginBoardLocation.Y != match.ToMatchGemLocation.Y);

    /// <summary>Splits hits by how they are shown.</summary>
    /// <param name="playAttackAnimation">Whether the last physical hit came from the weapon.</param>
    public static void GetDamageReactionValues(
        IReadOnlyList<PuzzleBattleDamageData> dmgData, out bool playAttackAnimation, out bool damageBlocked,
        out bool criticalHitTriggered, out PuzzleBattleDamageData[] physicalDmgData,
        out PuzzleBattleDamageData[] elementalDmgData)
    {
        const DamageType PhysicalTypes = DamageType.Physical | DamageType.Melee | DamageType.Missile;
        var isPhysical = dmgData.ToLookup(hit => (hit.Types & PhysicalTypes) != 0);
        physicalDmgData = [.. isPhysical[true]];
        elementalDmgData = [.. isPhysical[false]];
        playAttackAnimation =
            physicalDmgData.LastOrDefault()?.Source == BattleActionDealDamage.SourceType.WeaponAttack;
        damageBlocked = physicalDmgData.Any(hit => hit.BlockTriggered);
        criticalHitTriggered = physicalDmgData.Any(hit => hit.CriticalHitTriggered);
    }
}
