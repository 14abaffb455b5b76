using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Engines;

namespace Ostrevan.Benchmarks;

/// <summary>Reads all design records in a fresh process, as every start of the game does; it has 300 ms.</summary>
[SimpleJob(RunStrategy.ColdStart, launchCount: 10, iterationCount: 1)]
[MemoryDiagnoser]
public class ContentLoadingBenchmarks
{
    readonly string[] texts =
        [.. GameTables.All.Select(table => File.ReadAllText(Path.Combine(ContentFolder(), table.Address)))];

    [GlobalSetup]
    public void SetUp() => new GameVariables().Initialise();

    [Benchmark]
    public void LoadTables()
    {
        foreach (var (table, text) in GameTables.All.Zip(texts))
        {
            table.Create();
            table.Add(text, "");
        }
    }

    /// <summary>The folder "content" above the program.</summary>
    static string ContentFolder()
    {
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content"))) folder = Path.GetDirectoryName(folder)!;
        return Path.Combine(folder, "content");
    }
}
