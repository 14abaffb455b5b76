/*
 * Checks which enemies a battle step on a map brings, and in which order. A step either names a
 * battle, looked up in a table, or carries its own rules, and both ways end in DrawEnemies.
 */
using Ostrevan.Adventure;

namespace Ostrevan.Game.Tests.Data;

[Collection(GameServicesCollection.Name)]
public sealed class StepBattleTests
{
    [Theory]
    [InlineData("""{ "BattleId": 400000 }""", 100000, 100001, 100002)]
    [InlineData("""{ "RuleSetData": { "Enemies": [100000, 100001] } }""", 100000, 100001)]
    [InlineData("""{ "RuleSetData": { "Enemies": [100000, 100001], "BaseEnemyCount": 3 } }""", 100000, 100001, 100000)]
    [InlineData("""{ "RuleSetData": { "BossId": 100003, "BaseEnemyCount": 3 } }""")]
    public void AStopOnAMapBringsTheEnemiesThatItNames(string step, params int[] enemies)
    {
        // The boss of this battle is not among the expected enemies. In the other rows a
        // BaseEnemyCount of 3 starts again at the first of two enemies, and without Enemies nobody
        // comes.
        using var battles = new OwnTable<BattleData>(
            new BattleDataManager(), """[{ "Id": 400000, "EnemyIds": [100000, 100001, 100002], "BossId": 100003 }]""");
        var random = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, true);
        Assert.Equal(enemies, JsonUtility.DeserializeObject<NodeStepBattle>(step)!.GetRules().DrawEnemies(random));
    }

    /// <summary>All of them were shown to the player before the battle.</summary>
    [Fact]
    public void ChanceDecidesOnlyInWhichOrderTheyCome()
    {
        var rules = new BattleRuleSetData
        {
            Enemies = [100000, 100001, 100002], BaseEnemyCount = 3, EnemyCreationRule = BattleRuleSetData.EnemyCreationRules.Random,
        };
        var random = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, false);
        random.seed(1);
        var drawn = Enumerable.Range(0, 20).Select(_ => rules.DrawEnemies(random)).ToArray();
        // Sorting undoes the shuffle, which works because the ids in the rules are already
        // ascending.
        Assert.All(drawn, enemies => Assert.Equal(rules.Enemies, enemies.Order()));
        // The fixed seed keeps this from depending on luck.
        Assert.Contains(drawn, enemies => enemies[0] != drawn[0][0]);
    }
}
