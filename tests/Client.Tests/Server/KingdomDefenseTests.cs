using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A member's fights against the boss of the whole kingdom.</summary>
public sealed class KingdomDefenseTests(ServerContentFixture fixture) : IAsyncLifetime
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("defense");
    BattleVisit visit = null!;

    public async ValueTask InitializeAsync() => visit = await BattleVisit.StartAsync(fixture, folder.FullName,
        new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SocialTabUnlocked), new ChangeIntAdd("Coin", 9_000),
        new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", 60)));

    public async ValueTask DisposeAsync()
    {
        await visit.DisposeAsync();
        folder.Delete(recursive: true);
    }

    /// <summary>There are three fights: one that is left, one that is lost, and one that the boss does not survive.</summary>
    [Fact]
    public void EveryFightCountsHoweverItEnds()
    {
        Enter();
        Assert.False(visit.Await(Room.Do_Create("Late Shift")).GetError());
        var damage = new List<int>();
        foreach (var end in new Action[] { () => Play(4), () => Play(int.MaxValue), () => visit.Win() })
        {
            var defense = Room.NetRoomInfo.Kingdom!.GetActiveKingdomDefenseProgress()!;
            visit.Start(Room.Do_StartKingdomDefenseBattle(defense.ResourceId, 3));
            Assert.InRange(visit.Game.EnemyCharacter.LifePoints.Current, defense.TargetLife - 1, defense.TargetLife + 1);
            end();
            visit.Leave();
            Enter();
            var progress = Room.NetRoomInfo.Kingdom!.GetActiveKingdomDefenseProgress()!.GetMemberDefenseProgress(visit.Member.MemberId)!;
            damage.Add(progress.DamageDealt);
            Assert.Equal(3 - damage.Count, progress.Energy);
        }
        Assert.True(0 < damage[0] && damage[0] < damage[1], string.Join(", ", damage));
        Assert.True(visit.Await(Room.Do_StartKingdomDefenseBattle(1, 3)).GetError());
    }

    ClientRoom_Social Room => (ClientRoom_Social)visit.Client.PrimaryRoom!;

    void Enter()
    {
        visit.Await(((ClientRoom)visit.Client.PrimaryRoom!).Do_ChangeRoom(RoomType.Social));
        visit.Step(() => visit.Client.PrimaryRoom is ClientRoom_Social);
    }

    /// <summary>At least until something has been hit: on some boards that takes longer.</summary>
    void Play(int moves)
    {
        for (var player = new AutoPlayer(visit.Game, 1);
            (moves > 0 || visit.OnServer!.Host.Notes.Deeds.DamageDealt == 0) && visit.OnServer!.Host.IsVictory == null; moves--)
            if (player.NextMove() is { } move) visit.Do(move);
            else visit.Settle();
    }
}
