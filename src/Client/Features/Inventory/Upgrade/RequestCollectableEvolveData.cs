namespace Ostrevan.Client;

/// <summary>Which item, spell or minion to evolve, and what that uses up.</summary>
/// <param name="UsedFluxHashes">The types of the flux.</param>
public sealed record RequestCollectableEvolveData(
    long CollectableResourceId, int TargetRarityIndex, long[] SacrificingCollectableResourceIds, int[] UsedFluxHashes);
