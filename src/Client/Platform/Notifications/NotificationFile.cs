namespace Ostrevan.Client;

/// <summary>Stands in for the notifications of a phone: remembers when each would have come, and tells of those that did when the player is back.
/// </summary>
public sealed class NotificationFile(PreferenceStore store) : INotifications
{
    public event Action<ReceivedNotification>? Clicked { add { } remove { } }
    public event Action<IReadOnlyList<ReceivedNotification>>? Received;

    public void Schedule(PushNotificationData notification)
    {
        store.Set($"{notification.Id}", $"{Utc.GetDate() + notification.TriggerInSeconds} {notification.Title}");
        store.Flush();
    }

    public void CancelAll()
    {
        List<ReceivedNotification> received = [];
        foreach (var id in store.Keys.ToArray())
        {
            if (store.GetText(id).Split(' ', 2) is [var date, var title] && long.Parse(date) <= Utc.GetDate()) received.Add(new ReceivedNotification(int.Parse(id), title));
            store.Delete(id);
        }
        store.Flush();
        if (received.Count > 0) Received?.Invoke(received);
    }
}
