namespace Ostrevan.Server.Versus;

/// <summary>What time changes in a player's tourneys. Nobody loses what was earned and not taken.</summary>
sealed class TourneyTurns(GameServer server, Member member)
{
    const string Sender = "[MAIL_SENDER_Umpire]";

    /// <summary>Stands for "Completed" in a tourney that goes on, but whose prize for a rank has come already.</summary>
    const int HasPrize = 2;

    readonly long now = member.GetDate();

    /// <summary>New tokens, for all the times that they were due.</summary>
    public IEnumerable<ResourceChange> Refill() => member.Tourneys.Where(progress => !IsOver(progress, now)).SelectMany(Refill);

    IEnumerable<ResourceChange> Refill(TourneyProgressResource progress)
    {
        var period = GameVariables.Inst.PvP.TourneyEnergyRegenTime;
        var times = (now - progress.LastResetDate) / period;
        if (times < 1) yield break;
        yield return new ChangeNavigate(progress.ResourceId,
            new ChangeIntSet("Energy", member.CountTourneyTokens(progress, now)),
            new ChangeLongSet("LastResetDate", progress.LastResetDate + times * period));
    }

    /// <summary>Of each type the last one is remembered. The others go when they are surely over: a clock that has run ahead may be set
    /// right, and then they go on.</summary>
    public IEnumerable<ResourceChange> End()
    {
        var certain = server.PlayedDays.FindCertain(member);
        foreach (var type in member.Tourneys.GroupBy(tourney => tourney.TourneyType))
        {
            var last = type.Where(tourney => IsOver(tourney, now)).MaxBy(tourney => server.Tourneys.Find(tourney.TourneyId)?.StartDate);
            foreach (var tourney in type)
            {
                var isOver = IsOver(tourney, now);
                if (isOver != tourney.Completed)
                    foreach (var change in isOver ? End(tourney) : [GoOn(tourney)]) yield return change;
                if (tourney != last && IsOver(tourney, certain)) yield return new ChangeObjectRemove("TourneyProgress", tourney.ResourceId);
            }
        }
    }

    bool IsOver(TourneyProgressResource progress, long date) => !(server.Tourneys.Find(progress.TourneyId)?.EndDate > date);

    ChangeNavigate GoOn(TourneyProgressResource progress)
    {
        var prize = new TourneyLeaderboard(server, member, server.Tourneys.Find(progress.TourneyId)!).FindRewards(progress.Rank);
        return new ChangeNavigate(progress.ResourceId, new ChangeIntSet("Completed", prize.Length > 0 ? HasPrize : 0));
    }

    IEnumerable<ResourceChange> End(TourneyProgressResource progress)
    {
        var (rank, tier) = (-1, progress.CollectedRewardTier);
        if (server.Tourneys.Find(progress.TourneyId) is { } data)
        {
            var tourney = new PlayedTourney(server, member, data);
            (rank, tier) = (tourney.Leaderboard.FindOwnRank(), tourney.FindTier());
            var prize = progress.GetInt("Completed") == HasPrize ? [] : tourney.Leaderboard.FindRewards(rank);
            List<ResourceChange> owed = [];
            ResourceUtility.AddOrConsolidateRange(owed, [.. tourney.FindTierRewards(), .. prize]);
            if (owed.Count > 0)
                yield return MailResource.Create("[MAIL_TOURNEY_TITLE]", rank < 0 ? "[MAIL_TOURNEY_BODY]" : "[MAIL_TOURNEY_BODY_RANKED]",
                    now, owed, Sender, titleValues: data.Name ?? "", bodyValues: $"{rank + 1}");
        }
        yield return new ChangeNavigate(progress.ResourceId,
            new ChangeIntSet("Active", 0), new ChangeIntSet("Completed", 1), new ChangeIntSet("Rank", rank),
            new ChangeIntSet("CollectedRewardTier", tier));
    }
}
