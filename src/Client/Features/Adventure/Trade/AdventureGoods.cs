namespace Ostrevan.Client;

/// <summary>Something that an adventure sells: what it is, what it does and what it costs.</summary>
public sealed class AdventureGoods : ItemRow<PurchasableAdventureProduct>
{
    const float Height = 176, ThingSize = 124, PriceWidth = 300;

    readonly ShopItemUILayout layout;
    readonly Label about = Kit.Text("", color: Palette.Cream);
    readonly Func<VyrnMenu> getMenu;
    PurchaseConfirmationBaseMenu.InitData? offer;

    AdventureGoods(Func<VyrnMenu> getMenu)
    {
        this.getMenu = getMenu;
        var (name, duration, stock, effect) = (Kit.Text("", FontSizes.Heading, bold: true), Kit.Note(""), Kit.Note(""),
            new Image { KeepsAspect = true, RaycastTarget = false });
        stock.Alignment = Anchor.MiddleCenter;
        var buy = (VyrnButton)Kit.Button("", () => getMenu().Send(MenuMessages.AskToBuy, offer!));
        layout = new ShopItemUILayout
        {
            TitleText = name, SubTitleText = duration, StockAmountText = stock, ResourceIcon = TWResourceIcon.Create(), Ground = "",
            Button = buy, PriceText = buy.Object.GetComponentInChildren<Label>(includeInactive: true),
            ThingGroup = new CanvasGroup { BlocksRaycasts = false },
        };
        var thing = Kit.Standing(layout.ResourceIcon, ThingSize);
        thing.Add(layout.ThingGroup);
        var words = Kit.Column(4, name, about, duration).Growing();
        words.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        Kit.ListRow(this, thing.Sized(ThingSize, ThingSize), words, Kit.Column(4, buy, stock).Sized(PriceWidth, flexible: 0)).Add(layout);
        Rectangle!.SizeDelta = Rectangle.SizeDelta with { Y = Height };
    }

    /// <param name="getMenu">Asks the player before anything is bought.</param>
    public static ItemList<PurchasableAdventureProduct> CreateList(Func<VyrnMenu> getMenu) =>
        Kit.List("[ADVENTURE_SOLD_OUT]", () => new AdventureGoods(getMenu));

    protected override void Show(PurchasableAdventureProduct product)
    {
        var member = getMenu().NetMember!;
        var face = new ShopItemUILayout.Config(product, member);
        // Whoever only looks wants to know what to save for.
        if (product is PurchasableAdventureMerchantDeal { PreviewOnly: true })
            face.PriceText = PriceTag.Write((product.GetResourceChanges() ?? []).GetResourceCostChanges(), member);
        offer = new PurchaseConfirmationBaseMenu.InitData(product, face) { MenuStyle = PurchaseConfirmationBaseMenu.Style.SingleItem };
        layout.SetLayout(face, member);
        about.Text = offer.Describe();
    }
}
