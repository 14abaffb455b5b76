namespace Ostrevan.Client;

/// <summary>What one can do with a player or a kingdom that stands on a leaderboard. Each answers whether there is anything to
/// do.</summary>
public static class LeaderboardUtility
{
    const string ReportColor = "Text_Report";

    /// <inheritdoc cref="ViewPlayerProfileFromMemberIdAndName"/>
    public static bool ViewPlayerProfileFromLeaderboardEntry(
        ILeaderboardEntry? entry, Client? netClient, VyrnMenu? parentMenu, long kingdomId = 0,
        bool useLeftSide = false, bool openMenu = true)
    {
        if (entry == null || netClient == null) return false;
        var name = LocalizationUtility.GetEntryName(entry, netClient.Member);
        return entry.IsMember
            ? ViewPlayerProfileFromMemberIdAndName(entry.OwnerId, name, netClient, parentMenu, kingdomId, useLeftSide, openMenu)
            : ViewKingdomProfile(entry.OwnerId, name, netClient, parentMenu, useLeftSide, openMenu);
    }

    /// <param name="useLeftSide">Where the popup stands.</param>
    /// <param name="openMenu">False only asks.</param>
    public static bool ViewPlayerProfileFromMemberIdAndName(
        long memberId, string memberName, Client? netClient, VyrnMenu? parentMenu, long kingdomId = 0,
        bool useLeftSide = false, bool openMenu = true)
    {
        if (netClient == null || !parentMenu.Exists()) return false;
        var account = netClient.Member;
        Open(memberName, parentMenu, useLeftSide, openMenu,
            new("[VIEW_DETAILS]", Do(() => HeroProfileMenu.Show(parentMenu, memberId))),
            new("[SEND_KINGDOM_INVITE]",
                account?.CanInviteToKingdom(memberId, kingdomId) == true ? Do(() => AskToInvite(parentMenu, memberId)) : null),
            new("[SEND_FRIEND_REQUEST]", account != null && netClient.CanSendFriendRequest(memberId)
                ? Ask(room => room.Do_FriendInvite(memberId)) : null),
            new("[SEND_PARTY_INVITE]", netClient.CanSendPartyInvite(memberId) ? Ask(room => room.Do_PartyInvite(memberId)) : null),
            new("[BLOCK_CHAT_MESSAGES]", account != null && netClient.CanBlockMemberChat(memberId)
                ? Ask(room => room.Do_BlockChatMessages(memberId, memberName)) : null)
            {
                ColorOverride = ColorPaletteManager.GetColor(ReportColor),
                IconAddress = AssetAddressUtility.AtlasedSpriteAddress("SA_ButtonIcons", "chat"),
            },
            new("[REPORT_PLAYER]",
                account != null && account.MemberId != memberId ? Do(() => Report(parentMenu, memberId, memberName)) : null)
            {
                ColorOverride = ColorPaletteManager.GetColor(ReportColor),
                IconAddress = AssetAddressUtility.AtlasedSpriteAddress("SA_ButtonIcons", "report_hackingorcheating"),
            });
        return true;

        Func<bool> Ask<T>(Func<ClientRoom, SyncInfo<T>> request) => Do(() => parentMenu.Ask(request));

        // The menu may have gone while the popup was open.
        Func<bool> Do(Action act) => () =>
        {
            if (parentMenu.Exists()) act();
            return true;
        };
    }

    /// <inheritdoc cref="ViewPlayerProfileFromMemberIdAndName"/>
    public static bool ViewKingdomProfile(
        long kingdomId, string kingdomName, Client? netClient, VyrnMenu? parentMenu, bool useLeftSide = false, bool openMenu = true)
    {
        if (netClient == null || !parentMenu.Exists()) return false;
        Open(kingdomName, parentMenu, useLeftSide, openMenu, new QuickOptionsPopupMenu.Option("[VIEW_DETAILS]", () =>
        {
            if (parentMenu.Exists()) KingdomProfileMenu.Show(parentMenu, kingdomId);
            return true;
        }));
        return true;
    }

    static void Open(string title, VyrnMenu parentMenu, bool useLeftSide, bool openMenu, params QuickOptionsPopupMenu.Option[] options)
    {
        if (!openMenu) return;
        MenuSystem.BeginPushChildMenu(parentMenu.Owner?.Layer ?? MenuSystem.LayerType.Primary,
            useLeftSide ? "PF_Menu_QuickOptionsPopupLeftSide" : "PF_Menu_QuickOptionsPopup",
            new QuickOptionsPopupMenu.InitData(title, options));
    }

    static void AskToInvite(VyrnMenu parentMenu, long memberId) => MessageDialog.ShowMessage(
        "[KINGDOM_INVITE_TITLE]", "[KINGDOM_INVITE_CONFIRM]", "[CANCEL_HEADER]", "[INVITE_HEADER]", result =>
        {
            if (result == MessageDialog.Result.Accept && parentMenu.Exists())
                parentMenu.Ask((ClientRoom room) => room.Do_SendKingdomInvite(memberId));
        });

    static void Report(VyrnMenu parentMenu, long memberId, string memberName) =>
        parentMenu.Owner?.BeginPushChildMenu("PF_Menu_Report", new ReportMenu.InitData(-1, memberId, memberName));
}
