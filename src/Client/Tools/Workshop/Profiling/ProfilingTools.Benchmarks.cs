using Newtonsoft.Json.Linq;
using static Ostrevan.CheatUtility;
using static Ostrevan.Client.BenchmarkVirtualTest;
using FrameRateState = Ostrevan.Client.SystemUtility.FrameRateState;
using SettingsChanger = Ostrevan.Client.SettingsUtility.SettingsChangerUtility;

namespace Ostrevan.Client;

// Benchmarks with settings that are ready to use.
public static partial class ProfilingTools
{
    public const string CAMPAIGN_CURRENT_PROGRESS_OPTION = "Current Progress";

    const int Orchard = 2, MostRandomEnemies = 5;
    const string HeroWarning =
        "Running this test will modify your Level and Gear, and cannot be reverted. Do you wish to continue?";

    static readonly string[] campaignOptions = ["Beginning", CAMPAIGN_CURRENT_PROGRESS_OPTION];

    public static void InitialiseBenchmarkCheats()
    {
        Add(new CheatDataNumber("Measure", StartMeasurement, 20, helpText: "What is on screen, for so many seconds; 0 for no end."));
        Add(new CheatData("Stop measuring", StopMeasurement));
        Add(new CheatData("One place, all settings", StartSingleEnvironmentBenchmark));
        Add(new CheatData("All places", StartEnvironmentBenchmark));
        Add(new CheatData("All enemies", StartAllEnemiesBenchmark));
        Add(new CheatData("All heroes", StartAllPvPHeroesBenchmark));
        Add(new CheatData("All battles", StartAllBattlesBenchmark));
        Add(new CheatData("One story battle", StartBrisqBenchmark));
        Add(new CheatData("Prologue", StartTutorialBenchmark));
        Add(new CheatDataList("Campaign", StartCampaignBenchmark, campaignOptions, 0, OnCampaignOptionChanged));
        Add(new CheatData("The server's list", TestServerBenchmarkList));
        Add(new CheatData("A list at random", TestOnLoadBenchmark));

        static void Add(CheatData cheat) => CheatsMenu.AddCheat(BenchmarkCheatGroup, cheat);
    }

    public static void StartMeasurement(int seconds) => Start(new BenchmarkVirtualTest(), new InitData
    {
        TotalTestTime = seconds, TestIntervalTime = 1, OutputFormat = BaseBenchmarkReport.OutputFormat.CSV,
    });

    public static void StopMeasurement()
    {
        CheatsMenu.Close();
        BenchmarkManager.Inst?.CurrentlyRunningBenchmark?.ForceEndProfile();
    }

    public static void StartSingleEnvironmentBenchmark() => Start(new BenchmarkBattleTest(), new BenchmarkBattleTest.BattleInitData
    {
        TestEnvironments = [LocalizationCodesUtility.GetEnvironmentName(Orchard)], UseOnlyDefaultQualitySettings = false,
        TestSettings =
        [
            .. from frameRate in new[] { FrameRateState.FPS_30, FrameRateState.FPS_60 }
               from level in BenchmarkPlannedTest.QualityLevels
               select new SettingsChanger { QualityLevel = level, FrameRateState = frameRate },
        ],
    });

    public static void StartEnvironmentBenchmark() => Start(new BenchmarkBattleTest(), new BenchmarkBattleTest.BattleInitData());
    public static void StartAllEnemiesBenchmark() => Start(new BenchmarkEnemiesTest(), new BenchmarkEnemiesTest.EnemiesInitData());
    public static void StartAllPvPHeroesBenchmark() => Start(new BenchmarkPvPHeroesTest(), new BenchmarkPvPHeroesTest.PvPHeroesInitData());

    public static void StartAllBattlesBenchmark() =>
        Warn(HeroWarning, static () => Start(new BenchmarkBattleDataTest(), new BenchmarkBattleDataTest.BattleDataInitData()));

    /// <summary>Hard enough for the hero that it shows who plays better.</summary>
    public static void StartBrisqBenchmark() => Warn(HeroWarning, static () => Start(
        new BenchmarkBrisqBattleTest(), new BenchmarkBrisqBattleTest.BenchmarkBrisqBattleInitData
        {
            HeroData = new CheatUserDataObject { Level = 26, Gear = CreateTestGear(), Spells = CreateTestSpells() },
            AISettings =
            [
                new() { Type = "PresetBeginner" }, new() { Type = "PresetIntermediate" }, new() { Type = "PresetAdvanced" },
                new() { SearchType = AISettings.SearchOptionType.CompletelyRandom },
            ],
            Repeats = 2, Battle = new() { Chapter = 2, Part = 4, Step = 0 }, OverrideSpeedUpMultiplier = 10,
        }));

    public static void StartTutorialBenchmark() =>
        Start(new BenchmarkCompleteTutorial(), new BenchmarkCompleteTutorial.TutorialInitData());

    public static void StartCampaignBenchmark(string campaignType)
    {
        var fromHere = campaignType == CAMPAIGN_CURRENT_PROGRESS_OPTION;
        Warn(fromHere
            ? "Please note that starting from your current progress may cause your gear to be overwritten the next time you lose.\n"
                + "Do you want to continue?"
            : "Running this test will reset your hero's level and gear back to level 1?",
            () => Start(new BenchmarkCampaignTest(), new BenchmarkCampaignTest.CampaignInitData { UseCurrentProgress = fromHere }));
    }

