using SettingsChanger = Ostrevan.Client.SettingsUtility.SettingsChangerUtility;

namespace Ostrevan.Client;

/// <summary>Every enemy, one after the other.</summary>
public class BenchmarkEnemiesTest : BenchmarkPlannedTest
{
    public int[]? TestEnemies { get; set; }

    /// <summary>Of the enemy that is being fought.</summary>
    public BenchmarkEnemiesIntervalData? CurrentIntervalData { get; set; }

    public override string BenchmarkName => $"{base.BenchmarkName}_{TestEnemies?.Length ?? -1}";

    protected override BenchmarkIntervalData GetCurrentIntervalData(BenchmarkIntervalData? row) =>
        base.GetCurrentIntervalData(CurrentIntervalData);

    protected override bool ShouldRecordLog(LogType logType) => logType == LogType.Warning || base.ShouldRecordLog(logType);

    protected override void OnPreProcessTest(InitData initData)
    {
        if (!IsPrepared && initData is EnemiesInitData data) SetSpeedUp(data.UsePuzzleSpeedUp);
        base.OnPreProcessTest(initData);
    }

    public sealed class EnemiesInitData : InitData
    {
        public int DefaultNumEnemies = -1;
        public int DefaultNumEnvironments = -1;
        public int EnemyLevelModifier = 1;
        public bool UseOnlyDefaultQualitySettings = true;
        public bool UsePuzzleSpeedUp = true;
        public string[]? TestEnvironments;
        public int[]? TestEnemies;

        /// <summary>After so long a fight begins anew.</summary>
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
