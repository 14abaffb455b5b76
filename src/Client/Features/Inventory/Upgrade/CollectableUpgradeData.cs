namespace Ostrevan.Client;

/// <summary>Which item, spell or minion to upgrade, and how far.</summary>
/// <param name="TargetRarity">An index.</param>
/// <param name="CollectableIconTransform">The icon on the screen from which the upgrade menu comes.</param>
public readonly record struct CollectableUpgradeData(
    long ResourceId, int TargetLevel, int TargetRarity, RectTransform? CollectableIconTransform);
