using System.Numerics;

namespace Ostrevan.Client;

public partial class PurchaseConfirmationDailyRewardsMenu
{
    const float RowHeight = 220, ListHeight = 460, GroundEdge = 6;

    [Template(TemplateBase + nameof(Style.DailyRewards))]
    static SceneObject Build()
    {
        PurchaseConfirmationDailyRewardsMenu menu = null!;
        var gifts = Kit.List("", CreateRow);
        menu = new PurchaseConfirmationDailyRewardsMenu
        {
            Gifts = gifts, GetVIPButton = TWButton.On(Kit.Button("[SHOP_MORE_GIFTS]", () => menu.OnGetVIPEvent())),
            TitleText = Kit.Heading(""), SubTitleText = Kit.Note("", Palette.QuietInk), CloseButton = null,
        };
        var merchant = Kit.Spokesman(
            "Merchant", Kit.Text("[SHOP_CATEGORY_MINOR_FREEDAILY_DESC]", color: Palette.Ink, bold: true),
            Kit.Row(0, Kit.Hourglass(menu.SubTitleText, onParchment: true), Kit.Spacer()).Tall(30));
        var end = End(menu);
        menu.PurchaseButtonGroup!.Add(menu.GetVIPButton.Object);
        return Kit.Popup(menu.TitleText, menu, Width, [merchant, gifts.Object.Tall(ListHeight), .. end]);
    }

    static readonly Template<SimpleListItem> thingTemplate = new("GiftTile", () =>
    {
        var ground = new Image { RaycastTarget = false };
        var pattern = new RectTransform { SizeDelta = Vector2.Zero };
        var thing = SimpleListItem.OnTile(new SimpleListItemCheckered
        {
            Icon = TWResourceIcon.Create(), CheckeredPatternTransform = pattern, BackgroundIcon = new TWImage { Image = ground },
        });
        var behind = new SceneObject("Ground", new RectTransform().Stretch(GroundEdge, GroundEdge, GroundEdge, GroundEdge))
        {
            thing.BackgroundIcon!, Kit.Stretched(ground),
            new SceneObject("Pattern", pattern) { new Image { Color = Color.White.WithAlpha(0.06f), RaycastTarget = false } },
        };
        thing.Object.Add(behind);
        behind.Transform.SiblingIndex = 1;
        return thing;
    });

    static GiftRow CreateRow()
    {
        var things = new CanvasGroup();
        var rewards = ResourceList.Create(RowHeight - 76);
        var vip = Kit.Icon("SA_MenuIcons[lock]", 30);
        rewards.RewardItemPrefab = thingTemplate;
        ShopItemUILayout layout = new()
        {
            TitleText = Kit.Text("", bold: true), SubTitleText = Kit.Note(""), ThingGroup = things, Ground = "row",
        };
        var gift = new ShopItemCellViewMetroDailyReward { Layout = layout, ResourceList = rewards, MissingVIPIndicator = vip };
        rewards.Scroller!.CellVisibilityChanged += gift.ShowGround;
        var contents = Kit.Column(0, rewards);
        contents.Add(things);
        var row = new GiftRow { Gift = gift };
        _ = new SceneObject("Gift", new RectTransform { SizeDelta = new(0, RowHeight) })
        {
            Kit.Ornament("row"), row, gift, layout, new VerticalGroup { Padding = new Padding(20, 10), Spacing = 4 },
            Kit.Row(14, layout.TitleText, layout.SubTitleText, Kit.Spacer(), vip).Tall(40), contents,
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
