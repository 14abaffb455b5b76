namespace Ostrevan.Client;

/// <summary>The title screen. Who has an account on this device passes it; who is new presses a button, or gets an account
/// back from elsewhere first. Closing it begins the login.</summary>
public sealed partial class EngagementMenu : VyrnMenu
{
    const string SyncMenu = "PF_SyncLoadingMenu";

    /// <summary>The player should choose an account, since the platform's user has changed.</summary>
    public static bool ShowUserLogIn { get; set; }

    /// <summary>Set before the game restarts by itself: the next title screen closes without a press.</summary>
    public static bool SkipUserInteraction { get; set; }

    public CanvasGroupController PressToContinueGroup { get; set; } = null!;
    public CanvasGroupController LogoGroup { get; set; } = null!;

    /// <summary>The ways to an account that the player has already.</summary>
    public CanvasGroupController ButtonGroup { get; set; } = null!;
    public Button PressToContinueButton { get; set; } = null!;
    public Button LinkAccountButton { get; set; } = null!;
    public Button CloudSaveButton { get; set; } = null!;
    public Label CloudSaveHelpText { get; set; } = null!;
    public Label VersionText { get; set; } = null!;
    public ServerStatusButton ServerStatusDisplay { get; set; } = null!;

    public bool RequiresPlayerInput { get; private set; }
    public bool IsInitialized { get; private set; }
    public bool IsMenuClosing { get; private set; }
    public override bool InputBlocked => base.InputBlocked || !IsInitialized || IsMenuClosing;

    LampTable? table;

    public override void LoadData(MenuData? menuData)
    {
        base.LoadData(menuData);
        VersionText.SetLocalizedText("[GAME_VERSION_N]", DeviceReport.Version);
        table = LampTable.Build();
        LoadingScreenUtility.DoHandleWithLoadingScreen(Engine.Tasks.Start(InitialiseAsync(), under: Object), SyncMenu);
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked) return true;
        if (message != ControllerEvent_Back || !MenuSystem.IsButtonPress(data) || !IsBackTheWayOut) return base.OnControllerEvent(message, data);
        SystemUtility.QuitApplicationPrompt();
        return true;
    }

    public void ButtonPressToContinue()
    {
        if (!InputBlocked) OnPrepareStartGame();
    }

    /// <summary>Answered by the room, which opens the menu that restores accounts.</summary>
    public void ButtonLinkAccount()
    {
        if (!InputBlocked) SendMenuControllerEvent("ShowRestoreAccountMenu");
    }

    public override void CloseMenu()
    {
        if (!IsInitialized || !IsMenuClosing || Owner is not { } owner) return;
        if (owner.CurrentMenu == this && !owner.Transitioning) owner.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: false, canShowLoadingScreen: true);
        else owner.BeginRemoveMenu(this, waitForTransition: false);
    }

    public override void OnPop()
    {
        base.OnPop();
        Owner?.GetCurrentRoomController()?.OnControllerEvent(this, LoginRoomController.MESSAGE_START_LOADING_GAME, null);
    }

    protected override void OnDestroyed()
    {
        SkipUserInteraction = false;
        table?.Object.Destroy();
        base.OnDestroyed();
    }
}
