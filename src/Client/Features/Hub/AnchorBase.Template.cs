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
        var gear = AnchorGearButton.Create(() => menu!.OnButtonGear());
        var favourite = FavouriteBattleButton.Create();
        var events = HolidayEventsList.Create(today.Picture);
        var chests = ChestList.Create();
        var bar = Line(battles, tavern, kingdom, shop);
        var side = Layer("Side", today, events);
        var hero = Layer("Hero");

        var preview = new CharacterPreviewDisplay { PreviewType = PreviewCameraType.HeroMenu, FollowOffsetLerpDurationOverride = 0 };
        hero.Add(preview);
        var touch = new SceneObject("Touch", new RectTransform()) { new FigureTouch(() => preview.CharacterAnimator) };
        hero.Add(touch);
        var layout = new AnchorLayout
        {
            Bar = bar, Today = today, Events = events, Season = season, Gear = gear, Chests = chests, Favourite = favourite,
            Hero = preview, Touch = touch, Tiles = [battles, tavern, kingdom, shop, today, seasonTile],
        };
        menu = new AnchorBase
        {
            RootCanvas = new Canvas(), SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)RoomType.Anchor,
            PrimaryMenu = true, InitialSelection = favourite.Rectangle, Layout = layout,
            ActivityUpdateCategories =
            [
                ActivityUtility.ActivityCategoty.Story, ActivityUtility.ActivityCategoty.CurrentStoryChapter,
                ActivityUtility.ActivityCategoty.Season, ActivityUtility.ActivityCategoty.GameModes,
            ],
            EmbeddedMenuSystem = new MenuSystem { Layer = MenuSystem.LayerType.Anchor },
            HeroGroup = Group(hero), HeroPortrait = preview, AnchorGearButton = gear,
            AnchorBarCanvasGroup = Group(bar).CanvasGroup!, SideBarCanvasGroup = Group(side).CanvasGroup!,
            BattlesButton = AnchorBarButton.Create(battles), TavernButton = AnchorBarButton.Create(tavern, collects: true),
            KingdomButton = AnchorBarButton.Create(kingdom, AccountFlag.SocialTabUnlocked, Tutorials.Id.JoinKingdom),
            ShopButton = AnchorBarButton.Create(shop),
            SeasonEvent = season, TimedEventsList = events, FavouriteBattleButton = favourite,
            TodayAbout = today.About.GetComponent<Label>()!, BattlesAbout = battles.About.GetComponent<Label>()!,
            KingdomAbout = kingdom.About.GetComponent<Label>()!,
            OwnedChestList = chests, ChestListCanvasController = Group(chests),
        };
        var embedded = Layer("Menus");
        embedded.Add(menu.EmbeddedMenuSystem);
        var root = Layer("AnchorBase", hero, side, bar, season, gear, chests, favourite, embedded);
        menu.RootCanvasGroup = Group(root);
        foreach (var part in new Component[] { menu, menu.RootCanvas, layout, new StoryHandler { ParentMenu = menu } }) root.Add(part);
        return root;
    }

    static HubTile Tile(string icon, string name, Action onClick)
    {
        var about = Kit.Note(name.Replace("]", "_ABOUT]", StringComparison.Ordinal));
        about.Wraps = false;
        return HubTile.Create($"SA_Hub[{icon}]", name, about, onClick);
    }

    static SceneObject Layer(string name, params SceneObject[] parts) => new(name, new RectTransform().Stretch()) { parts };

    /// <summary>A column that can be laid down.</summary>
    static SceneObject Line(params SceneObject[] parts) => new("Line", new RectTransform())
    {
        new VerticalGroup { Spacing = AnchorLayout.Spacing },
        new HorizontalGroup { Spacing = AnchorLayout.Spacing, Enabled = false },
        parts,
    };

    static CanvasGroupController Group(SceneObject sceneObject)
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        sceneObject.Add(group.CanvasGroup);
        return sceneObject.AddComponent(group);
    }
}
