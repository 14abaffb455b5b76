namespace Ostrevan.Game.Tests.Data;

public class MinionTests
{
    [Theory]
    [InlineData(25, 2, 20 + 35, 20 + 20, 20)]
    [InlineData(50, 0, 60, 20, 0)]
    [InlineData(25, 9, 35, 20, 0)]
    public void StatsGrowWithLevelAndRarity(int level, int rarity, int might, int speed, int cunning)
    {
        var minion = new MinionDataProgress(500000, level, rarity, 7, 0, false);
        Assert.Equal((might, speed, cunning), (minion.Might, minion.Speed, minion.Cunning));
        Assert.Equal((7, level), (minion.Id, minion.ActualLevel));
    }

    [Fact]
    public void AnUnknownRarityRequiresNoLevel() =>
        Assert.Equal(0, new MinionDataProgress { CurrentRarity = 9 }.LevelRequirement);

    [Theory]
    [InlineData(5, 7, 7, "Might", 5)]
    [InlineData(5, 7, 6, "Speed", 7)]
    [InlineData(5, 7, 8, "Cunning", 8)]
    public void OneStatStandsOut(int might, int speed, int cunning, string name, int value)
    {
        new MinionDataProgress { Might = might, Speed = speed, Cunning = cunning }
            .GetPrimaryStat(out var primary, out var primaryValue);
        Assert.Equal((name, value), (primary, primaryValue));
    }
}
