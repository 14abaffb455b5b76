namespace Ostrevan.Server.Versus;

/// <summary>What a duel changes for its player, besides experience and coins.</summary>
sealed class DuelResult(GameServer server, Member member, FoughtBattle running)
{
    readonly DuelPlan duel = running.Plan.Duel!;

    /// <summary>What the player reads has made the score; none after a defeat, and in duels that nobody counts.</summary>
    public List<PuzzleGoalReward>? Goals { get; private set; }

    /// <summary>The trophies come last: the player is told of them.</summary>
    public IEnumerable<ResourceChange> Find(bool isVictory)
    {
        var progress = member.GetTourneyProgress(duel.TourneyId);
        return progress == null ? CountQuickDuel(isVictory) : CountTourney(progress, isVictory);
    }

    /// <summary>With the points of this duel.</summary>
    public IEnumerable<ResourceChange> FindRank()
    {
        if (member.GetTourneyProgress(duel.TourneyId) is { } progress && server.Tourneys.Find(duel.TourneyId) is { } tourney)
            yield return new ChangeNavigate(
                progress.ResourceId, new ChangeIntSet("Rank", new TourneyLeaderboard(server, member, tourney).FindOwnRank()));
    }

    /// <summary>A number that is added would be shown as trophies.</summary>
    IEnumerable<ResourceChange> CountQuickDuel(bool isVictory) =>
    [
        new ChangeBitArrayFlagAdd(ResourceCache.AccountFlags, (int)AccountFlag.VersusBattleFought),
        new ChangeIntSet("VersusBattleCount", member.VersusBattleCount + 1),
        new ChangeIntSet("VersusBattleVictories", member.VersusVictories + isVictory.AsInt()),
    ];

    IEnumerable<ResourceChange> CountTourney(TourneyProgressResource progress, bool isVictory)
    {
        var rival = duel.Rival;
        var tourney = server.Tourneys.Find(duel.TourneyId) ?? Rival.QuickDuel;
        var hero = running.Game.PlayerCharacter;
        Goals = isVictory ? TourneyScore.FindGoals(hero, running.Host.Notes.Deeds, progress.WinStreak) : null;
        var bonus = Goals?.Sum(goal => goal.Reward) ?? 0;
        duel.Score = isVictory ? rival.PointValue * (100 + bonus) / 100
            : TourneyScore.OfDefeat(rival.PointValue, running.Game.EnemyCharacter);
        var trophies = FindTrophies(isVictory);

        List<ResourceChange> changes =
        [
            new ChangeIntSet("WinStreak", isVictory ? progress.WinStreak + 1 : 0),
            new ChangeIntSet("BattlesFought", progress.BattlesFought + 1),
            new ChangeLongSet("OpponentMemberId", -1),
            new ChangeLongArraySetArray("PossibleOpponentMemberIds", Rival.Draw(
                member, tourney, server, GameVariables.Inst.PvP.TourneyOpponentChoices, justBeaten: isVictory ? rival.MemberId : 0)),
        ];
        var date = member.GetDate();
        var total = progress.TotalPoints;
        progress.AddScoreToHistory(ref changes, duel.Score, rival.PointValue, rival.HeroPowerLevel, bonus, rival.MemberName, rival.MemberId,
            rival.PlatformUsername, rival.PlatformType, trophies, isVictory, rival.TourneyLeaderboardEntryId, date);
        duel.IsRecorded = duel.Score > 0 && progress.AddScoreToTopListIfRequired(
            ref changes, duel.Score, rival.PointValue, rival.HeroPowerLevel, bonus, rival.MemberName, rival.MemberId,
            rival.PlatformUsername, rival.PlatformType, trophies, isVictory, rival.TourneyLeaderboardEntryId, date, ref total);
        if (duel.IsRecorded) changes.Add(new ChangeIntSet("TotalPoints", total));
        var gain = total - progress.TotalPoints;
        if (progress.TourneyStats is { } own) changes.Add(Count(own, total, isVictory, trophies));
        // Whoever has played beyond its end is not led back to it.
        if (!tourney.IsActive(date)) changes.Add(new ChangeIntSet("Active", 0));
        yield return new ChangeNavigate(progress.ResourceId, [.. changes]);
        if (member.GetTourneyStats(duel.TourneyType) is { } all) yield return Count(all, all.TotalPoints + gain, isVictory, trophies);
        if (trophies > 0) yield return new ChangeIntAdd(ResourceCache.TourneyTrophies(duel.TourneyType), trophies);
        if (trophies < 0) yield return new ChangeIntRemove(ResourceCache.TourneyTrophies(duel.TourneyType), trophies);
    }

    int FindTrophies(bool isVictory)
    {
        var changes = GameVariables.Inst.PvP.GetTrophyChanges(member.GetTourneyTrophies(duel.TourneyType), duel.Rival.TrophyCount);
        return isVictory ? changes.IfWon : changes.IfLost;
    }

    /// <summary>The statistics may fall below 0, which nothing can be taken from.</summary>
    /// <param name="points">Of the best battles alone, as everywhere else.</param>
    static ChangeNavigate Count(TourneyStatsResource statistics, int points, bool isVictory, int trophies) => new(statistics.ResourceId,
    [
        .. TourneyStatsResource.ModifyStatsForBattleResult(isDefense: false, thisBattlePoints: 0, isVictory, trophyChange: 0),
        new ChangeIntSet("TotalPoints", points), new ChangeIntSet("AttackTrophies", statistics.AttackTrophies + trophies),
    ]);
}
