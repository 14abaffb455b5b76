namespace Ostrevan.Server.Versus;

/// <summary>What time changes in a player's tourneys. Nobody loses what was earned and not taken.</summary>
sealed class TourneyTurns(GameServer server, Member member)
{
    const string Sender = "[MAIL_SENDER_Umpire]";

    readonly long now = member.GetDate();

    /// <summary>New tokens, for all the times that they were due.</summary>
    public IEnumerable<ResourceChange> Refill() => member.Tourneys.Where(progress => !progress.Completed).SelectMany(Refill);

    IEnumerable<ResourceChange> Refill(TourneyProgressResource progress)
    {
        var period = GameVariables.Inst.PvP.TourneyEnergyRegenTime;
        var times = (now - progress.LastResetDate) / period;
        if (times < 1) yield break;
        var energy = progress.Energy + times * member.GetDailyTourneyTokenRegen();
        yield return new ChangeNavigate(progress.ResourceId,
            new ChangeIntSet("Energy", (int)Math.Max(progress.Energy, Math.Min(energy, member.GetTourneyTokenCap()))),
            new ChangeLongSet("LastResetDate", progress.LastResetDate + times * period));
    }

    /// <summary>Of each type the last one is remembered. What a wrong clock has ended early can be joined again.</summary>
    public IEnumerable<ResourceChange> End()
    {
        var running = server.Tourneys.FindRunning(now);
        foreach (var type in member.Tourneys
            .Where(tourney => tourney.Completed || !Array.Exists(running, other => other.TourneyId == tourney.TourneyId))
            .GroupBy(tourney => tourney.TourneyType))
        {
            var last = type.Where(tourney => !(server.Tourneys.Find(tourney.TourneyId)?.EndDate > now)).MaxBy(tourney => tourney.JoinDate);
            foreach (var ended in type.Where(tourney => !tourney.Completed))
                foreach (var change in End(ended, isRemembered: ended == last)) yield return change;
            foreach (var older in type.Where(tourney => tourney != last))
                yield return new ChangeObjectRemove("TourneyProgress", older.ResourceId);
        }
    }

    IEnumerable<ResourceChange> End(TourneyProgressResource progress, bool isRemembered)
    {
        var rank = -1;
        if (server.Tourneys.Find(progress.TourneyId) is { } data)
        {
            var tourney = new PlayedTourney(server, member, data);
            rank = tourney.Leaderboard.FindOwnRank();
            List<ResourceChange> owed = [];
            ResourceUtility.AddOrConsolidateRange(owed, [.. tourney.FindTierRewards(), .. tourney.Leaderboard.FindRewards(rank)]);
            if (owed.Count > 0)
                yield return MailResource.Create("[MAIL_TOURNEY_TITLE]", rank < 0 ? "[MAIL_TOURNEY_BODY]" : "[MAIL_TOURNEY_BODY_RANKED]",
                    now, owed, Sender, titleValues: data.Name ?? "", bodyValues: $"{rank + 1}");
        }
        if (isRemembered)
            yield return new ChangeNavigate(
                progress.ResourceId, new ChangeIntSet("Active", 0), new ChangeIntSet("Completed", 1), new ChangeIntSet("Rank", rank));
    }
}
