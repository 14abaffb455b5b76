using static Ostrevan.Client.PurchaseConfirmationBaseMenu;

namespace Ostrevan.Client;

/// <summary>A tile of the shop.</summary>
public abstract class ShopItemCellViewMetro : ShopItemCellView
{
    public ShopItemUILayout Layout { get; set; } = null!;
    /// <summary>It stands on the counter, where there is less room.</summary>
    public bool ShopFrontDisplay { get; private set; }
    /// <summary>The player wants to know more, or to buy.</summary>
    public Action<InitData>? OnConfirmPurchaseNew { get; private set; }
    public InitData? ConfirmationInitData { get; private protected set; }

    public VyrnButton? SelectableButton => Layout.SelectableButton;

    public virtual void Initialise(Member? member, Action<InitData>? confirmPurchaseCallbackNew, bool shopFrontDisplay)
    {
        Initialise(member, confirmPurchaseCallback: null);
        OnConfirmPurchaseNew = confirmPurchaseCallbackNew;
        ShopFrontDisplay = shopFrontDisplay;
    }

    public override void SetData(ShopItemCellViewData entry)
    {
        if (entry.ShopItemDataArray is not [var product]) base.SetData(entry);
        else Show(product, entry.Face ??= Describe(product));
    }

    public override void SetData(PurchasableItem product) => Show(product, Describe(product));

    public virtual void OnPressed()
    {
        if (ConfirmationInitData != null) OnConfirmPurchaseNew?.Invoke(ConfirmationInitData);
    }

    public void ButtonPreviewSkin() => CharacterPreviewMenu.OpenSkins(Product?.GetResourceChanges() ?? [], Member);

    private protected virtual ShopItemFace Describe(PurchasableItem product)
    {
        var config = new ShopItemUILayout.Config(product, Member!, Layout.TooDear);
        return new(config, Confirm(product, config));
    }

    private protected virtual InitData? Confirm(PurchasableItem product, ShopItemUILayout.Config config) =>
        new(product, config) { MenuStyle = product.GetShopLayout().EndsWith("-SKIN", StringComparison.Ordinal)
            ? Style.SingleItemHuge : Style.SingleItem };

    private protected virtual void Show(PurchasableItem? product, ShopItemFace face)
    {
        (Product, ConfirmationInitData) = (product, face.Confirmation);
        SetLayoutConfig(face.Config);
    }

    /// <summary>On the counter only the nearest date is told, and no label of the maker.</summary>
    void SetLayoutConfig(ShopItemUILayout.Config config)
    {
        if (ShopFrontDisplay)
        {
            config.TagText = null;
            config.UseAlternateStockText = true;
            if (config is { IsSoldOut: true, ResetTimer: > 0 }) config.ExpiresTimer = -1;
        }
        Layout.SetLayout(config, Member);
    }
}
