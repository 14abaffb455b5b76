namespace Ostrevan.Client;

/// <summary>The tests by the names under which lists ask for them.</summary>
static class BenchmarkCatalogue
{
    static readonly Dictionary<string, Entry> tests = new[]
    {
        Describe<BenchmarkVirtualTest, BenchmarkVirtualTest.InitData>(),
        Describe<BenchmarkBrisqBattleTest, BenchmarkBrisqBattleTest.BenchmarkBrisqBattleInitData>(),
        Describe<BenchmarkBattleDataTest, BenchmarkBattleDataTest.BattleDataInitData>(),
        Describe<BenchmarkBattleTest, BenchmarkBattleTest.BattleInitData>(),
        Describe<BenchmarkCampaignTest, BenchmarkCampaignTest.CampaignInitData>(),
        Describe<BenchmarkCompleteTutorial, BenchmarkCompleteTutorial.TutorialInitData>(),
        Describe<BenchmarkEnemiesTest, BenchmarkEnemiesTest.EnemiesInitData>(),
        Describe<BenchmarkPvPHeroesTest, BenchmarkPvPHeroesTest.PvPHeroesInitData>(),
    }.ToDictionary(static test => test.Name, StringComparer.OrdinalIgnoreCase);

    /// <param name="DataType">Its <see cref="BenchmarkVirtualTest.InitData"/>.</param>
    public sealed record Entry(string Name, Func<BenchmarkVirtualTest> Create, Type DataType);

    public static Entry? Find(string? name) => tests.GetValueOrDefault(name ?? "");

    static Entry Describe<TTest, TData>() where TTest : BenchmarkVirtualTest, new() where TData : BenchmarkVirtualTest.InitData =>
        new(typeof(TTest).Name, static () => new TTest(), typeof(TData));
}
