namespace Ostrevan.Server.Versus;

/// <summary>Who leads a tourney, as one player sees it.</summary>
sealed class TourneyLeaderboard(GameServer server, Member member, PvPTourneyData tourney)
{
    /// <summary>The last rank of each reward for the best. Ranks count from 0.</summary>
    static readonly int[] lastRanks = [0, 2, 9, 49];

    /// <summary>The player is listed with enough points for it.</summary>
    public TourneyLeaderboardEntry[] Rank()
    {
        var now = member.GetDate();
        var rows = server.Rivals.Select(rival => (rival.MemberId, rival.Name, Points: rival.GetPoints(tourney, now)));
        var least = tourney.RewardTierPointRequirement!.ClampedGet(GameVariables.Inst.PvP.LeaderboardQualificationRewardTier);
        if (member.GetTourneyProgress(tourney.TourneyId) is { TotalPoints: var points } && points >= least)
            rows = rows.Append((member.MemberId, member.GetActiveHero()?.Name ?? member.Name, points));
        return [.. rows.OrderByDescending(row => row.Points).Select((row, rank) =>
            new TourneyLeaderboardEntry { MemberId = row.MemberId, HeroName = row.Name, Points = row.Points, Rank = rank })];
    }

    /// <summary>-1 for a player who is not listed.</summary>
    public int FindOwnRank() => Array.FindIndex(Rank(), row => row.MemberId == member.MemberId);

    public ResourceRecipe[] DescribeRewards() => [.. lastRanks.Select((last, reward) => new ResourceRecipe(
        NameOf(reward),
        // Who has no rank yet stands below 0.
        [new ChangeNavigate(ChangeNavigate.Paths.ActiveTourney,
            new CheckIntGte("Rank", reward == 0 ? 0 : lastRanks[reward - 1] + 1), new CheckIntLte("Rank", last))],
        server.Recipes.ChangesOf(NameOf(reward))))];

    /// <summary>Nothing below the last rank that wins something.</summary>
    public ResourceChange[] FindRewards(int rank) =>
        rank < 0 || Array.FindIndex(lastRanks, last => rank <= last) is not (>= 0 and var reward) ? [] : server.Recipes.ChangesOf(NameOf(reward));

    string NameOf(int reward) => $"{tourney.LeaderboardRewardsRecipeBase}_{reward}";
}
