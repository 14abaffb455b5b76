namespace Ostrevan.Client;

// Other players: inviting, looking up, blocking and reporting them.
public abstract partial class ClientRoom
{
    public const string SYNC_NAME_SEND_KINGDOM_INVITE = "Generic_SendKingdomInvite";
    public const string SYNC_NAME_DISMISS_KINGDOM_INVITE = "Generic_DismissKingdomInvite";
    public const string SYNC_NAME_GET_KINGDOM_PROFILE_DATA = "Generic_GetKingdomProfileData";
    public const string SYNC_NAME_PARTY_INVITE = "Generic_PartyInvite";
    public const string SYNC_NAME_GET_PARTY_INFO = "Generic_GetPartyInfo";
    public const string SYNC_NAME_GET_PARTY_SESSION_ID = "Generic_GetPartySessionId";
    public const string SYNC_NAME_PARTY_INVITE_DISMISS = "Generic_PartyInvite_Dismiss";
    public const string SYNC_NAME_FRIEND_INVITE = "Generic_FriendInvite";
    public const string SYNC_NAME_BLOCK_CHAT_MESSAGES = "Generic_BlockChatMessages";
    public const string SYNC_NAME_UNBLOCK_CHAT_MESSAGES = "Generic_UnblockChatMessages";
    public const string SYNC_NAME_REFRESH_PLATFORM_BLOCKED_USERS = "Generic_RefreshPlatformBlockedUsers";
    public const string SYNC_NAME_REPORT_USER = "Generic_ReportUser";
    public const string SYNC_NAME_REQUEST_MEMBER_INFO = "Generic_RequestMemberInfo";
    public const string SYNC_NAME_REQUEST_MEMBER_ACTIVE_HERO_INFO = "Generic_RequestMemberActiveHeroInfo";

    public SyncInfo Do_SendKingdomInvite(long receivingMemberId) =>
        Request(SYNC_NAME_SEND_KINGDOM_INVITE, Do_SendKingdomInvite_Callback, receivingMemberId);

    public SyncInfo Do_SendKingdomInvite(string receivingMemberNameCode) =>
        Request(SYNC_NAME_SEND_KINGDOM_INVITE, Do_SendKingdomInvite_Callback, 0L, receivingMemberNameCode);

    public SyncInfo Do_DismissKingdomInvite(long kingdomId) =>
        Request(SYNC_NAME_DISMISS_KINGDOM_INVITE, Do_GenericChangeSet_Callback, kingdomId);

    public SyncInfo Do_GetKingdomProfileData(long kingdomId) =>
        Request(SYNC_NAME_GET_KINGDOM_PROFILE_DATA, Do_Record_Callback<KingdomInfo>, kingdomId);

    /// <summary>The result is a pair of a text and an id.</summary>
    public SyncInfo Do_PartyInvite(long memberId) => Request(SYNC_NAME_PARTY_INVITE, (sync, reply) =>
    {
        sync.result = Tuple.Create(reply.UnpackString(), reply.UnpackLong());
        NotifySyncInfoDone(sync);
    }, memberId);

    public SyncInfo Do_GetPartyInfo(long partyId) =>
        Request(SYNC_NAME_GET_PARTY_INFO, Do_Record_Callback<List<PartyMemberInfo>>, partyId);

    public SyncInfo Do_GetPartySessionId(long partyId) => Request(SYNC_NAME_GET_PARTY_SESSION_ID, (sync, reply) =>
    {
        sync.result = reply.UnpackString();
        NotifySyncInfoDone(sync);
    }, partyId);

    public SyncInfo Do_PartyInvite_Dismiss(long partyId)
    {
        Client.PartyInvitePending = false;
        return Request(SYNC_NAME_PARTY_INVITE_DISMISS, Do_Generic_Callback, partyId);
    }

    public SyncInfo Do_FriendInvite(long memberId) => Request(SYNC_NAME_FRIEND_INVITE, (sync, reply) =>
    {
        Client.FriendMemberIds.Add(reply.UnpackLong());
        NotifyPlayer(new("[NOTIFICATION_02_TITLE]", "[NOTIFICATION_SENT!]"));
        if (this is ClientRoom_Friend friends) friends.Dirty = true;
        NotifySyncInfoDone(sync);
    }, memberId);

    public SyncInfo Do_BlockChatMessages(long memberId, string memberName) =>
        Request(SYNC_NAME_BLOCK_CHAT_MESSAGES, (sync, reply) =>
        {
            sync.result = Client.ApplyChanges(reply);
            NotifyPlayer(new("[NOTIFICATION_PLAYER_BLOCKED_TITLE]", "[NOTIFICATION_PLAYER_BLOCKED_BODY]"));
            NotifySyncInfoDone(sync);
        }, memberId, memberName);

    public SyncInfo Do_UnblockChatMessages(long memberId) =>
        Request(SYNC_NAME_UNBLOCK_CHAT_MESSAGES, Do_GenericChangeSet_Callback, memberId);

    public SyncInfo Do_RefreshPlatformBlockedUsers(PlatformType platform, long[] blockedMemberIds) =>
        Request(SYNC_NAME_REFRESH_PLATFORM_BLOCKED_USERS, Do_GenericChangeSet_Callback, (int)platform, blockedMemberIds);

    public SyncInfo Do_ReportUser(long memberId, ReportReason transgression, long chatMessageId) =>
        Request(SYNC_NAME_REPORT_USER, Do_Generic_Callback, memberId, (int)transgression, chatMessageId);

    public SyncInfo Do_RequestMemberInfo(long memberId) =>
        Request(SYNC_NAME_REQUEST_MEMBER_INFO, Do_Record_Callback<MinimalPublicMemberInfo>, memberId);

    public SyncInfo Do_RequestMemberActiveHeroInfo(long memberId, bool getMainHero) =>
        Request(SYNC_NAME_REQUEST_MEMBER_ACTIVE_HERO_INFO, Do_Record_Callback<MinimalPublicMemberInfo>, memberId, getMainHero);

    void Do_SendKingdomInvite_Callback(EditableSyncInfo sync, Blob reply)
    {
        NotifyPlayer(new("[NOTIFICATION_KINGDOM_INVITE_TITLE]", "[NOTIFICATION_SENT!]"));
        NotifySyncInfoDone(sync);
    }
}
