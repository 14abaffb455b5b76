namespace Ostrevan.Server.Events;

/// <summary>Who leads a live event among those of the player's tier. Sieges have no ranks.</summary>
sealed class LiveEventLeaderboard(GameServer server, PlayedLiveEvent played)
{
    /// <summary>The last rank of each reward for the best. Ranks count from 0.</summary>
    static readonly int[] lastRanks = [0, 2, 9, 49];

    LiveEventData Data => played.Data;
    bool HasRanks => GameVariables.Inst.LiveEvent.RewardTierThresholdForLeaderboardEntry.ContainsKey(Data.EventType);

    public LiveEventLeaderboardEntry[] Rank()
    {
        if (!HasRanks) return [];
        var (member, now, most) = (played.Member, played.Member.GetDate(), played.Rewards.Scores![^1]);
        var rows = server.Rivals.Select(rival =>
            (rival.MemberId, rival.Name, Points: rival.GetPoints(Data.EventId, most, Data.StartDate, Data.EndDate, now)));
        if (GameVariables.Inst.LiveEvent.QualifiesForLeaderboard(played.Progress, Data))
            rows = rows.Append((member.MemberId, member.Name, played.Progress.Score));
        return [.. rows.OrderByDescending(row => row.Points).Select((row, rank) =>
            new LiveEventLeaderboardEntry { MemberId = row.MemberId, Name = row.Name, Points = row.Points, Rank = rank })];
    }

    /// <summary>−1 for a player who is not listed.</summary>
    public int FindOwnRank() => Array.FindIndex(Rank(), row => row.MemberId == played.Member.MemberId);

    public ResourceRecipe[] DescribeRewards() => !HasRanks ? [] : [.. lastRanks.Select((last, reward) => new ResourceRecipe(
        NameOf(reward),
        // Who has no rank stands below 0.
        [new ChangeNavigate(played.Progress.ResourceId, new CheckIntGte("Rank", reward == 0 ? 0 : lastRanks[reward - 1] + 1),
            new CheckIntLte("Rank", last))], server.Recipes.ChangesOf(NameOf(reward))))];

    public ResourceChange[] FindOwnPrize() =>
        FindOwnRank() is >= 0 and var rank && Array.FindIndex(lastRanks, last => rank <= last) is >= 0 and var reward
            ? server.Recipes.ChangesOf(NameOf(reward)) : [];

    string NameOf(int reward) => $"{Data.LeaderboardRewardsRecipeBase}_{reward}";
}
