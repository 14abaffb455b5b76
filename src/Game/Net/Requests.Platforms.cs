namespace Ostrevan;

public static partial class Requests
{
    // The users of other platforms behind players, and what the stores there ask for.

    public static readonly Request<(PlatformType Platform, string[] Users), Dictionary<string, List<long>>> FindMembersOfUsers = new(
        "Generic_RetrieveMemberIdsLikedToPlatformIds");
    public static readonly Request<(PlatformType Platform, long[] Members), Dictionary<long, LinkedPlatformUserInfo>> FindUsersOfMembers =
        new("Generic_RetrievePlatformIdsLikedToMemberIds");
    public static readonly Request<(string User, int Count, string Language, string Currency, string Address,
        SteamPurchaseData[] Items), (string, long, string)> BeginSteamPurchase =
            new("Shop_StartSteamIAP");
    public static readonly Request<ValueTuple, (string, string, string)> GetGameCoreTokens = new("Generic_GetGameCoreTokens");
    public static readonly Request<ValueTuple, (string, string, string)> InitGameCoreTokens = new("Generic_InitGameCoreTokens");
    public static readonly Request<(string Collections, string Purchases, string Publisher), ValueTuple> SetGameCoreTokens =
        new("Generic_SetGameCoreTokens");
    public static readonly Request<(string Code, int Issuer), (string, long)> InitPlaystationToken =
        new("Generic_InitPlaystationAccessToken");
    public static readonly Request<string, bool> CheckPlaystationToken = new("Generic_CheckPlaystationAccessToken");
}
