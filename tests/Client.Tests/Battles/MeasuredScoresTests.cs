using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using Ostrevan.Adventure;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>The word for how hard a fight is comes from fights.</summary>
public sealed partial class MeasuredScoresTests(ServerContentFixture fixture)
{
    const int Difficulties = 3;

    static MeasuredChoice[] Choices =>
    [
        MeasuredChoice.Skirmishes, MeasuredChoice.Dungeons, MeasuredChoice.Hunts, MeasuredChoice.SeasonSkirmishes,
        MeasuredChoice.SeasonDungeons,
    ];

    /// <summary>Who adds a fight measures it.</summary>
    [Fact]
    public void EachFightIsMeasured()
    {
        var battles = StoryMeasure.FindBattles().Where(battle => !MeasuredScores.OfStory(battle, heroLevel: 1).IsMeasured)
            .Select(battle => $"{battle.Id}");
        var stops =
            from file in fixture.Content.List("Adventure")
            let id = int.Parse(Digits().Match(Path.GetFileName(file)).Value, CultureInfo.InvariantCulture)
            from node in AdventureDataManager.Deserialize(fixture.Content.Read(file), id).NodeGroups!.SelectMany(part => part.Nodes!)
            from fight in node.StepData!.OfType<NodeStepBattle>()
            where fight.GetRules().Worth?.Length != Difficulties
            select $"{node.Id} on map {id}";
        var events = EventMeasure.FindEvents(fixture.Content)
            .Where(found => MeasuredScores.Inst.Events.GetValueOrDefault(found.BattleId)?.Length != GameVariables.Inst.LiveEvent.NumTiers)
            .Select(found => $"live event {found.EventId}");
        Assert.Empty(battles.Concat(stops).Concat(events));
        Assert.Equal(GameVariables.Inst.KingdomDefenseMaxTier, MeasuredScores.Inst.Defenses.Length);
        Assert.All(Choices, kind => Assert.True(kind.Tell(GearScoreDataManager.GetDataByLevel(1), 1).IsMeasured));
    }

    /// <summary>For heroes who think, in the usual gear of their level. They have other luck than those by whom all was measured.</summary>
    [Fact]
    public void TheWordTellsHowOftenAFightIsWon()
    {
        const int Times = 5, Elsewhere = 100_000;
        int[] heroLevels = [12, 20, 28, 36, 44, 50];
        var chosen =
            from kind in Choices
            from heroLevel in heroLevels
            from difficulty in Enumerable.Range(0, heroLevel == heroLevels[^1] ? GameVariables.Inst.MaxDifficulties : Difficulties)
            let told = kind.Tell(GearScoreDataManager.GetDataByDifficultyIndex(difficulty, heroLevel), heroLevel)
            from fight in kind.Play(difficulty, heroLevel, Times, Elsewhere + heroLevel * Times, fixture.Content)
            select fight with { EnemyGearScore = told.GearScore };
        AssertWords(chosen);
    }

    /// <summary>In a season everybody chooses when to go on.</summary>
    [Fact]
    public void TheWordHoldsForWhoeverComesEarlyToASeason()
    {
        const int Times = 9;
        AssertWords(new[] { 1, 3, 5 }.SelectMany(early => OtherBattles.PlaySeasons(fixture.Content, Times, levelsEarly: early)));
    }

    /// <summary>Also for those for whose level it is not.</summary>
    [Fact]
    public void TheWordHoldsForWhoeverComesToAnAdventure()
    {
        const int Times = 6, Elsewhere = 1000;
        var measure = new AdventureMeasure(fixture.Content);
        AssertWords(
            from adventure in DataManager<AdventureEventData>.Inst!.AllData!.DistinctBy(adventure => adventure.GetAdventureId())
            let map = measure.ReadMap(adventure)
            from slot in Enumerable.Range(0, Difficulties)
            from heroLevel in new[] { 12, 18, 22, 27, 31, 38, 46 }
            from seed in Enumerable.Range(Elsewhere + heroLevel * Times, Times)
            from stop in measure.Walk(adventure, map, slot, heroLevel, seed)
            select stop.Fight);
    }

