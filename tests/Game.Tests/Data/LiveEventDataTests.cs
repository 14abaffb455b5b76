namespace Ostrevan.Game.Tests.Data;

[Collection(GameServicesCollection.Name)]
public sealed class LiveEventDataTests : IDisposable
{
    readonly IDisposable[] tables =
    [
        new OwnTable<CharacterData>(new CharacterDataManager(), """
            [
              { "Id": 0, "FileBase": "Paladin", "ElementAffinity": "Light" },
              { "Id": 100000, "ElementAffinity": "Fire" }, { "Id": 100001, "ElementAffinity": "Ice" },
              { "Id": 100002, "ElementAffinity": "None" }
            ]
            """),
        new OwnTable<BattleData>(new BattleDataManager(), """
            [
              { "Id": 400000, "EnemyIds": [100000, 100001, 100002, 100002, 100002], "MiniBossId": 100000,
                "BossId": 100001 },
              { "Id": 400001, "EnemyIds": [100001, 100000], "BossId": 100000 },
              { "Id": 400002, "EnemyIds": [0, 100002] },
              { "Id": 400003, "EnemyIds": [100009] }
            ]
            """),
    ];

    public void Dispose()
    {
        foreach (var table in tables) table.Dispose();
    }

    [Theory]
    [InlineData(400000, ElementType.Ice)] // two of ice and two of fire
    [InlineData(400001, ElementType.Fire)]
    [InlineData(400002, ElementType.Dark)] // none of any
    public void MostEnemiesShareAnElement(int battleId, ElementType element)
    {
        var liveEvent = new LiveEventData { BattleId = battleId, Element = ElementType.Dark };
        Assert.Equal(element, liveEvent.GetSecondaryElementFromBattleId());
    }

    [Theory]
    [InlineData(400003, "Bad character Id 100009!")]
    [InlineData(400009, "Bad Battle Id 400009!")]
    public void UnknownEnemiesAreReported(int battleId, string message) => Assert.Equal(
        message,
        Assert.Throws<KeyNotFoundException>(() =>
            new LiveEventData { BattleId = battleId }.GetSecondaryElementFromBattleId()).Message);

    [Fact]
    public void TheBossIsTheLastEnemy()
    {
        new LiveEventData { BattleId = 400000 }.GetEnemyLevelRange(4, 0, out var lowest, out var boss);
        Assert.Equal((18, 20), (lowest, boss));
    }
}
