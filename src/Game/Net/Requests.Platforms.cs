namespace Ostrevan;

public static partial class Requests
{
    // The users of other platforms behind players, and what the stores there ask for.

    public static readonly Request<(PlatformType Platform, string[] Users), Dictionary<string, List<long>>> FindMembersOfUsers = new(
        "Generic_RetrieveMemberIdsLikedToPlatformIds");
    public static readonly Request<(PlatformType Platform, long[] Members), Dictionary<long, LinkedPlatformUserInfo>> FindUsersOfMembers =
        new("Generic_RetrievePlatformIdsLikedToMemberIds");
}
