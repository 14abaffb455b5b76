namespace Ostrevan.Server.Shop;

/// <summary>Adds up what players pay and get.</summary>
static class Till
{
    /// <summary>So many times the changes, ready to be applied: one price for each currency, which the crowns of all stores pay.</summary>
    public static ResourceChange[] Add(Member member, IReadOnlyCollection<ResourceChange> changes, int count = 1)
    {
        var sum = new List<ResourceChange>();
        for (var i = 0; i < count; i++)
            foreach (var change in changes.Select(change => change.Clone()))
                if (IsMergeable(change)) ResourceUtility.AddOrConsolidate(sum, change);
                else sum.Add(change);
        return CrownDistribution.DistributeCrownExpenses(member, sum);
    }

    /// <summary>Merged, one draw would stand for many.</summary>
    static bool IsMergeable(ResourceChange change) =>
        change is ChangeIntAdd or ChangeIntRemove or ChangeIntAddFollowerCrystal or ChangeNavigate or INavigateChange
            and not IPossibleResourceChangeList;

    /// <summary>For what gets cheaper by the second: who has read the price on a clock that is ahead pays no more than that.</summary>
    public static long GetPriceDate(Member member) => member.GetDate() + MinionMissions.ClockDifference;

    /// <exception cref="RefusedException">It costs more than the player has read.</exception>
    public static void RequireShown(ShownPrice shown, IReadOnlyList<ResourceChange> price)
    {
        if (!shown.Covers(price)) throw new RefusedException("[PRICE_CHANGED]");
    }

    /// <exception cref="RefusedException">The player lacks something.</exception>
    public static ResourceChange[] Charge(Member member, IReadOnlyCollection<ResourceChange> changes, int count = 1)
    {
        var sum = Add(member, changes, count);
        return member.EvaluateChanges(sum, member.GetDate()) ? sum : throw new RefusedException("[CANNOT_AFFORD]");
    }
}
