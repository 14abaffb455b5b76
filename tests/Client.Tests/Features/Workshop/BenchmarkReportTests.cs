using System.Globalization;
using Newtonsoft.Json.Linq;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.Client.BaseBenchmarkReport;

namespace Ostrevan.Client.Tests.Features.Workshop;

/// <summary>Others read these reports: each column and comma counts.</summary>
public sealed class BenchmarkReportTests : IDisposable
{
    readonly Engine engine = OneGame.Begin();
    readonly CultureInfo culture = CultureInfo.CurrentCulture;
    readonly ServerContentFixture fixture;

    public BenchmarkReportTests(ServerContentFixture fixture)
    {
        this.fixture = fixture;
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
    }

    public void Dispose()
    {
        CultureInfo.CurrentCulture = culture;
        engine.Close();
    }

    static T Stamp<T>(T header) where T : BenchmarkHeaderData
    {
        header.StartTime = 0.5f;
        header.EndTime = 20.5f;
        header.StartEpochTime = 1700000000000;
        header.EndEpochTime = 1700000020000;
        header.ActualTimeTaken = 20;
        header.IntervalTime = 1;
        header.TestTime = 20;
        header.MemoryStart = -1;
        header.MemoryEnd = 12345678901234;
        return header;
    }

    static readonly Dictionary<string, Func<BenchmarkHeaderData>> headers = new()
    {
        ["plain"] = () => new BenchmarkHeaderData(),
        ["story"] = () => new BenchmarkBrisqBattleHeaderData("a, b", "run") { IterationsCompleted = 3 },
        ["place"] = () => new BenchmarkBattleHeaderData(7, "[SCN_ENV_0007]", 12),
        ["enemies"] = () => new BenchmarkEnemiesHeader(7, "Wood", [1, 2]) { SkippedEnemyIds = [5, 6] },
        ["heroes"] = () => new BenchmarkPvPHeroesHeader(7, "Wood", [1, 2], null, [0], null),
        ["battle"] = () => new BenchmarkBattleDataHeaderData("nothing"),
        ["campaign"] = () => new BenchmarkCampaignHeaderData("run", conversationsSpedUp: true, new AISettings()),
    };

    const string Inherited = "StartTime,EndTime,StartEpochTime,EndEpochTime,ActualTimeTaken,IntervalTime,TestTime,MemoryStart,MemoryEnd,"
        + "Succeeded";
    const string InheritedValues = "0;5,20;5,1700000000000,1700000020000,20,1,20,-1,12345678901234,True";

    [Theory]
    [InlineData("plain", "BenchmarkHeaderData", "", "")]
    [InlineData("story", "BenchmarkBrisqBattleHeaderData",
        "TestId,RunId,ExpectedIterations,IterationsCompleted,HeroCharacterId,HeroGearScore,", "a; b,run,0,3,0,0,")]
    [InlineData("place", "BenchmarkBattleHeaderData", "EnvironmentId,EnvironmentName,EnemyId,BattleLoadTime,", "7,[SCN_ENV_0007],12,0,")]
    [InlineData("enemies", "BenchmarkEnemiesHeader",
        "EnvironmentId,EnvironmentName,BattleLoadTime,TestEnemies,SkippedEnemyIds,", "7,Wood,0,2,0. 5||1. 6||,")]
    [InlineData("heroes", "BenchmarkPvPHeroesHeader",
        "EnvironmentId,EnvironmentName,BattleLoadTime,TestHeroes,TestWeapons,TestRarities,TestElements,", "7,Wood,0,2,0,1,0,")]
    [InlineData("battle", "BenchmarkBattleDataHeaderData",
        "BattleId,BattleLoadTime,BattleScore,GearLevel,GearScore,GearScoreMin,GearScoreMax,EnvironmentId,EnvironmentName,BattleLuaScript,"
            + "BattleType,BattleEnemies,HeroCharacterId,HeroGearScore,DidWin,", "nothing,0,0,0,0,0,0,0,,,,,0,0,False,")]
    [InlineData("campaign", "BenchmarkCampaignHeaderData",
        "RunId,PuzzleResolutionAnimationSpeed,SpedUpConversations,NumLosses,AISettings,", "run,1,True,0,Ostrevan.AISettings,")]
    public void AHeaderTellsItsOwnFirst(string kind, string name, string columns, string values)
    {
        var report = new BaseBenchmarkReport { HeaderData = Stamp(headers[kind]()) };
        var text = report.GenerateReport(OutputFormat.CSV);
        Assert.StartsWith(
            string.Join(Environment.NewLine, name, columns + Inherited, values + InheritedValues, "BenchmarkDeviceInformation", ""),
            text, StringComparison.Ordinal);
        Assert.Equal(text, report.GenerateReport(OutputFormat.Count));
    }

