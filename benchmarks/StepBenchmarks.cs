using BenchmarkDotNet.Attributes;
using Ostrevan.Server;
using Ostrevan.Server.Battles;

namespace Ostrevan.Benchmarks;

/// <summary>What each action of a battle costs more because both sides compare it: half a microsecond, and no memory.</summary>
[MemoryDiagnoser]
public class StepBenchmarks
{
    PlayedBattle battle = null!;
    PuzzleGameAction move = null!;

    [GlobalSetup]
    public void SetUp()
    {
        var content = ServerContent.Find();
        content.LoadTables();
        battle = new PlayedBattle(new BattleSetup(400035, 8, 23, 7), content);
        var player = new AutoPlayer(battle.Game, 7);
        for (var i = 0; i < 20; i++) battle.Play(move = player.NextMove()!);
    }

    [GlobalCleanup]
    public void CleanUp() => battle.Dispose();

    [Benchmark]
    public StepReport? Report() => StepReport.Of(move, battle.Instance);
}
