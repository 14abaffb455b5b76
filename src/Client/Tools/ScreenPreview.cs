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
        var room = template.Prototype.GetComponent<VyrnMenu>()?.MenuRoomRequest;
        if (room == (int)RoomType.Quests)
            Open(new SceneObject("Room") { new QuestsRoomController() },
                new ClientRoom_Quests(client, roomId: 1, joinData: null, Pack(DescribeBattles(hub, member))), _ => Show());
        else if (room == (int)RoomType.Tavern)
            Open(new SceneObject("Room") { new TavernRoomController() }, new ClientRoom_Tavern(
                client, roomId: 1, Pack(new TavernRoomInfo(), goals ?? [], goals ?? [])), _ => Show());
        else if (room == (int)RoomType.Mail)
            Open(new SceneObject("Room") { new MailRoomController() },
                new ClientRoom_Mail(client, roomId: 1, Pack(DescribeMail())), _ => Show());
        else if (room == (int)RoomType.Social)
            Open(new SceneObject("Room") { new SocialRoomController() },
                new ClientRoom_Social(client, roomId: 1, Pack(kingdom ?? new KingdomRoomInfo())), _ => Show());
        else if (room == (int)RoomType.Party || template.Prototype.GetComponent<VyrnMenu>() is SelectPartyBattleMenu or CreatePartyMenu)
            Open(new SceneObject("Room") { new PartyRoomController() },
                new ClientRoom_Party(client, roomId: 1, Pack(PartySamples.Describe(member))), _ => Show());
        else if (room == (int)RoomType.Hero)
            Open(new SceneObject("Room") { new HeroRoomController() },
                new ClientRoom_Hero(client, roomId: 1, joinData: null, Pack(DescribeHeroes())), _ => Show());
        else if (room == (int)RoomType.Prologue)
            Open(new SceneObject("Room") { new PrologueRoomController() },
                new ClientRoom_Prologue(client, roomId: 1, Pack(new PrologueRoomInfo(0))), _ => Show());
        else if (room == (int)RoomType.QuestPass)
            Open(new SceneObject("Room") { new QuestPassRoomController() },
                new ClientRoom_QuestPass(client, roomId: 1, Pack(DescribePass())), _ => Show());
        else if (room == (int)RoomType.Season || template.Prototype.GetComponent<VyrnMenu>() is SeasonBankMenu)
            Open(new SceneObject("Room") { new SeasonRoomController() },
                new ClientRoom_Season(client, roomId: 1, joinData: null, Pack(-1, DescribeSeason(
                    address == AssetAddressConstants.Menu_SeasonArchive ? SampleSeasonMap.SeasonId : hub.ActiveSeasonId, goals,
                    adventure))), _ => Show());
        else if (room is (int)RoomType.Event)
            Open(new SceneObject("Room") { new EventRoomController() }, new ClientRoom_Event(
                client, roomId: 1, joinData: null, Pack(DescribeEvent<LiveEventRoomInfo>(hub, member, LiveEventType.Siege))), _ => Show());
        else if (room is (int)RoomType.EventSiege)
            Open(new SceneObject("Room") { new EventSiegeRoomController() }, new ClientRoom_EventSiege(
                client, roomId: 1, joinData: null, Pack(DescribeEvent<SiegeRoomInfo>(hub, member, LiveEventType.Siege))), _ => Show());
        else if (room is (int)RoomType.EventDungeon)
            Open(new SceneObject("Room") { new EventDungeonRoomController() }, new ClientRoom_EventDungeon(
                client, roomId: 1, joinData: null, Pack(DescribeEvent<EventDungeonRoomInfo>(hub, member, LiveEventType.Dungeon))), _ =>
                    Show());
        else if (room == (int)RoomType.PvPQuickBattle)
            Open(new SceneObject("Room") { new PvPQuickBattleRoomController() },
                new ClientRoom_PvPQuickBattle(client, roomId: 1, Pack(SampleDuels.DescribeQuickDuel(member))), _ => Show());
        else if (room == (int)RoomType.PvPTourney)
            Open(new SceneObject("Room") { new PvPTourneyRoomController() },
                new ClientRoom_PvPTourney(client, roomId: 1, joinData: null, Pack(SampleDuels.DescribeTourney(member))), _ => Show());
        else if (room == (int)RoomType.Shop)
            Open(new SceneObject("Room") { new ShopRoomController() },
                new ClientRoom_Shop(client, roomId: 1, Pack(new ShopRoomInfo())), _ => Show());
        else if (room == (int)RoomType.Adventure)
            // Its map can only be read when there are assets.
            Open(new SceneObject("Room") { new AdventureRoomController() }, EnterAdventure(client, mapId: -1, adventure), controller =>
            {
                controller.EnterRoom(EnterAdventure(client, Adventure.GetAdventureId(), adventure));
                if (template.Prototype.GetComponent<AdventureMapMenu>() != null) Show();
                else LendEffects(controller, Show);
            });
        else Open(new SceneObject("Room") { new AnchorRoomController() },
            new ClientRoom_Anchor(client, roomId: 1, joinData: null, Pack(hub)), _ => Show());

        void Show()
        {
            ShopManager.Inst!.SetRecipes(shop);
            ShopManager.Inst.LoadData();
            var menu = template.Prototype.GetComponent<VyrnMenu>();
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

    static AdventureEventData Adventure => DataManager<AdventureEventData>.Inst!.AllData![0]!;

    static ClientRoom_AdventureEvent EnterAdventure(Client client, int mapId, AdventureRoomInfo? adventure) =>
        new(client, roomId: 1, joinData: null, Pack(mapId, Adventure.Id, adventure ?? new AdventureRoomInfo()));

    static HeroRoomInfo DescribeHeroes() =>
        new() { FreeHeroSlots = GameVariables.Inst.FreeHeroSlots, NewHeroSlotCosts = [new ChangeIntRemove("Gem", -250)] };

    /// <summary>Every level and every task is worth the same here.</summary>
    static QuestPassRoomInfo DescribePass()
    {
        return new QuestPassRoomInfo
        {
            FreeRewardTrack = Track(new ChangeIntAdd("Coin", 600)), PremiumRewardTrack = Track(new ChangeIntAdd("Gem", 75)),
            QuestPassTasksData = [.. QuestPassTaskPanel.TaskContexts.Select(context =>
                TaskDataManager.Inst!.TaskTrackData![context].Select(entry => Price(entry.Data!)).ToArray())],
        };

        static ResourceRecipe[] Track(ResourceChange reward) =>
            [.. Enumerable.Repeat(new ResourceRecipe("level", null, [reward]), GameVariables.Inst.MaxBattlePassLevel)];

        static TaskData Price(TaskData task) => new()
        {
            Id = task.Id, Type = task.Type, Amount = task.Amount, Conditions = task.Conditions, LocalizationBase = task.LocalizationBase,
            IconFileBase = task.IconFileBase, Rewards = [new ChangeIntAdd("Horns", 25)],
        };
    }

    static SeasonRoomInfo DescribeSeason(int id, Dictionary<string, ResourceRecipe>? goals, AdventureRoomInfo? adventure)
    {
        var season = DataManager<SeasonData>.Get(id)!;
        return new SeasonRoomInfo
        {
            SeasonData = season, TaskRewards = goals, AdventureRecipes = adventure?.AdventureRecipes ?? [],
            StoryQuestRewards = [new ChangeIntAddSeasonCurrency(season.FileBase, 40), new ChangeIntAdd("ChestKey1", 1)],
        };
    }

    /// <summary>Whichever event runs, it is the one that the player has begun.</summary>
    static T DescribeEvent<T>(AnchorRoomInfo hub, Member member, LiveEventType type) where T : LiveEventRoomInfo, new()
    {
        var running = hub.ActiveLiveEvents![0];
        (running.EventId, running.EventType) = (member.LiveEvents[0].LiveEventId, type);
        var room = new T
        {
            ActiveLiveEvents = [running],
            CurrentShopCacheItem = new ResourceRecipe(
                "live_tide_shop", null, [new ChangeIntRemove("Gem", -40), new ChangeIntAdd("Coin", 800)]),
        };
        if (room is SiegeRoomInfo siege) siege.ActiveSiegeEvent = running;
        if (room is EventDungeonRoomInfo dungeon) dungeon.ActiveEventDungeonEvent = running;
        return room;
    }

    static MailRoomInfo DescribeMail() =>
        new()
        {
            Categories = [.. Enumerable.Range(0, MailResource.NUM_MAIL_TYPE)
                .Select(type => new MailCategory { CategoryId = type, Name = $"[MAIL_CATEGORY_{type:00}]" })],
        };

    /// <summary>The room of battles has the same on offer as the hub.</summary>
    static QuestsRoomInfo DescribeBattles(AnchorRoomInfo hub, Member member) => new()
    {
        ActiveLiveEvents = [.. hub.ActiveLiveEvents ?? []],
        ActiveTourneys = [.. hub.ActiveTourneys ?? [], SampleDuels.DescribeTourney(member).TourneyData!],
        ActiveSeasonData = DataManager<SeasonData>.Get(hub.ActiveSeasonId),
        CurrentQuestRewards = hub.CurrentQuestRewards, CurrentFirstTimeClearQuestRewards = hub.CurrentFirstTimeClearQuestRewards,
    };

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
        LocalizationManager.Inst!.Init(LocalizationManager.GetSupportedSystemLanguage());
        foreach (var root in WorldView.Build()) root.Awaken();
        foreach (var system in MainScene.BuildLayers())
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
        friends.EnterRoom(new ClientRoom_Friend(client, roomId: 2, joinData: null, Pack(SampleFriends.Describe())));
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

    static Blob Pack(params object[] description)
    {
        var packed = Blob.Of(description);
        packed.SetOffset(0);
        return packed;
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
