using Ostrevan.Server.Social;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Two players and what there is between them, over real connections.</summary>
public sealed class FriendTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    /// <summary>Only those who have played a while know of others.</summary>
    (long Id, string Token) EnterSocial()
    {
        Enter(_ => [new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SocialTabUnlocked)]);
        return Remember();
    }

    ClientRoom_Friend OpenList(ClientRoom hub)
    {
        Connection.Await(hub.Do_JoinSecondaryRoom(RoomType.Friend));
        return Connection.Client.GetSecondaryRoomOfType<ClientRoom_Friend>((int)RoomType.Friend)!;
    }

    [Fact]
    public void FriendsAskAnswerAndPart()
    {
        var first = EnterSocial();
        var code = Member.NameCode;
        Return();
        var second = EnterSocial();
        var list = OpenList(ReturnTo(second));
        Assert.Equal("[ERROR_CODE_UNKNOWN]", Connection.Await(list.Do_FriendInviteByNameCode("NOBODY22")).GetResult());
        Assert.Equal("[ERROR_FRIEND_SELF]", Connection.Await(list.Do_FriendInviteByNameCode(Member.NameCode)).GetResult());
        Assert.Equal(first.Id, Connection.Await(list.Do_FriendInviteByNameCode(code.ToLowerInvariant())).Result);
        Assert.Equal("[FRIENDSHIP_OFFERED]", Connection.Await(list.Do_FriendInviteByNameCode(code)).GetResult());
        Assert.Equal([first.Id], Connection.Client.FriendMemberIds);

        var hub = ReturnTo(first);
        Assert.Equal([second.Id], Connection.Client.InboundFriendInviteMemberIds);
        list = OpenList(hub);
        var friend = Assert.Single(Connection.Await(list.Do_FriendInviteAccept(second.Id)).Result.FriendMemberInfos);
        Assert.Equal((second.Id, false), (friend.MemberId, friend.Favorite));
        Assert.True(Assert.Single(Connection.Await(list.Do_Favorite(second.Id)).Result.FriendMemberInfos).Favorite);
        Assert.Equal("[FRIENDSHIP_OFFERED]", Connection.Await(list.Do_FriendInvite(second.Id)).GetResult());

        hub = ReturnTo(second);
        Assert.Equal([first.Id], Connection.Client.FriendMemberIds);
        list = OpenList(hub);
        Assert.False(Assert.Single(list.NetRoomInfo.FriendMemberInfos).Favorite);
        Assert.Empty(Connection.Await(list.Do_Cancel(first.Id)).Result.FriendMemberInfos);
        Assert.Empty(Connection.Server.Friends.ListOf(first.Id));
    }

    /// <summary>Or they would be asked into the kingdom in which they sit.</summary>
    [Fact]
    public void FriendsTellTheirKingdomAlsoWhenTheGamePlaysThem()
    {
        const int Kingdom = 1;
        var hub = ReturnTo(EnterSocial());
        Connection.Await(hub.Do_FriendInvite(Connection.Server.Kingdoms.Find(Kingdom)!.Seats[0].MemberId));
        Assert.Equal(Kingdom, Assert.Single(OpenList(hub).NetRoomInfo.OutboundInviteMemberInfos).KingdomId);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoAsksTheAskerReadsThatTheyAreFriendsNow(bool isByCode)
    {
        EnterSocial();
        var asker = Member;
        Return();
        var player = EnterSocial();
        Connection.Server.Friends.Save(new Friendship(asker.MemberId, player.Id));
        var list = OpenList(ReturnTo(player));
        Assert.Equal([asker.MemberId], Connection.Client.InboundFriendInviteMemberIds);
        Assert.Equal("[ACCEPT_FRIEND_REQUEST]", Connection.Client.GetFriendRequestName(asker.MemberId));

        var notices = new List<NotificationRequest>();
        ClientRoom.OnNotificationRequest += notices.Add;
        var request = isByCode ? list.Do_FriendInviteByNameCode(asker.NameCode) : list.Do_FriendInvite(asker.MemberId);
        Assert.False(Connection.Await(request).GetError());
        ClientRoom.OnNotificationRequest -= notices.Add;
        Assert.Equal("[FRIENDS_NOW]", Assert.Single(notices).Text);
        Assert.Equal([asker.MemberId], Connection.Client.FriendMemberIds);
        Assert.Empty(Connection.Client.InboundFriendInviteMemberIds);
    }

    /// <summary>Requests take no place, so more can come than there is room for.</summary>
    [Fact]
    public void WhoHasAllFriendsThatFitAcceptsNoMore()
    {
        var list = OpenList(ReturnTo(EnterSocial()));
        var own = Member.MemberId;
        var asker = Connection.Server.Accounts.Create().Member.MemberId;
        var friends = Connection.Server.Friends;
        friends.Save(new Friendship(asker, own));
        for (var friend = 1; friend <= Connection.Client.MaxFriendCount; friend++)
            friends.Save(new Friendship(own, asker + friend, IsAccepted: true));
        foreach (var request in new[] { list.Do_FriendInviteAccept(asker), (SyncInfo)list.Do_FriendInvite(asker) })
            Assert.Equal("[ERROR_FRIENDS_FULL]", Connection.Await(request).GetResult());
        friends.Delete(friends.Find(own, asker + 1)!);
        Assert.False(Connection.Await(list.Do_FriendInviteAccept(asker)).GetError());
    }

    [Fact]
    public void WhoAsksSomebodyWithoutRoomReadsWhoseListIsFull()
    {
        var hub = ReturnTo(EnterSocial());
        var asked = Connection.Server.Accounts.Create().Member.MemberId;
        for (var friend = 1; friend <= Connection.Client.MaxFriendCount; friend++)
            Connection.Server.Friends.Save(new Friendship(asked, asked + friend, IsAccepted: true));
        Assert.Equal("[ERROR_FRIENDS_FULL_THERE]", Connection.Await(hub.Do_FriendInvite(asked)).GetResult());
    }

    [Fact]
    public void WhoIsInTheGameHearsOfARequestUnlessTheAskerIsBlocked()
    {
        var asker = EnterSocial();
        var hub = ReturnTo(asker);
        var (other, token) = Connection.Server.Accounts.Create();
        using var client = new Client(Connection.Server.Url, DeviceReport.Version, "PC", new LuaManager(), Connection.Server.Content);
        Play(() => client.PrimaryRoom is ClientRoom_Login);
        var login = (ClientRoom_Login)client.PrimaryRoom!;
        var known = login.Do_TokenLogin(other.MemberId, token, 0);
        Play(known.GetComplete);
        login.Do_LoginReady();
        Play(() => client.PrimaryRoom is ClientRoom_Anchor);

        var request = hub.Do_FriendInvite(other.MemberId);
        ReltorNotification? news = null;
        Play(() => (news ??= client.PopNotification()) != null);
        Assert.Equal((NotificationType.FriendInvite, asker.Id), ((NotificationType)news!.Type, news.RelatedId));
        Assert.Equal([asker.Id], client.InboundFriendInviteMemberIds);
        Assert.False(Connection.Await(request).GetError());

        Connection.Server.Friends.Delete(Connection.Server.Friends.Find(asker.Id, other.MemberId)!);
        var block = ((ClientRoom)client.PrimaryRoom!).Do_BlockChatMessages(asker.Id, "");
        Play(block.GetComplete);
        Assert.False(Connection.Await(hub.Do_FriendInvite(other.MemberId)).GetError());
        Play(() => client.PrimaryRoom is ClientRoom_Anchor);
        Assert.Null(client.PopNotification());

        void Play(Func<bool> isDone) => Connection.Step(() =>
        {
            client.Update();
            return isDone();
        });
    }
}
