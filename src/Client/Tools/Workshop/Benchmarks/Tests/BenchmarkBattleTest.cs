using SettingsChanger = Ostrevan.Client.SettingsUtility.SettingsChangerUtility;

namespace Ostrevan.Client;

/// <summary>The places of battles, with some enemies in each.</summary>
public class BenchmarkBattleTest : BenchmarkPlannedTest
{
    public int CurrentEnvironmentId { get; set; } = -1;
    public int CurrentEnemyId { get; set; } = -1;

    public override string BenchmarkName => $"{base.BenchmarkName}_{CurrentEnvironmentId:D4}_{CurrentEnemyId}";

    protected override IEnumerable<IEnumerator<Wait>> PlanFights(InitData initData)
    {
        var data = initData as BattleInitData ?? new BattleInitData();
        var fights = from _ in Use(data.TestSettings ?? [], data.PlatformSpecificTestSettings)
                     from place in data.TestEnvironments ?? []
                     from enemy in data.TestEnemies ?? []
                     select (place, enemy);
        foreach (var (place, enemy) in fights)
        {
            CurrentEnvironmentId = GameDataUtility.GetEnvironmentIndexFromName(place, localized: false);
            CurrentEnemyId = enemy;
            yield return FightAsync(BenchmarkUtilities.EnterTestFightAsync("FightEnemy", enemy, 0), data, battle =>
            {
                if (CurrentEnvironmentId >= 0) battle.ChangeEnvironment(CurrentEnvironmentId);
                return new BenchmarkBattleHeaderData(CurrentEnvironmentId, place, enemy)
                {
                    BattleLoadTime = BenchmarkUtilities.LastBattleLoadTime,
                };
            });
        }
    }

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
