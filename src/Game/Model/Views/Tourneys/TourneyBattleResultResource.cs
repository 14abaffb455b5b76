/*
 * Reads one stored battle result and keeps it in the right list of the tourney it belongs to. The
 * record's Type, which is the member name it was added under, decides between history and top
 * list; OnAdd and OnRemove both go through GetList, which needs a TourneyProgressResource as
 * parent. The comparers order such lists for display or choice. Create and ReplaceObject go the
 * other way and build the changes from which such a record is made or overwritten.
 */
namespace Ostrevan;

/// <summary>The result of one battle of a tourney.</summary>
public class TourneyBattleResultResource : WrappedResource
{
    /// <summary>
    /// The two lists of a tourney. The names are tied to member names by the two conversion methods
    /// below, so a new list needs a case in both of them and in GetList.
    /// </summary>
    public enum TourneyBattleResultType
    {
        History = 0,
        Top = 1,
        /// <summary>
        /// Not a list: the number of lists, and the value that BattleResultType holds until OnAdd
        /// has run. Converting it to a member name throws.
        /// </summary>
        Count = 2,
    }

    /// <summary>Which of the tourney's lists holds the result; known once it is attached.</summary>
    public TourneyBattleResultType BattleResultType { get; private set; } = TourneyBattleResultType.Count;

    /// <summary>The opponent's id, name, platform user name and platform in one text.</summary>
    public string Name => GetString(NameHash.Name);

    /// <summary>
    /// The opponent's id. The top list is searched by it, so that an opponent holds one place
    /// there.
    /// </summary>
    public long MemberId => GetLong(NameHash.MemberId);
    /// <summary>
    /// The opponent's power level: Create passes its opponentPowerLevel into this field.
    /// </summary>
    public int HeroPowerLevel => GetInt(NameHash.HeroPowerLevel);
    /// <summary>
    /// The points that rank a result in the top list and are summed for the tourney's total.
    /// </summary>
    public int TourneyScore => GetInt(NameHash.TourneyScore);
    public int TourneyScoreBase => GetInt(NameHash.TourneyScoreBase);
    public int TourneyScoreBonusPercentage => GetInt(NameHash.TourneyScoreBonusPercentage);
    public int TrophiesEarned => GetInt(NameHash.TrophiesEarned);
    /// <summary>
    /// Stored as a number; only 1 counts as true.
    /// </summary>
    public bool IsVictory => GetInt(NameHash.IsVictory) == 1;
    public bool IsDefense => GetInt(NameHash.IsDefense) == 1;
    /// <summary>
    /// Falls back to -1 rather than 0 when the record holds no entry id.
    /// </summary>
    public long TourneyLeaderboardEntryId => Resource.GetLong(NameHash.TourneyLeaderboardEntryId, -1);
    public long Date => GetLong(NameHash.Date);

    /// <summary>Whether a victory over the same one would bring more by now. A defeat has brought little.</summary>
    /// <param name="points">What the opponent is worth.</param>
    public bool CanBeImproved(int points) => points > (IsVictory ? TourneyScoreBase : TourneyScore);

    /// <summary>
    /// Gives the name that a new record is added under. It must stay the exact inverse of
    /// GetResultTypeFromMemberName, or a result that was written could not be attached again.
    /// </summary>
    public static string GetMemberNameFromResultType(TourneyBattleResultType type) => type switch
    {
        TourneyBattleResultType.History => "TourneyBattleResultHistory",
        TourneyBattleResultType.Top => "TourneyBattleResultTop",
        _ => throw new ArgumentException(
            $"TourneyBattleResultResource doesn't know how to convert '{type}' to a member name"),
    };

    /// <summary>
    /// Null and unknown names throw too, so a record of a foreign type is never put into a list by
    /// default.
    /// </summary>
    public static TourneyBattleResultType GetResultTypeFromMemberName(string? memberName) => memberName switch
    {
        "TourneyBattleResultHistory" => TourneyBattleResultType.History,
        "TourneyBattleResultTop" => TourneyBattleResultType.Top,
        _ => throw new ArgumentException(
            $"TourneyBattleResultResource doesn't know how to convert '{memberName}' to a ResultType"),
    };

    /// <summary>
    /// Highest score first, because b is compared with a; the other comparers here are descending
    /// as well.
    /// </summary>
    public static int SortByScore(TourneyBattleResultResource a, TourneyBattleResultResource b) =>
        b.TourneyScore.CompareTo(a.TourneyScore);

    /// <summary>
    /// Latest first.
    /// </summary>
    public static int SortByDate(TourneyBattleResultResource a, TourneyBattleResultResource b) =>
        b.Date.CompareTo(a.Date);

    /// <summary>
    /// Descending in the current culture, and over the whole combined text, not the bare player
    /// name.
    /// </summary>
    public static int SortByName(TourneyBattleResultResource a, TourneyBattleResultResource b) =>
        string.Compare(b.Name, a.Name, StringComparison.CurrentCulture);

    public static int SortByTrophiesEarned(TourneyBattleResultResource a, TourneyBattleResultResource b) =>
        b.TrophiesEarned.CompareTo(a.TrophiesEarned);

    /// <summary>
    /// Fills the tourney's list in the order in which results are attached, not by score or date.
    /// </summary>
    public override void OnAdd(WrappedResource? parentResource)
    {
        // Runs before the list is touched, so an unknown Type throws and leaves both lists as they
        // were.
        BattleResultType = GetResultTypeFromMemberName(Type);
        GetList(parentResource).Add(this);
    }

    public override void OnRemove(WrappedResource? parentResource) => GetList(parentResource).Remove(this);

    /// <summary>
    /// Works from Type and not from BattleResultType, so it does not depend on OnAdd having run.
    /// </summary>
    List<TourneyBattleResultResource> GetList(WrappedResource? parentResource)
    {
        // The cast yields null for a missing parent as well as for one of another kind, and both
        // end in the exception.
        var tourney = parentResource as TourneyProgressResource
            ?? throw new InvalidOperationException("Tourney Parent was not found for this Tourney Battle Result");
        return GetResultTypeFromMemberName(Type) == TourneyBattleResultType.History
            ? tourney.TourneyBattleResultsHistory
            : tourney.TourneyBattleResultsTop;
    }

    // Recipes that write a result.

    public static ChangeObjectAdd Create(
        TourneyBattleResultType resultType, string name, long memberId, string platformUserName,
        PlatformType platformType, int opponentPowerLevel, int score, int baseScore, int scoreBonusPercentage,
        int trophiesEarned, bool isVictory, bool isDefense, long tourneyLeaderboardEntryId, long date) => new(
        GetMemberNameFromResultType(resultType), ReplaceObject(
            name, memberId, platformUserName, platformType, opponentPowerLevel, score, baseScore, scoreBonusPercentage,
            trophiesEarned, isVictory, isDefense, tourneyLeaderboardEntryId, date));

    /// <summary>
    /// Shared by adding and overwriting: Create wraps these fields in a new record, while
    /// TourneyProgressResource.File can aim them at an existing one. A field added here has to
    /// match the NameHash entry that its property reads.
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