    /// <summary>Also with the wounds of the fights before, and for a hero who is not the player's best.</summary>
    [Fact]
    public void TheWordHoldsInLiveEvents()
    {
        const int Times = 18, Elsewhere = 100_000;
        (int Tier, int HeroLevel)[] places = [(1, 12), (3, 17), (5, 27), (8, 46), (9, 50)];
        var measure = new EventMeasure(fixture.Content);
        AssertWords(
            from liveEvent in EventMeasure.FindEvents(fixture.Content)
            from place in places
            from fights in measure.Climb(liveEvent, place.Tier, place.HeroLevel, Times, Elsewhere).Take(4)
            from fight in fights
            select fight);
    }

    /// <summary>For each member, who earns the whole share or doesn't.</summary>
    [Fact]
    public void TheWordHoldsAtAKingdomsWall()
    {
        const int Times = 9, Elsewhere = 100_000;
        var measure = new DefenseMeasure(fixture.Content);
        AssertWords(
            from tier in Enumerable.Range(0, GameVariables.Inst.KingdomDefenseMaxTier)
            from heroLevel in DefenseMeasure.FindLevels(tier)
            from fight in measure.Play(tier, heroLevel, Times, Elsewhere + tier)
            select fight);
    }

    static void AssertWords(IEnumerable<PlayedFight> fights)
    {
        (BattleChallengeDifficulty Word, double Least, double Most)[] expected =
        [
            (BattleChallengeDifficulty.Easy, 0.97, 1), (BattleChallengeDifficulty.Normal, 0.88, 0.985),
            (BattleChallengeDifficulty.Hard, 0.72, 0.92), (BattleChallengeDifficulty.VeryHard, 0, 0.75),
        ];
        var won = fights.ToLookup(
            fight => (BattleChallengeDifficulty)GameVariables.GetBattleChallengeDifficulty(fight.HeroGearScore, fight.EnemyGearScore),
            fight => fight.IsVictory ? 1.0 : 0);
        Assert.All(expected, word => Assert.InRange(won[word.Word].Average(), word.Least, word.Most));
    }

    /// <summary>Or it would run away from whoever gathers gear to reach it.</summary>
    [Fact]
    public void WhatAFightOfAStoryIsWorthNeverRisesWithTheHero()
    {
        var fights = MeasuredScores.Inst.Battles.Concat(MeasuredScores.Inst.Stops[StoryMeasure.SeasonMap]);
        Assert.All(fights.SelectMany(fight => fight.Value), byLevel => Assert.Equal(byLevel.Values.OrderDescending(), byLevel.Values));
    }

    /// <summary>For every hero, not only where it was measured.</summary>
    [Fact]
    public void ALaterDifficultyIsToldAsHarder()
    {
        var scores = MeasuredScores.Inst;
        SortedList<int, int>[][] fights =
        [
            .. scores.Battles.Values, .. scores.Stops.Values.SelectMany(stops => stops.Values),
            .. scores.Events.Values.SelectMany(tiers => tiers), scores.Defenses,
        ];
        for (var heroLevel = 1; heroLevel <= GameVariables.Inst.MaxHeroLevel; heroLevel++)
            Assert.All(fights, byDifficulty =>
            {
                int[] told = [.. byDifficulty.Select(byLevel => MeasuredScores.Find(byLevel, heroLevel))];
                Assert.Equal(told.Distinct().Order(), told);
            });
    }

    /// <summary>For every hero, also between the difficulties and below them, where the day's challenges lie.</summary>
    [Fact]
    public void WhatIsHarderIsToldAsHarder()
    {
        const int Apart = 5;
        foreach (var kind in new[] { MeasuredChoice.Skirmishes, MeasuredChoice.Dungeons })
            for (var heroLevel = 1; heroLevel <= GameVariables.Inst.MaxHeroLevel; heroLevel++)
            {
                int[] told = [.. DataManager<GearScoreData>.Inst!.AllData!.Select(level => kind.Tell(level, heroLevel).GearScore)];
                Assert.Equal(told.Order(), told);
                Assert.All(told.Zip(told.Skip(Apart)), pair => Assert.True(pair.First < pair.Second, $"{heroLevel}: {pair}"));
            }
    }

