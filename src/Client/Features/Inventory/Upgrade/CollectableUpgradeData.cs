namespace Ostrevan.Client;

/// <summary>Which item, spell or minion to upgrade, and how far.</summary>
/// <param name="TargetRarity">An index.</param>
/// <param name="CollectableIconTransform">The icon on the screen from which the upgrade menu comes.</param>
public readonly record struct CollectableUpgradeData(
    long ResourceId, int TargetLevel, int TargetRarity, RectTransform? CollectableIconTransform)
{
    /// <summary>The menu opens with that step chosen, and not as it does for players who look around.</summary>
    public bool IsAdvised { get; init; }
}
