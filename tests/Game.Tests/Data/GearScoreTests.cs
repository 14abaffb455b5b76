/*
 * Checks how the gear score table turns a level or a battle score into the levels and scores of
 * enemies. The tests use the table that is already loaded, so their numbers change with its rows.
 * Most start from the row of level 10; the live event test has a row built for it, and the last
 * one searches the table directly.
 */
namespace Ostrevan.Game.Tests.Data;

public class GearScoreTests
{
    static readonly GearScoreData Row = GearScoreDataManager.GetDataByLevel(10);

    /// <summary>
    /// Levels rise with the position, and a lone enemy gets the highest. Five enemies share three
    /// levels, so that 12 and 15 are used twice. Both kinds of dungeon have levels of their own, 11
    /// and 14.
    /// </summary>
    [Theory]
    [InlineData(3, BattleData.Type.Regular, 10, 12, 15)]
    [InlineData(5, BattleData.Type.Skirmish, 10, 12, 12, 15, 15)]
    [InlineData(1, BattleData.Type.Regular, 15)]
    [InlineData(2, BattleData.Type.Dungeon, 11, 14)]
    [InlineData(1, BattleData.Type.ChallengeDungeon, 14)]
    public void EnemiesAreSpreadOverTheLevels(int count, BattleData.Type battleType, params int[] levels) =>
        Assert.Equal(levels, Enumerable.Range(0, count).Select(i => Row.GetEnemyLevel(i, count, battleType)));

    /// <summary>
    /// The party adds 5 levels for two players and 15 for nine, but only to the last of the three
    /// enemies; the first stays at 10 even with five players.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 10)]
    [InlineData(2, 2, 15 + 5)]
    [InlineData(2, 9, 15 + 15)]
    public void APartyMeetsAStrongerLastEnemy(int enemy, int players, int level) =>
        Assert.Equal(level, Row.GetCoOpEnemyLevel(enemy, 3, BattleData.Type.Regular, players, null));

    [Theory]
    [InlineData(150, 150)]
    [InlineData(250, 200)]
    [InlineData(50, 200)]
    public void AScoreOfAnotherLevelIsReplaced(int battleScore, int gearScore)
    {
        Assert.Equal(gearScore, Row.GetEnemyGearScore(battleScore));
        // The first battle score decides. The second, 160, would be valid for this row, so it
        // would show up if it were used instead. A score that does not fit becomes 200, even when
        // it is too low.
        Assert.Equal(gearScore, Row.GetEnemyGearScore(new BattleData { BattleScores = [battleScore, 160] }));
    }

    /// <summary>The tier begins at level 18 and the table ends at 22; each enemy is two levels above the one before.
    /// </summary>
    [Theory]
    [InlineData(0, 20, 18, 20)]
    [InlineData(2, 22, 20, 22)]
    [InlineData(3, 22, 21, 22)]
    [InlineData(50, 22, 22, 22)]
    public void EventsGrowWithTheBattlesWon(int battlesWon, int level, params int[] enemyLevels)
    {
        var row = GearScoreDataManager.BuildDataForLiveEventTier(
            new LiveEventData { EventType = LiveEventType.Siege }, 4, battlesWon);
        Assert.Equal(level, row.Level);
        // The first enemy has level 18 plus the battles won and the second two more, both cut off
        // at 22: three battles give 21 and 23, which becomes 22. The level of the row is that of
        // the last enemy.
        Assert.Equal(enemyLevels, row.EnemyLevels);
        Assert.Equal(GearScoreDataManager.GetEnemyGearScore(level), row.GearScoreMax);
        Assert.Throws<ArgumentException>(() => GearScoreDataManager.BuildDataForLiveEventTier(new(), 10, 0));
    }

    [Fact]
    public void RowsAreSearched()
    {
        Assert.Equal(400, GearScoreDataManager.GetEnemyGearScore(20));
        Assert.Equal(201, GearScoreDataManager.GetDataByBattleScore(300).GearScoreMin);
        Assert.Equal(22, GearScoreDataManager.MaxLevel);
        Assert.Equal(
            "No enemy gear score data for gear score: 99",
            Assert.Throws<KeyNotFoundException>(() => GearScoreDataManager.GetDataByBattleScore(99)).Message);
        // Level 21 has no row although the table goes up to 22, so a level must match exactly,
        // while a score only has to lie within a row's range.
        Assert.Throws<KeyNotFoundException>(() => GearScoreDataManager.GetDataByLevel(21));
    }
}
