namespace Ostrevan.Utility;

public static partial class BattleGameUtility
{
    public static int CalculatePowerLevel(
        CharacterDataProgress? characterProgress, bool calculateStats = true,
        Dictionary<string, float>? overrideValuesDictionary = null) => throw new NotImplementedException();
    public static int CalculatePowerLevelForVersus(CharacterDataProgress? characterProgress, bool calculateStats = true) =>
        throw new NotImplementedException();
    public static float GetMatchWeighting(MatchData? boardMatch, IReadOnlyList<float>? colorWeightings) => throw new NotImplementedException();
    public static void GeneratePriorityManaColorWeightingsForCharacter(
        List<float> weightings, PuzzleCharacter? character, PuzzleCharacter? opponentCharacter, bool includeEnemyWeighting,
        float matchingColourMultiplier = 1, IReadOnlyList<float>? baseWeightings = null) => throw new NotImplementedException();
    public static MatchData? GetPossibleDiagonalMatch(IReadOnlyList<MatchData> possibleMatches, int preferredColor = -1) =>
        throw new NotImplementedException();
    public static int GetGemValue(int gemLevel) => throw new NotImplementedException();
    public static void GetDamageReactionValues(
        IReadOnlyList<PuzzleBattleDamageData> dmgData, out bool playAttackAnimation, out bool damageBlocked,
        out bool criticalHitTriggered, out PuzzleBattleDamageData[] physicalDmgData,
        out PuzzleBattleDamageData[] elementalDmgData) => throw new NotImplementedException();
}
