using Ostrevan.Server.Social;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What players try in parties over the wire, whether their screens offer it or not.</summary>
public sealed class PartyRightsTests(ServerContentFixture fixture) : KingdomVisit(fixture)
{
    const string NotLeader = "[ERROR_ONLY_PARTY_LEADER", NotInParty = "[ERROR_NOT_IN_PARTY]", Refused = "[ERROR";

    /// <summary>By a member, and by somebody who is in no party. The leader may do all of it.</summary>
    static readonly (string Name, Func<ClientRoom_Party, long, SyncInfo> Request, string ForMember, string ForStranger)[] deeds =
    [
        ("kick", (room, other) => room.Do_KickMember(other), NotLeader, NotInParty),
        ("promote", (room, other) => room.Do_PromoteToLeader(other, isSystemCall: false), NotLeader, NotInParty),
        ("promote as the platform", (room, other) => room.Do_PromoteToLeader(other, isSystemCall: true), NotLeader, NotInParty),
        ("choose", (room, _) => room.Do_BattleChange(FindBattle(room), 0, false, false, false), NotLeader, NotInParty),
        ("start", (room, _) => Ask(room, Requests.StartPartyBattle), NotLeader, NotInParty),
        ("join a fight that nobody fights", (room, _) => Ask(room, Requests.JoinPartyBattle), Refused, Refused),
        ("invite", (room, _) => room.Do_PartyInvite(90_000), "[PARTY_INVITE_NEEDS_LEAD]", NotInParty),
        ("found another one", (room, _) => room.Do_PartyCreate(true, true, true, "", 0), "[ERROR_ALREADY_IN_PARTY]", ""),
    ];

