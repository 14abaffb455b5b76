using System.Numerics;
using static Ostrevan.Client.KingdomMenu;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

public sealed partial class KingdomLandingMenu
{
    const float Gap = 18, ButtonHeight = 76, BossWidth = 400, BossHeight = 300, GuestWidth = 330, GuestHeight = 248, GuestGap = 150,
        CrestsHeight = 128;
    const int GuestCount = 3;

    [Template(AssetAddressConstants.Menu_KingdomLanding)]
    static SceneObject Build()
    {
        KingdomLandingMenu menu = null!;
        var (join, create) = (Tile(() => menu.ShowKingdomList(true)), Tile(() => menu.Send(MenuMessages.ShowFoundKingdom)));
        join.SetText("[JOIN_A_KINGDOM]", "[JOIN_A_KINGDOM_DESC]");
        create.SetText("[CREATE_KINGDOM_HEADER]", "[CREATE_KINGDOM_DESC]");
        var (overview, defend, roster, treasury, bazaar) = (Tile(() => menu.ShowKingdom(TabType.Overview)),
            Tile(() => menu.ShowKingdom(TabType.Defense)), MetroTile.Create(() => menu.ShowKingdom(TabType.Roster)),
            MetroTile.Create(() => menu.ShowKingdom(TabType.Treasury)), MetroTile.Create(() => menu.ShowKingdom(TabType.Bazaar)));
        var admin = MetroTile.Create(() => menu.Send(MenuMessages.ShowKingdomAdmin));
        treasury.SetIconImage("SA_Resources[ingot]");
        admin.SetIconImage("SA_MenuIcons[gear]");
        admin.SetText("[KINGDOM_ADMIN]", "[KINGDOM_ADMIN_DESC]");
        var look = Kit.CallToAction("[KINGDOM_LOOK_ROUND]", () => menu.ShowKingdomList(true));
        menu = new KingdomLandingMenu
        {
            SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)RoomType.Social, PrimaryMenu = true,
            JoinTile = join, CreateTile = create, SearchPanel = new KingdomSearchPanel(() => menu, () => menu.ShowKingdomList(false)),
            ChoicePanel = Kit.Halves(Kit.Column(Gap, join.Object.Growing(), look.Object), create.Object.Growing()),
            OverviewTile = overview, SeasonCrests = new(), WeeklyCrests = new(), TotalCrests = new(), DefendTile = defend,
            Guests = [.. Enumerable.Range(0, GuestCount).Select(i => StandOn(overview, GuestWidth, GuestHeight, i * GuestGap))],
            BossPortrait = StandOn(defend, BossWidth, BossHeight), RosterTile = roster, TreasuryTile = treasury,
            BazaarTile = bazaar, RestockNotification = MenuNotificationIcon.OnCorner(bazaar.Object), AdminTile = admin,
            NonMemberGroup = Kit.Box("Visitors"), MemberGroup = Kit.Box("Members"),
        };
        menu.InitialSelection = look.Rectangle;
        menu.SearchPanel.Object.SetActive(false);
        var crests = Kit.Panel(Kit.Row(20, [.. new[] { menu.TotalCrests, menu.SeasonCrests, menu.WeeklyCrests }.Select(display =>
            display.Object.Growing())]));
        crests.GetComponent<VerticalGroup>()!.Padding = new Padding(26, 12);
        var hall = Kit.Halves(
            Kit.Column(Gap, overview.Object.Growing(2), crests.Tall(CrestsHeight), Row(roster, admin)),
            Kit.Column(Gap, defend.Object.Growing(2), Row(treasury, bazaar), Kit.EvenRow(
                Kit.Button("[KINGDOM_RANKINGS]", ButtonShowLeaderboards),
                Kit.Button("[KINGDOM_GOALS]", () => Open(Primary, AssetAddressConstants.Menu_DailyBounties)),
                Kit.Button("[KINGDOM_HOW_TO]", () => Open(Popup, AssetAddressConstants.Menu_Kingdom_Info)))
                .Tall(ButtonHeight)));
        foreach (var part in new[] { menu.ChoicePanel, menu.SearchPanel.Object, hall }) part.Add(new ScreenFrame { Menu = menu });
        foreach (var part in new[] { menu.ChoicePanel, menu.SearchPanel.Object }) menu.NonMemberGroup.Add(part);
        menu.MemberGroup.Add(hall);
        foreach (var group in new[] { menu.NonMemberGroup, menu.MemberGroup }) ((RectTransform)group.Transform).Stretch();
        return Kit.Menu(menu, MenuBlocker.Build(), menu.NonMemberGroup, menu.MemberGroup);
    }

    static void Open(MenuSystem.LayerType layer, string address) => MenuSystem.BeginOpenMenu(layer, address);

    static SceneObject Row(MetroTile first, MetroTile second)
    {
        var row = Kit.Row(Gap, first.Object.Growing(), second.Object.Growing()).Growing();
        row.GetComponent<HorizontalGroup>()!.FillsAcross = true;
        return row;
    }

    /// <summary>A photograph that leads somewhere.</summary>
    static MetroTile Tile(Action onPressed)
    {
        var tile = MetroTile.Create(onPressed);
        tile.ShowPhotographs();
        return tile;
    }

    /// <param name="distance">From the right edge.</param>
    static TWImage StandOn(MetroTile tile, float width, float height, float distance = 0)
    {
        var image = new Image { KeepsAspect = true, RaycastTarget = false };
        var picture = new TWImage { Image = image };
        var place = new SceneObject("Picture", new RectTransform()) { picture, Kit.Stretched(image) }
            .Sized(width, height).Placed(Vector2.UnitX, new Vector2(-10 - distance, 6));
        place.Add(new LayoutElement { IgnoresLayout = true });
        tile.Object.Add(place);
        return picture;
    }
}