    const string RowColumns = "IntervalTime,Frames,AvgFrameTime,MinFrameTime,MaxFrameTime,MedianFrameTime,Battery,RenderScale,ThermalState,"
        + "LowPowerMode,AvgFPS,MinFPS,MaxFPS,MedianFPS,Errors";

    static readonly Dictionary<string, Func<BenchmarkIntervalData>> rows = new()
    {
        ["plain"] = () => new BenchmarkIntervalData { Errors = ["1.00 - Error: a, b - ", "second"] },
        ["story"] = () => new BenchmarkBrisqBattleIntervalData { AIType = "Custom", StartTime = 1.25f, DidWin = true },
        ["step"] = () => new BenchmarkCampaignDataIntervalData { MemoryStart = 5, Performance = new(), EquippedGear = [],
            BattleData = new() },
        ["enemy"] = () => new BenchmarkEnemiesIntervalData(null),
        ["hero"] = () => new BenchmarkPvPHeroesIntervalData(null, 0, RarityType.Epic, ElementType.None, 2),
    };

    [Theory]
    [InlineData("plain", "BenchmarkIntervalData", "", "", "0. 1.00 - Error: a; b - ||1. second||")]
    [InlineData("story", "BenchmarkBrisqBattleIntervalData",
        "AIType,StartTime,EndTime,BattleLoadTime,TimeTaken,DidWin,", "Custom,1;25,0,0,0,True,")]
    [InlineData("step", "BenchmarkCampaignDataIntervalData",
        "ChapterIndex,PartIndex,StepIndex,StepId,StepType,EstTimeTaken,TimeSinceStartup,MemoryStart,MemoryEnd,LoadTime,Performance,Level,"
            + "GearScore,EquippedGear,EquippedSpells,BattleData,",
        "0,0,0,0,,0,0,5,0,0,Ostrevan.PerformanceStatsData,0,0,System.Collections.Generic.Dictionary`2[Ostrevan.EquipSlotType;"
            + "Ostrevan.CheatUtility+ItemResourceDataHolder],,Ostrevan.Client.BenchmarkCampaignDataIntervalData+BattleDataHolder,")]
    [InlineData("enemy", "BenchmarkEnemiesIntervalData", "TimeAlive,EnemyName,SpellsCast,TurnsTaken,EnemyData,",
        "-1,,0,0,Ostrevan.Client.BenchmarkCampaignDataIntervalData+BattleDataHolder+EnemyDataHolder,")]
    [InlineData("hero", "BenchmarkPvPHeroesIntervalData",
        "TimeAlive,HeroName,SkinId,WeaponName,WeaponRarity,WeaponElement,SpellsCast,TurnsTaken,EnemyData,",
        "-1,,2,,Epic,None,0,0,Ostrevan.Client.BenchmarkCampaignDataIntervalData+BattleDataHolder+EnemyDataHolder,")]
    public void RowsStandAtTheEnd(string kind, string name, string columns, string values, string errors = "")
    {
        var report = new BaseBenchmarkReport { HeaderData = new(), IntervalData = [rows[kind](), rows[kind]()] };
        var row = $"{values}0,0,0,0,0,0,0,0,Unknown,False,0,0,0,0,{errors}";
        Assert.EndsWith(
            string.Join(Environment.NewLine, "", name, columns + RowColumns, row, row), report.GenerateReport(OutputFormat.CSV),
            StringComparison.Ordinal);
    }

