using PlatformIndependent;

namespace Ostrevan.Client;

/// <summary>Opens what the game keeps on this device, before anything reads it, and the services around the game. One lives for the whole
/// run.
/// </summary>
public sealed class PlatformManager : VyrnBehaviour
{
    /// <summary>Seconds after which the game stops waiting for a service.</summary>
    public const float TimeOutTime = 15;

    static readonly TimeSpan patienceAtTheEnd = TimeSpan.FromSeconds(10);

    GameLog log = null!;

    public static PlatformManager? Inst { get; private set; }

    /// <summary>Set before the manager is created, or left to the stand-ins of a computer.</summary>
    public PlatformServices Services { get; set; } = null!;

    public UserManager UserManager { get; private set; } = null!;

    /// <summary>For the account's settings.</summary>
    public IPlatformUser? User { get; set; }
    public AchievementManager AchievementManager { get; private set; } = null!;
    public ActivityManager ActivityManager => Services.Activities;
    public OnlineSessionManager OnlineSessionManager => Services.OnlineSessions;

    /// <summary>None with the game's own server, whose accounts lie in a folder of this computer.</summary>
    public ICloudSaves? CloudSaves { get; set; }

    /// <summary>For accounts that the platform keeps; none where it keeps none.</summary>
    public static Func<UserManager, CloudSaveData, ICloudSaves>? OpenCloudSaves { get; set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!LivesOnAsOnlyOne(Inst)) return;
        Inst = this;
        OpenStores();
        OpenServices();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Inst != this) return;
        Engine.Application.Quitting -= OnQuitting;
        Save();
        UserManager.OnLogOut();
        OnlineSessionManager.DeregisterForInvites();
        log.Dispose();
        Inst = null;
    }

    void OpenStores()
    {
        var folder = Engine.Host.DataFolder;
        log = new GameLog(folder);
        StorageManager.Inst = new StorageManager(folder ?? Path.Combine(Path.GetTempPath(), Path.GetRandomFileName()));
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore(folder == null ? null : Path.Combine(folder, "settings.json")));
        GameServices.UserData = new StoredUserData();
        GameServices.Platform = new DesktopPlatform();
        GameServices.Device = new DesktopDevice();
        IAPManager = new StoreIAPManager(new TestStore());
        LocalizationManager.StoreLanguage = static language => UserPreferences.Settings.SelectedLanguage = language;
        Engine.Application.Quitting += OnQuitting;
    }

    /// <summary>Players also size the window by its edges. Nobody saves once more if a backup holds the file just now. Whoever could
    /// never read it has chosen nothing yet.</summary>
    static void OnQuitting()
    {
        SystemUtility.RememberWindow();
        SaveDataManager.Inst.SaveCoroutineImmediate(SaveDataManager.Inst.Initialised ? patienceAtTheEnd : default);
    }

    static void Save() => SaveDataManager.Inst.SaveCoroutineImmediate();

    /// <summary>Sells for money.</summary>
    public IAPManager IAPManager { get; private set; } = null!;

    /// <summary>The game does not wait for them. What needs the player to be signed in follows when they are.</summary>
    void OpenServices()
    {
        Services ??= PlatformServices.CreateLocal(Engine.Host.DataFolder, new ServiceLine());
        User = UserManager = new UserManager(Services.Players);
        AchievementManager = new AchievementManager(Services.Achievements, TWAchievements.GetAchievements());
        var cloud = SaveDataManager.Inst.Cloud;
        if (UserPreferences.Connection.LocalServer == null) CloudSaves = OpenCloudSaves?.Invoke(UserManager, cloud);
        Engine.Tasks.Start(new CloudSaveStore(UserManager, Services.SavedGames, cloud).InitAsync(), under: Object);
        MecUtility.DoActionWhenTrue(this, () => UserManager.LoggedIn, AchievementManager.LoadAchievements, mayLast: true);
        UserManager.OnLogIn(silently: true);
    }

    public bool NotificationsInitialized { get; private set; }

    public void InitialiseNotifications(
        Action<ReceivedNotification> onNotificationClickedCallback, Action<IReadOnlyList<ReceivedNotification>> onReceived)
    {
        if (NotificationsInitialized) return;
        Services.Notifications.Clicked += onNotificationClickedCallback;
        Services.Notifications.Received += onReceived;
        NotificationsInitialized = true;
    }

    public void SchedulePushNotification(PushNotificationData notification)
    {
        notification.Init();
        if (notification.IsInitialized && NotificationsInitialized) Services.Notifications.Schedule(notification);
    }

    public void CancelPushNotification(int id)
    {
        if (NotificationsInitialized) Services.Notifications.Cancel(id);
    }

    public void CancelAllPushNotifications()
    {
        if (NotificationsInitialized) Services.Notifications.CancelAll();
    }
}
