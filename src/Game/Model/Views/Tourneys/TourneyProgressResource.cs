/*
 * Reads the player's state in one tourney, works out the reward tiers, and builds the changes that
 * join a tourney or record a battle. The two result lists are filled by the results themselves
 * when they are attached, and the recording methods consult them to decide whether to add a record
 * or overwrite one. Those methods only append to the caller's change list; the lists here stay as
 * they are until the changes are applied. A second battle recorded before that is therefore judged
 * against the old lists. File turns each decision into the actual change.
 */
using static Ostrevan.TourneyBattleResultResource;

namespace Ostrevan;

/// <summary>The player's part in one tourney.</summary>
public class TourneyProgressResource : WrappedResource
{
    public long TourneyId => GetLong(NameHash.TourneyId);

    /// <summary>A <see cref="PvPTourneyData.TourneyType"/>, or -1.</summary>
    public int TourneyType => GetInt(NameHash.TourneyType, -1);

    /// <summary>
    /// Written once on joining by Create, under the field name TourneyLeague.
    /// </summary>
    public int League => GetInt(NameHash.TourneyLeague);
    public int Energy => GetInt(NameHash.Energy);
    public int TotalPoints => GetInt(NameHash.TotalPoints);

    /// <summary>-1 when no reward was collected yet.</summary>
    public int CollectedRewardTier => GetInt(NameHash.CollectedRewardTier);

    public int Rank => GetInt(NameHash.Rank);
    /// <summary>
    /// Another name for Rank, with no stored field of its own.
    /// </summary>
    public int LeaderboardRank => Rank;
    public int WinStreak => GetInt(NameHash.WinStreak);
    public int TrophiesInitial => GetInt(NameHash.TrophiesInitial);
    public int BattlesFought => GetInt(NameHash.BattlesFought);
    /// <summary>
    /// Only a stored 1 counts as true, so a tourney fresh from Create, which does not write this
    /// field, has to be activated by a separate change.
    /// </summary>
    public bool Active => GetInt(NameHash.Active) == 1;
    public bool Completed => GetInt(NameHash.Completed) == 1;
    public long JoinDate => GetLong(NameHash.JoinDate);
    public long LastResetDate => GetLong(NameHash.LastResetDate);
    /// <summary>
    /// -1 stands for no opponent, the same mark that empty slots carry in
    /// PossibleOpponentMemberIds.
    /// </summary>
    public long OpponentMemberId => Resource.GetLong(NameHash.OpponentMemberId, -1);

    /// <summary>The opponents on offer, -1 for an empty slot.</summary>
    public long[]? PossibleOpponentMemberIds => GetLongArray(NameHash.PossibleOpponentMemberIds, null);

    /// <summary>
    /// Null when the record has no such child or it is of another type; Create adds one with zeros.
    /// </summary>
    public TourneyStatsResource? TourneyStats => GetResource(NameHash.TourneyStats) as TourneyStatsResource;

    /// <summary>
    /// Both lists are changed by TourneyBattleResultResource.OnAdd and OnRemove. Adding to them by
    /// hand would put them out of step with the stored records.
    /// </summary>
    public List<TourneyBattleResultResource> TourneyBattleResultsHistory { get; } = [];
    public List<TourneyBattleResultResource> TourneyBattleResultsTop { get; } = [];

    /// <summary>
    /// Looks up by the id of the result record, not by the opponent's id; null when there is none.
    /// </summary>
    public TourneyBattleResultResource? GetTourneyBattleResultHistory(long resourceId) =>
        TourneyBattleResultsHistory.Find(result => result.ResourceId == resourceId);

    public TourneyBattleResultResource? GetTourneyBattleResultTop(long resourceId) =>
        TourneyBattleResultsTop.Find(result => result.ResourceId == resourceId);

    /// <param name="tierPointsRequired">The points of each reward tier, ascending.</param>
    public bool CanCollectRewards(int[] tierPointsRequired) =>
        tierPointsRequired.TryGet(CollectedRewardTier + 1, out var points) && TotalPoints >= points;

