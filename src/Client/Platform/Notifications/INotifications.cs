namespace Ostrevan.Client;

/// <summary>The system's own notifications, which reach the player while the game does not run.</summary>
public interface INotifications
{
    event Action<ReceivedNotification>? Clicked;
    event Action<IReadOnlyList<ReceivedNotification>>? Received;

    /// <summary>With who brings the game's own messages to this device, and the address that they need for that.</summary>
    event Action<string, string>? Registered;

    void Schedule(PushNotificationData notification);
    void Cancel(int id);
    void CancelAll();
}

public sealed record ReceivedNotification(int Id, string Title, IReadOnlyDictionary<string, string>? UserData = null);
