using BenchmarkDotNet.Attributes;

namespace Ostrevan.Benchmarks;

/// <summary>Finds records by their id: an array access, however far back the record stands.</summary>
public class ContentLookUpBenchmarks
{
    int first, last;

    [GlobalSetup]
    public void SetUp()
    {
        var loading = new ContentLoadingBenchmarks();
        loading.SetUp();
        loading.LoadTables();
        var battles = DataManager<BattleData>.Inst!.AllData!;
        (first, last) = (battles[0].GetId(), battles[^1].GetId());
    }

    [Benchmark(Baseline = true)]
    public BattleData? FindFirstBattle() => DataManager<BattleData>.Get(first);

    [Benchmark]
    public BattleData? FindLastBattle() => DataManager<BattleData>.Get(last);

    [Benchmark]
    public BattleData? SearchLastBattle() => DataManager<BattleData>.SlowGet(last);
}
