using PlatformIndependent;

namespace Ostrevan.Client;

/// <summary>Opens what the game keeps on this device, before anything reads it. One lives for the whole run.</summary>
public sealed class PlatformManager : VyrnBehaviour
{
    /// <summary>Seconds after which the game stops waiting for a service.</summary>
    public const float TimeOutTime = 15;

    public static PlatformManager? Inst { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!LivesOnAsOnlyOne(Inst)) return;
        Inst = this;
        OpenStores();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Inst != this) return;
        Engine.Application.Quitting -= Save;
        Save();
        Inst = null;
    }

    void OpenStores()
    {
        var folder = Engine.Host.DataFolder;
        StorageManager.Inst = new StorageManager(folder ?? Path.Combine(Path.GetTempPath(), Path.GetRandomFileName()));
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore(folder == null ? null : Path.Combine(folder, "settings.json")));
        GameServices.UserData = new StoredUserData();
        GameServices.Platform = new DesktopPlatform();
        GameServices.Device = new DesktopDevice();
        IAPManager = new StoreIAPManager(new TestStore());
        LocalizationManager.StoreLanguage = static language => UserPreferences.Settings.SelectedLanguage = language;
        Engine.Application.Quitting += Save;
    }

    static void Save() => SaveDataManager.Inst.SaveCoroutineImmediate();

    /// <summary>Sells for money.</summary>
    public IAPManager IAPManager { get; private set; } = null!;

    /// <summary>None on desktops.</summary>
    public ICloudSaves? CloudSaves { get; set; }

    /// <summary>None on desktops.</summary>
    public IOnlineSessions? OnlineSessions { get; set; }

    /// <summary>None on desktops: the game has nobody there to show a message while it does not run.</summary>
    public INotifications? Notifications { get; set; }
    public bool NotificationsInitialized { get; private set; }

    public void InitialiseNotifications(Action<ReceivedNotification> onNotificationClickedCallback)
    {
        if (Notifications == null || NotificationsInitialized) return;
        Notifications.Clicked += onNotificationClickedCallback;
        Notifications.Received += GameManager.HandlePushNotificationsReceived;
        NotificationsInitialized = true;
    }

    public void SchedulePushNotification(PushNotificationData notification)
    {
        notification.Init();
        if (notification.IsInitialized && NotificationsInitialized) Notifications!.Schedule(notification);
    }

    public void CancelAllPushNotifications()
    {
        if (NotificationsInitialized) Notifications!.CancelAll();
    }
}
