/*
 * Limits a payment to the flux kinds listed for the collectable's rarity, which the constructors
 * store as an index so that Evaluate needs no collectable.
 */
namespace Ostrevan;

/// <summary>Pays with flux, which must be of a kind that fits the rarity of the collectable to improve.</summary>
public class ChangeIntRemoveFlux : ChangeIntRemove
{
    [BlobPack] public int TargetCollectableCurrentRarityIndex;

    public ChangeIntRemoveFlux() { }

    public ChangeIntRemoveFlux(ICollectable? targetCollectable, string type, int value) : base(type, value) =>
        TargetCollectableCurrentRarityIndex = RarityOf(targetCollectable);

    public ChangeIntRemoveFlux(ICollectable? targetCollectable, int hash, int value) : base(hash, value) =>
        TargetCollectableCurrentRarityIndex = RarityOf(targetCollectable);

    public override bool Evaluate(ChangeContext context) => FitsRarity() && base.Evaluate(context);

    /// <summary>
    /// Missing settings, a rarity without an entry or a kind not on its list all give false, so the
    /// price counts as not payable.
    /// </summary>
    bool FitsRarity() =>
        GameVariables.Inst?.AvailableFluxResourceTypesPerRarity
            .GetValueOrDefault(TargetCollectableCurrentRarityIndex)?.Contains(ResourceType) == true;

    static int RarityOf(ICollectable? collectable) =>
        collectable?.RarityIndex
        ?? throw new ArgumentException("No collectable here - can just use ChangeIntRemove");
}
