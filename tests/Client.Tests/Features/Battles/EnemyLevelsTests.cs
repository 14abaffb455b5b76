using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Battles;
using Ostrevan.Server.Events;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Features.Battles;

public sealed class EnemyLevelsTests(ServerContentFixture fixture)
{
    /// <summary>Enough for each common enemy of a dungeon to be drawn.</summary>
    const uint MostDraws = 12;

    /// <summary>Both in the list before a battle and in what is told of a chapter; as in the story, and at a difficulty that is chosen.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EnemiesAreToldAsStrongAsTheyCome(bool isChosen)
    {
        List<string> wrong = [];
        foreach (var known in DataManager<BattleData>.Inst!.AllData!.Where(battle =>
            battle.BattleType is not (BattleData.Type.LiveEvent or BattleData.Type.Tutorial or BattleData.Type.PvP)))
        {
            var band = known.GetGearScore(0);
            var battle = isChosen ? known.Match(band, known.IsDungeon ? BattleData.Type.Dungeon : BattleData.Type.Skirmish) : known;
            var details = BattleDetails.Of(battle, band, playerCount: 1, isLiveEvent: false);
            var cast = BattleCast.Of(battle, band);
            var shown = cast.Others.Append(cast.Boss).Append(cast.MiniBoss).OfType<CharacterDataProgress>();
            HashSet<(int, int, int, int, int)> told =
                [.. details.Certain.Concat(details.Possible).Select(enemy => enemy.Fighter!).Concat(shown).Select(Describe)];
            for (var seed = 1u; seed <= MostDraws && told.Count > 0; seed++)
            {
                using var host = new BattleHost(battle, band, fixture.Content, seed);
                told.ExceptWith(host.Instance.PuzzleCharacters.Select(enemy => Describe(enemy.CharacterProgress!)));
            }
            wrong.AddRange(told.Select(enemy => $"{battle.Id}: {enemy}"));
        }
        Assert.Empty(wrong);

        static (int Id, int Level, int Power, int Vitality, int Damage) Describe(CharacterDataProgress enemy) =>
            (enemy.Id, enemy.Level, enemy.CurrentStats!.Power, enemy.CurrentStats.Vitality, enemy.CurrentStats.Damage);
    }

    /// <summary>In dungeons the lot decides who of the common enemies comes.</summary>
    [Fact]
    public void AsManyEnemiesAreToldAsCome()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var display = EnemyStackedDisplay.Create(600);
        display.Object.Awaken();
        foreach (var battle in DataManager<BattleData>.Inst!.AllData!.Where(battle =>
            battle.BattleType is BattleData.Type.Regular or BattleData.Type.Dungeon))
        {
            var band = battle.GetGearScore(0);
            var details = BattleDetails.Of(battle, band, playerCount: 1, isLiveEvent: false);
            display.SetData(battle, difficulty: 0);
            var cast = display.Cast;
            var leaders = new[] { cast.Boss, cast.MiniBoss }.Count(leader => leader != null);
            var drawn = display.DrawnLabel.Object.ActiveSelf ? cast.DrawnCount : cast.Others.Count;
            using var host = new BattleHost(battle, band, fixture.Content, seed: 1);
            var coming = host.Instance.PuzzleCharacters.Count;
            Assert.Equal((battle.Id, coming, coming), (battle.Id, details.Certain.Length + details.DrawnCount, leaders + drawn));
        }
    }

    [Fact]
    public void TheBossOfALiveEventIsToldAtItsLevel()
    {
        foreach (var liveEvent in new LiveEventSchedule(fixture.Content).Events)
        {
            var battle = DataManager<BattleData>.Get(liveEvent.BattleId)!;
            var band = battle.GetGearScoreForLiveEvent(liveEvent, difficulty: 3, battlesWon: 2);
            using var host = new BattleHost(battle, band, fixture.Content, seed: 1, liveEvent);
            var boss = host.Instance.PuzzleCharacters[^1].CharacterProgress!;
            var told = Assert.Single(BattleDetails.Of(battle, band, playerCount: 1, isLiveEvent: true).Certain);
            Assert.Equal((boss.Id, boss.Level), (told.Id, told.Level));
        }
    }

    /// <summary>The player looks at them one after the other.</summary>
    [Fact]
    public void AllWhoMayComeInALiveEventAreShownAtTheLevelsAtWhichTheyCome()
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        using var bench = new MenuBench(member);
        var tile = MetroTileBattleDetails.Create(600);
        tile.Object.Awaken();
        foreach (var liveEvent in new LiveEventSchedule(fixture.Content).Events)
        {
            var battle = DataManager<BattleData>.Get(liveEvent.BattleId)!;
            var band = battle.GetGearScoreForLiveEvent(liveEvent, difficulty: 3, battlesWon: 2);
            tile.SetData(null, member.GetActiveHero()!, band, playerCount: 1, liveEvent);
            HashSet<(int, int)> shown = [];
            for (var index = 0; index < tile.EnemyIds.Length; index++)
            {
                tile.SetCharacterDataByIndex(index);
                shown.Add((tile.CurrentEnemyId, tile.CurrentEnemyLevel));
            }
            for (var seed = 1u; seed <= MostDraws; seed++)
            {
                using var host = new BattleHost(battle, band, fixture.Content, seed, liveEvent);
                shown.ExceptWith(
                    host.Instance.PuzzleCharacters.Select(enemy => (enemy.CharacterProgress!.Id, enemy.CharacterProgress.Level)));
            }
            Assert.Empty(shown);
        }
    }
}
