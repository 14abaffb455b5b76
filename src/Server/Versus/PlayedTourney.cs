namespace Ostrevan.Server.Versus;

/// <summary>A player's part in one tourney, and all that can be said about it.</summary>
sealed class PlayedTourney(GameServer server, Member member, PvPTourneyData data)
{
    /// <summary>What each league adds to what the first one pays.</summary>
    const float RaisePerLeague = 0.1f;

    public PvPTourneyData Data => data;

    /// <summary>None for one that the player has not joined.</summary>
    public TourneyProgressResource? Progress => member.GetTourneyProgress(data.TourneyId);

    public TourneyLeaderboard Leaderboard => new(server, member, data);

    public TourneyRoomInfo Describe()
    {
        var opponents = (Progress?.PossibleOpponentMemberIds ?? []).Select(Meet).OfType<Opponent>().ToArray();
        var info = new TourneyRoomInfo
        {
            Context = data.Type.ToString(), TourneyData = data, PossibleOpponents = opponents,
            CurrentOpponent = Meet(Progress?.OpponentMemberId ?? -1) ?? opponents.FirstOrDefault() ?? new Opponent(),
            RefreshCost = new ResourceRecipe("", [], []),
            LeaderboardEntries = Leaderboard.Rank(), LeaderboardRewards = Leaderboard.DescribeRewards(),
            TierRewards = [.. data.RewardTierPointRequirement!.Select((points, tier) => new ResourceRecipe(NameOf(tier),
                [new ChangeNavigate(ChangeNavigate.Paths.ActiveTourney, new CheckIntGte("TotalPoints", points))],
                FindRewards(tier)))],
            PreviousTopScoresMemberIdsWithHigherBasePoints = [.. (Progress?.TourneyBattleResultsTop ?? [])
                .Where(result => Meet(result.MemberId) is { } rival && result.CanBeImproved(rival.PointValue))
                .Select(result => result.MemberId)],
        };
        if (server.Tourneys.FindBefore(data) is not { } before) return info;
        (info.PreviousTourneyId, info.PreviousTourneyElement, info.PreviousTourneyLeaderboardEntries) = (before.TourneyId,
            before.TourneyElement, new TourneyLeaderboard(server, member, before).Rank());
        return info;
    }

    /// <summary>Whether the player may meet them there. Whoever has been offered or met stays so, also as a friend.</summary>
    public bool Offers(long memberId) => Rival.FindFor(member, data, server).Contains(memberId)
        || Progress?.PossibleOpponentMemberIds?.Contains(memberId) == true
        || Progress?.TourneyBattleResultsTop.Exists(result => result.MemberId == memberId) == true;

    /// <summary>None for somebody who does not play.</summary>
    public Opponent? Meet(long memberId) => Array.Find(server.Rivals, rival => rival.MemberId == memberId)?.Meet(member, data);

    /// <summary>The last tier that was reached; −1 for none.</summary>
    public int FindTier() => Array.FindLastIndex(data.RewardTierPointRequirement!, least => least <= Progress?.TotalPoints);

    /// <summary>Of the tiers that were reached and not yet collected.</summary>
    public ResourceChange[] FindTierRewards() => Progress is not { } progress ? []
        : [.. data.RewardTierPointRequirement!.Index()
            .Where(tier => tier.Index > progress.CollectedRewardTier && tier.Item <= progress.TotalPoints)
            .SelectMany(tier => FindRewards(tier.Index))];

    ResourceChange[] FindRewards(int tier)
    {
        var rewards = server.Recipes.ChangesOf(NameOf(tier));
        ResourceUtility.MultiplyResourceChanges(1 + member.GetLeague(data) * RaisePerLeague, rewards);
        return rewards;
    }

    string NameOf(int tier) => $"{data.TierRewardsRecipeBase}_{tier}";
}
