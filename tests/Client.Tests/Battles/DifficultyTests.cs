using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

public sealed class DifficultyTests(ServerContentFixture fixture)
{
    /// <summary>A party of four meets so many in a dungeon.</summary>
    const int MostEnemies = 6;

    /// <summary>None who comes is weaker, and somebody is stronger. Only a hero of level 1 has nobody below them.</summary>
    [Theory]
    [InlineData(BattleData.Type.Skirmish)]
    [InlineData(BattleData.Type.Dungeon)]
    public void EachDifficultyIsHarderThanTheOneBefore(BattleData.Type type)
    {
        for (var hero = 2; hero <= GameVariables.Inst.MaxHeroLevel; hero++)
            for (var count = 1; count <= MostEnemies; count++)
                for (var difficulty = 1; difficulty < GameVariables.Inst.MaxDifficulties; difficulty++)
                {
                    var (before, now) = (GetLevels(difficulty - 1, hero, count, type), GetLevels(difficulty, hero, count, type));
                    Assert.True(
                        now.Sum() > before.Sum() && !now.Where((level, place) => level < before[place]).Any(),
                        $"Level {hero}, difficulty {difficulty}: {string.Join(", ", before)} are followed by {string.Join(", ", now)}.");
                }
    }

    /// <summary>Up to the last one whom a full party meets at the highest difficulty.</summary>
    [Fact]
    public void WhoeverHasAHigherLevelIsStronger()
    {
        var party = GameVariables.Inst.Party;
        var highest = DataManager<GearScoreData>.Inst!.AllData!.Max(row =>
            row.GetCoOpEnemyLevel(0, numEnemies: 1, BattleData.Type.Dungeon, party.MaxPartySize, party));
        foreach (var enemy in DataManager<CharacterData>.Inst!.AllData!.Where(row => CharacterData.IsInEnemyCharacterIdRange(row.Id)))
            for (var level = 2; level <= highest; level++)
            {
                var (before, now) = (GetStrength(enemy, level - 1), GetStrength(enemy, level));
                Assert.True(now.Life > before.Life && now.Damage >= before.Damage, $"{enemy.FileBase} {level}: {before}, {now}");
            }
    }

    /// <summary>By whoever thinks, and has gear as good as the enemies'.</summary>
    [Fact]
    public void TheHardestDungeonsCanBeWon()
    {
        var heroLevel = GameVariables.Inst.MaxHeroLevel;
        var last = GameVariables.Inst.MaxDifficulties - 1;
        var fights = ChosenFights.Play(
            fixture.Content, ChosenFights.Dungeons, last, heroLevel, times: (int)ProfessionType.NumProfession,
            gearScore: GearScoreDataManager.GetDataByDifficultyIndex(last, heroLevel).GearScoreMax);
        Assert.InRange(fights.Won(), 0.75, 1);
    }

    /// <summary>Nobody chooses how hard the day's last one is. Heroes leap ahead from 46 on, and so do the enemies.</summary>
    [Theory]
    [InlineData(6)]
    [InlineData(8)]
    [InlineData(25)]
    [InlineData(45)]
    [InlineData(46)]
    [InlineData(47)]
    [InlineData(48)]
    [InlineData(49)]
    [InlineData(50)]
    public void TheHardestChallengeOfTheDayCanBeWon(int heroLevel)
    {
        const int Fights = 36;
        var level = FindHardestChallenge(heroLevel);
        foreach (var battles in new[] { ChosenFights.Skirmishes, ChosenFights.Dungeons })
            Assert.InRange(Enumerable.Range(1, Fights).AsParallel().Select(time => SampleFight.Play(
                ChosenFights.Match(battles[time % battles.Length], level), level, time % (int)ProfessionType.NumProfession, heroLevel,
                (uint)time, think: true, fixture.Content)).Won(), 0.5, 1);
    }

    /// <summary>Good gear counts against all of them.</summary>
    [Fact]
    public void NoEnemyHasMoreGearThanAHeroCanHave()
    {
        var best = SampleHeroes.Create(characterId: 1, GameVariables.Inst.MaxHeroLevel, gearScore: int.MaxValue).GearScore;
        Assert.All(DataManager<GearScoreData>.Inst!.AllData!, row => Assert.InRange(row.GearScoreMax, row.GearScoreMin, best));
    }

    /// <summary>Heroes do not grow evenly: with each rarity of their gear they leap ahead, most of all from 46 on.</summary>
    [Theory]
    [InlineData(26, 30)]
    [InlineData(36, 41)]
    [InlineData(43, 47)]
    [InlineData(48, 50)]
    public void WhoTakesAnyMatchLosesSomeHardHunts(int fromLevel, int toLevel)
    {
        const int Hard = 2, Times = 15;
        var fights =
            from hunt in ChosenFights.Hunts
            from time in Enumerable.Range(0, Times)
            let heroLevel = fromLevel + time % (toLevel - fromLevel + 1)
            let level = GearScoreDataManager.GetDataByDifficultyIndex(Hard, heroLevel)
            let heroId = time % (int)ProfessionType.NumProfession
            select SampleFight.Play(
                ChosenFights.Match(hunt, level), level, heroId, heroLevel, (uint)(time + hunt.Id), think: false, fixture.Content);
        Assert.InRange(fights.Won(), 0.3, 0.8);
    }

    static GearScoreData FindHardestChallenge(int heroLevel)
    {
        GameVariables.GetChallengeBattleLevelRange(GameVariables.Inst.MaxChallengeSlots - 1, heroLevel, out _, out var highest);
        return GearScoreDataManager.GetDataByLevel(
            DataManager<DailyBattleData>.Inst!.AllData!.Where(record => record.Level <= highest).Max(record => record.Level));
    }

    static int[] GetLevels(int difficulty, int heroLevel, int count, BattleData.Type type)
    {
        var row = GearScoreDataManager.GetDataByDifficultyIndex(difficulty, heroLevel);
        return [.. Enumerable.Range(0, count).Select(place => row.GetEnemyLevel(place, count, type))];
    }

    static (int Life, int Damage) GetStrength(CharacterData enemy, int level)
    {
        var stats = new CharacterDataProgress(enemy, level, gearScore: 0, ignoreSpells: true).ProgressionStats!;
        return (stats.GetMaxLife(applyLifeBonus: true), stats.Damage);
    }
}
