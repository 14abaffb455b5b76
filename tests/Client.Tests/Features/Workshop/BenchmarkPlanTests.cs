using Ostrevan.Game.Tests.Util;
using Tabletop;
using static Ostrevan.AISettings;
using static Ostrevan.Client.BenchmarkBattleDataTest.BattleDataInitData;

namespace Ostrevan.Client.Tests.Features.Workshop;

/// <summary>What benchmarks would play, with nothing told or only half of it.</summary>
public sealed class BenchmarkPlanTests : IDisposable
{
    readonly Engine engine = OneGame.Begin();

    public BenchmarkPlanTests(ServerContentFixture fixture)
    {
        _ = fixture;
        Screens.Register(engine);
        ClientAssetManager.Inst?.Deinit();
        new ClientAssetManager().Init(new SceneObject("Assets").AddComponent<Camera>(), forceInitAssetManager: true);
    }

    public void Dispose() => engine.Close();

    static T Fill<T>(T data) where T : BenchmarkVirtualTest.InitData
    {
        data.InitDefaultValues();
        Assert.Equal((20, 1, BaseBenchmarkReport.OutputFormat.Json), (data.TotalTestTime, data.TestIntervalTime, data.OutputFormat));
        return data;
    }

    [Fact]
    public void EachStepOfTheStoryIsFound()
    {
        var chapter = StoryQuestDataManager.GetStoryQuestDataFromChapterIndex(2)!;
        var (part, steps) = chapter.Parts!.Index().Select(part => (part.Index, part.Item.Steps!)).First(part =>
            part.Item2.Any(BattleData.IsInBattleIdRange));
        var step = Array.FindIndex(steps, BattleData.IsInBattleIdRange);
        var found = new BenchmarkBrisqBattleTest.StoryProgress { BattleId = steps[step] };
        Assert.True(found.InitData());
        Assert.Equal((chapter.Id, part, step, -1), (found.QuestId, found.Part, found.Step, found.Chapter));

        var again = new BenchmarkBrisqBattleTest.StoryProgress { QuestId = found.QuestId, ProgressFlags = found.ProgressFlags };
        Assert.True(again.InitData());
        Assert.Equal(found.ToString(), again.ToString());
    }

    [Fact]
    public void WhatIsNoneOfTheStorysHasNoPlaceThere()
    {
        var elsewhere = new BenchmarkBrisqBattleTest.StoryProgress { BattleId = 499_998, QuestId = 5, Part = 3 };
        Assert.True(elsewhere.InitData());
        Assert.Equal("BattleId 499998 | QuestId -1 Progress Flags -1 | Chapter -1 Part -1 Step -1", $"{elsewhere}");
        Assert.False(new BenchmarkBrisqBattleTest.StoryProgress { BattleId = 0, QuestId = 0, Chapter = 0 }.InitData());
        var behind = new BenchmarkBrisqBattleTest.StoryProgress { Chapter = 99, Part = 1, Step = 1 };
        behind.InitData();
        Assert.Equal(99, behind.Chapter);
    }

    [Theory]
    [InlineData(-5, 1)]
    [InlineData(0, 1)]
    [InlineData(3, 3)]
    public void AStoryBattleIsPlayedAtLeastOnce(int repeats, int expected)
    {
        var data = Fill(new BenchmarkBrisqBattleTest.BenchmarkBrisqBattleInitData { Repeats = repeats });
        Assert.Equal(expected, data.Repeats);
        Assert.Same(GameVariables.Inst.BattleAI.BenchmarkAISettings, Assert.Single(data.AISettings!));
        Assert.Equal($"Testing: {data.Battle}\nRepeats: (1 * {expected})", data.HypothesisStatement);
    }

    /// <summary>Else each would be compared with itself.</summary>
    [Fact]
    public void PlayersWhoAreComparedSlipLessTheMoreTheyKnow()
    {
        string[] names = ["PresetBeginner", "PresetIntermediate", "PresetAdvanced"];
        var players = Fill(new BenchmarkBrisqBattleTest.BenchmarkBrisqBattleInitData
        {
            AISettings = Array.ConvertAll(names, static name => new AISettings { Type = name }),
        }).AISettings!;
        Assert.Equal(names, players.Select(static player => player.Type));
        Assert.Equal(players.DistinctBy(static player => player.FuzzySearchMaxAmount).OrderByDescending(
            static player => player.FuzzySearchMaxAmount), players);
    }

