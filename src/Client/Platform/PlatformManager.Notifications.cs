namespace Ostrevan.Client;

public sealed partial class PlatformManager
{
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
