namespace Ostrevan.Client;

/// <summary>The title screen. Who has an account on this device passes it; who is new presses a button, or gets an account
/// back from elsewhere first. Closing it begins the login.</summary>
public sealed partial class EngagementMenu : VyrnMenu
{
    const string SyncMenu = AssetAddressConstants.Menu_SyncLoading;

    /// <summary>The player should choose an account, since the platform's user has changed.</summary>
    public static bool ShowUserLogIn { get; set; }

    /// <summary>Set before the game restarts by itself: the next title screen closes without a press.</summary>
    public static bool SkipUserInteraction { get; set; }

    /// <summary>For developers: the title screen waits, and offers accounts made from templates.</summary>
    public static bool OffersTemplates { get; set; }

    public CanvasGroupController PressToContinueGroup { get; set; } = null!;
    public CanvasGroupController LogoGroup { get; set; } = null!;

    /// <summary>The ways to an account that the player has already, and out of the game.</summary>
    public CanvasGroupController ButtonGroup { get; set; } = null!;
    public Button PressToContinueButton { get; set; } = null!;
    public Button LinkAccountButton { get; set; } = null!;
    public Button CloudSaveButton { get; set; } = null!;
    public Button SettingsButton { get; set; } = null!;
    public Label CloudSaveHelpText { get; set; } = null!;
    public Label VersionText { get; set; } = null!;

    /// <summary>Tells that there is no server yet. Players can press the button meanwhile.</summary>
    public Label NoServerText { get; set; } = null!;
    public ServerStatusButton ServerStatusDisplay { get; set; } = null!;

    public bool RequiresPlayerInput { get; private set; }
    public bool IsInitialized { get; private set; }
    public bool IsMenuClosing { get; private set; }
    public override bool InputBlocked => base.InputBlocked || !IsInitialized || IsMenuClosing;

    LampTable? table;
    TaskHandle linking;

