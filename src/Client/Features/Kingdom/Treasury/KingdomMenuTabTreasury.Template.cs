namespace Ostrevan.Client;

public sealed partial class KingdomMenuTabTreasury
{
    const float HeadHeight = 92, TagHeight = 230, TagGap = 28, Gap = 20, MostWidth = 1500, ButtonSize = 56;

    /// <summary>How far below the counter's upper edge the goods stand.</summary>
    const float Foot = 60;

    internal static KingdomMenuTabTreasury Create(Func<KingdomMenu> getMenu)
    {
        KingdomMenuTabTreasury page = null!;
        var amount = Kit.Text("", bold: true);
        var time = Kit.Note("");
        page = new KingdomMenuTabTreasury
        {
            IngotAmountText = amount, BazaarRestockTimerText = time,
            SpiritShield = new("spirit_shield", "SPIRIT_SHIELD", () => page.ButtonPurchaseSpiritShield()),
            KingdomGift = new("kingdom_gift", "KINGDOM_GIFT", () => page.ButtonPurchaseKingdomGift()),
            BazaarRestock = new("bazaar_restock", "BAZAAR_RESTOCK", () => page.ButtonPurchaseBazaarRestock()),
        };
        var help = Kit.IconButton("SA_MenuIcons[book]", () =>
            MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_KingdomIngotInformation), ButtonSize);
        var head = Kit.Row(16, Kit.Icon("SA_Resources[ingot]", ButtonSize).Object, amount.Object.Growing(), Kit.Hourglass(time),
            help.Object);
        head.Add(Kit.Ornament("panel"));
        head.GetComponent<HorizontalGroup>()!.Padding = new Padding(28, 10);
        KingdomTreasuryGood[] goods = [page.SpiritShield, page.KingdomGift, page.BazaarRestock];
        foreach (var good in goods) good.Tag.TakePresses(above: TableKit.CounterHeight + Gap - Foot + KingdomTreasuryGood.FigureSize);
        var counter = Kit.Counter();
        StateTabs.Page(page, [counter, .. goods.Select(good => good.Figure), .. goods.Select(good => good.Tag), head]);
        page.Object.Add(new TableLayout(isNarrow => Arrange(head, counter, goods, isNarrow)));
        return page;
    }

    static void Arrange(SceneObject head, SceneObject counter, KingdomTreasuryGood[] goods, bool isNarrow)
    {
        const float figure = KingdomTreasuryGood.FigureSize;
        var width = TableLayout.Width;
        var height = TableLayout.Height;
        var edge = TableLayout.Edge;
        var top = StateTabs.GetTop(isNarrow);
        var room = Math.Min(MostWidth, width - 2 * edge);
        var left = (width - room) / 2;
        var each = (room - (goods.Length - 1) * TagGap) / goods.Length;
        var table = height - edge - TagHeight - Gap - TableKit.CounterHeight;
        head.At(left, top, room, HeadHeight);
        counter.LayTable(table);
        foreach (var (place, good) in goods.Index())
        {
            var start = left + place * (each + TagGap);
            good.Figure.At(start + (each - figure) / 2, table - figure + Foot, figure, figure);
            good.Tag.At(start, table + TableKit.CounterHeight + Gap, each, TagHeight);
        }
    }
}
