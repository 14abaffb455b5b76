using Ostrevan.Server.Battles;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Heroes whom the game plays beside a player.</summary>
public sealed class StandInTests(ServerContentFixture fixture)
{
    const int Level = 12, Chapter = 700001, MostSeconds = 3_600;

    /// <summary>With altars on the way. The player only looks on.</summary>
    [Fact]
    public void TheyComeThroughADungeonByThemselves()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var dungeon = DataManager<BattleData>.Get(DataManager<ChapterQuestData>.Get(Chapter)!.GetDungeonId()!.Value)!;
        using var battle = new PartyBattle(dungeon, dungeon.GetGearScoreDataForBattle(0, Level), fixture.Content, seed: 7, partySize: 3);
        for (var hero = 0; hero < 3; hero++)
            battle.Join(hero + 1, "Hero", SampleHeroes.Create(hero, Level), GameplayType.ActionPoints, new BattlePlan(), isReal: hero == 0);
        battle.BeginAnew();
        battle.Welcome(battle.Fighters[0]);
        battle.Fighters[0].Listen(_ => { }, () => { });
        for (var seconds = 0; battle.IsVictory == null && seconds < MostSeconds; seconds++)
        {
            clock.Lead += TimeSpan.FromSeconds(1);
            battle.Update();
        }
        Assert.True(battle.IsVictory, $"{battle.Instance.GetNumEnemiesRemaining()} enemies are left.");
    }
}
