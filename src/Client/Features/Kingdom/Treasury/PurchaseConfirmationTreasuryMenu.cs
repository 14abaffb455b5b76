namespace Ostrevan.Client;

/// <summary>Asks before the kingdom's money is spent, and says who may spend it.</summary>
public sealed class PurchaseConfirmationTreasuryMenu : VyrnMenu
{
    const float IconSize = 190;

    InitData given = null!;

    public required Label SubTitleText { get; init; }
    public required TWImage ProductIcon { get; init; }
    public required Label DescriptionText { get; init; }
    public required Label StockText { get; init; }
    public required TWButton PurchaseButton { get; init; }
    public required Label LockedReasonText { get; init; }

    [Template(AssetAddressConstants.Menu_KingdomTreasuryPurchaseConfirmation)]
    static SceneObject Build()
    {
        PurchaseConfirmationTreasuryMenu menu = null!;
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        menu = new PurchaseConfirmationTreasuryMenu
        {
            SubTitleText = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter), ProductIcon = new TWImage { Image = picture },
            DescriptionText = Kit.Text("", alignment: Anchor.MiddleCenter), StockText = Kit.Note(""),
            PurchaseButton = TWButton.On(Kit.Button("", () => menu.OnConfirmPurchaseEvent())),
            LockedReasonText = Kit.Text("", color: Palette.Light, alignment: Anchor.MiddleCenter),
        };
        menu.StockText.Alignment = Anchor.MiddleCenter;
        return Kit.Popup("[PURCHASE_HEADER]", menu,
            Kit.Row(new SceneObject("Icon", new RectTransform()) { menu.ProductIcon, Kit.Stretched(picture) }.Sized(IconSize, IconSize)),
            menu.SubTitleText.Object, menu.DescriptionText.Object, menu.StockText.Object, menu.PurchaseButton.Object,
            menu.LockedReasonText.Object);
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData
    {
        ProductNameText = "[SPIRIT_SHIELD]", DescriptionText = "[SPIRIT_SHIELD_CONFIRMATION_DESC]", MaxStock = 1, StockRemaining = 1,
        Cost = new ChangeIntRemove("Gem", -200), IconAddress = AssetAddressUtility.KingdomTreasuryIcons("spirit_shield"),
        PurchaseEventMessage = MenuMessages.BuySpiritShield, Payer = member.RootResource,
    };

    public override void LoadData(MenuData? menuData)
    {
        Show(menuData!.As<InitData>());
        base.LoadData(menuData);
    }

    public void Show(InitData offer)
    {
        given = offer;
        SubTitleText.SetLocalizedText(given.ProductNameText);
        DescriptionText.SetLocalizedText(given.DescriptionText);
        ProductIcon.SetImageAddress(given.IconAddress);
        StockText.Object.SetActive(given.MaxStock > 0);
        StockText.SetLocalizedText("[STOCK_REMAINING:_N]", given.StockRemaining);
        ShowPrices(ShowPrice);
        PurchaseButton.Object.SetActive(given.LockedReasonText == "");
        LockedReasonText.Object.SetActive(given.LockedReasonText != "");
        LockedReasonText.SetLocalizedText(given.LockedReasonText);
    }

    void ShowPrice()
    {
        PurchaseButton.SetText(RewardUtility.GetDisplayResourceCosts(given.Cost, iconFirst: true, navigatedResource: given.Payer));
        PurchaseButton.SetInteratable(
            given is not { MaxStock: > 0, StockRemaining: 0 } && RewardUtility.GetMissingAmount(given.Cost, given.Payer) == 0);
    }

    public void OnConfirmPurchaseEvent()
    {
        Send(given.PurchaseEventMessage);
        CloseMenu();
    }

    /// <summary>What the kingdom can buy. Texts may be keys.</summary>
    public sealed class InitData : MenuData
    {
        public required string ProductNameText { get; init; }
        public required string DescriptionText { get; init; }
        public required string IconAddress { get; init; }
        public required ResourceChange Cost { get; init; }
        public required WrappedResource Payer { get; init; }
        /// <summary>What the menu sends when the player agrees.</summary>
        public required MenuMessage PurchaseEventMessage { get; init; }
        /// <summary>Without any the menu tells nothing of a stock.</summary>
        public int MaxStock { get; init; }
        public int StockRemaining { get; init; }
        /// <summary>Stands in place of the button.</summary>
        public string LockedReasonText { get; init; } = "";
    }
}
