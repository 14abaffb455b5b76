using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class AnchorBase
{
    [Template(AssetAddressConstants.Menu_AnchorBase)]
    static SceneObject Build()
    {
        AnchorBase? menu = null;
        HubTile battles = Tile("battles", "[HUB_BATTLES]", () => menu!.OnButtonShowBattles()),
            tavern = Tile("tavern", "[HUB_TAVERN]", () => menu!.OnButtonShowTavern()),
            kingdom = Tile("kingdom", "[HUB_KINGDOM]", () => menu!.OnButtonShowKingdom()),
            shop = Tile("shop", "[HUB_SHOP]", () => menu!.OnButtonShowShop()),
            today = Tile("today", "[HUB_TODAY]", () => menu!.OnButtonShowSession());
        var (season, seasonTile) = AnchorSeasonButton.Create(() => menu!.OnButtonActiveSeason());
        var (gear, _) = AnchorGearButton.Create(() => menu!.OnButtonGear());
        var (favourite, events, chests) = (FavouriteBattleButton.Create(), HolidayEventsList.Create(), ChestList.Create());

        SceneObject bar = Line(battles, tavern, kingdom, shop), side = new("Side", new RectTransform().Stretch()) { today, events }, hero = Kit.Box("Hero");
        var layout = new AnchorLayout
        {
            Bar = bar, Today = today, Events = events, Season = season, Gear = gear, Chests = chests, Favourite = favourite, Hero = Preview(),
            Tiles = [battles, tavern, kingdom, shop, today, seasonTile],
        };
        menu = new AnchorBase
        {
            EmbeddedMenuSystem = new MenuSystem { Layer = MenuSystem.LayerType.Anchor }, HeroGroup = Group(hero), HeroPortrait = layout.Hero,
            SeasonEvent = season, AnchorGearButton = gear, SideBarCanvasGroup = Group(side).CanvasGroup!, TimedEventsList = events,
            OwnedChestList = chests, ChestListCanvasController = Group(chests), AnchorBarCanvasGroup = Group(bar).CanvasGroup!,
            BattlesButton = BarButton(battles), TavernButton = BarButton(tavern, collects: true), KingdomButton = BarButton(kingdom, AccountFlag.SocialTabUnlocked),
            ShopButton = BarButton(shop), FavouriteBattleButton = favourite, Layout = layout,
            RootCanvas = new Canvas(), MenuRoomRequest = (int)RoomType.Anchor, SystemBarMode = SystemBarModeType.Full, PrimaryMenu = true,
            InitialSelection = favourite.Rectangle,
        };
        hero.Add(layout.Hero);
        var root = new SceneObject("AnchorBase", new RectTransform().Stretch()) { menu, menu.RootCanvas, layout };
        menu.RootCanvasGroup = Group(root);
        root.Add([hero, side, bar, season, gear, chests, favourite, new SceneObject("Menus", new RectTransform().Stretch()) { menu.EmbeddedMenuSystem }]);
        return root;
    }

    static HubTile Tile(string icon, string name, Action onClick)
    {
        var about = Kit.Note(name.Replace("]", "_ABOUT]", StringComparison.Ordinal));
        about.Wraps = false;
        return HubTile.Create($"SA_Hub[{icon}]", name, about, onClick);
    }

    static CharacterPreviewDisplay Preview() => new() { PreviewType = PreviewCameraType.HeroMenu, FollowOffsetLerpDurationOverride = 0 };

    static SceneObject Line(params SceneObject[] parts) => new("Line", new RectTransform())
    {
        new VerticalGroup { Spacing = AnchorLayout.Spacing }, new HorizontalGroup { Spacing = AnchorLayout.Spacing, Enabled = false }, parts,
    };

    static CanvasGroupController Group(SceneObject sceneObject)
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        sceneObject.Add(group.CanvasGroup);
        return sceneObject.AddComponent(group);
    }

    /// <param name="opensWith">What unlocks the way; a press on the lock tells when.</param>
    /// <param name="collects">Whether it marks that followers have something to collect.</param>
    static AnchorBarButton BarButton(HubTile tile, AccountFlag opensWith = AccountFlag.None, bool collects = false)
    {
        var mark = collects ? Mark(tile, "SA_Resources[coin]") : null;
        VyrnButton? tip = null;
        if (opensWith != AccountFlag.None)
        {
            tip = (VyrnButton)Kit.NewButton();
            tip.Clicked = () => TellUnlock(opensWith);
            tile.Object.Add(Over(new SceneObject("Locked", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, tip }));
            Mark(tip, "SA_MenuIcons[lock]");
            tip.Object.SetActive(false);
        }
        return tile.Object.AddComponent(new AnchorBarButton
        {
            Button = tile.Button, LockedTipButton = tip, Notification = MenuNotificationIcon.OnCorner(tile), CollectionNotifcationGroup = mark,
        });
    }

    static void TellUnlock(AccountFlag flag) => MessageDialog.ShowMessage(
        "[LOCKED]", LocalizationManager.GetText("[UNLOCKED_AT_LV_N]", GameVariables.Inst.Features.GetAccountFlagLevelUnlock(flag)));

    static SceneObject Mark(SceneObject tile, string icon)
    {
        var mark = Over(Kit.Icon(icon, 40).Object.Placed(new Vector2(1, 0.5f), new Vector2(-18, 0)));
        tile.Add(mark);
        return mark;
    }

    /// <summary>Leaves an object where it is put, over the parts of a tile.</summary>
    static SceneObject Over(SceneObject part)
    {
        part.Add(new LayoutElement { IgnoresLayout = true });
        return part;
    }
}
