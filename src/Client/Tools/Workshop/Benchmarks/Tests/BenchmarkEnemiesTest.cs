using SettingsChanger = Ostrevan.Client.SettingsUtility.SettingsChangerUtility;

namespace Ostrevan.Client;

/// <summary>Every enemy, one after the other.</summary>
public class BenchmarkEnemiesTest : BenchmarkPlannedTest
{
    public int[]? TestEnemies { get; set; }

    /// <summary>Of the enemy that is being fought.</summary>
    public BenchmarkEnemiesIntervalData? CurrentIntervalData { get; set; }

    public override string BenchmarkName => $"{base.BenchmarkName}_{TestEnemies?.Length ?? -1}";

    /// <summary>What comes between two fights changes neither's row.</summary>
    protected override BenchmarkIntervalData GetCurrentIntervalData(BenchmarkIntervalData? row)
    {
        row = CurrentIntervalData ?? new(null);
        CurrentIntervalData = null;
        return base.GetCurrentIntervalData(row);
    }

    protected override bool ShouldRecordLog(LogType logType) => logType == LogType.Warning || base.ShouldRecordLog(logType);

    protected override void OnPreProcessTest(InitData initData)
    {
        if (!IsPrepared && initData is EnemiesInitData data) SetSpeedUp(data.UsePuzzleSpeedUp);
        base.OnPreProcessTest(initData);
    }

    protected override IEnumerable<IEnumerator<Wait>> PlanFights(InitData initData)
    {
        var data = initData as EnemiesInitData ?? new EnemiesInitData();
        TestEnemies = data.TestEnemies ?? [];
        return from _ in Use(data.TestSettings ?? [], data.PlatformSpecificTestSettings)
               from place in data.TestEnvironments ?? []
               let header = new BenchmarkEnemiesHeader(
                   GameDataUtility.GetEnvironmentIndexFromName(place, localized: false), place, TestEnemies)
               {
                   SkippedEnemyIds = TestEnemies,
               }
               select MeasureFightsAsync(header, TestEnemies.Select(enemy => FightAsync(enemy, header, data)));
    }

    IEnumerator<Wait> FightAsync(int id, BenchmarkEnemiesHeader header, EnemiesInitData data) => FightToEndAsync(
        BenchmarkUtilities.EnterTestFightAsync("FightEnemy", id, data.EnemyLevelModifier),
        battle =>
        {
            if (header.EnvironmentId >= 0) battle.ChangeEnvironment(header.EnvironmentId);
            header.BattleLoadTime = BenchmarkUtilities.LastBattleLoadTime;
            header.SkippedEnemyIds = Array.FindAll(header.SkippedEnemyIds!, skipped => skipped != id);
            var enemy = battle.EnemyCharacter;
            var row = CurrentIntervalData = new BenchmarkEnemiesIntervalData(enemy);
            return seconds => row.AddOnEndData(enemy, enemy.IsDead ? seconds : row.TimeAlive);
        },
        isHeroNursed: true, longest: data.ResetTimeSeconds);

    public sealed class EnemiesInitData : InitData
    {
        public int DefaultNumEnemies = -1;
        public int DefaultNumEnvironments = -1;
        public int EnemyLevelModifier = 1;
        public bool UseOnlyDefaultQualitySettings = true;
        public bool UsePuzzleSpeedUp = true;
        public string[]? TestEnvironments;
        public int[]? TestEnemies;

        /// <summary>After so long a fight is broken off, and the next one begins.</summary>
        public int ResetTimeSeconds = 300;
        public SettingsChanger[]? TestSettings;
        public Dictionary<string, SettingsChanger[]>? PlatformSpecificTestSettings;

        public override void InitDefaultValues()
        {
            TestEnvironments = FillEnvironments(TestEnvironments, DefaultNumEnvironments);
            TestEnemies = FillIds(
                TestEnemies, from enemy in CharacterDataManager.GetAllEnemyCharacterData()!
                             where !string.IsNullOrEmpty(enemy.MonsterAbilityFileBase)
                             select enemy.Id,
                DefaultNumEnemies);
            TestSettings = FillSettings(TestSettings, UseOnlyDefaultQualitySettings);
            base.InitDefaultValues();
        }
    }
}
