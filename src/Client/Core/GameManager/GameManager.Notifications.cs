namespace Ostrevan.Client;

// Messages that the player's system shows for the game while it does not run.
public sealed partial class GameManager
{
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
        var (end, controller) = (Engine.Clock.RealTime + AnalyticsTimeOut, StructureController.Inst);
        while (Engine.Clock.RealTime <= end)
        {
            if (controller.Exists() && controller.NetClient is { Member: not null, PrimaryRoom: ClientRoom room, RoomChangePossiblyPending: false })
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
