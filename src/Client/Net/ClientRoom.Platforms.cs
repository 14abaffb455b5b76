namespace Ostrevan.Client;

// The users of other platforms behind players, and what the stores there ask for.
public abstract partial class ClientRoom
{
    public SyncInfo<Dictionary<long, LinkedPlatformUserInfo>> Do_RetrievePlatformIdsLinkedToMemberIds(
        long[] memberIds, PlatformType platformType) =>
        Request(Requests.FindUsersOfMembers, (platformType, memberIds));
}