    /// <inheritdoc cref="CanCollectRewards"/>
    /// <param name="nextRewardTierIndex">The tier to reach next; the number of tiers when all are reached.</param>
    public int GetNextRewardTierPoints(int[] tierPointsRequired, ref int nextRewardTierIndex)
    {
        // Starts behind the last collected tier: -1 gives tier 0. The cap keeps the index at the
        // number of tiers when the last one is collected already.
        nextRewardTierIndex = Math.Min(CollectedRewardTier + 1, tierPointsRequired.Length);
        // Skips tiers that are reached but not yet collected. With tiers at 100, 250 and 500, tier
        // 0 collected and 300 points, the index starts at 1, passes 250 and stops at 2, so 500 is
        // returned.
        while (nextRewardTierIndex < tierPointsRequired.Length
            && TotalPoints >= tierPointsRequired[nextRewardTierIndex])
            nextRewardTierIndex++;
        // The index equals the length once all tiers are reached, so a plain array access would
        // throw here.
        return tierPointsRequired.ClampedGet(nextRewardTierIndex);
    }

    /// <summary>
    /// Without a tourney type only the league is named, since -1 matches no type to print.
    /// </summary>
    public override string GetMinimalDescription()
    {
        var league = LocalizationCodesUtility.VersusLeague(League);
        return TourneyType == -1
            ? league
            : $"{(PvPTourneyData.TourneyType)TourneyType} Tourney - {league} (Id: {TourneyId})";
    }

    /// <summary>
    /// Needs Member to be set; the tourney then stays in the member's list until OnRemove takes it
    /// out.
    /// </summary>
    public override void OnAdd(WrappedResource? parentResource) => Member!.Tourneys.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.Tourneys.Remove(this);

    // Recipes that join a tourney and file the results of its battles.

    static long[]? invalidPossibleOpponentsArray;

    /// <summary>Empty opponent slots: a template that is never written.</summary>
    public static long[] InvalidPossibleOpponentsArray => invalidPossibleOpponentsArray ??=
        [.. Enumerable.Repeat(-1L, GameVariables.Inst.PvP.TourneyOpponentChoices)];

    /// <summary>
    /// Writes CollectedRewardTier as -1 so that the next tier to collect is 0, the first one.
    /// LastResetDate is derived from the join date, not from the current time, so the same
    /// arguments give the same reset date. The stats are nested as a child record that starts at
    /// zero.
    /// </summary>
    public static ChangeObjectAdd Create(
        long tourneyId, PvPTourneyData.TourneyType tourneyType, int league, int startingEnergy, int trophiesInitial,
        long joinDate) => new(
        "TourneyProgress",
        [
            new ChangeLongSet("TourneyId", tourneyId),
            new ChangeIntSet("TourneyLeague", league),
            new ChangeIntSet("TourneyType", (int)tourneyType),
            new ChangeIntSet("Energy", startingEnergy),
            new ChangeIntSet("TrophiesInitial", trophiesInitial),
            new ChangeLongSet("JoinDate", joinDate),
            new ChangeLongSet("LastResetDate", GameVariables.GetLastDailyReset(joinDate)),
            new ChangeIntSet("CollectedRewardTier", -1),
            TourneyStatsResource.CreateForToruney(0, 0, 0, 0, 0, 0, 0, 0, 0),
            // A copy, because the new record will fill its slots.
            new ChangeLongArrayCreate("PossibleOpponentMemberIds", [.. InvalidPossibleOpponentsArray]),
        ]);

    /// <summary>Keeps the latest results; the oldest one makes room.</summary>
    public void AddScoreToHistory(
        ref List<ResourceChange> tourneyProgressChanges, int battlePoints, int baseBattlePoints, int opponentPowerLevel,
        int battlePointsBonusPercentage, string opponentMemberName, long opponentMemberId,
        string opponentPlatformUsername, PlatformType opponentPlatformType, int trophiesEarned, bool isVictory,
        long tourneyLeaderboardEntryId, long date)
    {
        // Tests for "at least" and not "equal", so a list that is longer than the limit still
        // overwrites instead of growing further.
        var isFull = TourneyBattleResultsHistory.Count >= ResourceCache.NumTourneyHistoryKept;
        // The smallest Date is the oldest result. It stays null while there is room, which makes
        // File add a new record.
        var oldest = isFull ? TourneyBattleResultsHistory.MinBy(result => result.Date) : null;
        // Recorded as an attack: isDefense is fixed to false here and in both top list methods.
        tourneyProgressChanges.Add(File(TourneyBattleResultType.History, oldest, ReplaceObject(
            opponentMemberName, opponentMemberId, opponentPlatformUsername, opponentPlatformType, opponentPowerLevel,
            battlePoints, baseBattlePoints, battlePointsBonusPercentage, trophiesEarned, isVictory, isDefense: false,
            tourneyLeaderboardEntryId, date)));
    }

