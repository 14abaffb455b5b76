namespace Ostrevan.Client;

// Messages that the player's system shows for the game while it does not run.
public sealed partial class GameManager
{
    const int Day = 24 * 60 * 60;

    /// <summary>They invite an absent player back.</summary>
    public IReadOnlyList<PushNotificationData> LocalPushNotifications { get; } =
        [.. new[] { (2, 2), (3, 7), (4, 30), (5, 3), (6, 6), (7, 14), (8, 21) }.Select(row => Invite(row.Item1, row.Item2))];

    /// <summary>Resolves their texts; called once the player's language is there.</summary>
    public void InitPushNotifications()
    {
        foreach (var notification in LocalPushNotifications) notification.Init();
    }

    public void SchedulePushNotifications(bool schedule)
    {
        if (!schedule) PlatformManager.Inst?.CancelAllPushNotifications();
    }

    static void HandlePushNotificationClicked(ReceivedNotification notification)
    {
        if (notification.UserData?.GetValueOrDefault("DeepLink") is { } link) GameServices.Links.FollowDeepLink(link);
    }

    static PushNotificationData Invite(int id, int days) =>
        new(id, days * Day, $"[PUSH_NOTIFICATION_TITLE_{id}]", $"[PUSH_NOTIFICATION_DESCRIPTION_{id}]");
}
