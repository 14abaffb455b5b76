namespace Ostrevan.Client;

/// <summary>A button among the things for sale.</summary>
public sealed class PurchasableButton(string textCode, string eventMessage, ResourceChange[]? resourceChanges) : PurchasableItem
{
    public override string Id => "";
    public override string PurchaseEventMessage => eventMessage;
    public override string GetLocalisedName() => textCode.Localize();
    public override ResourceChange[]? GetResourceChanges(bool resetCachedValues = false) => resourceChanges;
}
