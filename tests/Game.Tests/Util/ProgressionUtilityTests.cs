namespace Ostrevan.Game.Tests.Util;

public class ProgressionUtilityTests
{
    [Theory]
    [InlineData(-5, 1)]
    [InlineData(59, 1)]
    [InlineData(60, 2)]
    [InlineData(150, 3)]
    [InlineData(38220, 50)]
    [InlineData(long.MaxValue, 50)]
    public void ExperienceMakesHeroLevels(long xp, int level) =>
        Assert.Equal(level, ProgressionUtility.Hero.XpToLevel(xp));

    [Theory]
    [InlineData(30, 0.5f)]
    [InlineData(60, 0f)]
    [InlineData(38220, 1f)]
    public void HeroProgressIsTheShareOfTheStep(long xp, float progress) =>
        Assert.Equal(progress, ProgressionUtility.Hero.CurrentLevelProgress(xp));

    [Fact]
    public void HeroLevelsAreClamped()
    {
        Assert.Equal(30, ProgressionUtility.Hero.GetXpForLevel(0));
        Assert.Equal(0, ProgressionUtility.Hero.LevelToTotalXp(1));
        Assert.Equal(ProgressionUtility.Hero.LevelToTotalXp(50), ProgressionUtility.Hero.LevelToTotalXp(60));
    }

    [Fact]
    public void CitadelLevelsStartAtZero()
    {
        Assert.Equal(540f / 1081f, ProgressionUtility.Citadel.CurrentLevelProgress(0, 540));
        Assert.Equal(0, ProgressionUtility.Citadel.GetTotalXpForLevel(-3));
        Assert.Equal(2184, ProgressionUtility.Citadel.GetTotalXpForLevel(2));
    }

    [Theory]
    [InlineData(9, CitadelSkillGroup.IceSkill)]
    [InlineData(14, CitadelSkillGroup.OffenseSkill)]
    [InlineData(6, CitadelSkillGroup.DarkSkill)]
    public void CitadelLevelsRaiseTheSkillGroupsInTurn(int level, CitadelSkillGroup expected) =>
        Assert.Equal(expected, ProgressionUtility.Citadel.GetSkillGroupForLevelUp(level));
}
