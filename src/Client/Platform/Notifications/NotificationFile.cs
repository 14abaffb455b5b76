using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Stands in for the notifications of a phone: tells when the player is back which of them would have come.</summary>
public sealed class NotificationFile(PreferenceStore store) : INotifications
{
    public event Action<ReceivedNotification>? Clicked { add { } remove { } }
    public event Action<IReadOnlyList<ReceivedNotification>>? Received;
    public event Action<string, string>? Registered { add { } remove { } }

    public void Schedule(PushNotificationData notification)
    {
        store.Set($"{notification.Id}", $"{Utc.GetDate() + notification.TriggerInSeconds} {notification.Title}");
        store.Flush();
    }

    public void Cancel(int id)
    {
        store.Delete($"{id}");
        store.Flush();
    }

    public void CancelAll()
    {
        ReceivedNotification[] received = [.. store.Keys.Select(Read).OfType<ReceivedNotification>()];
        store.DeleteAll();
        store.Flush();
        if (received.Length > 0) Received?.Invoke(received);
    }

    /// <summary>None while it is still to come.</summary>
    ReceivedNotification? Read(string id) =>
        store.GetText(id).Split(' ', 2) is [var time, var title]
        && long.TryParse(time, CultureInfo.InvariantCulture, out var date) && date <= Utc.GetDate()
        && int.TryParse(id, CultureInfo.InvariantCulture, out var number) ? new ReceivedNotification(number, title) : null;
}
