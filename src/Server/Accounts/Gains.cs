namespace Ostrevan.Server.Accounts;

/// <summary>What changes bring a player counts on tasks, wherever it comes from.</summary>
static class Gains
{
    public static void Count(Session session, IReadOnlyList<ResourceChange> changes)
    {
        var gains = changes.GetResourceRewardChanges();
        // What goes into a season's jar is earned when the jar is opened.
        var purse = changes.Where(change => change is not ChangeNavigate).ToArray().GetResourceRewardChanges();
        foreach (var gain in purse.OfType<ChangeIntAdd>().Where(gain => gain.Value > 0))
            session.Count(tasks => tasks.Add(Counted.Resource, gain.Value, wanted => wanted.String == gain.ResourceType));
        if (gains.OfType<ChangeExperienceAdd>().Any())
            session.Count(tasks => Attainments.CountLevels(tasks, session.Member!));
        if (gains.OfType<ChangeObjectAdd>().Any(gain => gain.IsCollectable() || gain.ResourceType == "Hero"))
            session.Count(tasks => Attainments.CountPossessions(tasks, session.Member!));
    }
}
