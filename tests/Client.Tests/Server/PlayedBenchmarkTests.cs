using Newtonsoft.Json.Linq;
using Tabletop;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Server;

/// <summary>From a developer's press to the report that the server keeps.</summary>
public sealed class PlayedBenchmarkTests(ServerContentFixture fixture)
{
    async Task<PlayedGame> EnterAsync()
    {
        var game = await PlayedGame.StartAsync(fixture);
        game.Server!.MakesDevelopers = true;
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(Primary);
        CheatsMenu.WaitForKey();
        return game;
    }

    /// <summary>Opens the cheats by their key, and presses the button that stands beside the name.</summary>
    static void Press(PlayedGame game, string cheat)
    {
        game.Step(() => MenuSystem.Get(Overlay) is { CurrentMenu: null, Transitioning: false }, "free way");
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)Key.F1));
        var menu = game.WaitForMenu<CheatsMenu>(Overlay);
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyUp, Code: (int)Key.F1));
        menu.ShowCheatGroup("Benchmarks");
        game.Step(() => FindRow() != null, cheat);
        FindRow()!.Object.GetComponentsInChildren<Button>().Single(button =>
            button.Object.GetComponentInChildren<Label>()?.Text == "Run").Click();

        SettingsRow? FindRow() => menu.Object.GetComponentsInChildren<SettingsRow>().FirstOrDefault(row => row.ItemLabel.Text == cheat);
    }

    [Fact]
    public async Task TheServersListIsMeasuredAndKept()
    {
        await using var game = await EnterAsync();
        var folder = Directory.CreateDirectory(Path.Combine(game.Server!.Database.Folder, "Benchmarks"));
        await File.WriteAllTextAsync(Path.Combine(folder.FullName, "list.json"), """
            {
                "CloseGameOnEnd": false, "GlobalTimeOutTime": 3, "OverrideSpeedUpMultiplier": 5, "OverrideOutputFormat": "Json",
                "Benchmarks": [
                    { "BenchmarkType": "benchmarkvirtualtest", "BenchmarkData": { "TotalTestTime": 1, "TestIntervalTime": 0.5 },
                        "GraphicsSettings": [{ "QualityLevel": 1 }] },
                    { "BenchmarkType": "Nothing" },
                    null,
                    { "BenchmarkType": "BenchmarkVirtualTest", "BenchmarkData": "{\"TestIntervalTime\": 1}" }
                ]
            }
            """, TestContext.Current.CancellationToken);
        var quality = UserPreferences.Settings.GraphicsQualityIndex;
        Press(game, "The server's list");
        game.Step(() => BenchmarkManager.Inst is { IsRunningList: true } && UserPreferences.PuzzleGame.SpeedUpMultiplier == 5, "list");
        game.Step(() => game.KeepsScreenOn, "screen that stays on");
        game.Step(() => BenchmarkManager.Inst is { IsRunningList: false } && ReadReports().Count == 2, "reports");

        var whole = ReadReports()[0];
        var failed = ReadReports()[1];
        Assert.Equal((true, 2, 1), ((bool)whole["HeaderData"]!["Succeeded"]!, whole["IntervalData"]!.Count(),
            (int)whole["CurrentSettings"]!["QualityLevel"]!));
        Assert.Equal(game.Client.Member!.MemberId, (long)whole["MemberData"]!["MemberId"]!);
        Assert.False((bool)failed["HeaderData"]!["Succeeded"]!);
        const string late = "Test Timed Out in 3 seconds. Test has been terminated!";
        Assert.Contains(late, $"{failed["IntervalData"]!.Last!["Errors"]}", StringComparison.Ordinal);
        Assert.Equal(["No Benchmark Type could be found for Nothing. Skipping this test!", late], game.Errors);
        game.Step(() => !game.KeepsScreenOn, "screen that may go off");
        Assert.IsType<BattlesMenu>(MenuSystem.Get(Primary)!.CurrentMenu);
        Assert.Equal((quality, 2), (UserPreferences.Settings.GraphicsQualityIndex, UserPreferences.PuzzleGame.SpeedUpMultiplier));

        List<JObject> ReadReports() =>
            [.. folder.GetFiles("20*.json").OrderBy(file => file.Name, StringComparer.Ordinal).Select(file => JObject.Parse(
                File.ReadAllText(file.FullName)))];
    }

    [Fact]
    public async Task AListIsMeasuredAsOftenAsItIsAskedFor()
    {
        await using var game = await EnterAsync();
        var folder = Directory.CreateDirectory(Path.Combine(game.Server!.Database.Folder, "Benchmarks"));
        var list = Path.Combine(folder.FullName, "list.json");
        await File.WriteAllTextAsync(list, """
            {
                "CloseGameOnEnd": false, "GlobalTimeOutTime": 30, "ShowFPSCounter": true, "OverrideOutputFormat": "CSV",
                "Benchmarks": [{ "BenchmarkType": "BenchmarkVirtualTest", "BenchmarkData": { "TotalTestTime": 1, "TestIntervalTime": 1 } }]
            }
            """, TestContext.Current.CancellationToken);
        for (var reports = 1; reports <= 2; reports++)
        {
            Press(game, "The server's list");
            game.Step(() => BenchmarkManager.Inst is { IsRunningList: true } && UserPreferences.FpsCounter.Show, "list");
            game.Step(() => !BenchmarkManager.Inst!.IsRunningList && folder.GetFiles("*.csv").Length == reports, $"report {reports}");
            Assert.Equal((-1, false), (BenchmarkManager.Inst!.BenchmarkTimeOutTime, UserPreferences.FpsCounter.Show));
        }
        Assert.Empty(game.Errors);

        // What cannot be read is told, and nothing else is measured in its place.
        await File.WriteAllTextAsync(list, "{", TestContext.Current.CancellationToken);
        Press(game, "The server's list");
        game.Step(() => game.Errors.Count > 0, "error");
        Assert.False(BenchmarkManager.Inst!.IsRunningList);
    }

    static readonly Dictionary<string, Func<(BenchmarkVirtualTest, BenchmarkVirtualTest.InitData)>> kinds = new()
    {
        ["Places"] = () => (new BenchmarkBattleTest(), new BenchmarkBattleTest.BattleInitData
        {
            TestEnvironments = [.. GameDataUtility.GetEnvironments(localized: false).Take(2)], TotalTestTime = 5,
            TestSettings = [new() { QualityLevel = 2 }],
            PlatformSpecificTestSettings = new() { [$"{GameManager.Platform}"] = [new() { QualityLevel = 1 }], ["Moon"] = [new()] },
        }),
        ["Battles"] = () => (new BenchmarkBattleDataTest(), new BenchmarkBattleDataTest.BattleDataInitData
        {
            // There is no second one.
            TestBattleIds = ["400000", "399999", "400001"], SortType = BenchmarkBattleDataTest.BattleDataInitData.SortBattleIdType.None,
            TotalTestTime = 5,
        }),
        ["Enemies"] = () => (new BenchmarkEnemiesTest(), new BenchmarkEnemiesTest.EnemiesInitData
        {
            // The first one is no enemy.
            TestEnemies = [1, .. DataManager<BattleData>.Get(400002)!.EnemyIds!.Distinct().Take(2)], ResetTimeSeconds = 5,
        }),
        ["Heroes"] = () => (new BenchmarkPvPHeroesTest(), new BenchmarkPvPHeroesTest.PvPHeroesInitData
        {
            DefaultNumHeroes = 1, PossibleGenders = [], TestWeapons = [300002], PossibleElements = [-1, 2], ResetTimeSeconds = 5,
        }),
        ["Story battle"] = () => (new BenchmarkBrisqBattleTest(), new BenchmarkBrisqBattleTest.BenchmarkBrisqBattleInitData
        {
            Battle = new() { BattleId = 400001 }, HeroData = new() { Level = 40 }, Repeats = 2,
        }),
        ["Campaign"] = () => (new BenchmarkCampaignTest(), new BenchmarkCampaignTest.CampaignInitData()),
    };

    /// <summary>The computer fights, what it has met is reported, and the game is as it was.</summary>
    [Theory]
    [InlineData("Places", "EnvironmentName", "", 2, 5)]
    [InlineData("Battles", "BattleId", "", 2, 5)]
    [InlineData("Enemies", "TestEnemies", "EnemyName", 1, 2)]
    [InlineData("Heroes", "TestElements", "WeaponElement", 1, 2)]
    [InlineData("Story battle", "IterationsCompleted", "EndTime", 1, 2)]
    [InlineData("Campaign", "RunId", "StepId", 1, 2)]
    public async Task BattlesAreFoughtAndMeasured(string kind, string inHeader, string inRow, int reportCount, int rowCount)
    {
        await using var game = await EnterAsync();
        var folder = Path.Combine(game.Server!.Database.Folder, "Benchmarks");
        var (test, data) = kinds[kind]();
        BenchmarkManager.GetOrCreateInst().StartBenchmark(test, data);
        if (test is BenchmarkCampaignTest campaign)
        {
            game.Step(() => campaign.CurrentIntervalData.StepType == "Conversation", "first talk");
            game.Step(() => campaign.CurrentIntervalData.StepType == "Battle", "first battle");
            var battle = campaign.CurrentIntervalData.BattleData!;
            game.Step(() => battle.ChestTier >= 0, "chest");
            campaign.ForceEndProfile();
        }
        var hasSeenLesson = false;
        game.Step(() =>
        {
            hasSeenLesson |= HowToPagedMenu.HowToPagedMenuActive;
            return !test.IsRunning;
        }, "end");
        Assert.False(hasSeenLesson);
        var reports = Directory.GetFiles(folder).Order(StringComparer.Ordinal)
            .Select(file => JObject.Parse(File.ReadAllText(file))).ToList();
        Assert.Equal(reportCount, reports.Select(report => $"{report["HeaderData"]![inHeader]}").Distinct().Count());
        Assert.All(reports, report =>
        {
            Assert.InRange(report["IntervalData"]!.Count(), rowCount, rowCount + (reportCount > 1 ? 1 : 0));
            Assert.All(report["IntervalData"]!, row => Assert.True((int)row["Frames"]! > 0));
            if (inRow != "") Assert.Equal(rowCount, report["IntervalData"]!.Select(row => $"{row[inRow]}").Distinct().Count());
        });
        if (test is BenchmarkBattleTest) Assert.All(reports, report => Assert.Equal(1, (int)report["CurrentSettings"]!["QualityLevel"]!));
        if (test is BenchmarkBattleDataTest)
        {
            var hero = game.Client.Member!.GetActiveHero()!;
            Assert.Equal(DataManager<BattleData>.Get(400001)!.GetGearScore(0).Level, hero.Level);
            Assert.Equal(hero.GetGearScore(), (int)reports[^1]["HeaderData"]!["HeroGearScore"]!);
        }
        if (test is BenchmarkCampaignTest)
        {
            Assert.Equal(["Conversation", "Battle"], reports[0]["IntervalData"]!.Select(row => $"{row["StepType"]}"));
            var fight = reports[0]["IntervalData"]!.Last!;
            var frames = fight["Performance"]!.ToObject<PerformanceStatsData>()!.GetTotalFrames();
            Assert.InRange(frames, (int)fight["Frames"]! - 5, (int)fight["Frames"]! + 5);
        }
        if (test is BenchmarkEnemiesTest) Assert.Equal(1, (int)Assert.Single(reports[0]["HeaderData"]!["SkippedEnemyIds"]!));
        if (test is BenchmarkBrisqBattleTest) Assert.All(reports[0]["IntervalData"]!, row => Assert.True((bool)row["DidWin"]!));
        Assert.IsType<AnchorBase>(MenuSystem.Get(Primary)!.CurrentMenu);
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    /// <summary>In the story one comes after somebody else, and the other only to the walls of kingdoms.</summary>
    [Theory]
    [InlineData(100010)]
    [InlineData(100031)]
    public async Task APlaceIsMeasuredWithTheEnemyThatTheReportNames(int enemy)
    {
        await using var game = await EnterAsync();
        var test = new BenchmarkBattleTest();
        BenchmarkManager.GetOrCreateInst().StartBenchmark(test, new BenchmarkBattleTest.BattleInitData { TestEnemies = [enemy] });
        game.Step(() => test.CurrentReport != null, "measurement");
        Assert.Equal(enemy, BenchmarkUtilities.Find<BattleGameController>()!.EnemyCharacter.CharacterProgress!.Id);
        test.ForceEndProfile();
        game.Step(() => !test.IsRunning, "end");
    }

    [Fact]
    public async Task AReportArrivesAlsoWhenALessonHasComeUp()
    {
        await using var game = await EnterAsync();
        var test = new BenchmarkBrisqBattleTest();
        BenchmarkManager.GetOrCreateInst().StartBenchmark(
            test, new BenchmarkBrisqBattleTest.BenchmarkBrisqBattleInitData { Battle = new() { BattleId = 400039 } });
        game.Step(() => !test.IsRunning, "end");
        game.WaitForMenu<TutorialMenu>(Popup);
        game.Step(() => Directory.Exists(Path.Combine(game.Server!.Database.Folder, "Benchmarks")), "report");
    }

    [Fact]
    public async Task ThePrologueIsPlayedAsByANewPlayer()
    {
        await using var game = await PlayedGame.StartAsync(fixture, beginsWithPrologue: true);
        game.Server!.MakesDevelopers = true;
        game.FrameTime = 1 / 20f;
        game.CloseTitle();
        game.WaitForMenu<ConversationMenu>(Primary);
        var test = new BenchmarkCompleteTutorial();
        var lessons = new HashSet<Tutorials.StepId>();
        // Who is beaten fights once more.
        var steps = new HashSet<VyrnMenu>();
        BenchmarkManager.GetOrCreateInst().StartBenchmark(
            test, new BenchmarkCompleteTutorial.TutorialInitData { TargetTestCharacterId = 3 });
        game.Step(() =>
        {
            if (MenuSystem.Get(Popup)?.CurrentMenu is TutorialMenu lesson) lessons.Add(lesson.CurrentID);
            if (MenuSystem.Get(Primary)?.CurrentMenu is { } step and (ConversationMenu or BattleGameController)) steps.Add(step);
            return !test.IsRunning;
        }, "end");
        Assert.NotEmpty(lessons);
        Assert.Equal(3, game.Client.Member!.GetActiveHero()!.CharacterId);
        Assert.IsType<AnchorBase>(MenuSystem.Get(Primary)!.CurrentMenu);
        Assert.Equal(steps.Count, Directory.GetFiles(Path.Combine(game.Server.Database.Folder, "Benchmarks")).Length);
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    /// <summary>Where the map would rather send the hero to practise.</summary>
    [Fact]
    public async Task AStoryThatIsTooHardGoesOnAllTheSame()
    {
        await using var game = await EnterAsync();
        game.FrameTime = 1 / 20f;
        var change = ((ClientRoom)game.Client.PrimaryRoom!).Do_ApplyAccountTemplates(
            JsonUtility.SerializeObject(new AccountUtility.AccountChangerUtility { QuestProgress = (2, 3, 1) }));
        game.Step(change.GetComplete, "a later chapter");
        var test = new BenchmarkCampaignTest();
        BenchmarkManager.GetOrCreateInst().StartBenchmark(test, new BenchmarkCampaignTest.CampaignInitData { UseCurrentProgress = true });
        game.Step(() => test.CurrentIntervalData.StepType == "Battle", "battle");
        test.ForceEndProfile();
        game.Step(() => !test.IsRunning, "end");
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    [Fact]
    public async Task EveryPresetIsAPressAway()
    {
        await using var game = await EnterAsync();
        foreach (var (cheat, test, isRisky) in new (string, Type, bool)[]
        {
            ("One place, all settings", typeof(BenchmarkBattleTest), false),
            ("All enemies", typeof(BenchmarkEnemiesTest), false), ("All heroes", typeof(BenchmarkPvPHeroesTest), false),
            ("One story battle", typeof(BenchmarkBrisqBattleTest), true), ("Campaign", typeof(BenchmarkCampaignTest), true),
        })
        {
            var last = BenchmarkManager.Inst?.CurrentlyRunningBenchmark;
            Press(game, cheat);
            if (isRisky)
            {
                Assert.Same(last, BenchmarkManager.Inst?.CurrentlyRunningBenchmark);
                game.Press("[OKAY]");
            }
            game.Step(() => BenchmarkManager.Inst?.CurrentlyRunningBenchmark is { CurrentReport: not null } now && now != last, cheat);
            var running = BenchmarkManager.Inst!.CurrentlyRunningBenchmark;
            Assert.IsType(test, running);
            if (running is BenchmarkBattleTest place) Assert.True(place.CurrentEnvironmentId >= 0);
            // Who always wins or always loses shows no difference between the ways to play.
            if (running is BenchmarkBrisqBattleTest story)
            {
                var battle = DataManager<BattleData>.Get(int.Parse(story.CurrentBattleId, null))!;
                Assert.InRange(battle.GetBattleScore(0) / (float)game.Client.Member!.GetActiveHero()!.GetGearScore(), 0.4f, 0.8f);
            }
            ProfilingTools.StopMeasurement();
            game.Step(() => !BenchmarkManager.Inst.AreAnyTestsCurrentlyRunning, "end");
        }

        Press(game, "A list at random");
        game.WaitForMenu<BattleGameController>(Primary);
        game.Step(() => BenchmarkManager.Inst!.CurrentlyRunningBenchmark!.CurrentReport != null, "measurement");
        Assert.Equal(AISettings.ReviveOptions.AlwaysRevive, BenchmarkUtilities.GetAIReviveOption);
        ProfilingTools.StopMeasurement();
        game.WaitForMenu<MessageDialog>(Overlay);
        game.Press("[CANCEL_HEADER]");
        game.Step(() => MenuSystem.Get(Overlay)!.CurrentMenu == null, "end of the list");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AMeasurementGoesOnUntilItIsStopped()
    {
        await using var game = await EnterAsync();
        var folder = Path.Combine(game.Server!.Database.Folder, "Benchmarks");
        ProfilingTools.StartMeasurement(0);
        var start = game.Engine.Clock.RealTime;
        game.Step(() => game.Engine.Clock.RealTime > start + 30, "half a minute");
        Assert.False(Directory.Exists(folder));
        Press(game, "Stop measuring");
        game.Step(() => Directory.Exists(folder) && Directory.GetFiles(folder, "*.csv").Length == 1, "report");

        // A game that begins anew leaves none of it behind.
        ProfilingTools.StartMeasurement(0);
        StructureController.RestartGame();
        Assert.Null(BenchmarkManager.Inst);
        game.EnterHub();
        Assert.Empty(game.Errors);
    }
}