    /// <summary>Somebody who is at home loses the connection for a minute.</summary>
    [Fact]
    public void WhoLeadsNoMoreIsToldWhereverTheyAre()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        Client[] players = [Join(PartyTests.FindExperience), Join(PartyTests.FindExperience)];
        foreach (var player in players) Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        var leader = players[0];
        var heir = players[1];
        Do(RoomOf(leader).Do_PartyCreate(true, true, true, "", 0));
        Do(RoomOf(heir).Do_PartyJoin(leader.PartyId, false, 0));
        Do(((ClientRoom)leader.PrimaryRoom!).Do_ChangeRoom(RoomType.Anchor));
        HearAll();
        Assert.Equal((true, false), (leader.PartyLeader, heir.PartyLeader));
        var session = Server.Sessions.Single(session => session.Member?.MemberId == leader.Member!.MemberId);
        leader.HaxKillSocket();
        Connection.Step(() => !session.IsConnected);
        clock.Lead += TimeSpan.FromSeconds(80);
        Server.Update();
        HearAll();
        Assert.Equal((false, true), (leader.PartyLeader, heir.PartyLeader));
    }

    /// <summary>Those at the table would wait for somebody who has long gone home.</summary>
    [Fact]
    public void WhoSitsAtTheTableLeadsBeforeWhoIsElsewhere()
    {
        Client[] players = [Join(PartyTests.FindExperience), Join(PartyTests.FindExperience), Join(PartyTests.FindExperience)];
        foreach (var player in players) Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        Do(RoomOf(players[0]).Do_PartyCreate(true, true, true, "", 0));
        foreach (var guest in players[1..]) Do(RoomOf(guest).Do_PartyJoin(players[0].PartyId, false, 0));
        Do(((ClientRoom)players[1].PrimaryRoom!).Do_ChangeRoom(RoomType.Anchor));
        Do(RoomOf(players[0]).Do_PartyLeave());
        HearAll();
        Assert.Equal([false, false, true], players.Select(player => player.PartyLeader));
    }

    [Fact]
    public void OnlyTheLeaderDecidesForOthers()
    {
        Client[] players = [Join(PartyTests.FindExperience), Join(PartyTests.FindExperience), Join(PartyTests.FindExperience)];
        foreach (var player in players) Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        var leader = players[0];
        var member = players[1];
        var stranger = players[2];
        Do(RoomOf(leader).Do_PartyCreate(true, true, false, "", 0));
        Assert.Equal("[ERROR_PARTY_CLOSED]", Await(RoomOf(stranger).Do_PartyJoin(leader.PartyId, false, 0)).GetResult());
        Assert.Empty((Await(RoomOf(stranger).Do_GetPartyInfo(leader.PartyId)).GetResult() as List<PartyMemberInfo>)!);
        Do(RoomOf(leader).Do_PartyInvite(member.Member!.MemberId));
        Do(RoomOf(member).Do_PartyJoin(leader.PartyId, false, 0));
        foreach (var (name, request, forMember, forStranger) in deeds)
        {
            Try(name, member, forMember);
            Try(name, stranger, forStranger);

            void Try(string deed, Client player, string expected)
            {
                var answer = Await(request(RoomOf(player), leader.Member!.MemberId));
                Assert.True(answer.GetError() == (expected != ""), $"{deed}: {answer.GetResult()}");
                Assert.StartsWith(expected, answer.GetError() ? $"{answer.GetResult()}" : "", StringComparison.Ordinal);
            }
        }
        Assert.True(Server.Parties.FindOf(leader.Member!.MemberId)!.Info.IsPartyLeader(leader.Member.MemberId));
        var chat = member.ChatClient.PartyChatRoomInfo!;
        member.ChatClient.ChatRoom!.Do_SendMessage(chat.ChatRoomId, "Biscuits?", "", "");
        Play(() => leader.ChatClient.PartyChatRoomInfo!.ChatMessages.Count == 1);
        Assert.Null(stranger.ChatClient.ChatRoomInfos.Find(room => room.ChatRoomId == chat.ChatRoomId));
        // No other fight begins from here, and whoever is sent away finds a room without a party.
        Assert.Equal("[ERROR_START_BATTLE_IN_PARTY]", StartSkirmish(member));
        Do(RoomOf(leader).Do_KickMember(member.Member.MemberId));
        HearAll();
        Assert.Equal((0L, 1), (member.PartyId, leader.PartyMemberCount));
    }

    /// <summary>Each has a friend, and somebody of their kingdom.</summary>
    [Fact]
    public void LeadersLetInTheirOwnPeopleNotThoseOfTheirGuests()
    {
        Client leader = Join(PartyTests.FindExperience), guest = Join(PartyTests.FindExperience);
        Client[] people = [.. FindPeopleOf(guest), .. FindPeopleOf(leader)];
        foreach (var player in new[] { leader, guest }.Concat(people)) Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        Do(RoomOf(leader).Do_PartyCreate(true, true, false, "", 0));
        Do(RoomOf(leader).Do_PartyInvite(guest.Member!.MemberId));
        Do(RoomOf(guest).Do_PartyJoin(leader.PartyId, false, 0));
        foreach (var player in people) Do(RoomOf(player).Do_PartyJoin(leader.PartyId, false, 0));
        Assert.Equal([false, false, true, true], people.Select(player => player.PartyId == leader.PartyId));

        Client[] FindPeopleOf(Client host)
        {
            Client friend = Join(PartyTests.FindExperience), neighbour = Join(PartyTests.FindExperience);
            Server.Friends.Save(new Friendship(host.Member!.MemberId, friend.Member!.MemberId, IsAccepted: true));
            Do(KingdomVisit.RoomOf(host).Do_Create($"House of {host.Member.Name}"));
            Do(KingdomVisit.RoomOf(neighbour).Do_Join(host.Member.KingdomId));
            return [friend, neighbour];
        }
    }

    /// <summary>The leader goes, and who leads now has long gone home. Then the party ends, and somebody still had an invitation.</summary>
    [Fact]
    public void WhoIsElsewhereHearsHowTheyStandToParties()
    {
        Client[] players = [Join(PartyTests.FindExperience), Join(PartyTests.FindExperience), Join(PartyTests.FindExperience)];
        foreach (var player in players) Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        var leader = players[0];
        var heir = players[1];
        var guest = players[2];
        Do(RoomOf(leader).Do_PartyCreate(true, true, true, "", 0));
        Do(RoomOf(heir).Do_PartyJoin(leader.PartyId, false, 0));
        foreach (var player in new[] { heir, guest }) Do(RoomOf(player).Do_ChangeRoom(RoomType.Anchor));
        Do(RoomOf(leader).Do_PartyLeave());
        HearAll();
        Assert.True(heir.CanSendPartyInvite(guest.Member!.MemberId));
        Do(((ClientRoom)heir.PrimaryRoom!).Do_PartyInvite(guest.Member.MemberId));
        Play(() => guest.PopNotification() != null);
        Assert.True(guest.ShowPendingPartyInvite);
        Do(((ClientRoom)heir.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        Do(RoomOf(heir).Do_PartyLeave());
        HearAll();
        Assert.False(guest.ShowPendingPartyInvite);
    }

    /// <summary>Others are quicker, and one of them goes again.</summary>
    [Fact]
    public void WhoIsInvitedHearsWhetherAChairIsFree()
    {
        Client[] players = [.. Enumerable.Range(0, 5).Select(_ => Join(PartyTests.FindExperience))];
        var leader = players[0];
        var guest = players[4];
        foreach (var player in players[..4]) Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        Do(RoomOf(leader).Do_PartyCreate(true, true, true, "", 0));
        Do(RoomOf(leader).Do_PartyInvite(guest.Member!.MemberId));
        Play(() => guest.PopNotification() != null);
        foreach (var other in players[1..4])
        {
            Assert.True(guest.ShowPendingPartyInvite);
            Do(RoomOf(other).Do_PartyJoin(leader.PartyId, false, 0));
            HearAll();
        }
        Assert.False(guest.ShowPendingPartyInvite);
        Do(RoomOf(players[1]).Do_PartyLeave());
        HearAll();
        Assert.True(guest.ShowPendingPartyInvite);
    }

    [Fact]
    public void WhoDeclinesOneInvitationStillHasTheOther()
    {
        Client[] players = [Join(PartyTests.FindExperience), Join(PartyTests.FindExperience), Join(PartyTests.FindExperience)];
        var guest = players[2];
        foreach (var leader in players[..2])
        {
            Do(((ClientRoom)leader.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
            Do(RoomOf(leader).Do_PartyCreate(true, true, true, "", 0));
            Do(RoomOf(leader).Do_PartyInvite(guest.Member!.MemberId));
            Play(() => guest.PopNotification() != null);
        }
        foreach (var (leader, isStillInvited) in new[] { (players[0], true), (players[1], false) })
        {
            Do(((ClientRoom)guest.PrimaryRoom!).Do_PartyInvite_Dismiss(leader.PartyId));
            HearAll();
            Assert.Equal(isStillInvited, guest.ShowPendingPartyInvite);
        }
    }

    /// <summary>Past the own side's tests.</summary>
    static SyncInfo Ask(ClientRoom_Party room, Request<ValueTuple, ValueTuple> request) =>
        room.Client.SyncSend(room, request.Name, new Blob(), true, (_, _) => { })!;

    static int FindBattle(ClientRoom_Party room) => new PartyBattleOffers(room.Client.Member!).Skirmishes[0];

    string StartSkirmish(Client player)
    {
        Do(RoomOf(player).Do_ChangeRoom(RoomType.Quests));
        var start = Await(((ClientRoom_Quests)player.PrimaryRoom!).Do_RealtimeSkirmishInstanceStart(700001, 0));
        Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        return $"{start.GetResult()}";
    }

    new static ClientRoom_Party RoomOf(Client client) => (ClientRoom_Party)client.PrimaryRoom!;
}
