namespace Ostrevan.Client;

/// <summary>Holds what the whole run shares: the Lua machines, the pictures that cameras draw, cached components. It hears of
/// each step of the start, and of the end. One lives for the whole run.</summary>
public sealed partial class GameManager : VyrnBehaviour
{
    public static GameManager? Inst { get; private set; }

    public static PlatformType Platform => GameServices.Platform.Type;

    /// <summary>Whether the client runs outside its main scene.</summary>
    public static bool IsInPlayground { get; set; }
    public static bool IsQuitting { get; private set; }
    public static LuaManager? LuaManager => Inst?.luaManager;

    LuaManager luaManager = null!;

    public bool GameVariablesInitialized { get; private set; }
    public bool ServerConnectionInitialised { get; private set; }

    public void OnGameVariablesInitialised() => GameVariablesInitialized = true;
    public void OnServerConnectionInitialised() => ServerConnectionInitialised = true;

    /// <summary>The player has an account now.</summary>
    public void OnServerLoginReady(Client netClient)
    {
        if (netClient.Member is { Push_Device: true })
            PlatformManager.Inst?.InitialiseNotifications(HandlePushNotificationClicked);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!LivesOnAsOnlyOne(Inst)) return;
        luaManager = new LuaManager();
        GameVariablesInitialized = GameVariables.Inst != null;
        GameVariables.Initialised += OnGameVariablesInitialised;
        Engine.Application.Quitting += OnQuitting;
        Engine.Application.FocusChanged += OnFocusChanged;
        GameServices.Links = new GameLinks();
        Inst = this;
    }

    protected override void OnDestroyed()
    {
        if (Inst == this)
        {
            GameVariables.Initialised -= OnGameVariablesInitialised;
            Engine.Application.Quitting -= OnQuitting;
            Engine.Application.FocusChanged -= OnFocusChanged;
            luaManager.CleanUp();
            cachedComponents.Clear();
            ReleaseRenderTextures();
            Inst = null;
        }
        base.OnDestroyed();
    }

    void OnQuitting()
    {
        IsQuitting = true;
        SchedulePushNotifications(true);
    }

    /// <summary>A player who turns to another window may stay away for long.</summary>
    void OnFocusChanged(bool hasFocus) => SchedulePushNotifications(!hasFocus);
}
