namespace Ostrevan.Game.Tests.Variables;

public class ChestTests
{
    static GameVariables Variables => GameVariables.Inst;

    [Theory]
    [InlineData(0.5f, -1)]
    [InlineData(1, 0)]
    [InlineData(3.5f, 2)]
    [InlineData(7, 4)]
    public void TiersFromStars(float stars, int tier) =>
        Assert.Equal(tier, GameVariables.GetBattleChestTierFromStarValue(stars));

    [Fact]
    public void RaritiesChangeWithTheLevel()
    {
        var chances = Variables.GetChestCollectableRarityChances(2, 10);
        Assert.Equal([55.9f, 33, 11, 0.1f, 0, 0], chances.Select(chance => chance.Weight));
        Assert.Equal([.. Enumerable.Range(0, 6).Select(r => (RarityType)r)], chances.Select(chance => chance.Data));
    }

    [Theory]
    [InlineData("Rune", 9, 1)]
    [InlineData("Rune", 10, 2)]
    [InlineData("Rune", 39, 4)]
    [InlineData("Rune", 40, 5)]
    [InlineData("Relic", 40, 4)]
    public void QualitiesGrowWithTheLevel(string resource, int level, int qualities) =>
        Assert.Equal(qualities, Variables.GetChestResourceQualityChances(resource, level)!.Length);

    [Fact]
    public void AResourceMayLackARow() =>
        Assert.Null(GameVariables.Read("""{ "ChestQualityChances": { "Rune": [[{ "Data": 0, "Weight": 1 }]] } }""")
            .GetChestResourceQualityChances("Rune", 15));

    [Theory]
    [InlineData(0, null)]
    [InlineData(1, -4)]
    [InlineData(120, -4)]
    [InlineData(121, -8)]
    public void AMissionCanBeFinishedForFood(long seconds, int? value)
    {
        var cost = Variables.GetResourceChangeCostToCompleteMission(seconds);
        Assert.Equal((value, value == null ? null : "Food"), (cost?.Value, cost?.ResourceType));
    }

    [Theory]
    [InlineData(2, 0.25f, 16200)]
    [InlineData(0, 0.0001f, 3599)] // 0.36 seconds round up
    public void MinionsShortenMissions(int tier, float speed, int seconds) =>
        Assert.Equal(seconds, Variables.GetChestMissionTime(tier, speed));
}
