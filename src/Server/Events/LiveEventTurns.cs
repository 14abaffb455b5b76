namespace Ostrevan.Server.Events;

/// <summary>What live events have to settle with a player who comes back. Nobody loses what was earned and not taken.</summary>
sealed class LiveEventTurns(GameServer server, Member member, Arrival arrival)
{
    public IEnumerable<ResourceChange> BeginDay() => member.LiveEvents
        .Select(progress => new ChangeNavigate(progress.ResourceId, new ChangeIntSet("Energy", progress.EnergyMax)));

    public IEnumerable<ResourceChange> End()
    {
        foreach (var progress in member.LiveEvents)
        {
            var ended = server.LiveEvents.Find(progress.LiveEventId);
            if (ended?.StartDate <= arrival.Now && arrival.Now < ended.EndDate) continue;
            if (ended != null && FindOwed(new PlayedLiveEvent(member, ended)) is { Count: > 0 } owed)
                yield return MailResource.Create(
                    "[MAIL_EVENT_TITLE]", "[MAIL_EVENT_BODY]", arrival.Now, owed, Leftovers.Sender, bodyValues: ended.Name!);
            yield return new ChangeObjectRemove("LiveEventProgress", progress.ResourceId);
        }
    }

    List<ResourceChange> FindOwed(PlayedLiveEvent played)
    {
        List<ResourceChange> owed = [];
        ResourceUtility.AddOrConsolidateRange(
            owed, [.. played.FindOwed(server.Recipes), .. new LiveEventLeaderboard(server, played).FindOwnPrize()]);
        return owed;
    }
}
