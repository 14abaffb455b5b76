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
        using var battles = new OwnTable<BattleData>(
            new BattleDataManager(), """[{ "Id": 400000, "EnemyIds": [100000, 100001, 100002], "BossId": 100003 }]""");
        var random = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, true);
        Assert.Equal(enemies, JsonUtility.DeserializeObject<NodeStepBattle>(step)!.GetRules().DrawEnemies(random));
    }
}
