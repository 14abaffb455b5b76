namespace Ostrevan;

/// <summary>What was bought of a merchant, or in the event's persistent shop.</summary>
public class AdventureNodeStepProgressResourceMerchant : AdventureNodeStepProgressResource
{
    /// <summary>By the merchant's products.</summary>
    public int[]? PurchaseCount => GetIntArray(NameHash.PurchaseCount, null);

    bool IsPersistentShop => NodeId == -1 && StepIndex == -1;

    public static ChangeObjectAdd Create(int nodeId, int stepIndex, int[]? purchaseCountArray) =>
        throw new NotImplementedException();

    public static ChangeObjectAdd Create(
        int nodeId, int stepIndex, int productCount, int purchaseIndex, int purchaseCount) =>
        throw new NotImplementedException();

    public static ChangeObjectAdd Create(
        int nodeId, int stepIndex, NodeStepMerchant merchantData, int purchaseIndex, int purchaseCount) =>
        Create(nodeId, stepIndex, merchantData.AvailableProducts?.Length ?? 0, purchaseIndex, purchaseCount);

    public override ResourceChange Clone() => Create(NodeId, StepIndex, PurchaseCount);

    /// <param name="retainedIndices">Products that stay bought.</param>
    public ChangeNavigate ResetProgress(List<int>? retainedIndices) => throw new NotImplementedException();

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
