namespace Ostrevan.Client;

/// <summary>A line of a plain list: one thing and its price. Pressed, it asks the simple question whether to buy.</summary>
public class ShopItemCellViewProduct : ShopItemCellView
{
    const float ThingSize = 96, Height = 116;

    PurchaseConfirmationMenu.InitData? confirmationInitData;

    public ShopItemCellViewProduct()
    {
        Layout = ShopItemUILayout.CreateOnShelf(OnPurchaseButtonEvent, ThingSize);
        Layout.Object.Tall(Height).Add(this);
    }

    public ShopItemUILayout Layout { get; }

    public override void SetData(PurchasableItem product)
    {
        base.SetData(product);
        var config = new ShopItemUILayout.Config(product, Member!);
        product.GetMainRewardHashAndCount(out var hash, out var tier, out _);
        var icon = !string.IsNullOrEmpty(config.IconOverrideAddress) || config.MainResource == null
            ? config.IconOverrideAddress ?? "" : RewardUtility.GetResourceIconAddress(hash, tier, useLargeIcon: true);
        confirmationInitData = new(product, RewardUtility.GetResourceRarityColorIndex(config.MainResource), icon, locked: config.IsClosed);
        Layout.SetLayout(config, Member);
    }

    /// <summary>What is closed says so on its tag.</summary>
    public void OnPurchaseButtonEvent()
    {
        if (confirmationInitData is { Locked: false } offer) OnConfirmPurchase?.Invoke(offer);
    }
}
