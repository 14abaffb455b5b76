namespace Ostrevan.Server.Events;

/// <summary>What live events have to settle with a player who comes back. Nobody loses what was earned and not taken.</summary>
sealed class LiveEventTurns(GameServer server, Member member, Arrival arrival)
{
    public IEnumerable<ResourceChange> BeginDay() => member.LiveEvents
        .Select(progress => new ChangeNavigate(progress.ResourceId, new ChangeIntSet("Energy", progress.EnergyMax)));

    /// <summary>What is still owed comes by mail, once. The rest goes when it is surely over: a clock that has run ahead may be set right.
    /// </summary>
    public IEnumerable<ResourceChange> End()
    {
        var certain = server.PlayedDays.FindCertain(member);
        foreach (var progress in member.LiveEvents)
        {
            var data = server.LiveEvents.Find(progress.LiveEventId);
            var isRunning = arrival.Now < data?.EndDate;
            if (isRunning != progress.Active)
                yield return new ChangeNavigate(progress.ResourceId, new ChangeIntSet("Active", isRunning.AsInt()));
            if (isRunning) continue;
            if (data != null)
                foreach (var change in Pay(new PlayedLiveEvent(member, data))) yield return change;
            if (data == null || data.EndDate <= certain) yield return new ChangeObjectRemove("LiveEventProgress", progress.ResourceId);
        }
    }

    IEnumerable<ResourceChange> Pay(PlayedLiveEvent played)
    {
        var progress = played.Progress;
        var prize = progress.Completed ? [] : new LiveEventLeaderboard(server, played).FindOwnPrize();
        List<ResourceChange> owed = [];
        ResourceUtility.AddOrConsolidateRange(owed, [.. played.FindOwed(server.Recipes).ToArray().FitTo(member), .. prize]);
        if (owed.Count == 0) yield break;
        yield return MailResource.Create(
            "[MAIL_EVENT_TITLE]", "[MAIL_EVENT_BODY]", arrival.Now, owed, Leftovers.Sender, bodyValues: played.Data.Name!);
        yield return played.Change(
            new ChangeIntSet("CollectedRewardTier", played.FindReward(progress.Score)),
            new ChangeIntSet("Completed", (progress.Completed || prize.Length > 0).AsInt()));
    }
}
