using Ostrevan.Adventure;

namespace Ostrevan.Client.Tools;

/// <summary>Opens one screen alone, as if its player had just come to it. Nothing answers what it asks of the server.</summary>
public static class ScreenPreview
{
    /// <param name="member">Whose screen it is.</param>
    /// <param name="hub">What the home hub has on offer.</param>
    /// <param name="goals">What the tasks of the citadel are worth, and its followers have to offer.</param>
    /// <param name="shop">What the shop sells.</param>
    /// <param name="kingdom">The player's kingdom, as its room tells of it.</param>
    /// <param name="adventure">What the first adventure pays and sells.</param>
    public static void Open(
        Template template, string address, Member member, AnchorRoomInfo hub, Dictionary<string, ResourceRecipe>? goals = null,
        ShopProductRecipes? shop = null, KingdomRoomInfo? kingdom = null, AdventureRoomInfo? adventure = null)
    {
        var client = CreateClient(member);
        client.MaxFriendCount = SampleFriends.Most;
        SampleChat.Fill(client);
        var menu = template.Prototype.GetComponent<VyrnMenu>();
        var rooms = new SampleRooms(client, hub, goals, kingdom, adventure);
        var (controller, room) = rooms.BuildFor(menu, address);
        Open(new SceneObject("Room") { controller }, room, _ =>
        {
            if (controller.RoomType != (int)RoomType.Adventure)
            {
                Show();
                return;
            }
            // Its map can only be read when there are assets.
            controller.EnterRoom(rooms.EnterAdventure());
            if (menu is AdventureMapMenu) Show();
            else LendEffects(controller, Show);
        });

        void Show()
        {
            ShopManager.Inst!.SetRecipes(shop);
            ShopManager.Inst.LoadData();
            // The shell, which would bring the map, is missing here.
            if (menu is WorldMapMenu or MapCelebrationMenu or SeasonMenu)
                Engine.Current.Assets.Hold<Template>(AssetAddressConstants.WorldMapController)!.Instantiate();
            if (menu is RewardListStoryRewards) MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, RoomController.StoryMapMenu);
            if (menu != null) MenuSystem.BeginPushChildMenu(LayerOf(template), address, Samples.Find(template, member));
            else if (template.Prototype.GetComponent<CollectableUpgradeEffect>() == null) template.Instantiate();
            else
                Samples.Show(template.Instantiate(MenuSystem.Get(MenuSystem.LayerType.Popup)!.Transform)
                    .GetComponent<CollectableUpgradeEffect>()!, address, member);
        }
    }

    /// <summary>As the map does for the menus over it.</summary>
    static void LendEffects(RoomController controller, Action show)
    {
        var effects = controller.Object.AddComponent(new MenuStatusEffectLoader());
        effects.Initialize();
        MecUtility.DoActionWhenTrue(controller, effects.IsLoaded, show);
    }

    /// <summary>Opens a room with the screen that the player sees first there.</summary>
    /// <param name="address">Of the room's controller.</param>
    public static void OpenRoom(string address, ClientRoom room) =>
        Engine.Current.Assets.Load<Template>(
            address, template => Open(template!.Instantiate(), room, controller => controller.PushBaseMenu()));

    public static Client CreateClient(Member member, LuaManager? luaManager = null) =>
        new("ws://127.0.0.1", "", nameof(PlatformType.PC), luaManager, null) { Member = member };

    static void Open(SceneObject place, ClientRoom room, Action<RoomController> show)
    {
        var controller = place.GetComponent<RoomController>()!;
        var host = new SceneObject("Preview")
        {
            new PlatformManager(), new LocalizationManager(), new AudioManager(), new ControllerManager(), new TimeControllerManager(),
            new ShopManager(),
        }.Awaken();
        place.Awaken();
        SystemUtility.InitOnFirstRunGraphicsSettings();
        controller.EnterRoom(room);
        controller.OnRequestJoinSecondaryRoom = (_, _, onJoined) =>
        {
            onJoined(OpenFriends(room.Client));
            return default;
        };
        ClientAssetManager.Inst?.Deinit();
        new ClientAssetManager().Init(controller, forceInitAssetManager: true);
        new AdventureDataManager().Init(ClientAssetManager.Inst!);
        LocalizationManager.Inst!.Init(LocalizationManager.LanguageForNow ?? LocalizationManager.GetSupportedSystemLanguage());
        foreach (var root in WorldView.Build()) root.Awaken();
        foreach (var system in MenuLayers.Build())
        {
            system.OnRequestCurrentRoom = () => controller;
            system.Object.Awaken();
        }
        MecUtility.DoActionWhenTrue(host, () => LocalizationManager.Inst.LocalizationLoaded, () =>
        {
            LocalizationManager.Inst.BeginUpdateLanguage();
            show(controller);
        });
    }

    /// <summary>The only room that is entered beside another one.</summary>
    static FriendsRoomController OpenFriends(Client client)
    {
        var friends = new FriendsRoomController();
        new SceneObject("Friends") { friends }.Awaken();
        friends.EnterRoom(new ClientRoom_Friend(client, roomId: 2, joinData: null, SampleRooms.Pack(SampleFriends.Describe())));
        return friends;
    }

    /// <summary>Shows a place of the world as menus see it.</summary>
    public static void OpenPlace(string sceneName)
    {
        SystemUtility.InitOnFirstRunGraphicsSettings();
        foreach (var root in WorldView.Build()) root.Awaken();
        var load = Engine.Current.Scenes.Load(sceneName, SceneLoadMode.Add);
        MecUtility.DoActionWhenTrue(() => load.IsDone, () =>
        {
            if (CitadelTown.Inst is { } town) TownPreview.Open(town);
        });
    }

    static MenuSystem.LayerType LayerOf(Template template) => template.Prototype.GetComponent<VyrnMenu>() switch
    {
        SystemBarMenu => MenuSystem.LayerType.Utility,
        MessageDialog => MenuSystem.LayerType.Overlay,
        MapRewardsMenu => MenuSystem.LayerType.Primary,
        { MenuReplaceType: ReplaceType.PopOver } => MenuSystem.LayerType.Popup,
        _ => MenuSystem.LayerType.Primary,
    };
}
