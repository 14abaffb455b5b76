namespace Ostrevan.Client;

/// <summary>One of several offers, of which the player picks one. What is free asks to be looked at until it is picked.</summary>
public sealed class ShopItemCellViewProductOffer : ShopItemCellView
{
    readonly ShopItemUILayout layout;
    Action<PurchasableItem>? onProductSelectedCallback;
    bool showFreeNotification;

    public ShopItemCellViewProductOffer()
    {
        layout = new ShopItemUILayout
        {
            TitleText = Kit.Text("", bold: true), PriceText = Kit.Text(""), Ground = "", Restocked = Refresh,
        };
        ShopProductToggle = Kit.StateTab(new ToggleGroup(), layout.TitleText, layout.PriceText);
        ShopProductToggle.Object.Add(layout);
        ShopProductToggle.ValueChanged += OnSelected;
        ShopProductToggle.Shown += _ => ShowFace();
        FreeNotification = MenuNotificationIcon.OnCorner(ShopProductToggle);
        Kit.Column(8, ShopProductToggle, ProductResources).Add(this);
    }

    public VyrnToggle ShopProductToggle { get; }
    public MenuNotificationIcon FreeNotification { get; }
    public ResourceList ProductResources { get; } = ResourceList.Create();

    public override void SetData(PurchasableItem product)
    {
        base.SetData(product);
        var config = ShowFace()!;
        showFreeNotification = !config.IsClosed && !product.IsIAP && !RewardUtility.HasResourceCost(product.GetResourceChanges() ?? []);
        ShowContents(ProductResources);
        RefreshNotification();
    }

    public void SetToggleData(ToggleGroup offerToggleGroup, PurchasableItem? selectedProduct,
        Action<PurchasableItem>? onProductSelectedCallback)
    {
        this.onProductSelectedCallback = onProductSelectedCallback;
        ShopProductToggle.Group = offerToggleGroup;
        ShopProductToggle.SetIsOnWithoutNotify(selectedProduct != null && selectedProduct == Product);
        RefreshNotification();
    }

    /// <summary>Only the chosen offer lies on parchment, and a price that is too high has to be read on both grounds.</summary>
    ShopItemUILayout.Config? ShowFace()
    {
        if (Product == null) return null;
        var config = new ShopItemUILayout.Config(Product, Member!, ShopProductToggle.IsOn ? PriceTag.TooDear : Palette.Bad);
        layout.SetLayout(config, Member);
        return config;
    }

    void OnSelected(bool isOn)
    {
        if (isOn && Product != null) onProductSelectedCallback?.Invoke(Product);
        RefreshNotification();
    }

    void RefreshNotification() => FreeNotification.SetData(showFreeNotification && !ShopProductToggle.IsOn);
}
