namespace Ostrevan;

/// <summary>Who can find and join a party.</summary>
public enum PartyVisibility { Public = 0, Friends = 1, InviteOnly = 2 }

/// <summary>What a player can report another one for.</summary>
public enum ReportReason { InappropriateChat, ChatSpam, OffensiveName, HackingOrCheating, Count }

/// <summary>What the server tells a player of others.</summary>
public enum NotificationType
{
    None = 0,
    PartyInvite = 1,
    FriendInvite = 2,
    FriendInviteAccept = 3,
    FriendCancel = 4,
    PartyKicked = 5,
    KingdomKicked = 6,
    NumNotificationType = 7,
}
