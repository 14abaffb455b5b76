namespace Ostrevan.Client;

/// <summary>Somebody on the list of friends.</summary>
public sealed record ListedFriend(FriendInfo Info, FriendStatusType Status);
