namespace Ostrevan.Client.Tests.Server;

/// <summary>Others see players as they are now, wherever these stand.</summary>
public sealed class PresentPlayersTests(ServerContentFixture fixture) : KingdomVisit(fixture)
{
    const string Now = "Vesna";

    [Fact]
    public void WhoeverHasMutedTheirKingdomsFounderReadsItsNameNowhere()
    {
        var founder = Join();
        var member = Join();
        Do(RoomOf(founder).Do_Create("The Night Shelf"));
        Do(RoomOf(member).Do_Join(founder.Member!.KingdomId));
        Assert.Equal("The Night Shelf", ReadProfile());
        Do(RoomOf(member).Do_BlockChatMessages(founder.Member.MemberId, ""));
        Assert.Equal(LocalizationUtility.GetUgcSafeString(member.Member!.KingdomNameCachedUgcString, member.Member), ReadProfile());
        Assert.NotEqual("The Night Shelf", ReadProfile());

        string ReadProfile() => new HeroProfileMenu.InitData(
            member.Member!, member.Member!.MainHeroResourceId, member.Member).MemberKingdomName;
    }

    [Fact]
    public void AKingdomSeesANewLookAlsoOfThoseWhoAreElsewhere()
    {
        var founder = Join();
        var member = Join(account => [new ChangeBitArrayFlagAdd("PortraitFramesOwned", 1),
            .. SkinGroup.Unlock(DataManager<CharacterData>.Get(account.GetActiveHero()!.CharacterId)!.Profession, skinIndex: 1)]);
        Do(RoomOf(founder).Do_Create("The Night Shelf"));
        Do(RoomOf(member).Do_Join(founder.Member!.KingdomId));
        Do(((ClientRoom)member.PrimaryRoom!).Do_ChangeRoom(RoomType.Hero));
        var heroes = (ClientRoom_Hero)member.PrimaryRoom!;
        var hero = member.Member!.GetActiveHero()!;
        Do(heroes.Do_ChangeMemberName(Now));
        AssertSeen(frame: 0, hero.Name, skin: -1);
        Do(heroes.Do_ChangePortraitFrame(1));
        AssertSeen(frame: 1, hero.Name, skin: -1);
        Do(heroes.Do_ChangeHeroSkin(hero.ResourceId, 1));
        AssertSeen(frame: 1, hero.Name, skin: 1);
        Do(heroes.Do_ActivateWithSkin(hero.ResourceId, -1));
        AssertSeen(frame: 1, hero.Name, skin: -1);
        Do(heroes.Do_Create("Odo", hero.CharacterId, -1));
        Do(heroes.Do_SetMain(member.Member.GetActiveHero()!.ResourceId));
        AssertSeen(frame: 1, "Odo", skin: -1);
        Do(heroes.Do_Destroy(member.Member.GetActiveHero()!.ResourceId));
        AssertSeen(frame: 1, hero.Name, skin: -1);
        Do(heroes.Do_Rename(hero.ResourceId, "Ada"));
        AssertSeen(frame: 1, "Ada", skin: -1);

        void AssertSeen(int frame, string heroName, int skin)
        {
            HearAll();
            var seen = KingdomMemberInfo.GetMemberInfoFromMemberId(RoomOf(founder).NetRoomInfo.MemberInfos, member.Member!.MemberId)!;
            Assert.Equal((Now, frame, heroName, skin), (seen.Name, seen.PortraitFrameIndex, seen.HeroName, seen.HeroSkinId));
        }
    }

