using System.Diagnostics;
using BenchmarkDotNet.Attributes;
using Ostrevan.Desktop;
using Ostrevan.Server.Battles;
using Tabletop;

namespace Ostrevan.Benchmarks;

/// <summary>A battle as its screen plays it, up to what the window draws: a frame has 1.5 ms on one core, also while gems fall. The
/// battle opens within 1.5 s.</summary>
[MemoryDiagnoser, WarmupCount(2), IterationCount(6), InvocationCount(1)]
public class BattleFrameBenchmarks
{
    const int Frames = 300, Moves = 100, MostFrames = 2000;

    readonly List<double> milliseconds = [];
    readonly Engine engine = new(content: Content.Find());

    [GlobalSetup]
    public void SetUp()
    {
        Client.Screens.Register(engine);
        var start = Stopwatch.GetTimestamp();
        Game.OpenBattle(new BattleSetup(400035, 1, 20, 7), Moves);
        for (var i = 0; !IsOpen; i++)
        {
            if (i == MostFrames) throw new InvalidOperationException("The battle has not opened.");
            engine.Frame(1 / 60f);
        }
        Console.WriteLine($"// The battle opened in {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms.");
    }

    static bool IsOpen =>
        Client.MenuSystem.Get(Client.MenuSystem.LayerType.Primary)?.CurrentMenu is Client.BattleGameController { AllowInput: true };

    [Benchmark(OperationsPerInvoke = Frames)]
    public void Frame()
    {
        for (var i = 0; i < Frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            engine.Frame(1 / 60f);
            milliseconds.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
    }

    [GlobalCleanup]
    public void TellTheBusiest()
    {
        milliseconds.Sort();
        Console.WriteLine(
            $"// One frame in a hundred takes longer than {milliseconds[^(milliseconds.Count / 100)]:0.00} ms, the longest "
                + $"{milliseconds[^1]:0.00} ms.");
    }
}