    public static void OnCampaignOptionChanged(string newValue, Action<string> explain)
    {
        if (!campaignOptions.Contains(newValue)) throw new ArgumentException("Unknown Campaign Index: " + newValue);
        explain("Completes the Campaign from the " + newValue);
    }

    /// <summary>Whatever the server wants measured.</summary>
    public static void TestServerBenchmarkList()
    {
        CheatsMenu.Close();
        MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu?.Ask(static (ClientRoom room) => room.Do_GetBenchmarkList(), RunList);
    }

    public static void TestOnLoadBenchmark()
    {
        var random = StructureController.RNG;
        var enemies = CharacterDataManager.GetAllEnemyCharacterData()!;
        string[] places = [.. GameDataUtility.GetEnvironments(localized: false)];
        places.Shuffle(random);
        var json = JsonUtility.SerializeObject(new BenchmarkOnLoadMetaData
        {
            Benchmarks =
            [
                new BenchmarkOnLoadData
                {
                    BenchmarkType = nameof(BenchmarkBattleTest),
                    BenchmarkData = JObject.FromObject(new BenchmarkBattleTest.BattleInitData
                    {
                        TestEnvironments = places,
                        TestEnemies = [.. Enumerable.Range(0, Math.Min(MostRandomEnemies, enemies.Length)).Select(_ =>
                            enemies.GetRandom(random)!.Id)],
                        TestIntervalTime = random.Range(0.25f, 1), TotalTestTime = random.Range(15f, 60),
                    }),
                },
            ],
        });
        Debug.Log("serialized benchmark data: " + json);
        CheatsMenu.Close();
        RunList(json);
    }

    static void RunList(string json)
    {
        var manager = BenchmarkManager.GetOrCreateInst();
        if (manager.SetServerBenchmarkDataFromJson(json)) manager.RunOnLoadBenchmarks();
    }

    static void Start(BenchmarkVirtualTest test, InitData initData)
    {
        CheatsMenu.Close();
        BenchmarkManager.GetOrCreateInst().StartBenchmark(test, initData);
    }

    static void Warn(string message, Action start) => MessageDialog.ShowMessage("[WARNING_HEADER]", message, "[CANCEL]", "[OKAY]", answer =>
    {
        if (answer == MessageDialog.Result.Accept) start();
    });

    /// <summary>What players of that level wear, as far as the game has it.</summary>
    static List<ItemResourceDataHolder> CreateTestGear()
    {
        ItemResourceDataHolder[] gear =
        [
            Piece(300014, element: 3, rarity: 2, level: 19, "Power", "CriticalHitDamage"),
            Piece(300030, element: 2, rarity: 3, level: 23, "Power", "BlockChanceBonus"),
            Piece(300076, element: 3, rarity: 2, level: 24, "Vitality", "EliteDamageProtection"),
            Piece(300038, element: 3, rarity: 2, level: 20, "Vitality", "CriticalHitDamage"),
            Piece(300066, element: 2, rarity: 4, level: 18, "Vitality", "ExperienceBonus"),
            Piece(300060, element: 4, rarity: 2, level: 17, "Vitality", "CriticalHitDamage"),
            Piece(300025, element: 3, rarity: 2, level: 16, "Vitality", "LifeBonus"),
            Piece(300094, element: 4, rarity: 3, level: 24, "Vitality", "BlockChanceBonus"),
            Piece(300093, element: 4, rarity: 2, level: 15, "Power", "CoinBonus"),
            Piece(300071, element: 4, rarity: 2, level: 25, "Power", "MissileDamageProtection"),
            Piece(300069, element: 1, rarity: 3, level: 26, "Power", "MissileDamageProtection"),
            Piece(300097, element: 3, rarity: 2, level: 16, "Power", "CriticalHitDamage"),
        ];
        return [.. gear.IntersectBy(DataManager<ItemData>.Inst!.AllData!.Select(static item => item.Id), static piece => piece.ItemId)];

        static ItemResourceDataHolder Piece(int id, int element, int rarity, int level, string attribute0, string attribute1) => new()
        {
            ItemId = id, Element = element, Rarity = rarity, Level = level, Attribute0 = attribute0, Attribute1 = attribute1,
        };
    }

    static List<SpellResourceDataHolder> CreateTestSpells() => [.. new SpellResourceDataHolder[]
    {
        new() { SpellId = 200023, Element = 0, Rarity = 2, Level = 19 },
        new() { SpellId = 200083, Element = 0, Rarity = 2, Level = 17 },
        new() { SpellId = 200094, Element = 2, Rarity = 2, Level = 15 },
        new() { SpellId = 200065, Element = 4, Rarity = 4, Level = 22 },
        new() { SpellId = 200062, Element = 4, Rarity = 0, Level = 5 },
    }.IntersectBy(DataManager<SpellData>.Inst!.AllData!.Select(static spell => spell.Id), static spell => spell.SpellId)];
}
