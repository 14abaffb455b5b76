using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Server.Versus;

/// <summary>Who leads a tourney, as one player sees it.</summary>
sealed class TourneyLeaderboard(GameServer server, Member member, PvPTourneyData tourney)
{
    RankPrizes Prizes => new(server.Recipes, tourney.LeaderboardRewardsRecipeBase!);

    /// <summary>Nobody is listed without enough points for it.</summary>
    public TourneyLeaderboardEntry[] Rank()
    {
        var now = member.GetDate();
        var rows = Rival.FindIn(server, tourney.TourneyId, tourney.LevelRequirement)
            .Select(rival => (rival.MemberId, rival.Name, Points: rival.GetPoints(tourney, now)));
        if (member.GetTourneyProgress(tourney.TourneyId) is { TotalPoints: var points })
            rows = rows.Append((member.MemberId, member.Name, points));
        var least = tourney.RewardTierPointRequirement!.ClampedGet(GameVariables.Inst.PvP.LeaderboardQualificationRewardTier);
        return [.. rows.Where(row => row.Points >= least).OrderByDescending(row => row.Points).Select((row, rank) =>
            new TourneyLeaderboardEntry
            {
                MemberId = row.MemberId, HeroName = CreateMemberInformationString(row.MemberId, row.Name, "", (int)PlatformType.PC),
                Points = row.Points, Rank = rank,
            })];
    }

    /// <summary>-1 for a player who is not listed.</summary>
    public int FindOwnRank() => Array.FindIndex(Rank(), row => row.MemberId == member.MemberId);

    public ResourceRecipe[] DescribeRewards() =>
        Prizes.Describe(checks => new ChangeNavigate(ChangeNavigate.Paths.ActiveTourney, checks));

    public ResourceChange[] FindRewards(int rank) => Prizes.Find(rank);
}
