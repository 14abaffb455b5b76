using Newtonsoft.Json;

namespace Ostrevan.Client;

/// <summary>Starts measurements, one at a time, and keeps the list that the server wants done.</summary>
public sealed class BenchmarkManager : VyrnBehaviour
{
    string listText = "";
    TaskHandle listRun;

    public enum BenchmarkResult { Success, Error, TimeOut, Count }

    public static BenchmarkManager? Inst { get; private set; }
    public BenchmarkOnLoadMetaData? OnLoadBenchmarkMetaData { get; private set; }
    public BenchmarkVirtualTest? CurrentlyRunningBenchmark { get; private set; }

    /// <summary>Seconds, for every test; below 0 each has its own.</summary>
    public float BenchmarkTimeOutTime { get; set; } = -1;
    public bool AreAnyTestsCurrentlyRunning => CurrentlyRunningBenchmark is { IsRunning: true };
    public bool IsRunningList => listRun.IsRunning;

    public static BenchmarkManager GetOrCreateInst()
    {
        if (Inst.Exists()) return Inst;
        Inst = new BenchmarkManager();
        StructureController.Restarting += CleanUpOldBenchmarksCode;
        Engine.Current.Scenes.Keep(new SceneObject(nameof(BenchmarkManager)) { Inst }.Awaken());
        return Inst;
    }

    /// <summary>For a game that begins anew. Whatever runs is reported as it is.</summary>
    public static void CleanUpOldBenchmarksCode()
    {
        if (!Inst.Exists()) return;
        Inst.CurrentlyRunningBenchmark?.ForceStopBenchmarkTest();
        Inst.Object.Destroy();
        Inst = null;
    }

    /// <summary>A test that still runs gives way.</summary>
    public TaskHandle StartBenchmark(BenchmarkVirtualTest test, BenchmarkVirtualTest.InitData? initData)
    {
        if (CurrentlyRunningBenchmark is { } last)
        {
            last.ForceStopBenchmarkTest("Test Forcefully Stopped");
            last.Object.Destroy();
        }
        CurrentlyRunningBenchmark = test;
        new SceneObject("BenchmarkHolder") { test }.Awaken().Transform.SetParent(Transform, keepWorldPlacement: false);
        return test.StartBenchmark(initData);
    }

    /// <summary>Tells how something went that a test relies on.</summary>
    public void InterceptTest(BenchmarkResult benchmarkResult, string message, bool endTestOnFail)
    {
        var line = $"Benchmark '{CurrentlyRunningBenchmark?.GetType().FullName ?? "Unknown"}' {benchmarkResult}: running. Message: "
            + (message == "" ? "N/A" : message);
        Debug.LogWarning(line);
        if (!endTestOnFail || benchmarkResult is not (BenchmarkResult.Error or BenchmarkResult.TimeOut)) return;
        // One that has ended was reported as it went.
        if (AreAnyTestsCurrentlyRunning)
            CurrentlyRunningBenchmark!.ForceStopBenchmarkTest("Test Forcefully Stopped", forceSendReport: true);
        Debug.LogError(line);
    }

    // What the server wants.

    /// <param name="jsonData">Empty for nothing to do.</param>
    /// <returns>False for what is no list. The one before is kept then.</returns>
    public bool SetServerBenchmarkDataFromJson(string jsonData)
    {
        var isList = false;
        try
        {
            if (jsonData != "")
                (OnLoadBenchmarkMetaData, listText, isList) =
                    (JsonUtility.DeserializeObject<BenchmarkOnLoadMetaData>(jsonData), jsonData, true);
        }
        catch (JsonException exception)
        {
            Debug.LogError($"Error Loading Benchmarks due to error: {exception.Message}\nJson Data: {jsonData}");
        }
        OnLoadBenchmarkMetaData ??= new BenchmarkOnLoadMetaData { Benchmarks = [] };
        return isList;
    }

    public TaskHandle RunOnLoadBenchmarks()
    {
        if (OnLoadBenchmarkMetaData is not { Benchmarks.Length: > 0 } list) return listRun;
        if (listRun.IsRunning) Debug.LogError("Unable to stop a Benchmark once it has started!");
        else listRun = Engine.Tasks.Start(new BenchmarkListRun(this, list, listText).RunAsync(), under: Object);
        return listRun;
    }

    protected override void OnDestroyed()
    {
        StructureController.Restarting -= CleanUpOldBenchmarksCode;
        if (Inst == this) Inst = null;
        base.OnDestroyed();
    }
}
