using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>A difficulty that players choose holds everywhere, and for each kind of enemy. <see cref="StrengthMeasurement"/> sets what
/// these look after.</summary>
public sealed class ChosenDifficultyTests(ServerContentFixture fixture)
{
    static int Hero => GameVariables.Inst.MaxHeroLevel;
    static int Last => GameVariables.Inst.MaxDifficulties - 1;

    [Fact]
    public void NoChapterAndNoSkirmishIsTheEasyOne()
    {
        const int Times = 18;
        const float MostApart = 0.25f;
        var fights = ChosenFights.Play(fixture.Content, ChosenFights.Skirmishes, Last - 2, Hero, Times);
        var chapters = ChosenFights.SkirmishesOfChapters
            .Select(chapter => fights.Where(fight => chapter.Any(battle => battle.Id == fight.BattleId)).Won()).ToArray();
        Assert.InRange(chapters.Max() - chapters.Min(), 0, 0.15);
        // So few fights tell it better than how many of them are won.
        var usual = fights.Average(fight => fight.LifeLeft);
        Assert.All(fights.GroupBy(fight => fight.BattleId),
            own => Assert.InRange(own.Average(fight => fight.LifeLeft), usual - MostApart, usual + MostApart));
    }

    [Theory]
    [InlineData(BattleData.Type.Skirmish)]
    [InlineData(BattleData.Type.Dungeon)]
    public void EachBattleOfASeasonIsAsHardAsThoseOfTheStory(BattleData.Type type)
    {
        const int Times = 18;
        var usual = Play(type.IsDungeon() ? ChosenFights.Dungeons : ChosenFights.Skirmishes);
        var stops = ChosenFights.FindStopsOfSeasons(fixture.Content).Select(stop => stop.Rules.CreateBattleData());
        double[] won = [.. ChosenFights.OfSeasons.Concat(stops).Where(battle => battle.IsDungeon == type.IsDungeon())
            .Select(battle => Play(battle))];
        Assert.InRange(won.Average(), usual - 0.1, usual + 0.1);
        Assert.All(won, one => Assert.InRange(one, usual - 0.3, usual + 0.3));

        double Play(params BattleData[] battles) => ChosenFights.Play(fixture.Content, battles, Last - 2, Hero, Times).Won();
    }

    [Fact]
    public void TheLastDifficultiesAreHarderAndHarderAndReadyForTheBestGear()
    {
        var won = new[] { Last - 6, Last - 3, Last }.Select(difficulty => Play(difficulty)).ToArray();
        Assert.Equal(won.OrderDescending(), won);
        Assert.InRange(won[^1], 0.3, 0.5);
        Assert.InRange(Play(Last, gearScore: int.MaxValue), 0.85, 1);

        double Play(int difficulty, int? gearScore = null) =>
            ChosenFights.Play(fixture.Content, ChosenFights.Skirmishes, difficulty, Hero, times: 6, gearScore: gearScore).Won();
    }

    /// <summary>Whatever the level: heroes leap ahead with each rarity of their gear.</summary>
    [Theory]
    [InlineData(false, 10, 2)]
    [InlineData(false, 25, 2)]
    [InlineData(false, 45, 2)]
    [InlineData(true, 10, 2)]
    [InlineData(true, 25, 2)]
    [InlineData(true, 45, 2)]
    public void WhoeverThinksWinsWhatOthersOftenLose(bool isDungeon, int heroLevel, int difficulty)
    {
        const int Fights = 144;
        var battles = isDungeon ? ChosenFights.Dungeons : ChosenFights.Skirmishes;
        Assert.InRange(Play(think: true), 0.7, 1);
        Assert.InRange(Play(think: false), 0.25, 0.7);

        double Play(bool think) =>
            ChosenFights.Play(fixture.Content, battles, difficulty, heroLevel, Fights / battles.Length, think).Won();
    }

