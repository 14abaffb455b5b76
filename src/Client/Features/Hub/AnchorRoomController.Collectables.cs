namespace Ostrevan.Client;

public partial class AnchorRoomController
{
    /// <summary>Which item, spell or minion to upgrade, and how far.</summary>
    /// <param name="TargetRarity">An index.</param>
    /// <param name="CollectableIconTransform">The icon on the screen from which the upgrade menu comes.</param>
    public readonly record struct CollectableUpgradeData(
        long ResourceId, int TargetLevel, int TargetRarity, RectTransform? CollectableIconTransform);

    /// <summary>Which item, spell or minion to evolve, and what that uses up.</summary>
    /// <param name="UsedFluxHashes">The types of the flux.</param>
    public sealed record RequestCollectableEvolveData(
        long CollectableResourceId, int TargetRarityIndex, long[] SacrificingCollectableResourceIds, int[] UsedFluxHashes);
}
