namespace Ostrevan;

/// <summary>A user of another platform whose account is linked to this game.</summary>
[BlobPack("Ostrevan.Client.ClientRoom+LinkedPlatformUserInfo")]
public struct LinkedPlatformUserInfo(
    int platformTypeIndex, string platformUserId, string platformUserName, bool inGameFriends)
{
    [BlobPack] public bool InGameFriends = inGameFriends;
    [BlobPack] public int PlatformTypeIndex = platformTypeIndex;
    [BlobPack] public string PlatformUserId = platformUserId;
    [BlobPack] public string PlatformUserName = platformUserName;
}

/// <summary>What a purchase has brought, or why it has failed.</summary>
[BlobPack("Ostrevan.Client.ClientRoom+PurchaseResult")]
public sealed class PurchaseResult
{
    [BlobPack] public ChangeSet? ChangeSet;
    [BlobPack] public string? ErrorMesssage;
}

[BlobPack("Ostrevan.Client.ClientRoom+SteamPurchaseData")]
public sealed class SteamPurchaseData
{
    [BlobPack] public string? Category;
    [BlobPack] public string? Description;
    [BlobPack] public uint ItemId;
    [BlobPack] public int Quantity;
}

/// <summary>The e-mail address of an account, and one that waits for its confirmation.</summary>
[BlobPack("Ostrevan.Client.ClientRoom+MemberRegistrationInfo")]
public sealed class MemberRegistrationInfo
{
    [BlobPack] public string Email = "";
    [BlobPack] public string EmailCandidate = "";

    public bool Registered => !string.IsNullOrEmpty(Email);
}