    /// <summary>Neither a walk nor a wall. Up to the last levels, whose heroes leap ahead.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADifficultyIsAsHardForHeroesOfAllLevels(bool isDungeon)
    {
        const int Normal = 1, Hard = 2, Fights = 108;
        var battles = isDungeon ? ChosenFights.Dungeons : ChosenFights.Skirmishes;
        foreach (var heroLevel in new[] { 9, 16, 23, 30, 37, 44 })
        {
            var normal = Play(Normal);
            var hard = Play(Hard);
            Assert.True(
                normal is { Won: > 0.86, Left: > 0.4 and < 0.8 } && hard is { Won: > 0.72 and < 0.98, Left: > 0.28 and < 0.6 }
                && hard.Left < normal.Left, $"Level {heroLevel}: {normal}, then {hard}");

            (double Won, double Left) Play(int difficulty)
            {
                var fights = ChosenFights.Play(fixture.Content, battles, difficulty, heroLevel, Fights / battles.Length);
                return (fights.Won(), fights.Average(fight => fight.LifeLeft));
            }
        }
    }

    /// <summary>What is right at the last difficulties may be too much for them.</summary>
    [Fact]
    public void NoHardBattleIsAWallForYoungHeroes()
    {
        const int Hard = 2, Times = 18;
        BattleData[] battles = [.. ChosenFights.Skirmishes, .. ChosenFights.Dungeons, .. ChosenFights.OfSeasons];
        var fights = new[] { 12, 25, 36 }.SelectMany(
            heroLevel => ChosenFights.Play(fixture.Content, battles, Hard, heroLevel, Times)).ToLookup(fight => fight.BattleId);
        Assert.All(battles, battle => Assert.InRange(fights[battle.Id].Won(), 0.6, 1));
    }

    /// <summary>Also where heroes have just leapt ahead, or are about to.</summary>
    [Theory]
    [InlineData(false, 25)]
    [InlineData(false, 35)]
    [InlineData(false, 48)]
    [InlineData(false, 50)]
    [InlineData(true, 27)]
    [InlineData(true, 30)]
    public void ANormalFightIsNeitherAWalkNorAWall(bool isDungeon, int heroLevel)
    {
        const int Normal = 1, Fights = 324;
        var battles = isDungeon ? ChosenFights.Dungeons : ChosenFights.Skirmishes;
        var fights = ChosenFights.Play(fixture.Content, battles, Normal, heroLevel, Fights / battles.Length);
        Assert.InRange(fights.Won(), 0.93, 1);
        Assert.InRange(fights.Average(fight => fight.LifeLeft), 0.5, 0.72);
    }

    /// <summary>Also right before heroes leap ahead.</summary>
    [Theory]
    [InlineData(20)]
    [InlineData(39)]
    [InlineData(44)]
    public void WhoeverThinksSeldomLosesANormalDungeon(int heroLevel)
    {
        const int Normal = 1, Times = 27;
        Assert.InRange(ChosenFights.Play(fixture.Content, ChosenFights.Dungeons, Normal, heroLevel, Times).Won(), 0.9, 1);
    }

    /// <summary>Whatever makes them weaker.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(25)]
    [InlineData(50)]
    public void NobodyStrikesForNothing(int heroLevel)
    {
        const int Hard = 2;
        const double Felt = 0.005;
        var life = SampleHeroes.Create(characterId: 1, heroLevel).CurrentStats!.GetMaxLife(applyLifeBonus: true);
        var level = GearScoreDataManager.GetDataByDifficultyIndex(Hard, heroLevel);
        var tooSoft =
            from battle in ChosenFights.Skirmishes.Concat(ChosenFights.Dungeons)
            from id in battle.GetAllEnemyIds()
            let blow = BattleEnemy.Create(ChosenFights.Match(battle, level), level, id, level.Level).CurrentStats!.Damage
            where blow < Felt * life
            select $"{id} in {battle.Id}: {blow} of {life}";
        Assert.Empty(tooSoft);
    }

