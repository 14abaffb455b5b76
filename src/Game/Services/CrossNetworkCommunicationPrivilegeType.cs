namespace Ostrevan;

public enum CrossNetworkCommunicationPrivilegeType { Invalid = -1, Everyone = 0, FriendsOnly = 1, Blocked = 2, Count = 3 }
