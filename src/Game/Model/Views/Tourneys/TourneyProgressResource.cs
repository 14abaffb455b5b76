namespace Ostrevan;

/// <summary>The player's part in one tourney.</summary>
public partial class TourneyProgressResource : WrappedResource
{
    public long TourneyId => GetLong(NameHash.TourneyId);

    /// <summary>A <see cref="PvPTourneyData.TourneyType"/>, or -1.</summary>
    public int TourneyType => GetInt(NameHash.TourneyType, -1);

    public int League => GetInt(NameHash.TourneyLeague);
    public int Energy => GetInt(NameHash.Energy);
    public int TotalPoints => GetInt(NameHash.TotalPoints);

    /// <summary>-1 when no reward was collected yet.</summary>
    public int CollectedRewardTier => GetInt(NameHash.CollectedRewardTier);

    public int Rank => GetInt(NameHash.Rank);
    public int LeaderboardRank => Rank;
    public int WinStreak => GetInt(NameHash.WinStreak);
    public int TrophiesInitial => GetInt(NameHash.TrophiesInitial);
    public int BattlesFought => GetInt(NameHash.BattlesFought);
    public bool Active => GetInt(NameHash.Active) == 1;
    public bool Completed => GetInt(NameHash.Completed) == 1;
    public long JoinDate => GetLong(NameHash.JoinDate);
    public long LastResetDate => GetLong(NameHash.LastResetDate);
    public long OpponentMemberId => Resource.GetLong(NameHash.OpponentMemberId, -1);

    /// <summary>The opponents on offer, -1 for an empty slot.</summary>
    public long[]? PossibleOpponentMemberIds => GetLongArray(NameHash.PossibleOpponentMemberIds, null);

    public TourneyStatsResource? TourneyStats => GetResource(NameHash.TourneyStats) as TourneyStatsResource;

    public List<TourneyBattleResultResource> TourneyBattleResultsHistory { get; } = [];
    public List<TourneyBattleResultResource> TourneyBattleResultsTop { get; } = [];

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
        nextRewardTierIndex = Math.Min(CollectedRewardTier + 1, tierPointsRequired.Length);
        while (nextRewardTierIndex < tierPointsRequired.Length
            && TotalPoints >= tierPointsRequired[nextRewardTierIndex])
            nextRewardTierIndex++;
        return tierPointsRequired.ClampedGet(nextRewardTierIndex);
    }

    public override string GetMinimalDescription()
    {
        var league = LocalizationCodesUtility.VersusLeague(League);
        return TourneyType == -1
            ? league
            : $"{(PvPTourneyData.TourneyType)TourneyType} Tourney - {league} (Id: {TourneyId})";
    }

    public override void OnAdd(WrappedResource? parentResource) => Member!.Tourneys.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.Tourneys.Remove(this);
}
