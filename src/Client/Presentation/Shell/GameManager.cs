using LuaFramework;
using static Ostrevan.LocalizationCodesUtility;
using RenderSpace = Ostrevan.Client.ClientConstants.RenderSpace;

namespace Ostrevan.Client;

/// <summary>Holds what the whole run shares: the Lua machines, the pictures that cameras draw, cached components. It hears of
/// each step of the start, and of the end. One lives for the whole run.</summary>
public sealed class GameManager : VyrnBehaviour
{
    public static GameManager? Inst { get; private set; }

    public static PlatformType Platform => GameServices.Platform.Type;

    /// <summary>Whether the client runs outside its main scene.</summary>
    public static bool IsInPlayground { get; set; }
    public static bool IsQuitting { get; private set; }

    /// <summary>Made when it is first asked for: the title needs none.</summary>
    public static LuaManager? LuaManager => Inst is { } manager ? manager.luaManager ??= StartLua() : null;

    /// <summary>What was kept for the whole run is forgotten.</summary>
    public static event Action? Ended;

    LuaManager? luaManager;

    public bool GameVariablesInitialized { get; private set; }
    public bool ServerConnectionInitialised { get; private set; }

    public void OnGameVariablesInitialised() => GameVariablesInitialized = true;
    public void OnServerConnectionInitialised() => ServerConnectionInitialised = true;

    /// <summary>The player has an account now.</summary>
    public void OnServerLoginReady(Client netClient)
    {
        IShop.Current?.SetRecipes(netClient.ShopProductRecipes);
        IShop.Current?.LoadData();
        IShop.Current?.TakeUnseen(netClient.UnseenGains);
        TWJAppsFlyerUtility.StartSdk(netClient.Member!);
        OnlineSessionManager.Inst?.RegisterForInvites();
        if (netClient.Member is not { Push_Device: true }) return;
        PlatformManager.Inst?.InitialiseNotifications(HandlePushNotificationClicked, HandlePushNotificationsReceived);
        SchedulePushNotifications(schedule: false);
    }

    /// <summary>Scripts may hand over colours and rectangles, too, and get the gems that players see.</summary>
    internal static LuaManager StartLua()
    {
        LuaHostType.Register(typeof(PuzzleGem));
        LuaShapes.Add(static n => new Color(n[0], n[1], n[2], n[3]), static color => [color.R, color.G, color.B, color.A], 0, 0, 0, 1);
        LuaShapes.Add(static n => new Rect(n[0], n[1], n[2], n[3]), static area => [area.X, area.Y, area.Width, area.Height], 0, 0, 0, 0);
        return new LuaManager();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!LivesOnAsOnlyOne(Inst)) return;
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
            luaManager?.CleanUp();
            cachedComponents.Clear();
            Ended?.Invoke();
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

    // The camera that shows the world behind menus, and the pictures of those of which there is one at a time.

    static readonly Dictionary<RenderSpace, Texture> renderTextures = [];
    static CameraBlender? baseCamera;

    /// <summary>With the new picture, or none.</summary>
    public static event Action<RenderSpace, Texture?>? OnRenderSpaceImageChanged;

    /// <summary>Null while no scene has one.</summary>
    public static CameraBlender? BaseCamera => baseCamera = baseCamera.IfExists() ?? ReferenceHandle.Get<CameraBlender>(nameof(BaseCamera));

    public static void SetRenderTextureForRenderSpace(RenderSpace renderSpace, Texture? renderTexture)
    {
        if (renderTexture == null) renderTextures.Remove(renderSpace);
        else renderTextures[renderSpace] = renderTexture;
        OnRenderSpaceImageChanged?.Invoke(renderSpace, renderTexture);
    }

    public static Texture GetRenderTexture(RenderSpace renderSpace) =>
        renderTextures.GetValueOrDefault(renderSpace) is { IsReleased: false } texture
            ? texture : throw new InvalidOperationException($"{renderSpace} render space texture has not been set yet!");

    /// <summary>Jumps to the end of a change of view.</summary>
    /// <param name="maxWaitTimeForBlending">Seconds in which the change may still begin.</param>
    public static TaskHandle SkipActiveBaseCameraTransition(float maxWaitTimeForBlending) =>
        CameraBlendUtility.SkipActiveCameraTransition(BaseCamera, maxWaitTimeForBlending);

    static void ReleaseRenderTextures()
    {
        foreach (var texture in renderTextures.Values) texture.Dispose();
        renderTextures.Clear();
    }

    // Components that are asked for again and again. A key holds one component only.

    static readonly Dictionary<int, Component> cachedComponents = [];

    public static T? GetCachedComponent<T>(SceneObject? go) where T : Component =>
        go.Exists() ? GetCachedComponent<T>(go, go.InstanceId) : null;

    /// <summary>Null, too, when the key already holds a component of another kind.</summary>
    public static T? GetCachedComponent<T>(SceneObject? go, int key) where T : Component
    {
        if (!go.Exists()) return null;
        if (cachedComponents.TryGetValue(key, out var known) && known.Exists()) return known as T;
        var component = go.GetComponent<T>();
        if (component != null) cachedComponents[key] = component;
        return component;
    }

