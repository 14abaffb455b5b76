namespace Ostrevan.Game.Tests.Variables;

/// <summary>Tables that tell a rank from a level or a total.</summary>
public class RankTests
{
    [Theory]
    [InlineData(5, 0)]
    [InlineData(15, 1)]
    [InlineData(16, 2)]
    [InlineData(51, 5)]
    public void CollectableRarities(int level, int rarity) =>
        Assert.Equal(rarity, GameVariables.Inst.GetRarityForLevel(level));

    [Theory]
    [InlineData(5, 0)]
    [InlineData(6, 1)]
    [InlineData(50, 5)]
    [InlineData(51, 0)]
    public void FollowerRarities(int level, int rarity) =>
        Assert.Equal(rarity, GameVariables.GetFollowerRarityByLevel(level));

    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 1)]
    [InlineData(90, 5)]
    public void CitadelRarities(int level, int rarity) =>
        Assert.Equal(rarity, GameVariables.GetCitadelRarityByLevelIndex(level));

    [Theory]
    [InlineData(-101, -1)]
    [InlineData(-1, 0)]
    [InlineData(0, 1)]
    [InlineData(100, 6)]
    public void StandingBands(int standing, int band) => Assert.Equal(band, GameVariables.GetNPCStandingIndex(standing));

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(59, 0)]
    [InlineData(60, 1)]
    [InlineData(100000, 11)]
    public void VipLevels(int experience, int level) => Assert.Equal(level, GameVariables.Inst.GetVIPLevel(experience));
}