    /// <summary>In turns, and in what they take of the hero's life.</summary>
    [Theory]
    [InlineData(20, 1)]
    [InlineData(30, 1)]
    [InlineData(50, 6)]
    public void InDungeonsTheBossIsWorseThanTheGuardAndTheGuardThanOthers(int heroLevel, int difficulty)
    {
        // Whoever is ahead of both loses a hundredth or two to either of them, by luck.
        const double Scratch = 0.02;
        foreach (var dungeon in ChosenFights.Dungeons)
        {
            var seen = Watch(dungeon, dungeon.GetGearScoreDataForBattle(difficulty, heroLevel), heroLevel);
            var others = Sum(seen.Where(enemy => enemy.Id != dungeon.MiniBossId && enemy.Id != dungeon.BossId));
            var guard = Sum(seen.Where(enemy => enemy.Id == dungeon.MiniBossId));
            var boss = Sum(seen.Where(enemy => enemy.Id == dungeon.BossId));
            Assert.True(
                others.Turns < guard.Turns && guard.Turns < boss.Turns && others.Life < guard.Life + Scratch && guard.Life < boss.Life,
                $"{dungeon.Id}: {others}, {guard}, {boss}");
        }

        static (double Turns, double Life) Sum(IEnumerable<EnemyWatch.Note> seen) =>
            (seen.Average(enemy => enemy.Turns), seen.Average(enemy => enemy.LifeTaken));
    }

    /// <summary>Or answers would not pay. Whose battle has a rule of its own shows no signs.</summary>
    [Fact]
    public void BossesAnnounceMostOfWhatTheyTake()
    {
        const string WithoutSigns = "Boss";
        (int HeroLevel, int Difficulty)[] heroes = [(12, 2), (25, 2), (45, 2), (50, 8)];
        int[] bosses = [.. DataManager<CharacterData>.Inst!.AllData!
            .Where(kind => kind is { MatchedStrength.IsPatient: true, AIScriptFileBase: not WithoutSigns }).Select(kind => kind.Id)];
        var seen = (
            from battle in ChosenFights.Skirmishes.Concat(ChosenFights.Dungeons).Concat(ChosenFights.OfSeasons)
            where battle.GetAllEnemyIds().Intersect(bosses).Any()
            from hero in heroes
            from enemy in Watch(battle, battle.GetGearScoreDataForBattle(hero.Difficulty, hero.HeroLevel), hero.HeroLevel)
            select enemy).ToLookup(enemy => enemy.Id);
        Assert.All(bosses, boss =>
            Assert.InRange(seen[boss].Sum(enemy => enemy.LifeAnnounced) / seen[boss].Sum(enemy => enemy.LifeTaken), 0.5, 1));
    }

    /// <summary>On hard, by the kind of enemy. What hurts more has a sign, so that there is an answer.</summary>
    [Theory]
    [InlineData(12)]
    [InlineData(25)]
    [InlineData(36)]
    public void ASpellTakesAboutAQuarterOfTheHerosLifeAtMostAndNeverHalfOfIt(int heroLevel)
    {
        const int Hard = 2;
        const double Most = 0.26, Never = 0.5;
        var seen =
            from battle in ChosenFights.Skirmishes.Concat(ChosenFights.Dungeons)
            from enemy in Watch(battle, battle.GetGearScoreDataForBattle(Hard, heroLevel), heroLevel)
            from life in enemy.Spells
            select (enemy.Id, Life: life);
        Assert.All(seen.GroupBy(spell => spell.Id, spell => spell.Life), spells =>
        {
            Assert.InRange(spells.Average(), 0, Most);
            Assert.InRange(spells.Max(), 0, Never);
        });
    }

    EnemyWatch.Note[] Watch(BattleData dungeon, GearScoreData level, int heroLevel)
    {
        const int Times = 27;
        return [.. Enumerable.Range(1, Times).AsParallel().SelectMany(time =>
        {
            var watch = new EnemyWatch();
            SampleFight.Play(
                ChosenFights.Match(dungeon, level), level, time % (int)ProfessionType.NumProfession, heroLevel, (uint)time, think: true,
                fixture.Content, watch: watch.See);
            return watch.Seen;
        })];
    }
}
