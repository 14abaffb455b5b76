namespace Ostrevan;

/// <summary>What changes cost in the currencies that the shop sells for money.</summary>
public static class PremiumCost
{
    public static int InGems(IEnumerable<ResourceChange> changes) =>
        -(changes.OfType<ChangeIntRemove>().FirstOrDefault(cost => cost.IsGems())?.Value ?? 0);

    public static int InCrowns(IEnumerable<ResourceChange> changes) =>
        -changes.OfType<ChangeIntRemove>().Where(cost => cost.IsCrowns()).Sum(cost => cost.Value);
}
