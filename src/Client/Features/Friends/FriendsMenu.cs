namespace Ostrevan.Client;

/// <summary>The player's friends, and who would like to be one.</summary>
public sealed partial class FriendsMenu : VyrnMenu
{
    readonly SecondClick secondClick = new();
    List<FriendInfo> externalFriendsData = [];
    FriendsRoomController? friends;
    Hold? joining;
    /// <summary>With whom the player has just dealt.</summary>
    long lastMember;

    public ItemList<ListedFriend> FriendsList { get; private set; } = null!;
    public required Label FriendCountLabel { get; init; }
    public required Label FriendHelpLabel { get; init; }
    public TWButton InviteButton { get; private set; } = null!;

    public override void LoadData(MenuData? menuData)
    {
        joining = HoldInput(mayLast: true);
        Send(MenuMessages.JoinSecondaryRoom, RoomType.Friend);
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        // The room has to hear it, though this menu takes no input yet.
        if (message == MenuMessages.JoinSecondaryRoom.Name) return false;
        if (message != MenuEvent_JoinedSecondaryRoom) return base.OnControllerEvent(message, data);
        joining?.Dispose();
        friends = data as FriendsRoomController;
        if (friends != null) FindExternalFriends();
        OnDataLoaded();
        // Who waits for this menu to load has to see it, before it can close.
        if (friends == null) CloseMenu();
        return true;
    }

    public override void OnEnter()
    {
        base.OnEnter();
        ListenToPlatform(isOn: false);
        ListenToPlatform(isOn: true);
        RefreshData();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        ListenToPlatform(isOn: false);
        base.OnExit(willBePoppedOrReplaced);
    }

    protected override void OnDestroyed()
    {
        ListenToPlatform(isOn: false);
        if (friends.Exists() && !IsOpenAgain) LeaveRoom(friends!);
        base.OnDestroyed();
    }

    /// <summary>Whoever comes back at once needs the room.</summary>
    bool IsOpenAgain =>
        MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenus.Exists(menu => menu is FriendsMenu && menu != this) == true;

    /// <summary>The player may be on the way into another one.</summary>
    static void LeaveRoom(FriendsRoomController friends) =>
        friends.NetClient?.SendPatiently(friends.NetClientRoom!, () => friends.LeaveSecondaryRoom(onRoomLeft: null));

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        base.OnRequestDone(sync);
        if (sync.Is(Requests.InviteFriend)) friends?.FriendsRoom?.Do_Refresh();
        else if (sync.Is(Requests.GetFriends, Requests.AcceptFriend, Requests.RemoveFriend, Requests.ToggleFavouriteFriend,
            Requests.InviteFriendByCode, Requests.BlockMember, Requests.UnblockMember)) RefreshData();
    }

    /// <summary>Not everybody who thinks better of it is announced.</summary>
    protected override void OnRequestRefused(SyncInfo sync)
    {
        if (sync.Is(Requests.AcceptFriend, Requests.ToggleFavouriteFriend)) friends?.FriendsRoom?.Do_Refresh();
    }

    /// <summary>A double click isn't meant for whoever has moved up under it.</summary>
    internal bool IsMeant(long member) => member == lastMember || !secondClick.MayCome;

    internal void AskAbout(long member, Func<ClientRoom_Friend, SyncInfo<FriendRoomInfo>> request) => Ask(request, _ =>
    {
        lastMember = member;
        secondClick.Expect();
    });

    void ListenToPlatform(bool isOn)
    {
        if (UserManager.Inst is not { } platform) return;
        if (isOn)
        {
            platform.PlatformFriendListUpdated += FindExternalFriends;
            platform.PlatformBlockedListUpdated += RefreshData;
            return;
        }
        platform.PlatformFriendListUpdated -= FindExternalFriends;
        platform.PlatformBlockedListUpdated -= RefreshData;
    }

    void FindExternalFriends()
    {
        if (UserManager.Inst is not { FriendData: { Count: > 0 } known }) return;
        List<string> users = [.. known.Select(friend => friend.UserId)];
        AskAndShow((ClientRoom_Friend room) => room.Do_GetExternalFriendListData(users, GameManager.Platform),
            players =>
            {
                externalFriendsData = players;
                RefreshData();
            });
    }

    void RefreshData()
    {
        if (friends?.FriendsRoom is not { } room) return;
        var lists = new FriendLists(room.NetRoomInfo, externalFriendsData, IsMemberBlocked);
        FriendsList.Items = lists.Rows;
        // They keep their chairs.
        FriendsList.View.WhenEmpty!.GetComponent<Label>()!.SetLocalizedText(lists.Count > 0 ? "[FRIENDS_MUTED]" : "[NO_FRIENDS]");
        FriendCountLabel.SetLocalizedText("[N/N_FRIENDS]", lists.Count, NetClient!.MaxFriendCount);
        InviteButton.SetText(NetClient.HasAllFriends ? "[EVERY_CHAIR_TAKEN]" : "[INVITE_FRIEND_BY_CODE]");
        InviteButton.SetInteratable(!NetClient.HasAllFriends);
        FriendHelpLabel.SetLocalizedText(
            lists.HasFriends ? "[INVITE_FRIEND_HELP_HAS_FRIENDS]" : "[INVITE_FRIEND_HELP]", NetMember!.NameCode);
    }

    public void OpenInvite() => MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_SendFriendInvite);
}