    [Theory]
    [InlineData(2, 1.5, 1.5, 2)]
    [InlineData(-1, 0, 0.75, 1)]
    public void StrengthGoesFromLowToHigh(float min, float max, float low, float high)
    {
        var data = Fill(new BenchmarkBattleDataTest.BattleDataInitData { GearScoreMinMultiplier = min, GearScoreMaxMultiplier = max });
        Assert.Equal((low, high), (data.GearScoreMinMultiplier, data.GearScoreMaxMultiplier));
        Assert.NotEmpty(data.TestBattleIds!);
        Assert.All(data.TestBattleIds!, id => Assert.Matches("^4[0-9]{5}$", id));
        Assert.Single(data.TestSettings!);
    }

    [Fact]
    public void BattlesAreSorted()
    {
        var byStrength = DataManager<BattleData>.Inst!.AllData!.Take(20).OrderByDescending(battle => battle.GetGearScore(0).Level)
            .ThenByDescending(battle => battle.Id).Select(battle => $"{battle.Id}").ToArray();
        string[] ids = [.. byStrength.Reverse()];
        Assert.Same(ids, SortBattleIdsByType(ids, SortBattleIdType.None));
        Assert.Equal(byStrength, SortBattleIdsByType(ids, SortBattleIdType.Level));
        Assert.Equal(ids.Order(), SortBattleIdsByType(ids, SortBattleIdType.Alphabetical));
        Assert.Equal(ids.Order(), SortBattleIdsByType(ids, SortBattleIdType.Shuffle)!.Order());
    }

    [Theory]
    [InlineData(-1, 1, 1)]
    [InlineData(1, 1, 1)]
    [InlineData(3, 3, 3)]
    public void SomeOfManyArePlayed(int wanted, int places, int enemies)
    {
        Assert.Equal(enemies, Fill(new BenchmarkBattleTest.BattleInitData { DefaultNumEnemies = wanted }).TestEnemies!.Length);
        var all = Fill(new BenchmarkEnemiesTest.EnemiesInitData
        {
            DefaultNumEnemies = wanted, DefaultNumEnvironments = wanted, UseOnlyDefaultQualitySettings = false,
        });
        Assert.Equal(places, all.TestEnvironments!.Length);
        Assert.Equal(wanted > 0, all.TestEnemies!.Length == wanted);
        Assert.Equal([null, 0, 1, 2, 3, 4], all.TestSettings!.Select((settings, i) => i == 0 ? null : settings.QualityLevel));
    }

    /// <summary>A list plays the same with several settings.</summary>
    [Fact]
    public void WhatIsPlayedAgainKeepsNoSettingsOfTheFirstTime()
    {
        var data = Fill(new BenchmarkBattleTest.BattleInitData());
        UserPreferences.Settings.GraphicsQualityIndex = 1;
        data.InitDefaultValues();
        Assert.Single(data.TestSettings!).ApplyChanges(out var hasMadeChanges, out _, saveToUserPreferences: false);
        Assert.False(hasMadeChanges);
        Assert.Equal(1, UserPreferences.Settings.GraphicsQualityIndex);
    }

    [Fact]
    public void HeroesAreChosenByWhatIsLeftOpen()
    {
        var any = Fill(new BenchmarkPvPHeroesTest.PvPHeroesInitData { PossibleGenders = [], UseRandomElements = false });
        Assert.Equal(CharacterDataManager.GetAllPlayerCharacterData()!.Length, any.TestHeroes!.Length);
        Assert.Equal(-1, Assert.Single(any.PossibleElements!));
        Assert.Contains(Assert.Single(any.TestWeaponRarities!), new[] { 0, 3, 5 });
        Assert.All(any.TestWeapons!, weapon => Assert.Equal(GearType.Weapon, DataManager<ItemData>.Get(weapon)!.Type));
        var some = Fill(new BenchmarkPvPHeroesTest.PvPHeroesInitData());
        var gender = Assert.Single(some.PossibleGenders!);
        Assert.All(some.TestHeroes!, hero => Assert.Equal(gender, DataManager<CharacterData>.Get(hero)!.Gender));
    }

