namespace Ostrevan;

public static partial class Requests
{
    // Other players.

    /// <summary>By id; by the code in a player's name where the id is 0.</summary>
    public static readonly Request<(long Member, Optional<string> NameCode), ValueTuple> InviteToKingdom = new("Generic_SendKingdomInvite");
    public static readonly Request<long, ChangeSet> DismissKingdomInvite = new("Generic_DismissKingdomInvite");
    public static readonly Request<long, Optional<KingdomInfo>> GetKingdom = new("Generic_GetKingdomProfileData");
    public static readonly Request<long, (string, long)> InviteToParty = new("Generic_PartyInvite");
    public static readonly Request<long, Optional<List<PartyMemberInfo>>> GetParty = new("Generic_GetPartyInfo");
    public static readonly Request<long, string> GetPartySession = new("Generic_GetPartySessionId");
    public static readonly Request<long, ValueTuple> DismissPartyInvite = new("Generic_PartyInvite_Dismiss");
    public static readonly Request<long, long> InviteFriend = new("Generic_FriendInvite");
    public static readonly Request<(long Member, string Name), ChangeSet> BlockMember = new("Generic_BlockChatMessages");
    public static readonly Request<long, ChangeSet> UnblockMember = new("Generic_UnblockChatMessages");
    public static readonly Request<(PlatformType Platform, long[] Members), ChangeSet> BlockPlatformUsers =
        new("Generic_RefreshPlatformBlockedUsers");
    public static readonly Request<(long Member, ReportReason Reason, long Message), ValueTuple> ReportMember = new("Generic_ReportUser");
    public static readonly Request<long, Optional<MinimalPublicMemberInfo>> GetMember = new("Generic_RequestMemberInfo");
    public static readonly Request<(long Member, bool IsMainHero), Optional<MinimalPublicMemberInfo>> GetHeroOfMember =
        new("Generic_RequestMemberActiveHeroInfo");

    // Friends. The list comes anew with every answer.

    public static readonly Request<ValueTuple, FriendRoomInfo> GetFriends = new("Refresh");
    public static readonly Request<string, (FriendRoomInfo Friends, long Member)> InviteFriendByCode = new("FriendInviteByNameCode");
    public static readonly Request<long, FriendRoomInfo> AcceptFriend = new("FriendInviteAccept");
    public static readonly Request<long, FriendRoomInfo> RemoveFriend = new("Cancel");
    public static readonly Request<long, FriendRoomInfo> ToggleFavouriteFriend = new("Favorite");
    public static readonly Request<(PlatformType Platform, string[] Users), List<FriendInfo>> FindPlatformFriends =
        new("Generic_GetExternalFriendListData");

    public static readonly Request<(int GlobalRoom, bool JoinsGlobal, bool JoinsKingdom), ChangeSet> SetChat =
        new("ClientRoom_Chat_UpdateSettings");
}
