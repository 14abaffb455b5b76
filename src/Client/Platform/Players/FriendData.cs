namespace Ostrevan.Client;

/// <summary>A friend on the platform.</summary>
public sealed record FriendData(string UserId, bool IsFavourite = false);
