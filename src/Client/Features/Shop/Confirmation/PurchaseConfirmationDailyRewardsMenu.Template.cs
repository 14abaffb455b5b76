namespace Ostrevan.Client;

public partial class PurchaseConfirmationDailyRewardsMenu
{
    const float RowHeight = 220, ListHeight = 460;

    [Template(TemplateBase + nameof(Style.DailyRewards))]
    static SceneObject Build()
    {
        PurchaseConfirmationDailyRewardsMenu menu = null!;
        var gifts = Kit.List("", CreateRow);
        menu = new PurchaseConfirmationDailyRewardsMenu
        {
            Gifts = gifts, GetVIPButton = TWButton.On(Kit.Button("[SHOP_MORE_GIFTS]", () => menu.OnGetVIPEvent())),
            TitleText = Kit.Heading(""), SubTitleText = Kit.Note(""), CloseButton = null,
        };
        menu.SubTitleText.Alignment = Anchor.MiddleCenter;
        var end = End(menu);
        menu.PurchaseButtonGroup!.Add(menu.GetVIPButton.Object);
        return Kit.Popup(menu.TitleText, menu, Width, [menu.SubTitleText, gifts.Object.Tall(ListHeight), .. end]);
    }

    static GiftRow CreateRow()
    {
        ShopItemUILayout layout = new() { TitleText = Kit.Text("", bold: true), SubTitleText = Kit.Note(""), Ground = "row" };
        var (rewards, vip) = (ResourceList.Create(RowHeight - 76), Kit.Icon("SA_MenuIcons[lamp]", 34));
        var gift = new ShopItemCellViewMetroDailyReward { Layout = layout, ResourceList = rewards, MissingVIPIndicator = vip };
        var row = new GiftRow { Gift = gift };
        _ = new SceneObject("Gift", new RectTransform { SizeDelta = new(0, RowHeight) })
        {
            Kit.Ornament("row"), row, gift, layout, new VerticalGroup { Padding = new Padding(20, 10), Spacing = 4 },
            Kit.Row(14, layout.TitleText, layout.SubTitleText, Kit.Spacer(), vip).Tall(40), rewards,
        };
        return row;
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData
    {
        MenuStyle = Style.DailyRewards, ShopItems =
            [.. Samples.Products(ShopMinorCategory.FreeDaily), new PurchasableVIPDailyRewards(0, 1, member.VIPLevel)],
    };
}
