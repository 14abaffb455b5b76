using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Something that an adventure sells. It stands on the counter, and its tag tells what it does and what it costs.</summary>
public sealed class AdventureGoods : ItemRow<PurchasableAdventureProduct>
{
    const float Width = 460, LeastWidth = 326, Gap = 18, PriceHeight = 64;

    readonly ShopItemUILayout layout;
    readonly Label about = Kit.Text("", FontSizes.Note, Palette.Ink, alignment: Anchor.MiddleCenter);
    readonly Func<VyrnMenu> getMenu;
    PurchaseConfirmationBaseMenu.InitData? offer;

    AdventureGoods(Func<VyrnMenu> getMenu)
    {
        this.getMenu = getMenu;
        var name = Kit.Text("", color: Palette.Ink, bold: true, alignment: Anchor.MiddleCenter);
        var duration = Kit.Text("", FontSizes.Note, Palette.QuietInk, alignment: Anchor.MiddleCenter);
        var stock = Kit.Note("", Palette.QuietInk);
        var buy = (VyrnButton)Kit.Button("", () => getMenu().Send(MenuMessages.AskToBuy, offer!));
        layout = new ShopItemUILayout
        {
            TitleText = name, SubTitleText = duration, StockAmountText = stock, ResourceIcon = TWResourceIcon.Create(),
            SubIcon = new TWImage(), Ground = "",
            Button = buy, PriceText = buy.Object.GetComponentInChildren<Label>(includeInactive: true),
            ThingGroup = new CanvasGroup { BlocksRaycasts = false },
        };
        stock.Wraps = false;
        var thing = Kit.Standing(layout.ResourceIcon, TableKit.GoodsSize);
        thing.Add(layout.ThingGroup);
        thing.Add(ShopItemUILayout.Sign(layout.SubIcon, Vector2.Zero, TableKit.GoodsSize));
        var card = Kit.Goods(
            Kit.Row(0, thing), name, about.Object.Growing(), duration, Kit.Row(12, buy.Object.Growing(), stock).Tall(PriceHeight));
        card.Add(this);
        card.Add(layout);
        Rectangle!.SizeDelta = new(Width, 0);
    }

    /// <param name="getMenu">Asks the player before anything is bought.</param>
    public static ItemList<PurchasableAdventureProduct> CreateList(Func<VyrnMenu> getMenu)
    {
        var goods = SpeakerScreen.Lay(() => new AdventureGoods(getMenu), "[ADVENTURE_SOLD_OUT]");
        goods.GetRowLength = _ =>
        {
            var room = TableLayout.Width - 2 * TableLayout.Edge;
            var most = MathF.Floor(room / (LeastWidth + Gap));
            // Where not all fit, half a tag tells of the others.
            var shown = goods.Items.Count > most ? most - 0.5f : goods.Items.Count;
            return MathF.Min(room / shown - Gap, Width);
        };
        goods.Object.Add(new TableLayout(_ =>
        {
            if (goods.View.CellCount > 0) goods.View.Reload();
        }));
        return goods;
    }

    protected override void Show(PurchasableAdventureProduct product)
    {
        var member = getMenu().NetMember!;
        var face = new ShopItemUILayout.Config(product, member, layout.TooDear);
        // Whoever only looks wants to know what to save for.
        if (product is PurchasableAdventureMerchantDeal { PreviewOnly: true })
            face.PriceText = PriceTag.Write(
                (product.GetResourceChanges() ?? []).GetResourceCostChanges(), member, layout.TooDear);
        offer = new PurchaseConfirmationBaseMenu.InitData(product, face) { MenuStyle = PurchaseConfirmationBaseMenu.Style.SingleItem };
        layout.SetLayout(face, member);
        about.Text = offer.Describe();
    }
}
