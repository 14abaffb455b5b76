using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>The home hub: the active hero on the table, and the ways to everything else.</summary>
public sealed partial class AnchorBase : EnvironmentMenu, IHomeMenu
{
    /// <summary>The hub's own stack of menus.</summary>
    public required MenuSystem EmbeddedMenuSystem { get; init; }
    /// <summary>Fades the hero.</summary>
    public required CanvasGroupController HeroGroup { get; init; }
    public required CharacterPreviewDisplay HeroPortrait { get; init; }
    public required AnchorSeasonButton SeasonEvent { get; init; }
    public required AnchorGearButton AnchorGearButton { get; init; }
    public required CanvasGroup SideBarCanvasGroup { get; init; }
    public required HolidayEventsList TimedEventsList { get; init; }
    public required ChestList OwnedChestList { get; init; }
    public required CanvasGroupController ChestListCanvasController { get; init; }
    public required CanvasGroup AnchorBarCanvasGroup { get; init; }
    public required AnchorBarButton ShopButton { get; init; }
    public required AnchorBarButton TavernButton { get; init; }
    public required AnchorBarButton KingdomButton { get; init; }
    public required AnchorBarButton BattlesButton { get; init; }
    public required FavouriteBattleButton FavouriteBattleButton { get; init; }
    /// <summary>What the way to the day's gifts says of itself.</summary>
    public required Label TodayAbout { get; init; }
    /// <summary>The same for the way to other battles than those of the story.</summary>
    public required Label BattlesAbout { get; init; }
    public required Label KingdomAbout { get; init; }
    public required AnchorLayout Layout { get; init; }

    /// <summary>From this date on, offers and news may come up by themselves again.</summary>
    public long NextPopupVisibleTime { get; private set; } = -1;

    public IReadOnlyList<VyrnMenu> CurrentAnchorSystemMenus => EmbeddedMenuSystem.CurrentMenus;
    public VyrnMenu? CurrentAnchorSystemMenu => EmbeddedMenuSystem.CurrentMenu;
    public override bool AwaitsNewDay => true;
    public override Tutorials.Id HelpGuideTutorialId => CurrentAnchorSystemMenu?.HelpGuideTutorialId ?? Tutorials.Id.Invalid;

    AnchorRoomInfo? RoomInfo => Owner?.GetCurrentRoomController<AnchorRoomController>()?.AnchorRoom?.NetRoomInfo;

    public override int GetMenuRoomRequest() => CurrentAnchorSystemMenu?.GetMenuRoomRequest() ?? base.GetMenuRoomRequest();

