using static Ostrevan.Client.KingdomMenu;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

public sealed partial class KingdomLandingMenu
{
    const float Gap = 18, ButtonHeight = 76, GuestWidth = 472, GuestHeight = 354, CardHeight = 164, UprightCard = 330,
        CrestsWidth = 760, TableWidth = 330, MarkSize = 84, RoomHeight = 206;
    const float Shade = 0.9f;

    [Template(AssetAddressConstants.Menu_KingdomLanding)]
    static SceneObject Build()
    {
        KingdomLandingMenu menu = null!;
        var join = Tile(() => menu.ShowKingdomList(true));
        var create = Tile(() => menu.Send(MenuMessages.ShowFoundKingdom));
        join.SetText("[JOIN_A_KINGDOM]", "[JOIN_A_KINGDOM_DESC]");
        create.SetText("[CREATE_KINGDOM_HEADER]", "[CREATE_KINGDOM_DESC]");
        var roster = Room(TabType.Roster);
        var defend = Room(TabType.Defense);
        var treasury = Room(TabType.Treasury);
        var bazaar = Room(TabType.Bazaar);
        roster.SetBackgroundImage("SA_Battles[tab_kingdom_small]");
        treasury.SetBackgroundImage("SA_Battles[tab_treasury_small]");
        bazaar.SetBackgroundImage("SA_Battles[tab_bazaar_small]");
        var table = (VyrnButton)Kit.CallToAction("[KINGDOM_TAB_TABLE]", () => menu.ShowKingdom(TabType.Overview));
        var look = Kit.CallToAction("[KINGDOM_LOOK_ROUND]", () => menu.ShowKingdomList(true));
        var boss = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
        menu = new KingdomLandingMenu
        {
            SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)RoomType.Social, PrimaryMenu = true,
            JoinTile = join, CreateTile = create, SearchPanel = new KingdomSearchPanel(() => menu, () => menu.ShowKingdomList(false)),
            ChoicePanel = Kit.Halves(Kit.Column(Gap, join.Object.Growing(), look.Object), create.Object.Growing()),
            OverviewTile = new MetroTile
            {
                Button = table, TitleText = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true),
                SubTitleText = Kit.Note("", Palette.QuietInk),
            },
            SeasonCrests = new(), WeeklyCrests = new(), TotalCrests = new(), DefendTile = defend,
            Guests = [.. Enumerable.Range(0, KingdomTable.Chairs).Select(_ => new TWImage
            {
                Image = new Image { KeepsAspect = true, RaycastTarget = false },
            })],
            BossPortrait = boss, BossLife = new(defend, "bar_life"), RosterTile = roster, TreasuryTile = treasury,
            BazaarTile = bazaar, BazaarReward = new(bazaar, "bar_brass"),
            RestockNotification = MenuNotificationIcon.OnCorner(bazaar.Object),
            AdminTile = new MetroTile
            {
                Button = (VyrnButton)Kit.Button("[KINGDOM_ADMIN]", () => menu.Send(MenuMessages.ShowKingdomAdmin)),
            },
            NonMemberGroup = Kit.Box("Visitors"), MemberGroup = Kit.Box("Members"),
        };
        menu.InitialSelection = look.Rectangle;
        menu.SearchPanel.Object.SetActive(false);
        foreach (var part in new[] { menu.ChoicePanel, menu.SearchPanel.Object }) part.Add(new ScreenFrame { Menu = menu });
        foreach (var part in new[] { MenuBlocker.Build(), menu.ChoicePanel, menu.SearchPanel.Object }) menu.NonMemberGroup.Add(part);
        menu.LayTable(table);
        foreach (var group in new[] { menu.NonMemberGroup, menu.MemberGroup }) ((RectTransform)group.Transform).Stretch();
        return Kit.Menu(menu, menu.NonMemberGroup, menu.MemberGroup);

        MetroTile Room(TabType tab) => Tile(() => menu.ShowKingdom(tab));
    }

    /// <summary>Some who sit at the table, whose kingdom it is, and below the ways into its rooms.</summary>
    void LayTable(VyrnButton table)
    {
        // The boss stands behind the words, and signs hang in the corner.
        var words = DefendTile.TitleText!.Object.Parent!;
        var boss = Standing(BossPortrait).Within(new(0.42f, 0), new(1, 1));
        words.Parent!.Add(boss);
        boss.Transform.SiblingIndex = words.Transform.SiblingIndex - 1;
        foreach (var tile in new[] { RosterTile, BazaarTile })
            ((RectTransform)tile.ResourceIcon!.Object.Placed(new(1, 1), new(-8, -8)).Transform).SizeDelta = new(MarkSize);
        var guests = Guests.Select(Standing).ToArray();
        var counter = Kit.Counter();
        var name = Kit.Column(2, OverviewTile.TitleText!, OverviewTile.SubTitleText!);
        var crests = Kit.Inset(Kit.Row(20, [.. new[] { TotalCrests, SeasonCrests, WeeklyCrests }.Select(display =>
            display.Object.Growing())]));
        var card = new SceneObject("Kingdom", new RectTransform()) { Kit.Ornament("parchment"), OverviewTile, name, crests, table };
        SceneObject[] rooms = [RosterTile.Object, DefendTile.Object, TreasuryTile.Object, BazaarTile.Object];
        var ways = Kit.EvenRow(
            AdminTile.Button!, Kit.Button("[KINGDOM_RANKINGS]", ButtonShowLeaderboards),
            Kit.Button("[KINGDOM_GOALS]", () => Open(Primary, AssetAddressConstants.Menu_DailyBounties)),
            Kit.Button("[HOW_TO_HEADER]", () => Open(Popup, AssetAddressConstants.Menu_Kingdom_Info)));
        AdminTile.Button!.Object.Add(AdminTile);
        foreach (var part in (SceneObject[])[.. guests, counter, card, .. rooms, ways]) MemberGroup.Add(part);
        MemberGroup.Add(new TableLayout(isNarrow =>
        {
            var width = TableLayout.Width;
            var edge = TableLayout.Edge;
            var top = SystemBarLook.GetBottom(isNarrow);
            var stage = width - 2 * edge;
            var bottom = TableLayout.Height - edge;
            var cardHeight = isNarrow ? UprightCard : CardHeight;
            var columns = isNarrow ? 2 : rooms.Length;
            var waysTop = bottom - ButtonHeight;
            var room = (stage - (columns - 1) * Gap) / columns;
            var roomHeight = isNarrow ? room * 0.6f : RoomHeight;
            var roomsTop = waysTop - rooms.Length / columns * (roomHeight + Gap);
            var cardTop = roomsTop - Gap - cardHeight;
            var edgeOfTable = cardTop - TableKit.CounterHeight / 2;
            counter.LayTable(edgeOfTable);
            Seat(guests, edgeOfTable, KingdomTable.Chairs - (isNarrow ? 2 * KingdomTable.Unseen : 0));
            card.At(edge, cardTop, stage, cardHeight);
            foreach (var (i, part) in rooms.Index())
                part.At(edge + i % columns * (room + Gap), roomsTop + i / columns * (roomHeight + Gap), room, roomHeight);
            ways.At(edge, waysTop, stage, ButtonHeight);
            const float padding = 32;
            var inside = stage - 2 * padding;
            if (isNarrow)
            {
                name.At(padding, 22, inside - TableWidth - Gap, 120);
                table.Object.At(padding + inside - TableWidth, 32, TableWidth, 100);
                crests.At(padding, 154, inside, cardHeight - 154 - 28);
            }
            else
            {
                name.At(padding, 18, inside - CrestsWidth - TableWidth - 2 * Gap, cardHeight - 36);
                crests.At(padding + inside - CrestsWidth - TableWidth - Gap, 18, CrestsWidth, cardHeight - 36);
                table.Object.At(padding + inside - TableWidth, (cardHeight - 100) / 2, TableWidth, 100);
            }
        }));
    }

    /// <summary>From the middle outwards, as many as have room; the others stand beside the screen.</summary>
    static void Seat(SceneObject[] guests, float edgeOfTable, int seats)
    {
        var edge = TableLayout.Edge;
        var width = TableLayout.Width;
        var seat = (width - 2 * edge) / seats;
        foreach (var (i, guest) in guests.Index())
        {
            var chair = seats / 2 + (i % 2 == 0 ? i / 2 : -(i + 1) / 2);
            var left = i < seats ? edge + chair * seat + (seat - GuestWidth) / 2 : 2 * width;
            guest.At(left, edgeOfTable - GuestHeight + 32, GuestWidth, GuestHeight);
        }
    }

    static void Open(MenuSystem.LayerType layer, string address) => MenuSystem.BeginOpenMenu(layer, address);

    /// <summary>A photograph that leads somewhere.</summary>
    static MetroTile Tile(Action onPressed)
    {
        var tile = MetroTile.Create(onPressed);
        tile.ShowPhotographs(Shade);
        return tile;
    }

    static SceneObject Standing(TWImage figure) => new("Figure", new RectTransform()) { figure, Kit.Stretched(figure.Image!) };
}
