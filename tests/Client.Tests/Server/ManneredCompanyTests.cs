using Ostrevan.Server.Social;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Who wants to be left alone is, by players and by those whom the game plays.</summary>
public sealed class ManneredCompanyTests(ServerContentFixture fixture) : KingdomVisit(fixture)
{
    /// <summary>In all that one player can do to reach another.</summary>
    [Fact]
    public void NobodyCanTellThatTheyAreBlocked()
    {
        var asker = Join(PartyTests.FindExperience);
        var blocker = Join();
        var silent = Join();
        Do(RoomOf(blocker).Do_BlockChatMessages(asker.Member!.MemberId, ""));
        Do(RoomOf(asker).Do_Create("Any Answer"));
        Assert.Equal(Reach(silent), Reach(blocker));
        Do(RoomOf(asker).Do_ChangeRoom(RoomType.Party));
        Do(((ClientRoom_Party)asker.PrimaryRoom!).Do_PartyCreate(false, false, false, "", 0));
        Assert.Equal(Reach(silent, inParty: true), Reach(blocker, inParty: true));

        Do(((ClientRoom)asker.PrimaryRoom!).Do_JoinSecondaryRoom(RoomType.Friend));
        var list = asker.GetSecondaryRoomOfType<ClientRoom_Friend>((int)RoomType.Friend)!.NetRoomInfo;
        Assert.Equal(new[] { blocker, silent }.Select(player => player.Member!.MemberId).Order(),
            list.OutboundInviteMemberInfos.Select(member => member.MemberId).Order());
        HearAll();
        Assert.Empty(blocker.InboundFriendInviteMemberIds);
        Assert.DoesNotContain(blocker.Member!.Mails, mail => mail.MemberId == asker.Member.MemberId);

        string[] Reach(Client other, bool inParty = false)
        {
            var room = (ClientRoom)asker.PrimaryRoom!;
            var id = other.Member!.MemberId;
            var code = other.Member.NameCode;
            Func<SyncInfo>[] ways = inParty ? [() => ((ClientRoom_Party)room).Do_PartyInvite(id)]
                : [() => room.Do_FriendInvite(id), () => room.Do_SendKingdomInvite(id), () => room.Do_SendKingdomInvite(code)];
            return [.. ways.SelectMany(way => new[] { way, way }).Select(way => Await(way()))
                .Select(answer => answer.GetError() ? $"{answer.GetSyncName()}: {answer.GetResult()}" : "")];
        }
    }

    /// <summary>It would take a chair on a list that doesn't show it. What others ask goes on waiting: they hear nothing of it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverMutesSomebodyTakesBackTheirOwnRequestToThem(bool isOwn)
    {
        var player = Join();
        var other = Join();
        var (asker, asked) = isOwn ? (player, other) : (other, player);
        Do(RoomOf(asker).Do_FriendInvite(asked.Member!.MemberId));
        Do(RoomOf(player).Do_BlockChatMessages(other.Member!.MemberId, ""));
        HearAll();
        foreach (var client in new[] { player, other })
            while (client.PopNotification() != null) { }
        Assert.Equal(isOwn ? [] : [asked.Member.MemberId], asker.FriendMemberIds);
        Assert.Equal(isOwn ? [] : [asker.Member!.MemberId], asked.InboundFriendInviteMemberIds);

        Do(RoomOf(player).Do_UnblockChatMessages(other.Member.MemberId));
        Do(RoomOf(player).Do_FriendInvite(other.Member.MemberId));
        Assert.Equal(!isOwn, Server.Friends.Find(player.Member!.MemberId, other.Member.MemberId)!.IsAccepted);
    }

    [Fact]
    public void WhoAsksForFriendshipAgainAndAgainIsHeardAFewTimes()
    {
        var asker = Join();
        var asked = Join();
        Do(RoomOf(asker).Do_JoinSecondaryRoom(RoomType.Friend));
        var list = asker.GetSecondaryRoomOfType<ClientRoom_Friend>((int)RoomType.Friend)!;
        for (var time = 0; time < 20; time++)
        {
            Do(list.Do_FriendInvite(asked.Member!.MemberId));
            Do(list.Do_Cancel(asked.Member.MemberId));
        }
        HearAll();
        var heard = 0;
        while (asked.PopNotification() != null) heard++;
        Assert.InRange(heard, 1, 6);

        // Whoever has become a friend is told when that ends.
        Do(list.Do_FriendInvite(asked.Member!.MemberId));
        Do(RoomOf(asked).Do_JoinSecondaryRoom(RoomType.Friend));
        Do(asked.GetSecondaryRoomOfType<ClientRoom_Friend>((int)RoomType.Friend)!.Do_FriendInviteAccept(asker.Member!.MemberId));
        Do(list.Do_Cancel(asked.Member.MemberId));
        HearAll();
        Assert.Equal((int)NotificationType.FriendCancel, asked.PopNotification()?.Type);
    }

