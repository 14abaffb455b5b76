using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

public sealed class DifficultyTests(ServerContentFixture fixture)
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
    /// <summary>From 46 on gear is of the highest rarity, and heroes grow faster than their levels tell.</summary>
    [Theory]
    [InlineData(40)]
    [InlineData(45)]
    [InlineData(50)]
    public void WhoTakesAnyMatchLosesSomeHardHunts(int heroLevel)
    {
        const int Hard = 2, Times = 5;
        var level = GearScoreDataManager.GetDataByDifficultyIndex(Hard, heroLevel);
        var hunts = DataManager<HuntData>.Inst!.AllData!.SelectMany(hunt => hunt.Battles!).Select(battle => battle.BattleId).Distinct();
        var fights = from hunt in hunts from seed in Enumerable.Range(1, Times) select SampleFight.Play(
            new BattleData(DataManager<BattleData>.Get(hunt)!) { PlayerFacingLevel = level.Level }, level,
            seed % (int)ProfessionType.NumProfession, heroLevel, (uint)(seed + hunt), think: false, fixture.Content);
        Assert.InRange(fights.Average(fight => fight.IsVictory ? 1.0 : 0), 0.4, 0.9);
    }
}
