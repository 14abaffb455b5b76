using Option = Ostrevan.Client.QuickOptionsPopupMenu.Option;

namespace Ostrevan.Client;

/// <summary>What one can do about another player. What is not possible now has no action.</summary>
/// <param name="menu">Asks the server. It may have gone while the options were open.</param>
sealed class PlayerOptions(VyrnMenu menu, long memberId, string memberName, long kingdomId)
{
    const string ReportColor = "Text_Report", Muted = "[NOTIFICATION_PLAYER_BLOCKED_TITLE]";

    Client? Client => menu.NetClient;
    Member? Account => menu.NetMember;

    bool IsOwn => Account?.MemberId == memberId;

    /// <summary>Beginners can chat before they can have friends and parties.</summary>
    static string ComesLater => LocalizationUtility.UnlockLevel(AccountFlag.SocialTabUnlocked);

    /// <summary>Whoever is not in the party's room hears nothing of who comes and goes.</summary>
    bool IsInParty => Client?.PrimaryRoom is ClientRoom_Party room && room.NetRoomInfo.GetPartyMember(memberId) != null;

    bool IsMuted => Account?.IsMemberBlocked(memberId) == true;

    public Option ViewDetails => new("[VIEW_DETAILS]", Do(() => HeroProfileMenu.Show(menu, memberId)));

    public Option InviteToKingdom =>
        new("[SEND_KINGDOM_INVITE]", Account?.CanInviteToKingdom(memberId, kingdomId) == true ? Do(AskToInvite) : null)
        {
            WhyNot = Account switch
            {
                _ when IsOwn => null,
                { IsInKingdom: false } => "[KINGDOM_INVITE_NEEDS_KINGDOM]",
                { KingdomId: var own } when own == kingdomId => "[ALREADY_AT_YOUR_TABLE]",
                _ => "[ERROR_KINGDOM_RANK]",
            },
        };

    public Option InviteFriend =>
        new(Client?.GetFriendRequestName(memberId) ?? "[SEND_FRIEND_REQUEST]",
            Client is { HasAllFriends: false } && Client.CanSendFriendRequest(memberId) && !IsMuted
                ? Ask(room => room.Do_FriendInvite(memberId)) : null)
        {
            // Who has been asked counts as a friend.
            WhyNot = IsOwn ? null : Client?.FriendMemberIds.Contains(memberId) == true ? "[FRIENDSHIP_OFFERED]"
                : Account?.HasUnlockedSocial() == false ? ComesLater : Client?.HasAllFriends == true ? "[ERROR_FRIENDS_FULL]"
                : IsMuted ? Muted : null,
        };

    public Option InviteToParty =>
        new("[SEND_PARTY_INVITE]", Client?.CanSendPartyInvite(memberId) == true && !IsInParty && !IsMuted
            ? Ask(room => room.Do_PartyInvite(memberId)) : null)
        {
            WhyNot = IsOwn ? null : IsInParty ? "[ALREADY_AT_YOUR_TABLE]"
                : Account?.HasUnlockedParty() == false ? ComesLater : Client?.InParty != true ? "[PARTY_INVITE_NEEDS_PARTY]"
                : IsMuted ? Muted : "[PARTY_INVITE_NEEDS_LEAD]",
        };

    public Option Block => Warn("[BLOCK_CHAT_MESSAGES]", "chat",
        Client?.CanBlockMemberChat(memberId) == true ? Ask(room => room.Do_BlockChatMessages(memberId, memberName)) : null) with
    {
        WhyNot = IsMuted ? "[NOTIFICATION_PLAYER_BLOCKED_BODY]" : null,
    };

    public Option Report => Warn("[REPORT_PLAYER]", "report_hackingorcheating", CreateReport(chatMessageId: -1));

    public Option ReportChat(long chatMessageId) => Warn("[REPORT_CHAT_BEHAVIOUR]", "chat", CreateReport(chatMessageId));

    /// <summary>Closes the options, whatever becomes of the request.</summary>
    public Func<bool> Do(Action act) => () =>
    {
        if (menu.Exists()) act();
        return true;
    };

    Func<bool> Ask<T>(Func<ClientRoom, SyncInfo<T>> request) => Do(() => menu.Ask(request));

    Func<bool>? CreateReport(long chatMessageId) => Account != null && !IsOwn
        ? Do(() => menu.Owner?.BeginPushChildMenu(
            AssetAddressConstants.Menu_Report, new ReportMenu.InitData(chatMessageId, memberId, memberName)))
        : null;

    void AskToInvite() => MessageDialog.ShowMessage(
        "[KINGDOM_INVITE_TITLE]", "[KINGDOM_INVITE_CONFIRM]", "[CANCEL_HEADER]", "[INVITE_HEADER]", result =>
        {
            if (result == MessageDialog.Result.Accept && menu.Exists())
                menu.Ask((ClientRoom room) => room.Do_SendKingdomInvite(memberId));
        });

    static Option Warn(string text, string icon, Func<bool>? act) => new(text, act)
    {
        ColorOverride = ColorPaletteManager.GetColor(ReportColor),
        IconAddress = AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ButtonIcons, icon),
    };
}
