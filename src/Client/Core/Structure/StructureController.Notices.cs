namespace Ostrevan.Client;

// What the rooms have to tell in passing.
public sealed partial class StructureController
{
    static void OnNotificationRequest(NotificationRequest request) => GameNotificationMenu.ShowGameNotification(
        request.Title, request.Text, request.IconAddress, request.IconText, notificationContext: request.Context);
}
