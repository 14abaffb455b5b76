namespace Ostrevan.Client;

public enum OnlineJoinRestriction { Public, InviteOnly, Friends }

/// <param name="ConnectionString">Comes back with an invitation.</param>
public readonly record struct OnlineSessionData(
    string ConnectionString, string SessionName, PlatformType Platform, string PlatformUserId, int CurrentPlayers, int MaxPlayers,
    bool AllowCrossPlay, OnlineJoinRestriction JoinRestriction);
