using Ostrevan.Adventure;

namespace Ostrevan.Server.Adventures;

/// <summary>What the days bring to adventures, and what an ended one still owes.</summary>
sealed class AdventureTurns(GameServer server, Member member, Arrival arrival)
{
    const string Sender = "[MAIL_SENDER_Seneschal]";
    const int Day = 24 * 60 * 60;

    /// <summary>New energy for each day, also for those when the player was away. A night heals everybody.</summary>
    public IEnumerable<ResourceChange> BeginDay()
    {
        var days = (int)Math.Max(1, (arrival.Today - arrival.LastDay) / Day);
        foreach (var run in member.AdventureEvents)
        {
            if (PlayedAdventure.FindEvent(run.EventId) is not { } data || data.EndDate <= arrival.Now) continue;
            var energy = Math.Max(run.Energy, (int)Math.Min(run.EnergyMax, run.Energy + (long)days * data.DailyEventEnergy));
            if (energy != run.Energy) yield return new ChangeNavigate(run.ResourceId, new ChangeIntSet("Energy", energy));
            foreach (var change in AdventureTrade.CountEnergy(data, run, isNewDay: true)) yield return change;
            if (run.RemainingLife >= 0)
                yield return new ChangeNavigate(run.ResourceId, new ChangeIntSet("RemainingLife", AdventureData.PERSISTANT_LIFE_UNSET));
        }
    }

    /// <summary>A run is paid once, and stays until its time has surely passed.</summary>
    public IEnumerable<ResourceChange> End()
    {
        var certain = server.PlayedDays.FindCertain(member);
        foreach (var run in member.AdventureEvents)
        {
            var data = PlayedAdventure.FindEvent(run.EventId);
            if (arrival.Now < data?.EndDate) continue;
            if (data != null && IsEarned(data, run))
            {
                yield return MailResource.Create(
                    "[MAIL_ADVENTURE_TITLE]", "[MAIL_ADVENTURE_BODY]", arrival.Now, FindOwed(data, run), Sender,
                    bodyValues: data.Name ?? "");
                yield return AdventureRuns.NotePaid(run);
            }
            if (data == null || data.EndDate <= certain) yield return new ChangeObjectRemove("AdventureEventProgress", run.ResourceId);
        }
    }

    /// <summary>Behind the last fight there are only talk and finds, for which not everybody comes back in time.</summary>
    bool IsEarned(AdventureEventData data, AdventureEventProgressResource run) => !run.RewardCollected
        && (run.Completed || WayAhead.CountEnergy(ReadMap(data), run) == 0);

    /// <summary>The reward, and what still lies on the way to it, but for money that is good only there.</summary>
    List<ResourceChange> FindOwed(AdventureEventData data, AdventureEventProgressResource run)
    {
        var finds = WayAhead.FindSteps(ReadMap(data), run).OfType<NodeStepReward>()
            .SelectMany(find => AdventureSteps.FindRewards(find, run, server.Recipes)).Where(change => change is not ChangeNavigate);
        List<ResourceChange> owed = [];
        ResourceUtility.AddOrConsolidateRange(
            owed, AdventureRuns.FindRewards(data, run, server.Recipes).Concat(finds).ToArray().FitTo(member));
        return owed;
    }

    AdventureData ReadMap(AdventureEventData data) => PlayedMap.ReadMap(server.Content, data.GetAdventureId());
}
