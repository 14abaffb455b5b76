namespace Ostrevan.Client;

/// <summary>The home hub: the active hero on the table, and the ways to everything else.</summary>
public sealed partial class AnchorBase : EnvironmentMenu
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
    public required AnchorLayout Layout { get; init; }

    /// <summary>From this date on, offers and news may come up by themselves again.</summary>
    public long NextPopupVisibleTime { get; private set; } = -1;

    public IReadOnlyList<VyrnMenu> CurrentAnchorSystemMenus => EmbeddedMenuSystem.CurrentMenus;
    public VyrnMenu? CurrentAnchorSystemMenu => EmbeddedMenuSystem.CurrentMenu;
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
        ListenToRequests(true);
        base.OnPush();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        if (willBePoppedOrReplaced) HeroPortrait.SetCharacterActive(false);
        CurrentAnchorSystemMenu?.OnExit(willBePoppedOrReplaced);
        openMenuPopupsHandle.Kill();
        base.OnExit(willBePoppedOrReplaced);
    }

    public override void OnPop()
    {
        ListenToRequests(false);
        StructureController.Inst?.RemoveMenuSystem(EmbeddedMenuSystem);
        base.OnPop();
    }

    protected override void OnEnabled() => HeroPortrait.SetCharacterActive(true);

    protected override void OnDestroyed()
    {
        ListenToRequests(false);
        MenuEnvironmentController.UnregisterOnCurrentLoadedSceneActivatedEvent(PlaceHero);
        base.OnDestroyed();
    }

    /// <summary>Each place of the world has its own mark for the hero, and comes after the menu.</summary>
    void PlaceHero(string? scene) => HeroPortrait.SetCharaterLocation(ReferenceHandle.Get(ClientConstants.LocatorUi_HeroPreview)?.Transform);
}
