namespace Ostrevan.Client;

/// <summary>A page about one product, which a confirmation opens in its place and which tells it whether the player buys.</summary>
public sealed partial class ConsoleProductMenu : VyrnMenu
{
    public required Label NameText { get; init; }
    public required Label PriceText { get; init; }
    public required Label DescriptionText { get; init; }
    public required TWResourceIcon ResourceIcon { get; init; }

    public PurchasableItem? SelectedShopItem { get; private set; }
    public PurchasableItem[] ShopItemsList { get; private set; } = [];
    /// <summary>The player has pressed the button.</summary>
    public bool IsPurchasing { get; private set; }
    public Action<bool>? OnPurchaseDecisionMade { get; private set; }

    public void SetPurchaseDecisionDelegate(Action<bool>? onPurchaseDecisionMade) => OnPurchaseDecisionMade = onPurchaseDecisionMade;

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is PurchaseConfirmationBaseMenu.InitData { ShopItem: { } item } data) Show(item, data);
        base.LoadData(menuData);
    }

    void Show(PurchasableItem item, PurchaseConfirmationBaseMenu.InitData data)
    {
        (SelectedShopItem, ShopItemsList) = (item, data.ShopItems ?? [item]);
        NameText.SetLocalizedText(data.ProductNameText);
        ShowPrices(() => PriceText.SetLocalizedText(new ShopItemUILayout.Config(item, NetMember!, Palette.Bad).PriceText));
        DescriptionText.Text = data.Describe();
        if (!string.IsNullOrEmpty(data.IconOverrideAddress)) ResourceIcon.SetIconAddress(data.IconOverrideAddress);
        else if (data.MainResource != null) ResourceIcon.SetImage(data.MainResource);
        else ResourceIcon.ClearImage();
    }

    public void OnPurchase()
    {
        IsPurchasing = true;
        OnPurchaseDecisionMade?.Invoke(true);
        Send(MenuMessages.RefreshStoreLogo, false);
        base.CloseMenu();
    }

    public override void CloseMenu()
    {
        IsPurchasing = false;
        base.CloseMenu();
    }

    public override void Deactivate(bool final)
    {
        if (!IsPurchasing) OnPurchaseDecisionMade?.Invoke(false);
        base.Deactivate(final);
    }

    protected override void OnDestroyed()
    {
        OnPurchaseDecisionMade = null;
        base.OnDestroyed();
    }
}
