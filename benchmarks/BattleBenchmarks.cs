using BenchmarkDotNet.Attributes;
using Ostrevan.Server;
using Ostrevan.Server.Battles;

namespace Ostrevan.Benchmarks;

/// <summary>Whole battles of the story between two automatic players, scripts included: 3 ms each on one core.
/// </summary>
[MemoryDiagnoser]
public class BattleBenchmarks
{
    const int Battles = 36;

    readonly ServerContent content = ServerContent.Find();
    uint seed;

    [GlobalSetup]
    public void SetUp() => content.LoadTables();

    [Benchmark(Baseline = true, OperationsPerInvoke = Battles)]
    public void OneCore()
    {
        for (var i = 0; i < Battles; i++) Play(i);
    }

    /// <summary>Battles share nothing: the mean is the time from one finished battle to the next.</summary>
    [Benchmark(OperationsPerInvoke = Battles * 2)]
    public void AllCores() => Parallel.For(0, Battles * 2, i => Play(i % Battles));

    void Play(int index)
    {
        var next = Interlocked.Increment(ref seed);
        using var battle = new PlayedBattle(new BattleSetup(400000 + index, (int)next % 9, 0, next), content);
        battle.PlayToEnd(new AutoPlayer(battle.Game, next));
    }
}
