using static Ostrevan.AccountUtility;

namespace Ostrevan.Client.Tests.Server;

public sealed class QuickDuelTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    /// <summary>Whoever has seen it all and whoever neglects gear both meet somebody of their strength.</summary>
    [Theory]
    [InlineData(20, 4, 6, 1)]
    [InlineData(20, 15, 20, 5)]
    [InlineData(50, 25, 30, 10)]
    [InlineData(50, 45, 50, 20)]
    public void TheRivalIsAsStrongAsThePlayer(int level, int lowestGear, int highestGear, int citadel)
    {
        Connection.Server.MakesDevelopers = true;
        var made = Connection.Await(Connection.Enter<ClientRoom_Login>().Do_ApplyInitialAccountTemplate(JsonUtility.SerializeObject(
            new AccountChangerUtility
            {
                MemberName = "Tester", CharacterId = 4, HeroLevel = level, GearLevelRange = (lowestGear, highestGear), SkipTutorials = true,
                QuestProgress = (2, 1, 1), FollowerLevel = citadel, CitadelLevel = citadel,
            }))).Result!;
        ReturnTo((made.MemberId, made.Token!));
        Connection.Await(((ClientRoom)Connection.Client.PrimaryRoom!).Do_ChangeRoom(
            RoomType.PvPQuickBattle, ClientRoom_PvPQuickBattle.CONTEXT_QUICK_BATTLE));
        var rival = Connection.Enter<ClientRoom_PvPQuickBattle>().NetRoomInfo.CurrentOpponent!;
        var own = Hero.GetCharacterDataProgress(
            Member, isPvP: true, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: true);
        Assert.InRange(rival.GearScore, Hero.GetGearScore() * 0.95, Hero.GetGearScore() * 1.05);
        // Professions differ, and so does what luck has put on their gear.
        Assert.InRange(rival.HeroDataProgress!.CurrentStats!.Vitality, own.CurrentStats!.Vitality * 0.45, own.CurrentStats.Vitality * 2.2);
    }
}
