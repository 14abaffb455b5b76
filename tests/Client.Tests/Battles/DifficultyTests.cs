using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

public sealed class DifficultyTests
{
    [Fact]
    public void NoDifficultyIsEasierThanTheOneBefore()
    {
        for (var hero = 1; hero <= GameVariables.Inst.MaxHeroLevel; hero++)
        {
            int[] levels = [.. Enumerable.Range(0, GameVariables.Inst.MaxDifficulties)
                .Select(difficulty => GameVariables.GetBattleDifficultyLevel(difficulty, hero))];
            Assert.Equal(levels.Order(), levels);
        }
    }

    /// <summary>Good gear counts against all of them.</summary>
    [Fact]
    public void NoEnemyHasMoreGearThanAHeroCanHave()
    {
        var best = SampleHeroes.Create(characterId: 1, GameVariables.Inst.MaxHeroLevel, gearScore: int.MaxValue).GearScore;
        Assert.All(DataManager<GearScoreData>.Inst!.AllData!, row => Assert.InRange(row.GearScoreMax, row.GearScoreMin, best));
    }
}