    public bool TryGetEmbeddedMenu<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out T? menu) where T : VyrnMenu =>
        EmbeddedMenuSystem.TryGetMenu(out menu);

    public override void LoadData(MenuData? menuData)
    {
        TimedEventsList.Initialize(OnTimedEventSelected);
        base.LoadData(menuData);
    }

    public override void OnPush()
    {
        StructureController.Inst?.InitialiseMenuSystem(EmbeddedMenuSystem);
        StructureController.Inst?.ApplyCachedCloudData();
        HeroPortrait.BeginInit(null);
        MenuEnvironmentController.RegisterOnCurrentLoadedSceneActivatedEvent(PlaceHero);
        FavouriteBattleButton.Initialize(this);
        ListenToTasks(true);
        base.OnPush();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        CurrentAnchorSystemMenu?.OnExit(willBePoppedOrReplaced);
        openMenuPopupsHandle.Kill();
        base.OnExit(willBePoppedOrReplaced);
    }

    public override void OnPop()
    {
        ListenToTasks(false);
        StructureController.Inst?.RemoveMenuSystem(EmbeddedMenuSystem);
        base.OnPop();
    }

    protected override void OnEnabled() => HeroPortrait.SetCharacterActive(true);

    /// <summary>Until the next screen covers the hub, the hero stays in sight.</summary>
    protected override void OnDisabled() => HeroPortrait.SetCharacterActive(false);

    protected override void OnDestroyed()
    {
        ListenToTasks(false);
        MenuEnvironmentController.UnregisterOnCurrentLoadedSceneActivatedEvent(PlaceHero);
        base.OnDestroyed();
    }

    /// <summary>Each place of the world has its own mark for the hero, and comes after the menu.</summary>
    void PlaceHero(string? scene) =>
        HeroPortrait.SetCharaterLocation(ReferenceHandle.Get(ClientConstants.LocatorUi_HeroPreview)?.Transform);

    // Where the buttons lead.

    public void OnButtonGear() => Open(
        Menu_Inventory, new InventoryMenu.InitData(InventoryMenu.DisplayModeType.Gear, gearElementFilterFlags: 0));

    public void OnButtonShowTavern() => Open(Menu_Tavern);
    public void OnButtonShowKingdom() => Open(Menu_KingdomLanding);
    public void OnButtonShowBattles() => Open(Menu_Battles);

    public void OnButtonShowShop()
    {
        if (CheckStoreIsAccessible(isForMoney: false)) Open(Menu_Shop);
    }

    public void OnButtonShowSession() => Open(Menu_Session);

    public void OnButtonActiveSeason() => BattleModeScreens.OpenSeason();

    void Open(string address, MenuData? menuData = null) => MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, address, menuData);

    void OnTimedEventSelected(HolidayEventsList.TimedEventType type, int id)
    {
        var screen = HolidayEventsList.ScreenOf(type);
        switch (type)
        {
            // Its first task comes with the day on which it begins.
            case HolidayEventsList.TimedEventType.HolidayEvent when NetMember!.GetHolidayEventProgressById(id) == null
                && Owner!.GetCurrentRoomController() is { ShouldDayReset: true }:
                StructureController.LeadIntoNewDay();
                break;
            case HolidayEventsList.TimedEventType.HolidayEvent: Open(screen, new HolidayEventMenu.InitData(id)); break;
            case HolidayEventsList.TimedEventType.Freebie: MenuSystem.BeginOpenMenu(
                MenuSystem.LayerType.Popup, screen, new FreebieInterstitialMenu.InitData(id)); break;
            default: Open(screen); break;
        }
    }

    // The chests that wait in the vault.

    /// <summary>The chest that is being opened; 0 for none.</summary>
    public int UnlockingChestHash { get; private set; }
    public int UnlockingChestTier { get; private set; }

    void OnChestListEntrySelected(long chestResourceId, ChestListEntry entry)
    {
        if (NetMember is not { } member) return;
        if (chestResourceId == 0)
        {
            if (entry.IsVIPLocked) Open(Menu_VIP);
            return;
        }
        if (!member.TryGetChest(chestResourceId, out var chest)) return;
        var hasMission = member.TryGetChestMission(chestResourceId, out var mission);
        if (!chest.IsUnlocked && !(hasMission && mission!.IsTimerFinished(member.GetDate())))
        {
            Open(Menu_ChestActionSingle_ChestVault, new ChestActionSingleMenu.InitData(
                chest, onActioned: null, Tutorials.StepId.Invalid, entry.ChestImageRectTransform, "", mustBeActioned: false));
            return;
        }
        (UnlockingChestHash, UnlockingChestTier) = (chest.Hash, chest.Tier);
        if (hasMission) ChestOpening.Open(
            this, mission!, contents => TutorialMenu.TryRunNotificationTutorial(this, () => ShowContents(contents)), ForgetChest);
        else ChestOpening.Open(this, chestResourceId, ShowContents, onRefused: ForgetChest);
    }

    void ShowContents(List<ResourceChange> contents)
    {
        var data = new OpenChestData(
            UnlockingChestHash, UnlockingChestTier, contents, "", Tutorials.StepId.Invalid, isFromRewardsList: false,
            onRewardListCloseOverride: null);
        ForgetChest();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, Menu_OpenChest, data);
    }

    void ForgetChest() => (UnlockingChestHash, UnlockingChestTier) = (0, 0);

    // What happens each time the player comes home.

    const int HeroLayer = 18;

    public override void OnEnter()
    {
        ShowHero();
        AudioManager.SetGameState("Menu");
        RefreshData();
        Engine.Tasks.StartSingle(TeachWhenIdleAsync(), Object, under: Object);
        RichPresence.Set(RichPresence.Home);
        OpenMenuPopups();
        base.OnEnter();
    }

    /// <summary>The model stays when the hero looks as before.</summary>
    void ShowHero()
    {
        if (NetMember?.GetActiveHero() is not { } hero) return;
        var address = CharacterPreviewDisplay.AddressOf(hero);
        HeroPortrait.SetCharacterModelLayer(HeroLayer);
        if (HeroPortrait.CharacterPreviewPrefabAddress == address)
        {
            LookAtHero();
            return;
        }
        HeroGroup.SetAlpha(0);
        var entry = HoldEntry();
        var load = HeroPortrait.BeginLoadCharacterPreview(HeroGroup, hero.CharacterId, address, LookAtHero, useAnchorMenuIdle: true);
        // Also when another hero takes the place of this one, or there is no such model.
        MecUtility.DoActionWhenDone(this, load, entry.Dispose);
    }

    void LookAtHero()
    {
        HeroPortrait.ToggleViewOffset(false);
        HeroPortrait.EnableCameraMovement(true);
        // On its way from another screen's view the eye would see beyond the edge of the table.
        CameraBlendUtility.SkipActiveCameraTransition(GameManager.BaseCamera);
        if (NetMember?.GetActiveHero() is not { } hero) return;
        HeroPortrait.CharacterInstance?.GetOrAddComponent<HeldWeapon>().Show(hero.GetWeapon(), hero.CharacterId);
    }

    void RefreshData()
    {
        if (NetMember is not { } member) return;
        shown = FindNews();
        KingdomButton.SetLocked(!member.HasUnlockedSocial());
        FavouriteBattleButton.SetData(member);
        RefreshAnchorTabNotifications();
        var hasNavigation = member.IsAccountFlagSet(AccountFlag.DisplayNavigationBar);
        AnchorBarCanvasGroup.SetActive(hasNavigation);
        SideBarCanvasGroup.SetActive(hasNavigation);
        if (hasNavigation) RefreshHolidayEventList();
        TodayAbout.SetLocalizedText(member.HasUnlockedDailyLoginRewards()
            ? "[HUB_TODAY_ABOUT]" : LocalizationManager.GetText("[GIFTS_FROM_LEVEL_N]", LoginWeek.FirstLevel));
        TellOfKingdom(member);
        TellOfBattles(member);
        RefreshSeasonEvent();
        AnchorGearButton.SetData(member, notifyOnUniqueGearOnly: false);
        OwnedChestList.SetData(member, OnChestListEntrySelected);
        Layout.SetPlaces(member.DisplayChestVault ? OwnedChestList.Places : 0);
        ChestListCanvasController.BeginSetActivatedStateAndFade(member.DisplayChestVault, duration: 0, onlyRaycasts: false);
    }

    /// <summary>Not everybody has a table there.</summary>
    void TellOfKingdom(Member member) => KingdomAbout.SetLocalizedText(
        member.IsInKingdom ? "[HUB_KINGDOM_ABOUT]" : member.HasUnlockedSocial() ? "[JOIN_A_KINGDOM]" : LocalizationManager.GetText(
            "[UNLOCKS_AT_LEVEL_N]", GameVariables.Inst.Features.GetAccountFlagLevelUnlock(AccountFlag.SocialTabUnlocked)));

    /// <summary>Whoever still sits in a party can't fight alone.</summary>
    void TellOfBattles(Member member) => BattlesAbout.SetLocalizedText(
        NetClient?.InParty == true ? "[PARTY_WAITS]" : member.HasUnlockedBattles() ? "[HUB_BATTLES_ABOUT]" : LocalizationManager.GetText(
            "[SKIRMISHES_FROM_LEVEL_N]", GameVariables.Inst.Features.GetAccountFlagLevelUnlock(AccountFlag.BattlesUnlocked)));

    // What the hub hears of requests, rooms and buttons of a device.

    public override bool OnControllerEvent(string message, object? data)
    {
        switch (message)
        {
            case ControllerEvent_Back when !MenuSystem.IsButtonPress(data):
                Engine.Scenes.Load(0);
                return true;
            case ControllerEvent_Back when IsBackTheWayOut:
                SystemUtility.QuitApplicationPrompt();
                return true;
        }
        if (message == MenuMessages.HideCharacterPreview.Name) HeroPortrait.SetCharacterActive(false);
        else if (message == MenuMessages.ShowCharacterPreview.Name) HeroPortrait.SetCharacterActive(true);
        return base.OnControllerEvent(message, data);
    }

    void ListenToTasks(bool listens)
    {
        ClientRoom.OnQuestPassTaskCompleted -= RefreshAnchorTabNotifications;
        if (listens) ClientRoom.OnQuestPassTaskCompleted += RefreshAnchorTabNotifications;
    }

    /// <summary>Of every room.</summary>
    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.BuyProduct, Requests.BuyOffer, Requests.SeeProduct, Requests.CollectDailyRewards)) ShowPurchases();
    }

    /// <summary>Offers and gifts lie over the hub, and others fill up the kingdom's bazaar while the player is at home.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject) => accountChanges++;

    // What changes while the hub is open. Other screens ask for it too.

    TaskHandle nextHarvest;
    int accountChanges;
    (bool IsInParty, bool IsInvited, int AccountChanges) shown;

    /// <summary>Others break up parties and give chairs away. Several changes may come at once, and most while another screen covers the
    /// hub.</summary>
    protected override void OnUpdate()
    {
        if (shown != FindNews()) RefreshData();
    }

    (bool IsInParty, bool IsInvited, int AccountChanges) FindNews() =>
        (NetClient?.InParty == true, NetClient?.ShowPendingPartyInvite == true, accountChanges);

    public void RefreshAnchorTabNotifications()
    {
        if (NetMember is not { } member) return;
        member.GetAnchorNotificationCounts(
            NetClient?.ShowPendingPartyInvite == true, out var shop, out var tavern, out var kingdom, out var hasBattles, out _,
            uniqueCountOnly: true);
        ShopButton.SetNotificationData(shop > 0, shop);
        TavernButton.SetNotificationData(tavern > 0, tavern);
        TavernButton.SetCollectionNotificationData(
            FollowerWork.HasParcel(member) || member.GetNumMinionMissionsToCollect(member.GetDate()) > 0);
        KingdomButton.SetNotificationData(kingdom > 0, kingdom);
        BattlesButton.SetNotificationData(hasBattles, 0);
        // A building may be full, and minions may be back, while the player stays here.
        nextHarvest = MecUtility.DoActionAtNextDate(
            this, nextHarvest, FollowerWork.FindEnds(member), member.GetDate(), RefreshAnchorTabNotifications);
    }

    public void RefreshHolidayEventList()
    {
        if (RoomInfo is { } room && NetMember is { } member) TimedEventsList.SetData(member, room);
    }

    public void RefreshSeasonEvent()
    {
        var isRunning = RoomInfo is { } room && NetMember is { } member && member.HasUnlockedSeasons()
            && member.GetDate() < room.ActiveSeasonEndDate;
        if (isRunning)
        {
            var season = DataManager<SeasonData>.Get(RoomInfo!.ActiveSeasonId);
            var quest = NetMember!.GetSeasonQuestProgress(RoomInfo.ActiveSeasonId);
            SeasonEvent.SetData(
                AssetAddressUtility.SeasonShield(RoomInfo.ActiveSeasonFileBase), (season?.Name ?? "[SEASON]").Localize(),
                season == null || quest == null ? "[HUB_SEASON_ABOUT]" : LocalizationCodesUtility.QuestChapterName(
                    SeasonChapter.FindOpen(season, quest, NetMember.GetDate())),
                isNew: quest is { ProgressFlags: QuestData.InvalidProgress, HighestChapterUnlocked: <= 1, Difficulty: 0 });
        }
        SeasonEvent.Object.SetActive(isRunning);
    }
}