    [Fact]
    public void WithoutRowsTheirColumnsStay()
    {
        var lines = new BaseBenchmarkReport { HeaderData = new() }.GenerateReport(OutputFormat.CSV).Split(Environment.NewLine);
        Assert.Equal(["BenchmarkIntervalData", RowColumns, ""], lines[^3..]);
        Assert.Equal(
            "ServerEnvironment,Version,EngineVersion,Platform,IsDebugBuild,DeviceInfo,OS,BatteryInfo,RAMAmount,CPUInfo,"
                + "GraphicsType,GPUName,GPUAmount,RenderingMode,SupportsRayTracing,SupportsThermalReporting",
            lines[Array.IndexOf(lines, nameof(BenchmarkDeviceInformation)) + 1]);
        Assert.Equal("MemberId,NameCode,CharacterId,Level,XP", lines[Array.IndexOf(lines, nameof(BenchmarkMemberData)) + 1]);
        Assert.Equal("-1,,0,0,0", lines[Array.IndexOf(lines, nameof(BenchmarkMemberData)) + 2]);
        Assert.Equal(
            "QualitySettings,ResolutionWidth,ResolutionHeight,DPI,Brightness,ScreenMode,VSYNCMode,AnisotropicFiltering,FixedDPIFactor,"
                + "TextureHalfingAmount,HDR,SRPBatcher,MainLightRenderMode,MainLightShadowRes,AddLightRenderMode,"
                + "AddLightShadowRes,AntiAliasing",
            lines[Array.IndexOf(lines, nameof(BenchmarkSettingsInfo)) + 1]);
    }