    /// <summary>Keeps the best results, one for each opponent.</summary>
    /// <param name="totalScore">The sum of the best results, this one included if it is kept.</param>
    public bool AddScoreToTopListIfRequired(
        ref List<ResourceChange> tourneyProgressChanges, int battlePoints, int baseBattlePoints, int opponentPowerLevel,
        int battlePointsBonusPercentage, string opponentMemberName, long opponentMemberId,
        string opponentPlatformUsername, PlatformType opponentPlatformType, int trophiesEarned, bool isVictory,
        long tourneyLeaderboardEntryId, long date, ref int totalScore)
    {
        // Set before the early return, so the caller gets the current total even when the result
        // is not kept; the value passed in is ignored.
        totalScore = TourneyBattleResultsTop.Sum(result => result.TourneyScore);
        var beaten = FindTopResultToBeat(opponentMemberId);
        // An equal score is not kept. With no result to beat the comparison with null is false, so
        // a new opponent enters a list with room whatever the points.
        if (beaten?.TourneyScore >= battlePoints) return false;

        // The overwritten score leaves the sum as the new one enters it. With a total of 500, a
        // beaten score of 200 and 260 points now, the total becomes 560; with nothing beaten it
        // would be 760.
        totalScore += battlePoints - (beaten?.TourneyScore ?? 0);
        tourneyProgressChanges.Add(File(TourneyBattleResultType.Top, beaten, ReplaceObject(
            opponentMemberName, opponentMemberId, opponentPlatformUsername, opponentPlatformType, opponentPowerLevel,
            battlePoints, baseBattlePoints, battlePointsBonusPercentage, trophiesEarned, isVictory, isDefense: false,
            tourneyLeaderboardEntryId, date)));
        // True means that a change was appended and totalScore includes this battle.
        return true;
    }

    /// <summary>The result against the same opponent, or the weakest of a full list.</summary>
    TourneyBattleResultResource? FindTopResultToBeat(long opponentMemberId)
    {
        // The weakest result has to give way only when the list is full; before that, null tells
        // the caller to add.
        var isFull = TourneyBattleResultsTop.Count >= ResourceCache.NumBestTourneyPointsKept;
        // The same opponent goes first, even in a full list. If their result is 300 and the
        // weakest is 100, a new 250 is measured against 300 and dropped, since replacing the 100
        // would list the opponent twice.
        return TourneyBattleResultsTop.Find(result => result.MemberId == opponentMemberId)
            ?? (isFull ? TourneyBattleResultsTop.MinBy(result => result.TourneyScore) : null);
    }

    /// <summary>Writes over the result at that place, or adds one at the end when there is none.</summary>
    public void ReplaceScoreToTopList(
        ref List<ResourceChange> tourneyProgressChanges, int index, int battlePoints, int baseBattlePoints,
        int opponentPowerLevel, int battlePointsBonusPercentage, string opponentMemberName, long opponentMemberId,
        string opponentPlatformUsername, PlatformType opponentPlatformType, int trophiesEarned, bool isVictory,
        long tourneyLeaderboardEntryId, long date)
    {
        // The limit is the size of the top list, not its present length, so an index past the end
        // but below the limit is accepted.
        if (index is < 0 or >= ResourceCache.NumBestTourneyPointsKept)
            throw new ArgumentException($"Unable to Replace Score in this tournament for index {index}");

        // Null when the list is shorter than the index, and the result is then added. Neither
        // score nor opponent is compared, so the caller has to choose the place.
        var replaced = TourneyBattleResultsTop.ElementAtOrDefault(index);
        tourneyProgressChanges.Add(File(TourneyBattleResultType.Top, replaced, ReplaceObject(
            opponentMemberName, opponentMemberId, opponentPlatformUsername, opponentPlatformType, opponentPowerLevel,
            battlePoints, baseBattlePoints, battlePointsBonusPercentage, trophiesEarned, isVictory, isDefense: false,
            tourneyLeaderboardEntryId, date)));
    }

    /// <summary>
    /// Overwriting goes by the record's id and keeps it in the list it is in, so the list argument
    /// matters only for a new record.
    /// </summary>
    static ResourceChange File(
        TourneyBattleResultType list, TourneyBattleResultResource? replaced, ResourceChange[] fields) =>
        replaced != null
            ? new ChangeNavigate(replaced.ResourceId, fields)
            : new ChangeObjectAdd(GetMemberNameFromResultType(list), fields);
}
