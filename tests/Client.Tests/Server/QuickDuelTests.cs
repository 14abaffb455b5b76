/*
 * Checks which opponent the quick battle offers to a player. Each test first brings the account
 * into the state it needs, then asks the primary room to change to the quick battle and enters
 * that room. An opponent is already in NetRoomInfo.CurrentOpponent on entering, and
 * Do_RefreshOpponent puts another there. The player's state must therefore be complete before the
 * change of room, and the opponent has to be read anew after each refresh.
 */
using Ostrevan.Server.Social;
using static Ostrevan.AccountUtility;

namespace Ostrevan.Client.Tests.Server;

public sealed class QuickDuelTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    /// <summary>Whoever has seen it all and whoever neglects gear both meet somebody of their strength.</summary>
    [Theory]
    [InlineData(20, 4, 6, 1)]
    [InlineData(20, 15, 20, 5)]
    [InlineData(45, 30, 40, 8)]
    [InlineData(50, 25, 30, 10)]
    [InlineData(50, 45, 50, 20)]
    public void TheRivalIsAsStrongAsThePlayer(int level, int lowestGear, int highestGear, int citadel)
    {
        Connection.Server.MakesDevelopers = true;
        // Few players have had so much luck with their gear that nobody is like them.
        Connection.Server.Random.seed(1);
        var made = Connection.Await(Connection.Enter<ClientRoom_Login>().Do_ApplyInitialAccountTemplate(JsonUtility.SerializeObject(
            new AccountChangerUtility
            {
                MemberName = "Tester", CharacterId = 4, HeroLevel = level, GearLevelRange = (lowestGear, highestGear), SkipTutorials = true,
                QuestProgress = (2, 1, 1), FollowerLevel = citadel, CitadelLevel = citadel,
            }))).Result!;
        // The template request answers with the id and token of the account it made. Returning
        // with these makes Member that account, so the gear and life measured below belong to the
        // level and gear range of the test case.
        ReturnTo((made.MemberId, made.Token!));
        Connection.Await(((ClientRoom)Connection.Client.PrimaryRoom!).Do_ChangeRoom(
            RoomType.PvPQuickBattle, ClientRoom_PvPQuickBattle.CONTEXT_QUICK_BATTLE));
        var room = Connection.Enter<ClientRoom_PvPQuickBattle>();
        // Taken with the settings for PvP, since the life of the rivals below is compared with it.
        var life = LifeOf(Hero.GetCharacterDataProgress(
            Member, isPvP: true, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: true));
        for (var rivals = 0; rivals < 10; rivals++)
        {
            Connection.Await(room.Do_RefreshOpponent());
            var rival = room.NetRoomInfo.CurrentOpponent!;
            // Gear score has to match exactly, while life has some room. The bounds are reciprocal
            // (1 / 1.25 = 0.8), so neither side may be favoured more than the other: a player with
            // 1000 life may meet rivals with 800 to 1250.
            Assert.Equal(Hero.GetGearScore(), rival.GearScore);
            Assert.InRange(LifeOf(rival.HeroDataProgress!), life * 0.8, life * 1.25);
        }
    }

    /// <summary>Such as those who have taken theirs apart.</summary>
    [Fact]
    public void WhoHasNoWeaponOnMeetsSomebodyWhoHas()
    {
        // The changes are nested as the data is: the active hero, in it the active loadout, and in
        // that the weapon slot, which is set to 0. They are built from the member because both ids
        // are known only once the account exists.
        Enter(member =>
        [
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.VersusUnlocked),
            new ChangeNavigate(member.GetActiveHero()!.ResourceId, new ChangeNavigate(
                member.GetActiveHero()!.ActiveLoadoutId,
                new ChangeLongSet(LoadoutResource.EquipSlotTypeToResourceType(EquipSlotType.Weapon), 0))),
        ]);
        Connection.Await(((ClientRoom)Connection.Client.PrimaryRoom!).Do_ChangeRoom(
            RoomType.PvPQuickBattle, ClientRoom_PvPQuickBattle.CONTEXT_QUICK_BATTLE));
        Assert.NotNull(Connection.Enter<ClientRoom_PvPQuickBattle>().NetRoomInfo.CurrentOpponent!.HeroDataProgress!.GetWeapon());
    }

    /// <summary>The roster and the list of friends tell of another strength.</summary>
    [Fact]
    public void WhomThePlayerKnowsIsNoRival()
    {
        Enter(_ => [new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.VersusUnlocked)]);
        var server = Connection.Server;
        var kingdom = server.Kingdoms.Find(1)!;
        // Roster and friendships are written straight into the server's stores, before the room is
        // entered, so that the first opponent is already chosen with them in place.
        kingdom.Seats.Add(new KingdomSeat { MemberId = Member.MemberId });
        server.Kingdoms.Save(kingdom);
        var friends = server.People.WithoutKingdom.Select(person => person.MemberId).ToArray();
        foreach (var friend in friends) server.Friends.Save(new Friendship(Member.MemberId, friend, IsAccepted: true));
        Connection.Await(((ClientRoom)Connection.Client.PrimaryRoom!).Do_ChangeRoom(
            RoomType.PvPQuickBattle, ClientRoom_PvPQuickBattle.CONTEXT_QUICK_BATTLE));
        var room = Connection.Enter<ClientRoom_PvPQuickBattle>();
        for (var rivals = 0; rivals < 20; rivals++)
        {
            // Looking before refreshing includes the opponent that was there on entering.
            Assert.DoesNotContain(room.NetRoomInfo.CurrentOpponent!.MemberId, friends.Concat(kingdom.Seats.Select(seat => seat.MemberId)));
            Connection.Await(room.Do_RefreshOpponent());
        }
    }

    static int LifeOf(CharacterDataProgress hero) => hero.CurrentStats!.GetMaxLife(applyLifeBonus: true);
}
