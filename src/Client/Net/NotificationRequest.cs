namespace Ostrevan.Client;

/// <summary>Something to tell the player in passing. Title and text may be keys.</summary>
public sealed record NotificationRequest(
    string Title, string Text, string IconAddress = "", string IconText = "",
    GameNotificationContext Context = GameNotificationContext.None, RarityType Rarity = RarityType.Common);
