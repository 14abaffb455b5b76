namespace Ostrevan.Game.Tests.Variables;

/// <summary>Prices and rewards in short: "Coin -175, Food -65".</summary>
static class Amounts
{
    public static string InShort(this IEnumerable<ResourceChange> changes) =>
        string.Join(", ", changes.Select(InShort));

    static string InShort(ResourceChange change) => change switch
    {
        ChangeIntAddRandom random => $"{random.ResourceType} {random.MinValue} to {random.MaxValue}",
        ChangeIntField field => $"{field.ResourceType} {field.Value}",
        ChangeIntAddFollowerCrystal crystal => $"{crystal.ResourceType} {crystal.Value}",
        _ => change.ChangeType,
    };
}
