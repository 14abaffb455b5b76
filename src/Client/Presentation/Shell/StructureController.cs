namespace Ostrevan.Client;

/// <summary>The shell of the running game, one in the main scene: it starts everything, leads into the game, follows the
/// server from room to room and decides when the player's input counts. A restart replaces it with its scene.</summary>
public sealed partial class StructureController : VyrnBehaviour
{
    /// <summary>The scene that the whole game is played in.</summary>
    public const string MainScene = "SCN_Main";
    public const string TAG_TRY_CONNECT_TO_SERVER = "TryConnectToServer";
    public const string TAG_TRY_TOKEN_LOGIN = "TryTokenLogin";

    /// <summary>What the story asks for next.</summary>
    public enum QuestStepType { Battle, Conversation, Reward, LastConversation, Prologue, Count }

    static RNGoddess? rng;

    public static StructureController? Inst { get; private set; }

    /// <summary>For choices that no server has to know.</summary>
    public static RNGoddess RNG
    {
        get
        {
            if (rng != null) return rng;
            rng = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, reseed: false);
            rng.seed((uint)Guid.NewGuid().GetHashCode());
            return rng;
        }
    }

    /// <summary>Where the server has sent the client with its last reset; the next connection goes there.</summary>
    public static string ForceResetURL { get; set; } = "";
    public static string ASSET_BUNDLE_ENVIRONMENT { get; set; } = ClientConstants.ENVIRONMENT_PRODUCTION;

    /// <summary>All layers of the scene.</summary>
    public IReadOnlyList<MenuSystem> MenuSystems { get; set; } = [];
    /// <summary>Seconds that one attempt to connect may take.</summary>
    public float OfflineTimeOut { get; set; } = 20;
    public Camera? UiCamera { get; set; }
    /// <summary>Covers everything until the first input is let through.</summary>
    public OverlayMenu? OverlayMenu { get; set; }

    public Client? NetClient { get; private set; }
    public IClientSocketFactory SocketFactory { get; set; } = new GenericClientSocketFactory();
    /// <summary>Whether the account has been asked for since the login.</summary>
    public bool IsLoggedIn { get; private set; }
    /// <summary>The next reset comes from an account that was replaced on the player's wish.</summary>
    public bool IsAccountRestored { get; set; }
    /// <summary>The tab that the tavern showed last; -1 for its own choice.</summary>
    public int TavernTabIndex { get; set; } = -1;
    /// <summary>Whose talk the chat showed last.</summary>
    public ChatRoomType LastChat { get; set; } = ChatRoomType.Global;
    /// <summary>The live event whose menu was entered last.</summary>
    public long LastLiveEventId { get; set; } = -1;
    public RecentBattleResult LastBattleResult { get; } = new();
    internal ServerNotifications Notifications => field ??= new ServerNotifications(this);
    PlatformEvents Platform => field ??= new PlatformEvents(this);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Inst.Exists()) Object.Destroy();
        else Inst = this;
    }

    protected override void OnStarted()
    {
        if (Inst != this) return;
        ForceDisableMouseInput();
        TWJAppsFlyerUtility.StopSdk();
        foreach (var system in MenuSystems) InitialiseMenuSystem(system);
        Engine.Application.FocusChanged += OnFocusChanged;
        RoomNotices.Listen(true);
        Platform.Listen(true);
        Engine.Tasks.Start(InitialiseAsync(), under: Object);
        Engine.Tasks.Start(Platform.FindAccountsOfBlockedAsync(), under: Object);
        Engine.Tasks.Start(Screenshots.WatchKeyAsync(), under: Object);
    }

    protected override void OnDestroyed()
    {
        if (Inst == this)
        {
            Engine.Application.FocusChanged -= OnFocusChanged;
            RoomNotices.Listen(false);
            Platform.Listen(false);
            ControllerManager.OnPrimaryUserChanged -= OnPrimaryUserChanged;
            DropClient();
            NewsManager.ResetInterstitialNextLoadTime();
            Inst = null;
        }
        base.OnDestroyed();
    }

    void DropClient()
    {
        NetClient?.Dispose();
        NetClient = null;
    }

    void OnPrimaryUserChanged()
    {
        // The invitation was for the other one.
        PlatformInviteReceivedPartyId = 0;
        EngagementMenu.ShowUserLogIn = true;
        RestartGame();
    }
}
