using Ostrevan.Adventure;

namespace Ostrevan.Server.Adventures;

/// <summary>What the days bring to adventures, and what an ended one still owes.</summary>
sealed class AdventureTurns(Recipes recipes, Member member)
{
    const string Sender = "[MAIL_SENDER_Seneschal]";
    const int Day = 24 * 60 * 60;

    readonly long now = member.GetDate();

    /// <summary>New energy for each day, also for those when the player was away. Overnight everybody gets up again.</summary>
    public IEnumerable<ResourceChange> BeginDay(long today)
    {
        var days = (int)Math.Max(1, (today - member.LastResetDate) / Day);
        foreach (var run in member.AdventureEvents)
        {
            if (PlayedAdventure.FindEvent(run.EventId) is not { } data || data.EndDate <= now) continue;
            var energy = Math.Max(run.Energy, (int)Math.Min(run.EnergyMax, run.Energy + (long)days * data.DailyEventEnergy));
            if (energy != run.Energy) yield return new ChangeNavigate(run.ResourceId, new ChangeIntSet("Energy", energy));
            if (run.RemainingLife == 0)
                yield return new ChangeNavigate(run.ResourceId, new ChangeIntSet("RemainingLife", AdventureData.PERSISTANT_LIFE_UNSET));
        }
    }

    public IEnumerable<ResourceChange> End()
    {
        foreach (var run in member.AdventureEvents)
        {
            var data = PlayedAdventure.FindEvent(run.EventId);
            if (now < data?.EndDate) continue;
            if (data != null && AdventureRuns.IsOwed(run))
                yield return MailResource.Create(
                    "[MAIL_ADVENTURE_TITLE]", "[MAIL_ADVENTURE_BODY]", now, AdventureRuns.FindRewards(data, run, recipes), Sender,
                    bodyValues: data.Name ?? "");
            yield return new ChangeObjectRemove("AdventureEventProgress", run.ResourceId);
        }
    }

}
