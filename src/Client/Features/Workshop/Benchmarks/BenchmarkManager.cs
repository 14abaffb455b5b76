using Newtonsoft.Json;

namespace Ostrevan.Client;

/// <summary>Runs measurements one after the other, and puts the player's settings back when they are over.</summary>
public sealed class BenchmarkManager : VyrnBehaviour
{
    const float PauseBetweenTests = 1;

    /// <summary>For each list how far it has come, also when the game has begun anew since.</summary>
    static readonly Dictionary<string, int> startIndexes = [];

    TaskHandle listRun;

    public static BenchmarkManager? Inst { get; private set; }
    public BenchmarkVirtualTest? CurrentlyRunningBenchmark { get; private set; }
    public bool IsRunningList => listRun.IsRunning;

    public static BenchmarkManager GetOrCreateInst()
    {
        if (Inst.Exists()) return Inst;
        Inst = new BenchmarkManager();
        Engine.Scenes.Keep(new SceneObject(nameof(BenchmarkManager)) { Inst }.Awaken());
        return Inst;
    }

    public TaskHandle StartBenchmark(BenchmarkVirtualTest test, BenchmarkVirtualTest.InitData data)
    {
        if (CurrentlyRunningBenchmark is { } last)
        {
            last.ForceStopBenchmarkTest("Test Forcefully Stopped");
            last.Object.Destroy();
        }
        CurrentlyRunningBenchmark = test;
        new SceneObject("BenchmarkHolder") { test }.Awaken().Transform.SetParent(Transform, keepWorldPlacement: false);
        return test.StartBenchmark(data);
    }

    /// <param name="json">Of the server; empty for nothing to do.</param>
    public void RunOnLoadBenchmarks(string json)
    {
        if (json == "") return;
        try
        {
            var list = JsonUtility.DeserializeObject<BenchmarkOnLoadMetaData>(json);
            if (list?.Benchmarks is { Length: > 0 })
                listRun = Engine.Tasks.StartSingle(RunAsync(json, list), listRun, SingleRule.Keep, under: Object);
        }
        catch (JsonException exception)
        {
            Debug.LogError($"Error Loading Benchmarks due to error: {exception.Message}\nJson Data: {json}");
        }
    }

    IEnumerator<Wait> RunAsync(string key, BenchmarkOnLoadMetaData list)
    {
        if (list.ShowFPSCounter) ProfilingTools.SetFPSCounterActive(true);
        var before = (BenchmarkUtilities.GetAIReviveOption, BenchmarkUtilities.GetAIAltarOption, BenchmarkUtilities.GetAIConsumableOption);
        if (list.OverrideRevive is { } revive) BenchmarkUtilities.SetAIReviveOption(revive, settingForBenchmark: true);
        if (list.OverrideAltar is { } altar) BenchmarkUtilities.SetAIAltarOption(altar, settingForBenchmark: true);
        if (list.OverrideConsumable is { } potion) BenchmarkUtilities.SetAIConsumableOption(potion, settingForBenchmark: true);
        yield return Wait.While(() => IsBusy);
        var settings = SettingsUtility.SettingsChangerUtility.GetCurrentSettings();
        for (var i = startIndexes.GetValueOrDefault(key); i < list.Benchmarks!.Length; i++)
        {
            // A game that ends in the middle of a test goes on with the next one.
            startIndexes[key] = i + 1;
            if (list.Benchmarks[i] is not { } entry) continue;
            foreach (var graphics in entry.GraphicsSettings is { Length: > 0 } wanted ? wanted : [new()])
            {
                if (Create(entry, list.OverrideOutputFormat) is not { } test) break;
                graphics.ApplyChanges(out _, out _, saveToUserPreferences: false);
                Debug.Log($"Test {i} ({entry.BenchmarkType}) started");
                yield return Wait.For(StartBenchmark(test.Test, test.Data));
                yield return Wait.Seconds(PauseBetweenTests);
            }
            settings.ApplyChanges(out _, out _, saveToUserPreferences: false);
        }
        BenchmarkUtilities.SetAIReviveOption(before.GetAIReviveOption, settingForBenchmark: false);
        BenchmarkUtilities.SetAIAltarOption(before.GetAIAltarOption, settingForBenchmark: false);
        BenchmarkUtilities.SetAIConsumableOption(before.GetAIConsumableOption, settingForBenchmark: false);
        Debug.Log("All Tests completed!");
        if (list.CloseGameOnEnd) SystemUtility.QuitApplicationPrompt();
    }

    static bool IsBusy => BenchmarkUtilities.AreAnyMenuSystemsBlocked || BenchmarkUtilities.AreAnyLoadingScreensOrRoomChangesHappening;

    static (BenchmarkVirtualTest Test, BenchmarkVirtualTest.InitData Data)? Create(
        BenchmarkOnLoadMetaData.Entry entry, BaseBenchmarkReport.OutputFormat format)
    {
        if (!string.Equals(entry.BenchmarkType, nameof(BenchmarkVirtualTest), StringComparison.OrdinalIgnoreCase))
        {
            Debug.LogError($"No Benchmark Type could be found for {entry.BenchmarkType}. Skipping this test!");
            return null;
        }
        var data = entry.BenchmarkData?.ToObject<BenchmarkVirtualTest.InitData>() ?? new();
        if (format != BaseBenchmarkReport.OutputFormat.Count) data.OutputFormat = format;
        return (new BenchmarkVirtualTest(), data);
    }

    protected override void OnDestroyed()
    {
        if (Inst == this) Inst = null;
        base.OnDestroyed();
    }
}
