/*
 * Builds the changes that write one battle result as plain data for a change set: Create adds a
 * new record to one of a tourney's two lists, and ReplaceObject supplies the fields, which can
 * also overwrite a record that exists.
 */
namespace Ostrevan;

// Recipes that write a result.
public partial class TourneyBattleResultResource
{
    /// <summary>
    /// The result type only picks the member name the record is added under; a type without a list,
    /// such as Count, throws in GetMemberNameFromResultType.
    /// </summary>
    public static ChangeObjectAdd Create(
        TourneyBattleResultType resultType, string name, long memberId, string platformUserName,
        PlatformType platformType, int opponentPowerLevel, int score, int baseScore, int scoreBonusPercentage,
        int trophiesEarned, bool isVictory, bool isDefense, long tourneyLeaderboardEntryId, long date) => new(
        GetMemberNameFromResultType(resultType), ReplaceObject(
            name, memberId, platformUserName, platformType, opponentPowerLevel, score, baseScore, scoreBonusPercentage,
            trophiesEarned, isVictory, isDefense, tourneyLeaderboardEntryId, date));

    /// <summary>
    /// Sets the whole field set, so a record that is written over keeps none of these values from
    /// its former battle. The booleans are stored as the integers 1 and 0.
    /// </summary>
    public static ResourceChange[] ReplaceObject(
        string name, long memberId, string platformUserName, PlatformType platformType, int heroPowerLevel, int score,
        int baseScore, int scoreBonusPercentage, int trophiesEarned, bool isVictory, bool isDefense,
        long tourneyLeaderboardEntryId, long date) =>
    [
        new ChangeStringSet("Name", LocalizationCodesUtility.CreateMemberInformationString(
            memberId, name, platformUserName, (int)platformType)),
        new ChangeLongSet("MemberId", memberId),
        new ChangeIntSet("HeroPowerLevel", heroPowerLevel),
        new ChangeIntSet("TourneyScore", score),
        new ChangeIntSet("TourneyScoreBase", baseScore),
        new ChangeIntSet("TourneyScoreBonusPercentage", scoreBonusPercentage),
        new ChangeIntSet("TrophiesEarned", trophiesEarned),
        new ChangeIntSet("IsVictory", isVictory.AsInt()),
        new ChangeIntSet("IsDefense", isDefense.AsInt()),
        new ChangeLongSet("TourneyLeaderboardEntryId", tourneyLeaderboardEntryId),
        new ChangeLongSet("Date", date),
    ];
}