    /// <summary>The notice was there for three seconds, and the friend elsewhere.</summary>
    [Fact]
    public void WhoAsksIntoAPartyAgainIsHeardAgainButNotForEver()
    {
        var asker = Join(PartyTests.FindExperience);
        var asked = Join();
        Do(RoomOf(asker).Do_ChangeRoom(RoomType.Party));
        Do(((ClientRoom_Party)asker.PrimaryRoom!).Do_PartyCreate(false, false, false, "", 0));
        for (var time = 0; time < 20; time++) Do(((ClientRoom_Party)asker.PrimaryRoom!).Do_PartyInvite(asked.Member!.MemberId));
        HearAll();
        var heard = 0;
        while (asked.PopNotification() != null) heard++;
        Assert.InRange(heard, 2, 7);
    }

    [Fact]
    public void WhoHasLeftThoseWhoInvitedThemMayComeBack()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var player = Join(new ChangeIntSet("HighestHeroLevel", 60), new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", 60)));
        for (var minutes = 0; minutes < 15 && FindInvitation() == 0; minutes++)
        {
            clock.Lead += TimeSpan.FromMinutes(1.1);
            HearAll();
        }
        var kingdom = FindInvitation();
        for (var time = 0; time < 2; time++)
        {
            Do(RoomOf(player).Do_Join(kingdom));
            Do(RoomOf(player).Do_Leave(kingdom, false));
        }

        long FindInvitation() => player.Member!.Mails.Select(mail => mail.InviteId).FirstOrDefault(id =>
            Server.Kingdoms.Find(id)?.Kingdom.InviteOnly == true);
    }

