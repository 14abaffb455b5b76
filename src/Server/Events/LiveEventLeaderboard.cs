using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Server.Events;

/// <summary>Who leads a live event among those of the player's tier. Sieges have no ranks.</summary>
sealed class LiveEventLeaderboard(GameServer server, PlayedLiveEvent played)
{
    LiveEventData Data => played.Data;
    RankPrizes Prizes => new(server.Recipes, Data.LeaderboardRewardsRecipeBase!);
    bool HasRanks => GameVariables.Inst.LiveEvent.RewardTierThresholdForLeaderboardEntry.ContainsKey(Data.EventType);

    public LiveEventLeaderboardEntry[] Rank()
    {
        if (!HasRanks) return [];
        var member = played.Member;
        var rows = RankRivals();
        if (GameVariables.Inst.LiveEvent.QualifiesForLeaderboard(played.Progress, Data))
            rows = rows.Append((member.MemberId, member.Name, played.Progress.Score));
        return [.. rows.OrderByDescending(row => row.Points).Select((row, rank) =>
            new LiveEventLeaderboardEntry
            {
                MemberId = row.MemberId, Name = CreateMemberInformationString(row.MemberId, row.Name, "", (int)PlatformType.PC),
                Points = row.Points, Rank = rank,
            })];
    }

    /// <summary>Whoever leads in the end is the first to be listed, soon after the beginning, and the others follow.</summary>
    IEnumerable<(long MemberId, string Name, int Points)> RankRivals()
    {
        var most = played.Rewards.Scores![^1];
        var start = Data.StartDate;
        var end = Data.EndDate;
        var needed = GameVariables.Inst.LiveEvent.GetScoreRequiredForLeaderboard(played.Tier, Data);
        var results = Rival.FindIn(server, Data.EventId)
            .Select(rival => (Rival: rival, Points: rival.GetPoints(Data.EventId, most, start, end, end))).ToArray();
        var left = Math.Clamp((end - played.Member.GetDate()) / (double)(end - start), 0, 1);
        var toCome = (int)((results.Max(result => result.Points) - needed) * left);
        return results.Select(result => (result.Rival.MemberId, result.Rival.Name, Points: result.Points - toCome))
            .Where(row => row.Points >= needed);
    }

    /// <summary>−1 for a player who is not listed.</summary>
    public int FindOwnRank() => Array.FindIndex(Rank(), row => row.MemberId == played.Member.MemberId);

    public ResourceRecipe[] DescribeRewards() =>
        HasRanks ? Prizes.Describe(checks => new ChangeNavigate(played.Progress.ResourceId, checks)) : [];

    public ResourceChange[] FindOwnPrize() => Prizes.Find(FindOwnRank());
}
