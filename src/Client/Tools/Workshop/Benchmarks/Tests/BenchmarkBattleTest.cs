using SettingsChanger = Ostrevan.Client.SettingsUtility.SettingsChangerUtility;

namespace Ostrevan.Client;

/// <summary>The places of battles, with some enemies in each.</summary>
public class BenchmarkBattleTest : BenchmarkPlannedTest
{
    public int CurrentEnvironmentId { get; set; } = -1;
    public int CurrentEnemyId { get; set; } = -1;

    public override string BenchmarkName => $"{base.BenchmarkName}_{CurrentEnvironmentId:D4}_{CurrentEnemyId}";

    public sealed class BattleInitData : InitData
    {
        public int DefaultNumEnemies = -1;
        public bool UseOnlyDefaultQualitySettings = true;
        public string[]? TestEnvironments;
        public int[]? TestEnemies;
        public SettingsChanger[]? TestSettings;
        public Dictionary<string, SettingsChanger[]>? PlatformSpecificTestSettings;

        public override void InitDefaultValues()
        {
            TestEnvironments = FillEnvironments(TestEnvironments, int.MaxValue);
            TestEnemies = FillIds(
                TestEnemies, CharacterDataManager.GetAllEnemyCharacterData()!.Select(static enemy => enemy.Id),
                Math.Max(1, DefaultNumEnemies));
            TestSettings = FillSettings(TestSettings, UseOnlyDefaultQualitySettings);
            base.InitDefaultValues();
        }
    }
}
