namespace Ostrevan.Client;

// Other players: inviting, looking up, blocking and reporting them.
public abstract partial class ClientRoom
{
    public SyncInfo<ValueTuple> Do_SendKingdomInvite(long receivingMemberId) => SendKingdomInvite(receivingMemberId, null);

    public SyncInfo<ValueTuple> Do_SendKingdomInvite(string receivingMemberNameCode) => SendKingdomInvite(0, receivingMemberNameCode);

    public SyncInfo<List<ResourceChange>> Do_DismissKingdomInvite(long kingdomId) => Change(Requests.DismissKingdomInvite, kingdomId);

    public SyncInfo<KingdomInfo?> Do_GetKingdomProfileData(long kingdomId) => Get(Requests.GetKingdom, kingdomId);

    /// <summary>Who is known on the platform reads it there as well.</summary>
    public SyncInfo<(string, long)> Do_PartyInvite(long memberId) => Request(Requests.InviteToParty, memberId, invited =>
    {
        var (platformUser, party) = invited;
        NotifyPlayer(new("[NOTIFICATION_01_TITLE]", "[NOTIFICATION_SENT!]", Rarity: RarityType.Rare));
        if (platformUser != "")
            OnlineSessionManager.Inst?.InvitePlayers(
                [platformUser], OnlineSessionManager.GetConnectionString(party), GameServices.Platform.HasCrossPlayPrivilege);
        return invited;
    });

    public SyncInfo<List<PartyMemberInfo>?> Do_GetPartyInfo(long partyId) => Get(Requests.GetParty, partyId);

    public SyncInfo<string> Do_GetPartySessionId(long partyId) => Request(Requests.GetPartySession, partyId);

    public SyncInfo<ValueTuple> Do_PartyInvite_Dismiss(long partyId)
    {
        Client.PartyInvitePending = false;
        return Request(Requests.DismissPartyInvite, partyId);
    }

    public SyncInfo<long> Do_FriendInvite(long memberId) => Request(Requests.InviteFriend, memberId, invited =>
    {
        Client.FriendMemberIds.Add(invited);
        TellOfFriendRequest(invited);
        Client.InboundFriendInviteMemberIds.Remove(invited);
        if (this is ClientRoom_Friend friends) friends.Dirty = true;
        return invited;
    });

    /// <summary>Two who ask each other are friends.</summary>
    protected void TellOfFriendRequest(long invited) => NotifyPlayer(new("[NOTIFICATION_02_TITLE]",
        Client.InboundFriendInviteMemberIds.Contains(invited) ? "[FRIENDS_NOW]" : "[NOTIFICATION_SENT!]", Rarity: RarityType.Epic));

    public SyncInfo<List<ResourceChange>> Do_BlockChatMessages(long memberId, string memberName) =>
        Request(Requests.BlockMember, (memberId, memberName), answer =>
        {
            var changes = Apply(answer);
            NotifyPlayer(new(
                "[NOTIFICATION_PLAYER_BLOCKED_TITLE]", "[NOTIFICATION_PLAYER_BLOCKED_BODY]", Rarity: RarityType.Epic));
            return changes;
        });

    public SyncInfo<List<ResourceChange>> Do_UnblockChatMessages(long memberId) => Change(Requests.UnblockMember, memberId);

    public SyncInfo<List<ResourceChange>> Do_RefreshPlatformBlockedUsers(PlatformType platform, long[] blockedMemberIds) =>
        Change(Requests.BlockPlatformUsers, (platform, blockedMemberIds));

    public SyncInfo<ValueTuple> Do_ReportUser(long memberId, ReportReason transgression, long chatMessageId) =>
        Request(Requests.ReportMember, (memberId, transgression, chatMessageId));

    public SyncInfo<MinimalPublicMemberInfo?> Do_RequestMemberInfo(long memberId) => Get(Requests.GetMember, memberId);

    public SyncInfo<MinimalPublicMemberInfo?> Do_RequestMemberActiveHeroInfo(long memberId, bool getMainHero) =>
        Get(Requests.GetHeroOfMember, (memberId, getMainHero));

    SyncInfo<ValueTuple> SendKingdomInvite(long memberId, string? nameCode) =>
        Request(Requests.InviteToKingdom, (memberId, nameCode), answer =>
        {
            NotifyPlayer(new("[NOTIFICATION_KINGDOM_INVITE_TITLE]", "[NOTIFICATION_SENT!]", Rarity: RarityType.Legendary));
            return answer;
        });
}
