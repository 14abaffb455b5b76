/*
 * Checks the client outside any particular kind of room: creating rooms, notifications, the rules
 * for invitations, and requests with their listeners and results. Each test has its own FakeServer
 * with a logged-in sample member. Some tests set the client's social state directly, others let
 * the server change it by notifications.
 */
namespace Ostrevan.Client.Tests.Net;

public class ClientTests(ServerContentFixture fixture)
{
    readonly FakeServer server = new(fixture);

    Client Client => server.Client;

    [Fact]
    public void ARoomThatNobodyKnowsIsRefusedByItsNumber()
    {
        // CreateRoom does not make archives, although their room class exists and is built
        // directly in the next test. The message carries the number of the enum value.
        var error = Assert.Throws<InvalidOperationException>(() => Client.CreateRoom(1, (int)RoomType.Archive, null, null));
        Assert.Equal("unknown room type: 23", error.Message);
    }

    [Fact]
    public void AnArchiveMayBringSomethingAlong()
    {
        // Null, an empty blob and a change set must all be accepted as the join data. The refresh
        // blob is made anew for each room, since reading moves its offset.
        foreach (var gift in new[] { null, new Blob(), Blob.Of(ChangeSet.Of(0, new ChangeIntSet("Coin", 7))).Rewound() })
            Assert.NotNull(new ClientRoom_Archive(Client, 2, gift, Blob.Of(new ArchiveRoomInfo()).Rewound()).NetRoomInfo);
        // The change sets the coins instead of adding to them, so 7 is expected whatever the
        // account held before.
        Assert.Equal(7, Client.Member!.Coin);
    }

    [Fact]
    public void NotificationsKeepTheFriendsAndThePartyCurrent()
    {
        server.Notify(NotificationType.FriendInvite, 70);
        Assert.Equal((1, true), (Client.FriendInvitePendingCount, Client.FriendInvitePending));
        Client.FriendMemberIds.Add(71);
        // The same notification does two things: for 70 it withdraws the open invitation, for 71
        // it ends a friendship.
        server.Notify(NotificationType.FriendCancel, 70);
        server.Notify(NotificationType.FriendCancel, 71);
        Assert.Empty(Client.InboundFriendInviteMemberIds.Concat(Client.FriendMemberIds));

        server.Notify(NotificationType.PartyInvite, 5);
        Assert.True(Client.ShowPendingPartyInvite);
        // An invitation is not shown to somebody who is already in a party, even though it has not
        // been answered.
        Client.PartyId = 9;
        Assert.False(Client.ShowPendingPartyInvite);
        server.Notify(NotificationType.PartyKicked, 9);
        Assert.False(Client.InParty);
    }

    [Fact]
    public void OnlyOthersWhoAreNoFriendsYetCanBeAsked()
    {
        Client.FriendMemberIds.Add(71);
        Assert.True(Client.Member!.HasUnlockedSocial());
        // In order: the member themselves, a friend and a stranger.
        Assert.Equal(
            [false, false, true], new[] { Client.Member.MemberId, 71, 72 }.Select(Client.CanSendFriendRequest));
        // The stranger cannot be invited yet, as there is no party; once the client leads party 9,
        // they can.
        Assert.False(Client.CanSendPartyInvite(72));
        Client.PartyId = 9;
        Client.PartyLeader = true;
        Assert.Equal([false, true], new[] { Client.Member.MemberId, 72 }.Select(Client.CanSendPartyInvite));
    }

    [Fact]
    public void AListenerThatFailsDoesNotMakeTheRequestFail()
    {
        var room = server.Join<ClientRoom_Anchor>(RoomType.Anchor, refresh: Blob.Of(new AnchorRoomInfo()));
        var heard = 0;
        Action<EditableSyncInfo> failing = _ => throw new InvalidOperationException("a menu fails"), counting = _ => heard++;
        // The failing listener is added first on purpose: an exception in a plain call of the
        // event would keep the counting one from being reached, and heard would stay 0.
        ClientRoom.OnSyncInfoDone += failing;
        ClientRoom.OnSyncInfoDone += counting;
        try
        {
            var request = room.Do_JoinSecondaryRoom(RoomType.Friend);
            server.Reply();
            Assert.Equal((true, false, 1), (request.GetComplete(), request.GetError(), heard));
        }
        finally
        {
            // The event is static, so listeners left on it would also hear the requests of other
            // tests. They are held in variables because only the same delegates can be removed.
            ClientRoom.OnSyncInfoDone -= failing;
            ClientRoom.OnSyncInfoDone -= counting;
        }
    }

    [Fact]
    public void WhoeverLooksUpAPlayerGetsASummaryOfTheMainHero()
    {
        var room = server.Join<ClientRoom_Anchor>(RoomType.Anchor, refresh: Blob.Of(new AnchorRoomInfo()));
        var request = room.Do_RequestMemberInfo(7);
        // The summary is made from the client's own member, whatever id was asked for, so that the
        // result can be compared with known values.
        server.Reply(new MinimalPublicMemberInfo(Client.Member!));

        var hero = Client.Member!.GetMainHero()!;
        var info = request.GetResult<MinimalPublicMemberInfo>()!;
        Assert.Equal((Client.Member.Name, hero.Name, hero.GetGearScore()), (info.Name, info.HeroName, info.HeroGearScore));
        Assert.True(info.HeroStats!.Vitality > 0);
        // Without a hero the member's own name stands in for the hero's.
        Assert.Equal(Client.Member.Name, new MinimalPublicMemberInfo(Client.Member, hero: null).HeroName);
    }
}