    public override void LoadData(MenuData? menuData)
    {
        base.LoadData(menuData);
        VersionText.SetLocalizedText("[GAME_VERSION_N]", DeviceReport.Version);
        var start = Engine.Tasks.Start(InitialiseAsync(), under: Object);
        if (start.IsRunning) LoadingScreenUtility.DoHandleWithLoadingScreen(start, SyncMenu);
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked) return true;
        if (message != ControllerEvent_Back || !MenuSystem.IsButtonPress(data) || !IsBackTheWayOut)
            return base.OnControllerEvent(message, data);
        SystemUtility.QuitApplicationPrompt();
        return true;
    }

    public void ButtonPressToContinue() => OnPrepareStartGame();

    /// <summary>Answered by the room, which opens the menu that restores accounts.</summary>
    public void ButtonLinkAccount() =>
        linking = Engine.Tasks.StartSingle(AskForAccountAsync(), linking, SingleRule.Keep, under: Object);

    static void OpenSettings() =>
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_QuickSettings);

    public override void CloseMenu()
    {
        if (!IsInitialized || !IsMenuClosing || Owner is not { } owner) return;
        if (owner.CurrentMenu == this && !owner.Transitioning)
            owner.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: false, canShowLoadingScreen: true);
        else owner.BeginRemoveMenu(this, waitForTransition: false);
    }

    public override void OnPop()
    {
        base.OnPop();
        Owner?.GetCurrentRoomController()?.OnControllerEvent(this, MenuMessages.StartGame.Name, null);
    }

    protected override void OnDestroyed()
    {
        SkipUserInteraction = false;
        table?.Object.Destroy();
        base.OnDestroyed();
    }

    // For platforms that keep the player's account for their other devices.

    const float DotTime = 0.5f, ClosingTimeOut = 7.5f, SignedOutTimeOut = 3.75f;
    const int MostDots = 3;

    bool hasSeenCloudSaveWarning;

    static ICloudSaves? CloudSaves => PlatformManager.Inst?.CloudSaves;

    public void ButtonCloudSave()
    {
        if (CloudSaves is { } saves)
            linking = Engine.Tasks.StartSingle(ShowCloudSaveAsync(saves), linking, SingleRule.Keep, under: Object);
    }

    IEnumerator<Wait> ShowCloudSaveAsync(ICloudSaves saves)
    {
        yield return Wait.For(AwaitServerAsync());
        if (isStaying) yield break;
        LoadingScreenUtility.DoHandleWithLoadingScreen(saves.RequestCloudSaveAccountLink(PlatformManager.TimeOutTime), SyncMenu);
        LookForCloudSave(saves, PlatformManager.TimeOutTime);
    }

    void ShowCloudSaves()
    {
        CloudSaveButton.Object.SetActive(CloudSaves != null);
        CloudSaveHelpText.Object.SetActive(CloudSaves != null);
        if (CloudSaves is { } saves) LookForCloudSave(saves, PlatformManager.TimeOutTime);
    }

    TaskHandle LookForCloudSave(ICloudSaves saves, float timeOut) =>
        Engine.Tasks.Start(LookForCloudSaveAsync(saves, timeOut), under: Object);

    IEnumerator<Wait> LookForCloudSaveAsync(ICloudSaves saves, float timeOut)
    {
        CloudSaveButton.Interactable = false;
        var text = "[LOADING]".Localize().TrimEnd('.');
        var begun = Engine.Clock.Time;
        while (saves.IsPending && Engine.Clock.Time - begun < timeOut)
        {
            var dots = (int)((Engine.Clock.Time - begun) / DotTime) % (MostDots + 1);
            CloudSaveHelpText.Text = text + new string('.', dots);
            yield return Wait.NextFrame;
        }
        CloudSaveButton.Interactable = true;
        CloudSaveHelpText.SetLocalizedText(saves.HasValidCloudSaveData ? "[CLOUD_SAVE_FOUND]" : "[CLOUD_SAVE_NOT_FOUND]");
    }

    /// <summary>Before a new account is made, the player hears of one that is kept. Who wants to see it stays here.</summary>
    IEnumerator<Wait> AskAboutCloudSaveAsync()
    {
        if (!RequiresPlayerInput || hasSeenCloudSaveWarning || CloudSaves is not { } saves) yield break;
        hasSeenCloudSaveWarning = true;
        var timeOut = UserManager.Inst is { LoggedIn: false } ? SignedOutTimeOut : ClosingTimeOut;
        yield return Wait.For(LoadingScreenUtility.DoHandleWithLoadingScreen(LookForCloudSave(saves, timeOut), SyncMenu));
        if (!saves.HasValidCloudSaveData) yield break;
        var answer = MessageDialog.Result.Back;
        yield return Wait.For(MessageDialog.ShowMessage(
            ClientConstants.GetPlatformName(), "[CLOUD_SAVE_FOUND_WARNING]", "[NEW_ACCOUNT_HEADING]", "[VIEW_ACCOUNT_HEADING]",
            result => answer = result));
        if (answer != MessageDialog.Result.Accept) yield break;
        IsMenuClosing = false;
        hasSeenCloudSaveWarning = false;
        ButtonCloudSave();
    }

    // From the first look at the stored account to the moment in which the screen closes.

    const float FadeTime = 0.25f, WelcomeTime = 0.3f;

    TaskHandle startingGame;

    /// <summary>Waits for nothing that is not there when the game starts: the title is the first thing that a player sees.</summary>
    IEnumerator<Wait> InitialiseAsync()
    {
        if (!PlatformManager.Inst.Exists()) SceneObject.Create(nameof(PlatformManager)).AddComponent<PlatformManager>();
        yield return Wait.For(AwaitSettingsAsync());
        yield return Wait.For(UserPreferences.InitUserPrefs());
        AudioManager.SetGameState("Title");

        var isNew = UserPreferences.Connection.DidStartNewAccount = IsNewAccount();
        RequiresPlayerInput = isNew && !SkipUserInteraction || OffersTemplates;
        SkipUserInteraction = false;
        LogoGroup.SetAlpha(1);
        if (RequiresPlayerInput) ShowTitle();
        IsInitialized = true;
        Engine.Tasks.Start(FollowSearchAsync(), under: Object);
        Engine.Tasks.Start(FollowServerAsync(), under: Object);
        if (!RequiresPlayerInput) OnPrepareStartGame();
    }

    /// <summary>Another program may hold them for a moment. Whoever may not read them hears of it until they may.</summary>
    static IEnumerator<Wait> AwaitSettingsAsync()
    {
        const string tag = "unreadable settings";
        while (!SaveDataManager.Inst.Initialised)
        {
            var end = Engine.Clock.RealTime + Patience;
            yield return Wait.Until(() => SaveDataManager.Inst.Initialised || Engine.Clock.RealTime > end);
            if (SaveDataManager.Inst.Initialised) yield break;
            var dialog = MessageDialog.ShowError(
                "[DATA_FOLDER_NOT_WRITABLE]".Localize(StorageManager.Inst.DataPath), "[SERVER_FAULT_HEADER]",
                "[QUIT_HEADER]", "[RETRY_HEADER]", answer =>
                {
                    if (answer == MessageDialog.Result.Cancel) Engine.Host.Quit();
                }, tag: tag);
            yield return Wait.While(() => dialog.IsRunning && !SaveDataManager.Inst.Initialised);
            MessageDialog.DismissDialog(tag: tag);
        }
    }

    /// <summary>Goes by the server that will be used.</summary>
    static bool IsNewAccount()
    {
        var isLocal = UserPreferences.Connection.HasLocalServer;
        var (memberId, _, cloudId) = UserPreferences.Connection.FindLogin(isLocal);
        return memberId < 0 || !isLocal && cloudId == 0;
    }

    void ShowTitle()
    {
        ShowCloudSaves();
        foreach (var buttons in (CanvasGroupController[])[PressToContinueGroup, ButtonGroup])
        {
            buttons.SetAlpha(1);
            buttons.Activate();
        }
        PressToContinueButton.Select();
        Engine.Tasks.Start(SetTableAsync(), under: Object);
    }

    /// <summary>The table comes out of the dark when the player can press the button already.</summary>
    IEnumerator<Wait> SetTableAsync()
    {
        var preparation = LampTable.Prepare();
        yield return Wait.While(() => Owner is not { Transitioning: false });
        yield return Wait.Seconds(FadeTime);
        // Who has pressed by then is on the way into the game, unless there is no server or a question leads back.
        yield return Wait.Until(() => preparation.IsCompleted && !(IsMenuClosing && IsServerThere), mayLast: true);
        table = LampTable.Build();
    }

    IEnumerator<Wait> WelcomeAsync()
    {
        table?.Welcome();
        yield return Wait.Seconds(WelcomeTime);
    }

    void ShowButtons(bool areShown)
    {
        PressToContinueGroup.BeginSetActivatedStateAndFade(areShown, FadeTime, onlyRaycasts: false);
        ButtonGroup.BeginSetActivatedStateAndFade(areShown, FadeTime, onlyRaycasts: false);
    }

    /// <summary>A second press while the first is at work changes nothing. One that has led back to the title may still be ending.
    /// </summary>
    void OnPrepareStartGame()
    {
        if (IsMenuClosing) return;
        startingGame = Engine.Tasks.StartSingle(PrepareStartGameAsync(), startingGame, SingleRule.Replace, under: Object);
    }

    IEnumerator<Wait> PrepareStartGameAsync()
    {
        IsMenuClosing = true;
        if (RequiresPlayerInput) ShowButtons(false);
        yield return Wait.For(AskAboutCloudSaveAsync());
        if (IsMenuClosing) yield return Wait.For(AwaitServerAsync());
        if (IsMenuClosing)
        {
            if (RequiresPlayerInput) yield return Wait.For(WelcomeAsync());
            CloseMenu();
            yield break;
        }
        ShowButtons(true);
        yield return Wait.Seconds(FadeTime);
    }

    // The title is there before the server is, and without one.

    /// <summary>Seconds after which a player should hear what is missing.</summary>
    const float Patience = 5;

    bool isStaying;

    bool IsServerThere => Owner?.GetCurrentRoomController() != null;

    /// <summary>No server answers, and nobody looks for one until the player presses a button again.</summary>
    public void Stay()
    {
        isStaying = true;
        IsMenuClosing = false;
        if (RequiresPlayerInput) return;
        // Whoever was on the way into the game has an account, and need not hear of others.
        RequiresPlayerInput = hasSeenCloudSaveWarning = true;
        ShowTitle();
    }

    /// <summary>Only as long as somebody looks for one is it still to come.</summary>
    IEnumerator<Wait> FollowSearchAsync()
    {
        for (var begun = Engine.Clock.RealTime; ; )
        {
            if (IsServerThere || StructureController.Inst is not { IsTryingToConnect: true }) begun = Engine.Clock.RealTime;
            NoServerText.Object.SetActive(Engine.Clock.RealTime - begun >= Patience);
            yield return Wait.NextFrame;
        }
    }

    IEnumerator<Wait> FollowServerAsync()
    {
        yield return Wait.Until(() => IsServerThere, mayLast: true);
        ServerStatusDisplay.Initialise(NetClient);
        if (OffersTemplates) Send(MenuMessages.ShowAccountTemplates, true);
        OffersTemplates = false;
    }

    IEnumerator<Wait> AskForAccountAsync()
    {
        yield return Wait.For(AwaitServerAsync());
        if (isStaying) yield break;
        yield return Wait.While(() => InputBlocked);
        Send(MenuMessages.ShowRestoreAccount);
    }

    /// <summary>Who presses early sees that it takes a moment.</summary>
    IEnumerator<Wait> AwaitServerAsync()
    {
        if (!IsServerThere)
        {
            var arrival = Engine.Tasks.Start(WaitForServerAsync(), under: Object);
            yield return Wait.For(LoadingScreenUtility.DoHandleWithLoadingScreen(arrival, SyncMenu));
        }
        yield return Wait.While(() => Owner is { Transitioning: true });
    }

    IEnumerator<Wait> WaitForServerAsync()
    {
        if (isStaying) StructureController.Inst!.LookForServer();
        isStaying = false;
        yield return Wait.Until(() => IsServerThere || isStaying, mayLast: true);
    }
}
