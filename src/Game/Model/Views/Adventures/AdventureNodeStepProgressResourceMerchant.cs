namespace Ostrevan;

/// <summary>What was bought of a merchant, or in the event's persistent shop.</summary>
public class AdventureNodeStepProgressResourceMerchant : AdventureNodeStepProgressResource
{
    /// <summary>By the merchant's products.</summary>
    public int[]? PurchaseCount => GetIntArray(NameHash.PurchaseCount, null);

    bool IsPersistentShop => NodeId == -1 && StepIndex == -1;

    public static ChangeObjectAdd Create(int nodeId, int stepIndex, int[]? purchaseCountArray) => new(
        "AdventureNodeStepProgressMerchant",
        [
            new ChangeIntSet("NodeId", nodeId),
            new ChangeIntSet("StepIndex", stepIndex),
            // A copy, because the new record will count in it.
            new ChangeIntArrayCreate("PurchaseCount", [.. purchaseCountArray ?? []]),
        ]);

    public static ChangeObjectAdd Create(
        int nodeId, int stepIndex, int productCount, int purchaseIndex, int purchaseCount)
    {
        var purchases = new int[productCount];
        if (purchaseIndex.IsInRange(purchases)) purchases[purchaseIndex] = purchaseCount;
        return Create(nodeId, stepIndex, purchases);
    }

    public static ChangeObjectAdd Create(
        int nodeId, int stepIndex, NodeStepMerchant merchantData, int purchaseIndex, int purchaseCount) =>
        Create(nodeId, stepIndex, merchantData.AvailableProducts?.Length ?? 0, purchaseIndex, purchaseCount);

    public override ResourceChange Clone() => Create(NodeId, StepIndex, PurchaseCount);

    /// <param name="retainedIndices">Products that stay bought.</param>
    public ChangeNavigate ResetProgress(List<int>? retainedIndices) => new(
        ResourceId,
        [
            .. Enumerable.Range(0, PurchaseCount?.Length ?? 0)
                .Where(product => retainedIndices?.Contains(product) != true)
                .Select(product => new ChangeIntArraySet("PurchaseCount", product, 0)),
        ]);

    public override void OnAdd(WrappedResource? parentResource)
    {
        if (!IsPersistentShop)
        {
            base.OnAdd(parentResource);
            return;
        }

        var run = Run(parentResource);
        if (run.PersistentShopProgress != null)
            throw new InvalidOperationException("Adventure shop progress already assigned!");
        run.PersistentShopProgress = this;
    }

    public override void OnRemove(WrappedResource? parentResource)
    {
        if (!IsPersistentShop)
        {
            base.OnRemove(parentResource);
            return;
        }

        var run = Run(parentResource);
        if (run.PersistentShopProgress != this)
            throw new InvalidOperationException("Adventure shop progress is not this!");
        run.PersistentShopProgress = null;
    }
}