    [Fact]
    public void ARefusalIsTheLastWord()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var player = PassDays(clock, 2, Join());
        var asker = Assert.Single(Server.Friends.ListOf(player.Member!.MemberId)).AskerId;
        Assert.True(MadeUpPeople.Include(asker));
        Do(((ClientRoom)player.PrimaryRoom!).Do_JoinSecondaryRoom(RoomType.Friend));
        Do(player.GetSecondaryRoomOfType<ClientRoom_Friend>((int)RoomType.Friend)!.Do_Cancel(asker));
        PassDays(clock, 3, player);
        Assert.Empty(Server.Friends.ListOf(player.Member.MemberId));
    }

    /// <summary>The server stops soon after the player, and whoever was asked is still thinking.</summary>
    [Fact]
    public async Task WhoLeavesRightAfterAskingSomebodyIsAnsweredAllTheSame()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var player = Join();
        var id = player.Member!.MemberId;
        var asked = Server.People.All.First().MemberId;
        Do(RoomOf(player).Do_FriendInvite(asked));
        Leave(player);
        await Connection.RestartServerAsync();
        player = LogIn(id);
        for (var minutes = 0; minutes < 15 && !Server.Friends.Find(id, asked)!.IsAccepted; minutes++)
        {
            clock.Lead += TimeSpan.FromMinutes(1.1);
            HearAll();
        }
        Assert.True(Server.Friends.Find(id, asked)!.IsAccepted);
        Leave(player);
    }

    [Fact]
    public void WhoHasBlockedEverybodyHearsFromNobody()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var player = PassDays(clock, 3, Join(member => [.. PartyTests.FindExperience(member),
            .. Server.People.All.Select(person => BlockedMemberResource.Create(person.MemberId, person.Name, Utc.GetDate()))]));
        Assert.Empty(Server.Friends.ListOf(player.Member!.MemberId));
        Assert.DoesNotContain(player.Member.Mails, mail => mail.IsInvite);
        Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        Do(((ClientRoom_Party)player.PrimaryRoom!).Do_PartyCreate(true, true, true, "", 0));
        PassMinutes(clock);
        Assert.Equal(1, player.PartyMemberCount);
    }

    /// <summary>They would never come. A player is given the chair of one of the others.</summary>
    [Fact]
    public void AFullTableHasNoChairForAnotherWhomTheGamePlays()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var leader = Join(PartyTests.FindExperience);
        var player = Join(PartyTests.FindExperience);
        Do(((ClientRoom)leader.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        var room = (ClientRoom_Party)leader.PrimaryRoom!;
        Do(room.Do_PartyCreate(true, true, true, "", 0));
        room = (ClientRoom_Party)leader.PrimaryRoom!;
        for (var count = 1; count < GameVariables.Inst.Party.MaxPartySize; count++)
        {
            clock.Lead += TimeSpan.FromMinutes(1);
            Play(() => leader.PartyMemberCount > count);
        }
        var friend = Server.People.All.First(person => room.NetRoomInfo.GetPartyMember(person.MemberId) == null);
        Assert.Equal("[ERROR_PARTY_FULL]", Await(room.Do_PartyInvite(friend.MemberId)).GetResult());
        Do(room.Do_PartyInvite(player.Member!.MemberId));
        var company = Await(((ClientRoom)player.PrimaryRoom!).Do_GetPartyInfo(leader.PartyId)).GetResult() as List<PartyMemberInfo>;
        Assert.Equal(GameVariables.Inst.Party.MaxPartySize - 1, company!.Count);
    }

    /// <summary>A player who was asked finds no chair any more, either.</summary>
    [Fact]
    public void WhoeverIsBlockedAfterTheyWereAskedStaysAway()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var guest = Server.People.All.First().MemberId;
        var leader = AskToTable(guest);
        Do(((ClientRoom)leader.PrimaryRoom!).Do_BlockChatMessages(guest, ""));
        PassMinutes(clock);
        Assert.Equal(1, leader.PartyMemberCount);
    }

    /// <summary>Others still come.</summary>
    [Fact]
    public void WhoeverIsSentAwayFromATableComesBackOnlyWhenTheyAreAsked()
    {
        const int Strangers = 10;
        using var clock = new LaterClock(TimeSpan.Zero);
        var player = Join(PartyTests.FindExperience);
        var leader = Join(PartyTests.FindExperience);
        foreach (var client in new[] { player, leader }) Do(((ClientRoom)client.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        Do(((ClientRoom_Party)leader.PrimaryRoom!).Do_PartyCreate(true, true, true, "", 0));
        var room = (ClientRoom_Party)leader.PrimaryRoom!;
        List<long> sentAway = [];
        while (sentAway.Count < Strangers)
        {
            clock.Lead += TimeSpan.FromMinutes(1);
            Play(() => leader.PartyMemberCount > 1);
            sentAway.Add(room.NetRoomInfo.MemberInfos![^1].MemberId);
            Do(room.Do_KickMember(sentAway[^1]));
        }
        Assert.Equal(sentAway.Distinct(), sentAway);

        Assert.Null(SitDown());
        Do(room.Do_KickMember(player.Member!.MemberId));
        Play(() => player.PrimaryRoom is ClientRoom_Party { NetRoomInfo.PartyId: 0 });
        Assert.Equal("[ERROR_PARTY_CLOSED]", SitDown());
        Do(room.Do_PartyInvite(player.Member.MemberId));
        Assert.Null(SitDown());
        // From then on they come and go like anybody else.
        Do(((ClientRoom_Party)player.PrimaryRoom!).Do_PartyLeave());
        Assert.Null(SitDown());

        object? SitDown() => Await(((ClientRoom_Party)player.PrimaryRoom!).Do_PartyJoin(leader.PartyId, false, 0)).GetResult();
    }

    [Fact]
    public void WhoeverIsSentAwayFromAnOpenKingdomComesBackOnlyWhenTheyAreAsked()
    {
        var leader = Join();
        var player = Join();
        Do(RoomOf(leader).Do_Create("Any Answer"));
        var kingdom = leader.Member!.KingdomId;
        Assert.Null(Enter());
        Do(RoomOf(leader).Do_Kick(player.Member!.MemberId));
        Assert.Equal("[ERROR_KINGDOM_INVITE_ONLY]", Enter());
        // They can read so before they try.
        Assert.True(Await(RoomOf(player).Do_GetKingdomProfileData(kingdom)).Result!.InviteOnly);
        Assert.False(Await(RoomOf(leader).Do_GetKingdomProfileData(kingdom)).Result!.InviteOnly);

        Do(RoomOf(leader).Do_SendKingdomInvite(player.Member.MemberId));
        Assert.Null(Enter());
        // From then on they come and go like anybody else.
        Do(RoomOf(player).Do_Leave(kingdom, false));
        Assert.Null(Enter());

        object? Enter() => Await(RoomOf(player).Do_Join(kingdom)) is var request && request.GetError() ? request.GetResult() : null;
    }

    [Fact]
    public void WhoeverWasSentAwayAndTakesOverWhenTheOthersHaveGoneIsAtHome()
    {
        var leader = Join();
        var player = Join();
        Do(RoomOf(leader).Do_Create("Any Answer"));
        var kingdom = Server.Kingdoms.Find(leader.Member!.KingdomId)!;
        kingdom.Seats.Add(new KingdomSeat { MemberId = Server.People.WithoutKingdom.First().MemberId });
        Do(RoomOf(player).Do_Join(kingdom.Id));
        Do(RoomOf(leader).Do_Kick(player.Member!.MemberId));
        Do(RoomOf(leader).Do_Leave(kingdom.Id, false));
        Do(RoomOf(player).Do_Join(kingdom.Id));
        Assert.False(Await(RoomOf(player).Do_GetKingdomProfileData(kingdom.Id)).Result!.InviteOnly);
    }

    [Fact]
    public void WhomTwoTablesAskSitsAtOne()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var guest = Server.People.All.First().MemberId;
        Client[] leaders = [AskToTable(guest), AskToTable(guest)];
        PassMinutes(clock);
        Assert.Equal([1, 2], leaders.Select(leader => leader.PartyMemberCount).Order());
        var host = leaders.MaxBy(leader => leader.PartyMemberCount)!;
        Do(((ClientRoom_Party)host.PrimaryRoom!).Do_PartyLeave());
        PassMinutes(clock);
        Assert.Equal(2, leaders.Except([host]).Single().PartyMemberCount);
    }

    /// <summary>Nobody else comes to it.</summary>
    Client AskToTable(long guest)
    {
        var leader = Join(PartyTests.FindExperience);
        Do(((ClientRoom)leader.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        Do(((ClientRoom_Party)leader.PrimaryRoom!).Do_PartyCreate(false, false, false, "", 0));
        Do(((ClientRoom)leader.PrimaryRoom!).Do_PartyInvite(guest));
        return leader;
    }

    /// <summary>Whoever was asked is as strong as the leader there, and so they are in the list of friends beside it.</summary>
    [Fact]
    public void WhoSitsAtTheTableIsTheSameElsewhere()
    {
        const int Level = 20, MostBetween = 5;
        using var clock = new LaterClock(TimeSpan.Zero);
        var player = PassDays(clock, 2, Join(member => [.. PartyTests.FindExperience(member), new ChangeIntSet("HighestHeroLevel", Level),
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", Level))]));
        var friend = Assert.Single(Server.Friends.ListOf(player.Member!.MemberId)).AskerId;
        Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        Do(((ClientRoom_Party)player.PrimaryRoom!).Do_PartyCreate(true, true, true, "", 0));
        Do(((ClientRoom)player.PrimaryRoom!).Do_PartyInvite(friend));
        for (var count = 1; count < GameVariables.Inst.Party.MaxPartySize; count++)
        {
            clock.Lead += TimeSpan.FromMinutes(1);
            Play(() => player.PartyMemberCount > count);
        }
        var guests = Server.Parties.FindOf(player.Member.MemberId)!.Members.Skip(1).ToArray();
        Assert.All(guests, guest =>
            Assert.InRange(Server.People.Find(guest.MemberId)!.HeroLevel, Level - MostBetween, Level + MostBetween));
        Do(((ClientRoom)player.PrimaryRoom!).Do_JoinSecondaryRoom(RoomType.Friend));
        var listed = Assert.Single(
            player.GetSecondaryRoomOfType<ClientRoom_Friend>((int)RoomType.Friend)!.NetRoomInfo.InboundInviteMemberInfos);
        var seated = guests.Single(guest => guest.MemberId == friend);
        Assert.Equal((seated.ActiveHeroLevel, seated.CitadelLevel), (listed.HeroLevel, listed.CitadelLevel));
    }

    /// <summary>Leaders read that other heroes lead to other chapters. The enemies would be those of the strongest at the table.</summary>
    [Fact]
    public void WhoeverGoesOnWithAnotherHeroHasCompanyAsFarAsThatOne()
    {
        const int Level = 20;
        using var clock = new LaterClock(TimeSpan.Zero);
        var player = Join(member => [.. PartyTests.FindExperience(member), new ChangeIntSet("HighestHeroLevel", Level),
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", Level))]);
        Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        Do(((ClientRoom_Party)player.PrimaryRoom!).Do_PartyCreate(true, true, true, "", 0));
        var most = GameVariables.Inst.Party.MaxPartySize;
        Play(() =>
        {
            clock.Lead += TimeSpan.FromMilliseconds(100);
            return player.PartyMemberCount == most;
        });
        AssertCompany(Level);

        Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Hero));
        var other = DataManager<CharacterData>.Inst!.AllData!.First(character => CharacterData.IsInPlayerCharacterIdRange(character.Id)
            && character.Id != player.Member!.GetActiveHero()!.CharacterId);
        Do(((ClientRoom_Hero)player.PrimaryRoom!).Do_Create("Odo", other.Id, -1));
        Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        clock.Lead += TimeSpan.FromSeconds(2);
        HearAll();
        HearAll();
        AssertCompany(player.Member!.GetActiveHero()!.Level);

        void AssertCompany(int level)
        {
            var party = ((ClientRoom_Party)player.PrimaryRoom!).NetRoomInfo;
            Assert.Equal(Enumerable.Repeat(level, most), party.MemberInfos!.Select(member => member.ActiveHeroLevel));
            Assert.Equal(level, party.GetBasicBattleLevel());
        }
    }

    /// <summary>In the fight only faces tell them apart.</summary>
    [Fact]
    public void NobodyWhomTheGamePlaysSitsDownBesideTheirTwin()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var twins = Server.People.All.GroupBy(person => person.CharacterId).MaxBy(alike => alike.Count())!;
        var player = Join(member => [.. PartyTests.FindExperience(member), .. Server.People.All.Except(twins)
            .Select(person => BlockedMemberResource.Create(person.MemberId, person.Name, Utc.GetDate()))]);
        Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        Do(((ClientRoom_Party)player.PrimaryRoom!).Do_PartyCreate(true, true, true, "", 0));
        clock.Lead += TimeSpan.FromMinutes(1);
        Play(() => player.PartyMemberCount > 1);
        PassMinutes(clock);
        Assert.Equal(2, player.PartyMemberCount);
    }

    /// <summary>Nor does the player read that somebody else was quicker.</summary>
    [Fact]
    public void WhomTheGamePlaysLeadsNobody()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var player = Join(PartyTests.FindExperience);
        Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        Do(((ClientRoom_Party)player.PrimaryRoom!).Do_PartyCreate(true, true, true, "", 0));
        clock.Lead += TimeSpan.FromMinutes(1);
        Play(() => player.PartyMemberCount > 1);
        var guest = Server.Parties.FindOf(player.Member!.MemberId)!.Members[1].MemberId;
        Assert.Equal("[ERROR_PARTY_FOLLOWS]",
            Await(((ClientRoom_Party)player.PrimaryRoom!).Do_PromoteToLeader(guest, isSystemCall: false)).GetResult());
    }

    /// <summary>Long enough for somebody to sit down at a table.</summary>
    void PassMinutes(LaterClock clock)
    {
        for (var minutes = 0; minutes < 3; minutes++)
        {
            clock.Lead += TimeSpan.FromMinutes(1);
            HearAll();
        }
    }

    /// <summary>The player looks in on each, long enough for the game's own people to do so too.</summary>
    Client PassDays(LaterClock clock, int days, Client player)
    {
        for (var day = 0; day < days; day++)
        {
            clock.Lead += TimeSpan.FromDays(1);
            player = Return(player);
            for (var minutes = 0; minutes < 3; minutes++)
            {
                clock.Lead += TimeSpan.FromMinutes(1.1);
                HearAll();
            }
        }
        return player;
    }
}
