using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

// From the title screen into the game: log in, load what the game needs, fetch the account, enter its room.
public sealed partial class StructureController
{
    const string SplashLoadingMenu = AssetAddressConstants.Menu_SplashLoading, SyncLoadingMenu = AssetAddressConstants.Menu_SyncLoading;

    LoginResult? lastLogin;

    public bool CachedIsLocal { get; private set; }
    public VyrnMenu? InitialLoadSplashMenu { get; private set; }

    public void OnEngagementMenuClosed() =>
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Loading, SplashLoadingMenu, pushMenuDelegate: menu =>
        {
            InitialLoadSplashMenu = menu;
            Engine.Tasks.StartSingle(EnterAsync(), TAG_TRY_TOKEN_LOGIN, under: Object, tag: TAG_TRY_TOKEN_LOGIN);
        });

    public void CloseSplashLoadingMenu()
    {
        InitialLoadSplashMenu?.CloseMenu();
        InitialLoadSplashMenu = null;
    }

    /// <summary>Keeps what brings the account back on another device.</summary>
    public void ApplyCachedCloudData()
    {
        if (lastLogin != null) Connection.SetCloudDetails(CachedIsLocal, lastLogin.CloudId, lastLogin.CloudToken ?? "");
    }

    public static bool IsPlatformUgcBlocked() => !GameServices.Platform.HasUserGeneratedContentPrivilege;

    /// <summary>Whatever fails on the way, the player does not stand before a loading screen for ever.</summary>
    IEnumerator<Wait> EnterAsync()
    {
        var client = NetClient!;
        var hasEnded = false;
        yield return Wait.For(Engine.Tasks.Start(LogInAsync().Then(() => hasEnded = true), under: Object, tag: TAG_TRY_TOKEN_LOGIN));
        if (!hasEnded) EndSession(client, "[SCREEN_BROKEN]");
    }

    IEnumerator<Wait> LogInAsync()
    {
        var client = NetClient!;
        var room = (ClientRoom_Login)NetClient!.PrimaryRoom!;
        silentReloadOnConnectionError = false;
        var login = new LoginSequence(client, CachedIsLocal);
        yield return Wait.For(login.LogInAsync());
        if (login.Error != "")
        {
            EndSession(client, login.Error);
            yield break;
        }
        lastLogin = room.LastLoginResult;
        GameManager.Inst!.OnServerConnectionInitialised();

        yield return Wait.For(new GameLoading(room).RunAsync());
        var ready = room.Do_LoginReady();
        IsLoggedIn = true;
        yield return Wait.Until(ready.GetComplete);
        if (ready.GetError())
        {
            EndSession(client, ready.GetResult<string>() ?? "");
            yield break;
        }
        if (client.IsBattleGivenUp)
            yield return Wait.For(MessageDialog.ShowMessage("[BATTLES_HEADER]", "[BATTLE_GIVEN_UP]", forceEnableInput: true));
        EnterGame(client.Member!);
    }

    /// <summary>A session without an account is of no use. A reset of the server's shows its own message.</summary>
    static void EndSession(Client client, string error)
    {
        if (!client.ForceReset) MessageDialog.ShowError(error, button0Text: "[RESTART_HEADER]", resultsDelegate: _ => RestartGame());
    }

    void EnterGame(Member member)
    {
        gameStartTime = Now - Engine.Host.Uptime;
        isComingBack = false;
        if (member.AccountDeletionDate >= 1)
        {
            new AccountDeletion(this).BeginAskAboutDeletion(member);
            return;
        }
        LearnedLessons.Repeat(NetClient!);
        GameManager.Inst!.OnServerLoginReady(NetClient!);
        MemberUtility.UpdateAvailableAdventurersGuides(member);
        MemberUtility.UpdateLocalPhobiaSettingsCache(member);
        // Whoever played here before may have sped up fights, and this account has no button yet to slow them down.
        if (!member.IsAccountFlagSet(AccountFlag.BattleSpeedUpUnlocked) && UserPreferences.PuzzleGame.PuzzleGameResolutionSpeedUpEnabled)
            UserPreferences.PuzzleGame.PuzzleGameResolutionSpeedUpEnabled = false;
        member.IsPlatformUgcBlocked = IsPlatformUgcBlocked;
        LoadClientRoomController(controller =>
            MecUtility.DoActionWhenDone(this, controller?.PushBaseMenu(), CloseSplashLoadingMenu));
    }
}
