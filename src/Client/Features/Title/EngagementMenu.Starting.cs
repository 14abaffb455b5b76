namespace Ostrevan.Client;

// From the first look at the stored account to the moment in which the screen closes.
public sealed partial class EngagementMenu
{
    const float FadeTime = 0.25f, WelcomeTime = 0.6f;

    TaskHandle startingGame;

    IEnumerator<Wait> InitialiseAsync()
    {
        if (Owner is { } owner) yield return Wait.While(() => owner.Transitioning);
        if (!PlatformManager.Inst.Exists()) SceneObject.Create(nameof(PlatformManager)).AddComponent<PlatformManager>();
        yield return Wait.For(UserPreferences.InitUserPrefs());
        AudioManager.SetGameState("Menu");
        yield return Wait.Until(() => SaveDataManager.Inst.Initialised);

        var isNew = UserPreferences.Connection.DidStartNewAccount = IsNewAccount();
        RequiresPlayerInput = isNew && !SkipUserInteraction;
        SkipUserInteraction = false;
        ServerStatusDisplay.Initialise(NetClient);
        if (RequiresPlayerInput) yield return Wait.For(ShowTitleAsync());
        IsInitialized = true;
        if (!RequiresPlayerInput) OnPrepareStartGame();
    }

    static bool IsNewAccount() =>
        UserPreferences.Connection.OnlineServerLoginMemberId < 0 || UserPreferences.Connection.OnlineServerCloudId == 0;

    IEnumerator<Wait> ShowTitleAsync()
    {
        ShowCloudSaves();
        LogoGroup.BeginFade(0, 1, FadeTime);
        ShowButtons(true);
        yield return Wait.Seconds(FadeTime);
        PressToContinueButton.Select();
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

    /// <summary>A second press while the first is at work changes nothing.</summary>
    void OnPrepareStartGame() => startingGame =
        Engine.Tasks.StartSingle(PrepareStartGameAsync(), startingGame, SingleRule.Keep, under: Object);

    IEnumerator<Wait> PrepareStartGameAsync()
    {
        if (IsMenuClosing) yield break;
        IsMenuClosing = true;
        if (RequiresPlayerInput) ShowButtons(false);
        yield return Wait.For(AskAboutCloudSaveAsync());
        if (IsMenuClosing)
        {
            if (RequiresPlayerInput) yield return Wait.For(WelcomeAsync());
            CloseMenu();
            yield break;
        }
        ShowButtons(true);
        yield return Wait.Seconds(FadeTime);
    }
}
