namespace Ostrevan.Client;

// How the rest of the client tells the player something. Without a menu, as during the start, it is dropped.
public sealed partial class GameNotificationMenu
{
    static uint disabledContexts;

    /// <param name="notificationTitle">A text, or the key of one; so are the other texts.</param>
    /// <param name="iconAddress">Empty for none.</param>
    /// <param name="notificationContext">The notice waits while this is switched off.</param>
    /// <param name="onNotificationSelected">Makes the notice a button.</param>
    public static void ShowGameNotification(string notificationTitle, string notification, string iconAddress, string iconText = "",
        NotificationType notificationType = NotificationType.Base,
        GameNotificationContext notificationContext = GameNotificationContext.None, RarityType headerRarityColour = RarityType.Common,
        Action? onNotificationSelected = null) =>
        ShowGameNotificationWithColor(notificationTitle, notification, iconAddress,
            AssetAddressUtility.ResourceHeaderBackground((int)headerRarityColour), iconText, notificationType, notificationContext,
            onNotificationSelected);

    /// <param name="headerAddress">The picture behind the title.</param>
    /// <inheritdoc cref="ShowGameNotification"/>
    public static void ShowGameNotificationWithColor(string notificationTitle, string notification, string iconAddress,
        string headerAddress, string iconText = "", NotificationType notificationType = NotificationType.Base,
        GameNotificationContext notificationContext = GameNotificationContext.None, Action? onNotificationSelected = null)
    {
        if (!listening.Exists()) return;
        var notice = new Notice(
            notificationTitle, notification, iconAddress, headerAddress, iconText, notificationContext, onNotificationSelected);
        Engine.Tasks.Start(listening.ShowWhenFreeAsync(notice), under: listening.Object);
    }

    /// <summary>Holds back what belongs to these, until they are switched on again.</summary>
    public static void DisableNotificationContext(params GameNotificationContext[] contexts)
    {
        foreach (var context in contexts) disabledContexts |= BitOf(context);
    }

    public static void EnableNotificationContext(params GameNotificationContext[] contexts)
    {
        foreach (var context in contexts) disabledContexts &= ~BitOf(context);
    }

    public static void EnableNotificationContextAll() => disabledContexts = 0;

    static uint BitOf(GameNotificationContext context) => 1u << ((int)context & 31);
    static bool IsDisabled(GameNotificationContext context) => (disabledContexts & BitOf(context)) != 0;
}
