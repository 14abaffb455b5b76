namespace Ostrevan.Client;

// The users of other platforms behind players, and what the stores there ask for.
public abstract partial class ClientRoom
{
    /// <summary>The result has the members of each user.</summary>
    public SyncInfo<Dictionary<string, List<long>>> Do_RetrieveMemberIdsLinkedToPlatformIds(
        string[] platformUserIDs, PlatformType platformType) =>
        Request(Requests.FindMembersOfUsers, (platformType, platformUserIDs));

    public SyncInfo<Dictionary<long, LinkedPlatformUserInfo>> Do_RetrievePlatformIdsLinkedToMemberIds(
        long[] memberIds, PlatformType platformType) =>
        Request(Requests.FindUsersOfMembers, (platformType, memberIds));

    public SyncInfo<(string, long, string)> Do_StartSteamIAP(
        string steamId, int itemCount, string language, string currency, string? ipAddress, SteamPurchaseData[] purchaseData) =>
        Request(Requests.BeginSteamPurchase, (steamId, itemCount, language, currency, ipAddress ?? "", purchaseData));

    public SyncInfo<(string, string, string)> Do_GetGameCoreTokens() => Request(Requests.GetGameCoreTokens, default(ValueTuple));

    public SyncInfo<(string, string, string)> Do_InitGameCoreTokens() => Request(Requests.InitGameCoreTokens, default(ValueTuple));

    public SyncInfo<ValueTuple> Do_SetGameCoreTokens(string userCollectionsToken, string userPurchaseToken, string publisherUserId) =>
        Request(Requests.SetGameCoreTokens, (userCollectionsToken, userPurchaseToken, publisherUserId));

    public SyncInfo<(string, long)> Do_InitPlaystationAccessToken(string serverAuthCode, int serverIssuerId) =>
        Request(Requests.InitPlaystationToken, (serverAuthCode, serverIssuerId));

    public SyncInfo<bool> Do_CheckPlaystationAccessToken(string sessionId) => Request(Requests.CheckPlaystationToken, sessionId);
}