    [Fact]
    public void JsonHasAMemberForEachField()
    {
        var report = new BaseBenchmarkReport { HeaderData = Stamp(headers["campaign"]()), IntervalData = [rows["plain"]()] };
        var text = report.GenerateReport(OutputFormat.Json);
        Assert.DoesNotContain('\n', text);
        Assert.Contains("\n  \"HeaderData\": {", report.GenerateReport(OutputFormat.JsonPretty), StringComparison.Ordinal);
        var read = JObject.Parse(text);
        Assert.Equal(
            ["CurrentSettings", "DeviceInfo", "HeaderData", "IntervalData", "MemberData", "SettingsInfo"],
            read.Properties().Select(member => member.Name).Order(StringComparer.Ordinal));
        Assert.True(JToken.DeepEquals(
            JToken.Parse("""
                {"IntervalTime": 0.0, "Frames": 0, "AvgFrameTime": 0.0, "MinFrameTime": 0.0, "MaxFrameTime": 0.0, "MedianFrameTime": 0.0,
                 "Battery": 0.0, "RenderScale": 0.0, "ThermalState": -1, "LowPowerMode": false, "AvgFPS": 0.0, "MinFPS": 0.0, "MaxFPS": 0.0,
                 "MedianFPS": 0.0, "Errors": ["1.00 - Error: a, b - ", "second"]}
                """), read["IntervalData"]![0]), $"{read["IntervalData"]}");
        Assert.DoesNotContain("RNG", text, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(-1, "unknown")]
    [InlineData(0, "csv")]
    [InlineData(1, "json")]
    [InlineData(2, "json")]
    [InlineData(3, "unknown")]
    public void EachFormatHasItsExtension(int format, string extension) =>
        Assert.Equal(extension, GetOutputFileExtension((OutputFormat)format));

    [Theory]
    [InlineData(new[] { 0.004f, 0.001f, 0.003f, 0.002f }, 0.003f, 0.001f, 0.004f, 333)]
    [InlineData(new float[0], 0, float.MaxValue, float.MinValue, 0)]
    public void FramesBecomeFigures(float[] times, float median, float min, float max, int medianFps)
    {
        var row = new BenchmarkIntervalData();
        row.Measure([.. times], seconds: 1);
        row.ConvertFrameTimeToFPS();
        Assert.Equal(
            (times.Length, median, min, max, medianFps),
            (row.Frames, row.MedianFrameTime, row.MinFrameTime, row.MaxFrameTime, (int)MathF.Round(row.MedianFPS)));
        Assert.Equal(times.Length == 0, float.IsNaN(row.AvgFrameTime));
    }

    [Fact]
    public void ABattleIsToldWithItsEnemies()
    {
        var battle = DataManager<BattleData>.Inst!.AllData!.First(battle => battle.EnemyIds?.Length > 1);
        var band = battle.GetGearScore(0);
        var header = new BenchmarkBattleDataHeaderData($"{battle.Id}");
        Assert.Equal(
            (battle.GetBattleScore(0), band.Level, $"{battle.BattleType}", battle.EnemyIds!.Length),
            (header.BattleScore, header.GearLevel, header.BattleType, header.BattleEnemies!.Count));
        Assert.Matches(@"^\[CHARACTER_[0-9]{6}\] \([0-9]{6}\): lv[0-9]+$", $"{header.BattleEnemies[0]}");

        var data = new CharacterDataProgress(DataManager<CharacterData>.Get(battle.EnemyIds[0])!, 10, gearScore: 0, ignoreSpells: false);
        data.CalculateStats(addSpellSetBonuses: false);
        var enemy = new PuzzleCharacter(data, 42, isPlayer: false, null, "", initialise: true) { TurnsTaken = 7, SpellsCast = 2 };
        var holder = new BenchmarkCampaignDataIntervalData.BattleDataHolder();
        holder.AddOnEndData(enemy);
        holder.AddBattleData(battle);
        holder.AddEnemyData(enemy);
        holder.AddOnEndData(enemy);
        holder.AddChestData(ChestResource.Create(2, 1, 12, "genericchest", 3));
        var told = Assert.Single(holder.EnemyData!);
        Assert.Equal((battle.Id, 1, 2, 12, 3), (holder.BattleId, holder.ChestTier, holder.ChestType, holder.ChestLevel,
            holder.ChestDungeonChapter));
        Assert.Equal(
            (data.Id, 42, 10, 7, enemy.LifePoints.Current, data.Spells?.Length ?? 0),
            (told.EnemyId, told.BattleCharacterId, told.Level, told.TurnsTaken, told.Life, told.Spells?.Count ?? 0));

        var row = new BenchmarkEnemiesIntervalData(enemy);
        row.AddOnEndData(enemy, timeAlive: 3);
        Assert.Equal((42, 0, 3, 2, 7), (row.EnemyData.EnemyId, row.EnemyData.BattleCharacterId, row.TimeAlive, row.SpellsCast,
            row.TurnsTaken));
    }

    [Fact]
    public void AStepOfTheStoryTellsWhatTheHeroWears()
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        var hero = member.GetActiveHero()!;
        var row = new BenchmarkCampaignDataIntervalData();
        row.AddMemberData(member);
        row.AddLoadoutData(member);
        Assert.Equal((hero.Level, hero.GetGearScore()), (row.Level, row.GearScore));
        Assert.Equal(((int)EquipSlotType.Count, 5), (row.EquippedGear!.Count, row.EquippedSpells!.Count));
        Assert.Equal(
            member.GetItem(hero.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon))!.ItemId,
            row.EquippedGear[EquipSlotType.Weapon].ItemId);
    }

    [Theory]
    [InlineData(" Phone X1, Pro ", "Phone_X1;_Pro")]
    [InlineData("a/b\0c", "a_b_c")]
    public void ADevicesNameCanNameAFile(string model, string name) => Assert.Equal(name, BenchmarkDevice.NameOf(model));

    [Fact]
    public void AProfileIsALineOfATable() => Assert.Equal(
        "\"Loom\",High,SCN_ENV_0001,40.00,25.00,20.00,100.00,75.00,25.00\n",
        AutoProfile.DescribeLine("Loom", "High", "SCN_ENV_0001", [0.01f, 0.02f, 0.05f, 0.02f]));
}
