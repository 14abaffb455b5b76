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
}
