namespace Ostrevan;

// Recipes that join a tourney and file the results of its battles.
public partial class TourneyProgressResource
{
    /// <summary>Empty opponent slots: a template that is never written.</summary>
    public static long[] InvalidPossibleOpponentsArray => throw new NotImplementedException();

    public static ChangeObjectAdd Create(
        long tourneyId, PvPTourneyData.TourneyType tourneyType, int league, int startingEnergy, int trophiesInitial,
        long joinDate) => throw new NotImplementedException();

    /// <summary>Keeps the latest results; the oldest one makes room.</summary>
    public void AddScoreToHistory(
        ref List<ResourceChange> tourneyProgressChanges, int battlePoints, int baseBattlePoints, int opponentPowerLevel,
        int battlePointsBonusPercentage, string opponentMemberName, long opponentMemberId,
        string opponentPlatformUsername, PlatformType opponentPlatformType, int trophiesEarned, bool isVictory,
        long tourneyLeaderboardEntryId, long date) => throw new NotImplementedException();

    /// <summary>Keeps the best results, one for each opponent.</summary>
    /// <param name="totalScore">The sum of the best results, this one included if it is kept.</param>
    public bool AddScoreToTopListIfRequired(
        ref List<ResourceChange> tourneyProgressChanges, int battlePoints, int baseBattlePoints, int opponentPowerLevel,
        int battlePointsBonusPercentage, string opponentMemberName, long opponentMemberId,
        string opponentPlatformUsername, PlatformType opponentPlatformType, int trophiesEarned, bool isVictory,
        long tourneyLeaderboardEntryId, long date, ref int totalScore) => throw new NotImplementedException();

    public void ReplaceScoreToTopList(
        ref List<ResourceChange> tourneyProgressChanges, int index, int battlePoints, int baseBattlePoints,
        int opponentPowerLevel, int battlePointsBonusPercentage, string opponentMemberName, long opponentMemberId,
        string opponentPlatformUsername, PlatformType opponentPlatformType, int trophiesEarned, bool isVictory,
        long tourneyLeaderboardEntryId, long date) => throw new NotImplementedException();
}
