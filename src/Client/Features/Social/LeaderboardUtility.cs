namespace Ostrevan.Client;

/// <summary>What one can do with a player or a kingdom that stands on a leaderboard. Each answers whether there is anything to
/// do.</summary>
public static class LeaderboardUtility
{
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
        var options = new PlayerOptions(parentMenu, memberId, memberName, kingdomId);
        Open(memberName, parentMenu, useLeftSide, openMenu, options.ViewDetails, options.InviteToKingdom, options.InviteFriend,
            options.InviteToParty, options.Block, options.Report);
        return true;
    }

    /// <inheritdoc cref="ViewPlayerProfileFromMemberIdAndName"/>
    public static bool ViewKingdomProfile(
        long kingdomId, string kingdomName, Client? netClient, VyrnMenu? parentMenu, bool useLeftSide = false, bool openMenu = true)
    {
        if (netClient == null || !parentMenu.Exists()) return false;
        Open(kingdomName, parentMenu, useLeftSide, openMenu, new QuickOptionsPopupMenu.Option("[VIEW_DETAILS]", () =>
        {
            if (parentMenu.Exists()) parentMenu.ShowKingdom(kingdomId);
            return true;
        }));
        return true;
    }

    static void Open(string title, VyrnMenu parentMenu, bool useLeftSide, bool openMenu, params QuickOptionsPopupMenu.Option[] options)
    {
        if (!openMenu) return;
        MenuSystem.BeginPushChildMenu(parentMenu.Owner?.Layer ?? MenuSystem.LayerType.Primary,
            useLeftSide ? AssetAddressConstants.Menu_QuickOptionsPopupLeftSide : AssetAddressConstants.Menu_QuickOptionsPopup,
            new QuickOptionsPopupMenu.InitData(title, options));
    }
}
