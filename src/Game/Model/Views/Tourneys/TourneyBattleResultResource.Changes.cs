namespace Ostrevan;

// Recipes that write a result.
public partial class TourneyBattleResultResource
{
    public static ChangeObjectAdd Create(
        TourneyBattleResultType resultType, string name, long memberId, string platformUserName,
        PlatformType platformType, int opponentPowerLevel, int score, int baseScore, int scoreBonusPercentage,
        int trophiesEarned, bool isVictory, bool isDefense, long tourneyLeaderboardEntryId, long date) => new(
        GetMemberNameFromResultType(resultType), ReplaceObject(
            name, memberId, platformUserName, platformType, opponentPowerLevel, score, baseScore, scoreBonusPercentage,
            trophiesEarned, isVictory, isDefense, tourneyLeaderboardEntryId, date));

    public static ResourceChange[] ReplaceObject(
        string name, long memberId, string platformUserName, PlatformType platformType, int heroPowerLevel, int score,
        int baseScore, int scoreBonusPercentage, int trophiesEarned, bool isVictory, bool isDefense,
        long tourneyLeaderboardEntryId, long date) => throw new NotImplementedException();
}
