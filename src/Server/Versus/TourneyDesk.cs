namespace Ostrevan.Server.Versus;

/// <summary>Lets players join a tourney, and tells everybody how it stands.</summary>
/// <param name="apply">Makes changes on the account, and answers with them.</param>
sealed class TourneyDesk(Session session, Func<ResourceChange[], ChangeSet> apply)
{
    /// <summary>The last rank of each reward for the best. Ranks count from 0.</summary>
    static readonly int[] lastRanks = [0, 2, 9, 49];

    public void AnswerIn(ServerRoom room)
    {
        room.Accept(Requests.JoinTourney, id => Join(FindRunning(id)));
        room.Accept(Requests.GetTourney, id => Describe(FindRunning(id)));
    }

    GameServer Server => session.Server;
    Member Member => session.Member!;
    long Now => Member.GetDate();

    PvPTourneyData FindRunning(long id) =>
        Array.Find(Server.Tourneys.FindRunning(Now), tourney => tourney.TourneyId == id)
            ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");

    ChangeSet Join(PvPTourneyData tourney)
    {
        var variables = GameVariables.Inst;
        var level = Math.Max(tourney.LevelRequirement, variables.Features.GetTournamentLevelUnlock(tourney.Type));
        if (Member.GetTourneyProgress(tourney.TourneyId) != null || !Member.HasUnlockedTourneyType(tourney.Type)
            || Member.HighestHeroLevel < level) throw new RefusedException("[ERROR]");
        var trophies = Member.GetTourneyTrophies(tourney.Type);
        var progress = TourneyProgressResource.Create(
            tourney.TourneyId, tourney.Type, variables.PvP.GetLeagueFromTrophies(trophies),
            variables.PvP.TourneyStartingEnergy + Member.GetBonusDailyTourneyTokens(), trophies, Now);
        progress.Then = [.. progress.Then!, new ChangeIntSet("Rank", -1),
            new ChangeLongArraySetArray("PossibleOpponentMemberIds", DrawOpponents())];
        ResourceChange[] statistics = Member.GetTourneyStats(tourney.Type) == null
            ? [TourneyStatsResource.CreateForMember(tourney.Type, 0, 0, 0, 0, 0, 0, 0, 0, 0)] : [];
        return apply(
            [.. tourney.EnterCost!, progress, .. statistics, new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.TourneyEntered)]);
    }

    long[] DrawOpponents()
    {
        var others = Server.Rivals.Select(rival => rival.MemberId).ToList();
        return [.. Enumerable.Range(0, GameVariables.Inst.PvP.TourneyOpponentChoices)
            .Select(_ => Take(Server.Random.Range(0, others.Count)))];

        long Take(int place)
        {
            var id = others[place];
            others.RemoveAt(place);
            return id;
        }
    }

    TourneyRoomInfo Describe(PvPTourneyData tourney)
    {
        var progress = Member.GetTourneyProgress(tourney.TourneyId);
        var opponents = (progress?.PossibleOpponentMemberIds ?? []).Select(id => Meet(id, tourney)).OfType<Opponent>().ToArray();
        var info = new TourneyRoomInfo
        {
            Context = tourney.Type.ToString(), TourneyData = tourney, PossibleOpponents = opponents,
            CurrentOpponent = Meet(progress?.OpponentMemberId ?? -1, tourney) ?? opponents.FirstOrDefault() ?? new Opponent(),
            RefreshCost = new ResourceRecipe("", [], []),
            LeaderboardEntries = Rank(tourney),
            LeaderboardRewards = [
                .. lastRanks.Index().Select(last => Reward(tourney.LeaderboardRewardsRecipeBase, last.Index, RanksOf(last.Index)))],
            TierRewards = [.. tourney.RewardTierPointRequirement!.Index()
                .Select(points => Reward(tourney.TierRewardsRecipeBase, points.Index, [new CheckIntGte("TotalPoints", points.Item)]))],
            PreviousTopScoresMemberIdsWithHigherBasePoints = [.. (progress?.TourneyBattleResultsTop ?? []).Where(result =>
                Meet(result.MemberId, tourney)?.PointValue > result.TourneyScoreBase).Select(result => result.MemberId)],
        };
        if (Server.Tourneys.FindBefore(tourney) is not { } before) return info;
        (info.PreviousTourneyId, info.PreviousTourneyElement, info.PreviousTourneyLeaderboardEntries) = (before.TourneyId,
            before.TourneyElement, Rank(before));
        return info;
    }

    Opponent? Meet(long memberId, PvPTourneyData tourney) =>
        Array.Find(Server.Rivals, rival => rival.MemberId == memberId)?.Meet(Member, tourney);

    /// <summary>Who has no rank yet stands below 0.</summary>
    static ResourceChange[] RanksOf(int reward) =>
        [new CheckIntGte("Rank", reward == 0 ? 0 : lastRanks[reward - 1] + 1), new CheckIntLte("Rank", lastRanks[reward])];

    ResourceRecipe Reward(string? recipes, int index, ResourceChange[] conditions) =>
        new($"{recipes}_{index}", [new ChangeNavigate(ChangeNavigate.Paths.ActiveTourney, conditions)],
            Server.Recipes.ChangesOf($"{recipes}_{index}"));

    /// <summary>The player is listed with enough points for it.</summary>
    TourneyLeaderboardEntry[] Rank(PvPTourneyData tourney)
    {
        var rows = Server.Rivals.Select(rival => (rival.MemberId, rival.Name, Points: rival.GetPoints(tourney, Now)));
        var least = tourney.RewardTierPointRequirement!.ClampedGet(GameVariables.Inst.PvP.LeaderboardQualificationRewardTier);
        if (Member.GetTourneyProgress(tourney.TourneyId) is { TotalPoints: var points } && points >= least)
            rows = rows.Append((Member.MemberId, Member.GetActiveHero()?.Name ?? Member.Name, points));
        return [.. rows.OrderByDescending(row => row.Points).Select((row, rank) =>
            new TourneyLeaderboardEntry { MemberId = row.MemberId, HeroName = row.Name, Points = row.Points, Rank = rank })];
    }
}