    /// <summary>Whoever gathers gear for a difficulty sees its number grow as evenly as the hero. Beginners' gear grows faster.</summary>
    [Fact]
    public void WhatADifficultyIsWorthNeverLeapsAhead()
    {
        const int FromLevel = 13;
        const double MostGrowth = 1.15;
        var leaps =
            from kind in new[] { MeasuredChoice.Skirmishes, MeasuredChoice.Dungeons }
            from difficulty in Enumerable.Range(0, Difficulties)
            from heroLevel in Enumerable.Range(FromLevel, GameVariables.Inst.MaxHeroLevel - FromLevel + 1)
            let before = Tell(kind, difficulty, heroLevel - 1)
            let now = Tell(kind, difficulty, heroLevel)
            where now < before || now > MostGrowth * before
            select $"difficulty {difficulty}, level {heroLevel}: {before}, then {now}";
        Assert.Empty(leaps);

        static int Tell(MeasuredChoice kind, int difficulty, int heroLevel) =>
            kind.Tell(GearScoreDataManager.GetDataByDifficultyIndex(difficulty, heroLevel), heroLevel).GearScore;
    }

    /// <summary>What they have on makes how hard they hit, and players are told.</summary>
    [Fact]
    public void EnemiesWearWhatIsTold()
    {
        const int HeroLevel = 50;
        foreach (var (kind, battleLevel) in Choices.SelectMany(kind => new[] { 20, 58 }.Select(level => (kind, level))))
        {
            var level = GearScoreDataManager.GetDataByLevel(battleLevel);
            var battle = kind.Prepare(kind.Battles[^1], level);
            using var host = new BattleHost(battle, level, fixture.Content, seed: 1);
            var worn = kind.Tell(level, HeroLevel).Worn;
            Assert.All(host.Instance.PuzzleCharacters, enemy => Assert.Equal(worn, enemy.CharacterProgress!.GearScore));
        }
    }

    [Theory(Explicit = true)]
    [InlineData("stories")]
    [InlineData("choices")]
    [InlineData("adventures")]
    [InlineData("events")]
    [InlineData("defenses")]
    public void MeasureFights(string part)
    {
        var wanted = Environment.GetEnvironmentVariable("MEASURE_FIGHTS");
        var isWanted = wanted == "all" || wanted?.Split(',').Contains(part) == true;
        Assert.SkipUnless(isWanted, $"MEASURE_FIGHTS={part} measures these fights anew, and all measures all.");
        var scores = MeasuredScores.Inst;
        if (part == "stories") new StoryMeasure(fixture.Content).Measure(scores);
        if (part == "choices") new FightMeasure(fixture.Content).MeasureChoices(scores);
        if (part == "adventures") WriteGearNeeded(new AdventureMeasure(fixture.Content).Measure(scores));
        if (part == "events") new EventMeasure(fixture.Content).Measure(scores);
        if (part == "defenses") new DefenseMeasure(fixture.Content).Measure(scores);
        File.WriteAllText(SourceOf(MeasuredScores.DataAddress), Format(JToken.FromObject(scores), "") + "\n");
    }

    static void WriteGearNeeded(Dictionary<int, int[]> byAdventure)
    {
        var file = SourceOf(AssetAddressConstants.EventAdventureDataJsonAddress);
        File.WriteAllLines(file, File.ReadAllLines(file).Select(line => AdventureId().Match(line) is { Success: true } found
            ? GearNeeded().Replace(line, string.Join(", ", byAdventure[int.Parse(found.Value, CultureInfo.InvariantCulture)])) : line));
    }

    /// <summary>Short lists on one line.</summary>
    static string Format(JToken token, string indent)
    {
        if (token is not JContainer container || container.Children().All(child => child is JValue or JProperty { Value: JValue }))
            return WriteOnOneLine(token);
        if (WriteOnOneLine(token) is { Length: <= 120 } line) return line;
        var inner = indent + "  ";
        var parts = container.Children().Select(child => inner + (child is JProperty named
            ? $"\"{named.Name}\": {Format(named.Value, inner)}" : Format(child, inner)));
        var (open, close) = token is JObject ? ('{', '}') : ('[', ']');
        return $"{open}\n{string.Join(",\n", parts)}\n{indent}{close}";
    }

    static string WriteOnOneLine(JToken token) =>
        token.ToString(Newtonsoft.Json.Formatting.None).Replace(",", ", ").Replace(":", ": ");

    static string SourceOf(string address, [CallerFilePath] string file = "") =>
        Path.Combine(Path.GetDirectoryName(file)!, "../../../content", address);

    [GeneratedRegex("\\d+")]
    private static partial Regex Digits();

    [GeneratedRegex("(?<=\"AdventureId\": )\\d+")]
    private static partial Regex AdventureId();

    [GeneratedRegex("(?<=\"DifficultyGearScoresMax\": \\[)[^\\]]*")]
    private static partial Regex GearNeeded();
}
