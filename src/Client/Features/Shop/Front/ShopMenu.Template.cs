using System.Numerics;

namespace Ostrevan.Client;

public partial class ShopMenu
{
    const int Deals = 3, Folders = 5, PackContents = 3, GiftContents = 2;
    const float PackSize = 230;

    [Template(AssetAddressConstants.Menu_Shop)]
    static SceneObject Build()
    {
        var keeper = new Image { KeepsAspect = true, RaycastTarget = false };
        var place = new Image { RaycastTarget = false };
        var gift = CreateGift();
        var pack = CreatePack(place);
        var vip = CreateVip();
        var menu = new ShopMenu
        {
            MenuRoomRequest = (int)RoomType.Shop, SystemBarMode = SystemBarModeType.Full, VipCell = vip, FreeDailyCell = gift,
            BundleCell = pack,
            FolderCells = [.. Enumerable.Range(0, Folders).Select(i => i == (int)ShopMajorCategory.DailyDeals
                ? CreateBasket() : OnDrawer(new ShopItemCellViewMetroFolder()))],
            DealCells = [.. Enumerable.Range(0, Deals).Select(_ => OnCounter())],
            Keeper = new TWImage { Image = keeper }, PackPicture = new TWImage { Image = place },
            GreetingText = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true),
            NewGoodsText = Kit.Text("", FontSizes.Note, Palette.QuietInk, bold: true),
        };
        menu.InitialSelection = gift.SelectableButton!.Rectangle;
        // The corner of a price tag is nearer.
        menu.FolderCells[(int)ShopMajorCategory.Currency].SelectableButton!.SetNeighbour(MoveDirection.Up, gift.SelectableButton);
        var basket = menu.FolderCells[(int)ShopMajorCategory.DailyDeals];
        var layout = new ShopFrontLayout
        {
            Keeper = new SceneObject("Keeper", new RectTransform()) { keeper },
            Greeting = Kit.Bubble(menu.GreetingText, Kit.Row(0, Kit.Hourglass(menu.NewGoodsText, onParchment: true), Kit.Spacer())),
            Gift = gift, Pack = pack, Deals = [.. menu.DealCells.Select(deal => deal.Object), basket],
            Drawers = [.. menu.FolderCells.Where(folder => folder != basket).Select(folder => folder.Object), vip],
        };
        var screen = Kit.Menu(menu, [.. layout.Parts]);
        foreach (var part in new Component[] { layout, menu.Keeper, menu.PackPicture }) screen.Add(part);
        return screen;
    }

    static ShopItemCellViewMetroProduct OnCounter()
    {
        var cell = new ShopItemCellViewMetroProduct();
        cell.Layout = ShopItemUILayout.CreateOnCounter(cell.OnPressed);
        cell.Layout.Object.Add(cell);
        return cell;
    }

    static ShopItemCellViewMetroVIP CreateVip()
    {
        var rank = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
        var progress = ProgressBar.Create("bar_brass", height: 26, isTold: true);
        // The days that are left stand right above it.
        progress.ProgressLocalization = "[VIP_XP_TO_NEXT_RANK]";
        rank.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        var cell = OnDrawer(new ShopItemCellViewMetroVIP { VIPLevel = rank, XpProgressBar = progress }, progress);
        cell.Layout.ResourceIcon!.Object.Add(Kit.Stretched(rank));
        return cell;
    }

    /// <param name="more">Below the words.</param>
    static T OnDrawer<T>(T cell, params SceneObject[] more) where T : ShopItemCellViewMetro
    {
        var name = Kit.Text("", bold: true);
        var about = Kit.Note("");
        var button = new VyrnButton { Clicked = cell.OnPressed };
        var icon = TWResourceIcon.Create(62);
        return Lay(cell, Kit.Drawer(button, icon, name, about, more), name, about, icon, button);
    }

    /// <summary>The other deals of the day.</summary>
    static ShopItemCellViewMetroFolder CreateBasket()
    {
        var cell = new ShopItemCellViewMetroFolder();
        var name = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
        var about = Kit.Note("");
        var button = new VyrnButton { Clicked = cell.OnPressed };
        about.Alignment = Anchor.MiddleCenter;
        var basket = Kit.Thing("basket").StandOn(new Vector2(0.5f, 1), new Vector2(0, 44));
        ((RectTransform)basket.Transform).SizeDelta = new Vector2(210, 150);
        var lines = Kit.Column(2, name, about);
        ((RectTransform)lines.Transform).Stretch(12, 12, 12, 12);
        return Lay(cell, Kit.Pressable("Basket", button, "button", lines, basket), name, about, icon: null, button);
    }

    static T Lay<T>(T cell, SceneObject body, Label name, Label about, TWResourceIcon? icon, VyrnButton button)
        where T : ShopItemCellViewMetro
    {
        cell.Layout = new ShopItemUILayout
        {
            TitleText = name, SubTitleText = about, ResourceIcon = icon, Button = button, Ground = "",
            NotificationIcon = MenuNotificationIcon.OnCorner(body),
        };
        body.Add(cell.Layout);
        body.Add(cell);
        return cell;
    }

    static ShopItemCellViewMetroDailyRewardCollection CreateGift()
    {
        BundleResourceIcon[] contents = [.. Enumerable.Range(0, GiftContents).Select(_ => BundleResourceIcon.Create(64, Palette.Ink))];
        var more = Kit.Note("[AND_MORE]", Palette.QuietInk);
        more.Alignment = Anchor.MiddleCenter;
        var cell = new ShopItemCellViewMetroDailyRewardCollection { RewardIcons = contents, AndMoreText = more.Object };
        var take = (VyrnButton)Kit.CallToAction("", cell.OnPressed);
        var name = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true, Anchor.MiddleCenter);
        cell.Layout = new ShopItemUILayout { TitleText = name, PriceText = take.Object.GetComponentInChildren<Label>(includeInactive: true),
            Button = take, Ground = "" };
        var gifts = Kit.Column(0, Kit.Spacer(), Kit.Row(22, [.. contents.Select(content => content.Object)]), more.Object.Tall(30),
            Kit.Spacer());
        var card = Kit.Parchment(name.Object.Tall(44), gifts.Growing(), take);
        var lines = card.GetComponent<VerticalGroup>()!;
        (lines.Padding, lines.Spacing) = (new Padding(22, 20), 6);
        card.Add(cell.Layout);
        card.Add(cell);
        return cell;
    }

    static ShopItemCellViewMetroBundle CreatePack(Image place)
    {
        var more = Kit.Note("[AND_MORE]", Palette.Cream);
        more.Alignment = Anchor.MiddleCenter;
        var cell = new ShopItemCellViewMetroBundle
        {
            RewardIcons = [.. Enumerable.Range(0, PackContents).Select(_ => BundleResourceIcon.Create(52, Palette.Cream))],
            AndMoreText = more,
        };
        var name = Kit.Heading("");
        var time = Kit.Note("", Palette.Cream);
        var buy = (VyrnButton)Kit.Button("", cell.OnPressed);
        var amount = Kit.Heading("");
        cell.Layout = new ShopItemUILayout
        {
            TitleText = name, MainResourceAmountText = amount, PriceText = buy.Object.GetComponentInChildren<Label>(includeInactive: true),
            Button = buy, TimerText = time,
            TimerGroup = Kit.Hourglass(time), ResourceIcon = TWResourceIcon.Create(PackSize), Ground = "",
        };
        cell.Layout.PriceText!.Wraps = false;
        cell.Layout.PriceText.FontSize = FontSizes.Heading;
        var window = new SceneObject("Window", new RectTransform())
        {
            new ClipMask(), MetroTile.Covering(place), cell.Layout.ResourceIcon.Object.StandOn(new Vector2(0.5f, 0), new Vector2(0, 46)),
            amount.Object.Placed(Vector2.UnitX, new Vector2(-20, 14)),
        };
        var card = Kit.Panel(
            window.Growing(), name.Object.Tall(44), Kit.Column(0, Kit.Row(16, [.. cell.RewardIcons.Select(icon => icon.Object)]), more),
            Kit.Row(18, cell.Layout.TimerGroup!, buy.Object.Sized(flexible: 1)));
        card.Add(cell.Layout);
        card.Add(cell);
        return cell;
    }

    [Sample]
    static MenuData Sample() => new InitData(ShopMinorCategory.Count, "", 1);
}
