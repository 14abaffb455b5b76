using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

public sealed class StoryBossTests(ServerContentFixture fixture)
{
    /// <summary>In turns, and in what they take of the hero's life. Seasons tell stories, too.</summary>
    [Fact]
    public void WhoeverIsAnnouncedLastIsWorseThanThoseBefore()
    {
        var stops = ChosenFights.FindStopsOfSeasons(fixture.Content).Select(stop => new BattleData(stop.Rules.CreateMapBattle())
        {
            Id = -stop.Node, PlayerFacingLevel = stop.Rules.CreateMapBattle().GetGearScore(0).Level,
        });
        foreach (var battle in StoryMeasure.FindBattles().Concat(stops).Where(battle => battle.BossId > 0 || battle.MiniBossId > 0))
        {
            var places = Watch(battle);
            Assert.True(
                places.Zip(places.Skip(1)).All(pair => pair.First.Turns < pair.Second.Turns && pair.First.Life < pair.Second.Life),
                $"{battle.Id}: {string.Join(", ", places)}");
        }
    }

    /// <returns>One after the other, as they come.</returns>
    (double Turns, double Life)[] Watch(BattleData battle)
    {
        const int Times = 54;
        var seen = Enumerable.Range(1, Times).AsParallel().SelectMany(time =>
        {
            var watch = new EnemyWatch();
            SampleFight.Play(
                battle, battle.GetGearScore(0), time % (int)ProfessionType.NumProfession, battle.PlayerFacingLevel, (uint)time, think: true,
                fixture.Content, watch: watch.See);
            return watch.Seen.Index();
        });
        return [.. seen.GroupBy(enemy => enemy.Index, enemy => enemy.Item).OrderBy(place => place.Key)
            .Select(place => (place.Average(enemy => enemy.Turns), place.Average(enemy => enemy.LifeTaken)))];
    }
}
