using static Ostrevan.TaskData;

namespace Ostrevan.Server.Accounts;

/// <summary>What changes bring a player counts on tasks, wherever it comes from.</summary>
static class Gains
{
    public static void Count(Session session, IReadOnlyList<ResourceChange> changes)
    {
        var gains = changes.GetResourceRewardChanges();
        foreach (var gain in gains.OfType<ChangeIntAdd>().Where(gain => gain.Value > 0))
            session.Count(tasks =>
                tasks.Add(TYPE_EARN_RESOURCE, gain.Value,
                    new TaskCounter.Fact(CONDITION_RESOURCE_TYPE, wanted => wanted.String == gain.ResourceType)));
        if (gains.OfType<ChangeObjectAdd>().Any(gain => gain.IsCollectable() || gain.ResourceType == "Hero"))
            session.Count(tasks => CountPossessions(tasks, session.Member!));
    }

    static void CountPossessions(TaskCounter tasks, Member member)
    {
        Own("Gear", member.Items.Select(item => item.ItemId));
        Own("Spell", member.AllSpells.Select(spell => spell.SpellId));
        Own("Minion", member.Minions.Select(minion => minion.MinionId));
        Own(CONDITION_TYPE_HERO, member.Heroes.Select(hero => hero.CharacterId));

        void Own(string type, IEnumerable<int> sorts)
        {
            var (isType, all) = (new TaskCounter.Fact(CONDITION_OWN_TYPE, wanted => wanted.String == type), sorts.ToArray());
            tasks.Reach(TYPE_OWN, all.Length, isType);
            tasks.Reach(TYPE_OWN, all.Distinct().Count(), isType, new TaskCounter.Fact(CONDITION_UNIQUE, wanted => wanted.Int == 1));
        }
    }
}
