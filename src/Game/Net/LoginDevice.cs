namespace Ostrevan;

/// <summary>What a login tells of the machine and its user. What the platform does not know is empty.</summary>
public readonly record struct LoginDevice(
    PlatformType Platform, string Version, float SecondsSinceStart, string UserId, string UserName, string UserToken) : IPlainValues;

/// <inheritdoc cref="LoginDevice"/>
public readonly record struct LoginDeviceDetails(
    int Width, int Height, string Details, string Model, string Vendor, string Type, string Family, string System, string LanguageSuffix)
    : IPlainValues;

/// <summary>What a player gets who begins to play.</summary>
/// <param name="Day">Whether the player has come back on the first or the second day.</param>
public readonly record struct GameStart(
    Member Member, long PartyId, bool IsPartyLeader, bool HasPartyInvite, PartyVisibility PartyVisibility, int PartyMembers,
    int MaxFriends, List<long> Friends, List<long> FriendInvites, long Time, int Day, ShopProductRecipes Shop) : IPlainValues;
