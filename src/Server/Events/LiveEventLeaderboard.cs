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
        var (member, now, most) = (played.Member, played.Member.GetDate(), played.Rewards.Scores![^1]);
        var needed = GameVariables.Inst.LiveEvent.GetScoreRequiredForLeaderboard(played.Tier, Data);
        var rows = server.Rivals
            .Select(rival => (rival.MemberId, rival.Name, Points: rival.GetPoints(Data.EventId, most, Data.StartDate, Data.EndDate, now)))
            .Where(row => row.Points >= needed);
        if (GameVariables.Inst.LiveEvent.QualifiesForLeaderboard(played.Progress, Data))
            rows = rows.Append((member.MemberId, member.Name, played.Progress.Score));
        return [.. rows.OrderByDescending(row => row.Points).Select((row, rank) =>
            new LiveEventLeaderboardEntry { MemberId = row.MemberId, Name = row.Name, Points = row.Points, Rank = rank })];
    }

    /// <summary>−1 for a player who is not listed.</summary>
    public int FindOwnRank() => Array.FindIndex(Rank(), row => row.MemberId == played.Member.MemberId);

    public ResourceRecipe[] DescribeRewards() =>
        HasRanks ? Prizes.Describe(checks => new ChangeNavigate(played.Progress.ResourceId, checks)) : [];

    public ResourceChange[] FindOwnPrize() => Prizes.Find(FindOwnRank());
}
