namespace Ostrevan.Client;

/// <summary>Whatever its maker says.</summary>
public sealed class PurchasableItemGeneric(string purchaseEventMessage) : PurchasableItem
{
    public override string Id => "";
    public override string PurchaseEventMessage => purchaseEventMessage;
    public ResourceChange[]? ResourceChange { get; private set; }

    /// <summary>For its maker.</summary>
    public object? DataObject { get; set; }

    public void SetResourceChanges(params ResourceChange[] changes) => ResourceChange = changes;
    public override ResourceChange[]? GetResourceChanges(bool resetCachedValues = false) => ResourceChange;
}
