using Ostrevan.Server.Battles;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Heroes whom the game plays beside a player.</summary>
public sealed class StandInTests(ServerContentFixture fixture)
{
    const int Chapter = 700001, MostSeconds = 3_600;

    /// <summary>With altars on the way, and with gear as good as the enemies'. The player only looks on.</summary>
    [Theory]
    [InlineData(12, 0, 3)]
    [InlineData(50, 12, 4)]
    public void TheyComeThroughADungeonByThemselves(int heroLevel, int difficulty, int partySize)
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var dungeon = DataManager<BattleData>.Get(DataManager<ChapterQuestData>.Get(Chapter)!.GetDungeonId()!.Value)!;
        var level = dungeon.GetGearScoreDataForBattle(difficulty, heroLevel);
        var gearScore = Math.Max(level.GearScoreMax, GearScoreDataManager.GetEnemyGearScore(heroLevel));
        using var battle = new PartyBattle(dungeon, level, fixture.Content, seed: 7, partySize);
        for (var hero = 0; hero < partySize; hero++)
            battle.Join(
                hero + 1, "Hero", SampleHeroes.Create(hero, heroLevel, gearScore), GameplayType.ActionPoints, new BattlePlan(),
                isReal: hero == 0);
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