    [Fact]
    public void TestsAreNamedByWhatTheyPlay() => Assert.Equal(
        [
            "BenchmarkBrisqBattleTest_N/A", "BenchmarkBattleDataTest_400007", "BenchmarkBattleTest_0007_12", "BenchmarkBattleTest_-0001_-1",
            "BenchmarkCampaignTest_-001_-001", "BenchmarkCompleteTutorial_-0001_-1", "BenchmarkEnemiesTest_-1", "BenchmarkPvPHeroesTest_-1",
        ],
        new BenchmarkVirtualTest[]
        {
            new BenchmarkBrisqBattleTest(), new BenchmarkBattleDataTest { CurrentBattleId = "400007" },
            new BenchmarkBattleTest { CurrentEnvironmentId = 7, CurrentEnemyId = 12 }, new BenchmarkBattleTest(),
            new BenchmarkCampaignTest(),
            new BenchmarkCompleteTutorial(), new BenchmarkEnemiesTest(), new BenchmarkPvPHeroesTest(),
        }.Select(test => test.BenchmarkName));

    /// <summary>It measures as it would with something to play.</summary>
    sealed class MeasuredCampaign : BenchmarkCampaignTest
    {
        protected override IEnumerator<Wait> BenchmarkFunctionality(InitData initData) => MeasureAsync(initData);
    }

    [Fact]
    public void ACampaignBorrowsThePlayersSettings()
    {
        using var log = new RecordedLog();
        BenchmarkUtilities.SetAIReviveOption(ReviveOptions.LetPlayerDecide, settingForBenchmark: false);
        UserPreferences.Settings.Conversation3dEnabled = true;
        var test = new MeasuredCampaign();
        BenchmarkManager.GetOrCreateInst().StartBenchmark(test, new BenchmarkCampaignTest.CampaignInitData
        {
            TotalTestTime = 1, TestIntervalTime = 0.5f, ReviveOption = ReviveOptions.LetPlayerDecide, Use3DConversations = false,
        });
        Assert.Equal((ReviveOptions.NeverRevive, false), (BenchmarkUtilities.GetAIReviveOption,
            UserPreferences.Settings.Conversation3dEnabled));
        for (var i = 0; i < 60; i++) engine.Frame(1 / 30f);
        Assert.Equal((ReviveOptions.LetPlayerDecide, true), (BenchmarkUtilities.GetAIReviveOption,
            UserPreferences.Settings.Conversation3dEnabled));
        Assert.Equal(2, test.CurrentReport!.IntervalData.Length);
        Assert.All(test.CurrentReport.IntervalData, row =>
            Assert.True(Assert.IsType<BenchmarkCampaignDataIntervalData>(row) is { MemoryEnd: > 0, TimeSinceStartup: > 0 }));
        BenchmarkUtilities.SetAIReviveOption(ReviveOptions.Count, settingForBenchmark: false);
    }

    sealed class BrokenTest : BenchmarkPlannedTest
    {
        protected override IEnumerable<IEnumerator<Wait>> PlanFights(InitData initData) => [LoseBattleAsync()];

        IEnumerator<Wait> LoseBattleAsync()
        {
            CurrentReport = new BaseBenchmarkReport();
            StartProfiling(0, float.MaxValue);
            yield return Wait.Seconds(1);
            throw new InvalidOperationException("The battle has gone");
        }
    }

    [Fact]
    public void WhatBreaksOffIsReportedAndGivesTheSettingsBack()
    {
        using var log = new RecordedLog();
        BenchmarkUtilities.SetAIAltarOption(AltarSelectOptions.LetPlayerDecide, settingForBenchmark: false);
        var test = new BrokenTest();
        BenchmarkManager.GetOrCreateInst().StartBenchmark(test, initData: null);
        Assert.Equal(AltarSelectOptions.PickBestAltar, BenchmarkUtilities.GetAIAltarOption);
        for (var i = 0; i < 40; i++) engine.Frame(1 / 30f);
        Assert.Equal(AltarSelectOptions.LetPlayerDecide, BenchmarkUtilities.GetAIAltarOption);
        Assert.False(test.CurrentReport!.HeaderData!.Succeeded);
        Assert.Contains(Assert.Single(test.CurrentReport.IntervalData).Errors!, error =>
            error.Contains("The battle has gone", StringComparison.Ordinal));
        BenchmarkUtilities.SetAIAltarOption(AltarSelectOptions.Count, settingForBenchmark: false);
    }
}