    /// <summary>Also those who are elsewhere just now, and those who have never left the table.</summary>
    [Fact]
    public void APartySeesWithWhomItsMembersWouldFightNow()
    {
        Client[] players = [Join(PartyTests.FindExperience), Join(PartyTests.FindExperience)];
        foreach (var player in players) Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        var leader = players[0];
        var friend = players[1];
        Do(((ClientRoom_Party)leader.PrimaryRoom!).Do_PartyCreate(true, true, true, "", 0));
        Do(((ClientRoom_Party)friend.PrimaryRoom!).Do_PartyJoin(leader.PartyId, false, 0));
        Do(((ClientRoom)leader.PrimaryRoom!).Do_ChangeMemberName(Now));
        AssertSeen(leader, isThere: true);

        Do(((ClientRoom)friend.PrimaryRoom!).Do_ChangeRoom(RoomType.Hero));
        var hero = friend.Member!.GetActiveHero()!;
        var other = DataManager<CharacterData>.Inst!.AllData!.First(
            character => CharacterData.IsInPlayerCharacterIdRange(character.Id) && character.Id != hero.CharacterId);
        Do(((ClientRoom_Hero)friend.PrimaryRoom!).Do_Create("Odo", other.Id, -1));
        AssertSeen(friend, isThere: false);
        Do(((ClientRoom_Hero)friend.PrimaryRoom!).Do_Activate(hero.ResourceId));
        AssertSeen(friend, isThere: false);
        var fileBase = DataManager<CharacterData>.Get(hero.CharacterId)!.FileBase!;
        Server.ChangeOther(friend.Member.MemberId, new ChangeBitArrayFlagAdd(ResourceCache.SkinsOwned(fileBase), 2));
        Do(((ClientRoom_Hero)friend.PrimaryRoom!).Do_ActivateWithSkin(hero.ResourceId, 2));
        Assert.Equal(2, friend.Member.GetActiveHero()!.SkinId);
        AssertSeen(friend, isThere: false);
        var citadel = friend.Member.FindFollower(Constants.Followers.Citadel)!;
        Server.ChangeOther(friend.Member.MemberId, new ChangeNavigate(citadel.ResourceId, new ChangeIntSet("Level", 3)));
        Do(((ClientRoom_Hero)friend.PrimaryRoom!).Do_Activate(hero.ResourceId));
        Assert.Equal(3, friend.Member.CitadelLevel);
        AssertSeen(friend, isThere: false);
        // Nobody is asked into a kingdom in which they are.
        Do(((ClientRoom)friend.PrimaryRoom!).Do_ChangeRoom(RoomType.Social));
        Do(RoomOf(friend).Do_Create("The Night Shelf"));
        Assert.True(friend.Member.IsInKingdom);
        AssertSeen(friend, isThere: false);

        void AssertSeen(Client player, bool isThere)
        {
            HearAll();
            var member = player.Member!;
            var seen = ((ClientRoom_Party)leader.PrimaryRoom!).NetRoomInfo.GetPartyMember(member.MemberId)!;
            var played = member.GetActiveHero()!;
            Assert.Equal((member.Name, member.KingdomId, member.CitadelLevel, played.Name, played.CharacterId, played.Level, isThere),
                (seen.Name, seen.KingdomId, seen.CitadelLevel, seen.ActiveHeroName, seen.ActiveHeroCharacterId, seen.ActiveHeroLevel,
                    seen.InRoom));
            Assert.Equal(played.SkinId, seen.ActiveHeroSkinId);
        }
    }

    /// <summary>The others read that somebody is away before they begin a fight without them, and who comes back has to say once more that
    /// they are ready.</summary>
    [Fact]
    public void NobodyIsReadyWhoHasLostTheConnection()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        Client[] players = [Join(PartyTests.FindExperience), Join(PartyTests.FindExperience)];
        foreach (var player in players) Do(((ClientRoom)player.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        var leader = players[0];
        var friend = players[1];
        Do(((ClientRoom_Party)leader.PrimaryRoom!).Do_PartyCreate(true, true, false, "", 0));
        var table = (ClientRoom_Party)leader.PrimaryRoom!;
        Do(table.Do_PartyInvite(friend.Member!.MemberId));
        Do(((ClientRoom_Party)friend.PrimaryRoom!).Do_PartyJoin(leader.PartyId, false, 0));
        HearAll();
        Do(table.Do_BattleChange(new PartyBattleOffers(leader.Member!).Skirmishes[0], 0, false, false, false));
        HearAll();
        foreach (var player in players) Do(((ClientRoom_Party)player.PrimaryRoom!).Do_ReadyChange(true));
        HearAll();
        Assert.True(table.NetRoomInfo.CanStartBattle(leader.Member!.MemberId));

        var session = Server.Sessions.Single(session => session.Member?.MemberId == friend.Member.MemberId);
        friend.HaxKillSocket();
        Connection.Step(() => !session.IsConnected);
        clock.Lead += TimeSpan.FromSeconds(30);
        Connection.Step(() =>
        {
            leader.Update();
            return !FindFriend(leader).InRoom;
        });
        Assert.False(table.NetRoomInfo.CanStartBattle(leader.Member.MemberId));

        Play(() => FindFriend(leader).InRoom);
        HearAll();
        Assert.All(players, player => Assert.Equal((true, false), (FindFriend(player).InRoom, FindFriend(player).Ready)));

        PartyMemberInfo FindFriend(Client player) =>
            ((ClientRoom_Party)player.PrimaryRoom!).NetRoomInfo.GetPartyMember(friend.Member.MemberId)!;
    }
}