    public static void RemoveCachedComponent(SceneObject? go)
    {
        if (go != null) RemoveCachedComponent(go.InstanceId);
    }

    public static void RemoveCachedComponent(int key) => cachedComponents.Remove(key);

    // Pages of the game open at once, those outside it in the browser, when the player agrees.

    static bool IsEnglish => LocalizationManager.Inst is { Language: LanguageType.English };

    public static void OpenHelpCenterLink(string? link)
    {
        if (string.IsNullOrEmpty(link)) return;
        var body = IsEnglish ? "[OPENING_HELP_GUIDE_WEB_LINK]" : "[OPENING_WEB_LINK_MESSAGE_HELP_GUIDE_UNSUPPORTED_LANGUAGE]";
        OpenLink(link, "[GUIDE_HEADER]", body);
    }

    /// <summary>Pages are in English. Players of another language are asked whether they want one, the others see where it leads.</summary>
    /// <inheritdoc cref="OpenLinkAvoidWebViewMenu"/>
    public static void OpenLink(
        string link, string dialogHeader = "[WARNING_HEADER]", string dialogBody = "[OPENING_WEB_LINK_MESSAGE]", bool secureURL = false)
    {
        if (GameLinks.TryOpenScreen(link)) return;
        if (!IsEnglish) OpenLinkAvoidWebViewMenu(link, dialogHeader, dialogBody, secureURL);
        else if (!secureURL || WebLinks.IsAllowed(link))
            WebViewMenu.Open(new WebViewMenu.InitData(link, dialogHeader, dialogBody, secureURL));
        else Debug.LogWarning($"{link} is no page of the game.");
    }

    /// <param name="secureURL">Opens only pages of the game's own domains.</param>
    public static void OpenLinkAvoidWebViewMenu(string link, string dialogHeader, string dialogBody, bool secureURL)
    {
        if (GameLinks.TryOpenScreen(link)) return;
        MessageDialog.ShowMessage(dialogHeader, dialogBody, "[CANCEL_HEADER]", "[OKAY_HEADER]", result =>
        {
            if (result == MessageDialog.Result.Accept) WebViewMenu.Follow(link, secureURL);
        });
    }

    // Messages that the player's system shows for the game while it does not run.

    const int Day = 24 * 60 * 60;
    const double AnalyticsTimeOut = 60;

    /// <summary>They invite an absent player back.</summary>
    public IReadOnlyList<PushNotificationData> LocalPushNotifications { get; } =
        [Invite(2, 2), Invite(3, 7), Invite(4, 30), Invite(5, 3), Invite(6, 6), Invite(7, 14), Invite(8, 21)];

    /// <summary>Resolves their texts; called once the player's language is there.</summary>
    public void InitPushNotifications()
    {
        foreach (var notification in LocalPushNotifications) notification.Init();
    }

    /// <param name="schedule">Whether the player goes away; otherwise all are taken back.</param>
    public void SchedulePushNotifications(bool schedule)
    {
        if (PlatformManager.Inst is not { } platform) return;
        if (!schedule) platform.CancelAllPushNotifications();
        else if (StructureController.Inst?.CurrentRoomController?.NetMember is { Push_Device_Inactivity: true })
            foreach (var notification in LocalPushNotifications) platform.SchedulePushNotification(notification);
    }

    public static void HandlePushNotificationClicked(ReceivedNotification? notification)
    {
        if (notification == null) return;
        if (notification.UserData?.GetValueOrDefault("DeepLink") is { } link) GameServices.Links.FollowDeepLink(link);
        Report(notification, hasLaunchedGame: true);
    }

    /// <summary>Before the login there is nobody to tell.</summary>
    public static void HandlePushNotificationsReceived(IReadOnlyList<ReceivedNotification> notifications)
    {
        if (StructureController.Inst?.NetClient?.PrimaryRoom == null) return;
        foreach (var notification in notifications) Report(notification, hasLaunchedGame: false);
    }

    static void Report(ReceivedNotification notification, bool hasLaunchedGame) =>
        Engine.Tasks.Start(SendPushNotificationAnalyticsAsync(notification.Id, hasLaunchedGame, notification.Title));

    /// <summary>Waits a while until the server can hear it.</summary>
    public static IEnumerator<Wait> SendPushNotificationAnalyticsAsync(int notificationId, bool notificationLaunch, string notificationName)
    {
        var end = Engine.Clock.RealTime + AnalyticsTimeOut;
        var controller = StructureController.Inst;
        while (Engine.Clock.RealTime <= end)
        {
            if (controller.Exists()
                && controller.NetClient is { Member: not null, PrimaryRoom: ClientRoom room, RoomChangePossiblyPending: false })
            {
                room.Do_SendNotificationOpenedEvent(notificationId, notificationLaunch, notificationName);
                yield break;
            }
            yield return Wait.NextFrame;
        }
    }

    static PushNotificationData Invite(int id, int days) =>
        new(id, days * Day, $"[PUSH_NOTIFICATION_TITLE_{id}]", $"[PUSH_NOTIFICATION_DESCRIPTION_{id}]");
}
