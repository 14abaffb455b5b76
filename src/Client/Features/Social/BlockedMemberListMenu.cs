namespace Ostrevan.Client;

/// <summary>Whom the player has blocked, since when, and the way back.</summary>
public sealed class BlockedMemberListMenu : VyrnMenu
{
    const float ListHeight = 500;

    readonly SecondClick secondClick = new();

    public required ItemList<BlockedMemberResource> Members { get; init; }

    [Template(AssetAddressConstants.Menu_BlockedMemberList)]
    static SceneObject Build()
    {
        BlockedMemberListMenu menu = null!;
        menu = new BlockedMemberListMenu { Members = Kit.List("[NO_BLOCKED_MEMBERS]", () => new BlockedMemberEntry(menu)) };
        return Kit.Popup("[CHAT_BLOCKED_MEMBERS]", menu, menu.Members.Object.Tall(ListHeight));
    }

    /// <summary>Some have another name on this platform. Without an answer they are shown by the name they have in the game.</summary>
    public override void LoadData(MenuData? menuData)
    {
        Refresh();
        base.LoadData(menuData);
        var blocked = NetMember!.BlockedMembers;
        var platform = GameServices.Platform.Type;
        if (blocked.Count == 0) return;
        AskAndShow((ClientRoom room) =>
            room.Do_RetrievePlatformIdsLinkedToMemberIds([.. blocked.Select(member => member.MemberId)], platform), users =>
        {
            foreach (var member in blocked)
                if (users.TryGetValue(member.MemberId, out var user))
                    (member.ClientPlatformType, member.ClientPlatformUserId, member.ClientPlatformUserName) =
                        (platform, user.PlatformUserId, user.PlatformUserName);
            Refresh();
        });
    }

    void Refresh() => Members.Items = [.. NetMember!.BlockedMembers];

    /// <summary>A double click isn't meant for whoever has moved up under it.</summary>
    public void Unblock(long memberId)
    {
        if (!secondClick.MayCome)
            AskAndShow((ClientRoom room) => room.Do_UnblockChatMessages(memberId), _ =>
            {
                secondClick.Expect();
                Refresh();
            });
    }
}
