using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using static Ostrevan.Client.BenchmarkUtilities;
using Preferences = Ostrevan.Client.UserPreferences.PuzzleGame;
using SettingsChanger = Ostrevan.Client.SettingsUtility.SettingsChangerUtility;

namespace Ostrevan.Client;

/// <summary>Works through a list of tests, each under all the settings that it names, and leaves the game as it was.</summary>
/// <param name="listText">Tells one list from another.</param>
sealed class BenchmarkListRun(BenchmarkManager manager, BenchmarkOnLoadMetaData list, string listText)
{
    const float Pause = 1, SecondsToClose = 15;

    /// <summary>For each list the entry that is next, also when the game has begun anew since.</summary>
    static readonly Dictionary<string, int> nextEntries = [];

    readonly double start = Now;

    static double Now => Engine.Current.Clock.RealTime;

    public IEnumerator<Wait> RunAsync()
    {
        var timeOut = manager.BenchmarkTimeOutTime;
        var hasCounter = UserPreferences.FpsCounter.Show;
        if (list.GlobalTimeOutTime > 0) manager.BenchmarkTimeOutTime = list.GlobalTimeOutTime;
        if (list.ShowFPSCounter) ProfilingTools.SetFPSCounterActive(true);
        if (list.DestroyReporter) DestroyReporter();
        var revive = GetAIReviveOption;
        var altar = GetAIAltarOption;
        var consumable = GetAIConsumableOption;
        var speedUp = Preferences.SpeedUpMultiplier;
        if (list.OverrideSpeedUpMultiplier > 1) Preferences.SpeedUpMultiplier = list.OverrideSpeedUpMultiplier;
        if (list.OverrideRevive is { } wantedRevive) SetAIReviveOption(wantedRevive, settingForBenchmark: true);
        if (list.OverrideAltar is { } wantedAltar) SetAIAltarOption(wantedAltar, settingForBenchmark: true);
        if (list.OverrideConsumable is { } wantedConsumable) SetAIConsumableOption(wantedConsumable, settingForBenchmark: true);
        var settings = SettingsChanger.GetCurrentSettings();
        TaskHandle dialogs = default;
        try
        {
            yield return Wait.Seconds(Pause);
            yield return Wait.While(() => manager.AreAnyTestsCurrentlyRunning || IsBusy, mayLast: true);
            dialogs = CloseMessageDialogs();
            yield return Wait.For(LoadToBattlesMenu());
            yield return Wait.While(() => IsBusy);
            for (var i = FindFirstEntry(); i < list.Benchmarks!.Length; i++)
            {
                // A game that ends in the middle of a test goes on with the next one.
                nextEntries[listText] = i + 1;
                if (list.Benchmarks[i] is { } entry) yield return Wait.For(RunEntryAsync(i, entry));
                Apply(settings);
            }
        }
        finally
        {
            Apply(settings);
            manager.BenchmarkTimeOutTime = timeOut;
            if (list.ShowFPSCounter) ProfilingTools.SetFPSCounterActive(hasCounter);
            dialogs.Kill();
            SetAIReviveOption(revive, settingForBenchmark: false);
            SetAIAltarOption(altar, settingForBenchmark: false);
            SetAIConsumableOption(consumable, settingForBenchmark: false);
            Preferences.SpeedUpMultiplier = speedUp;
        }
        Tell($"All Tests completed! {DescribeTime("Overall", start)}");
        if (list.CloseGameOnEnd) OfferToClose();
    }

    /// <summary>A list that has been worked through begins anew.</summary>
    int FindFirstEntry() => nextEntries.GetValueOrDefault(listText) is var next && next < list.Benchmarks!.Length ? next : 0;

    IEnumerator<Wait> RunEntryAsync(int number, BenchmarkOnLoadData entry)
    {
        CloseWalletMenu();
        var name = $"Test {number} ({entry.BenchmarkType})";
        var testStart = Now;
        Tell($"Test {number} for test {entry.BenchmarkType} is being prepared! {DescribeTime("Overall", start)}");
        if (BenchmarkCatalogue.Find(entry.BenchmarkType) is not { } test)
        {
            Debug.LogError($"No Benchmark Type could be found for {entry.BenchmarkType}. Skipping this test!");
            yield break;
        }
        var initData = ReadInitData(entry.BenchmarkData, test.DataType);
        foreach (var (i, graphics) in (entry.GraphicsSettings is { Length: > 0 } wanted ? wanted : [null]).Index())
        {
            var loop = $"{name}: Settings Loop {i + 1}";
            Tell($"{loop} started, {DescribeTime("Test Start", testStart)}, {DescribeTime("Overall", start)}");
            Tell($"Updated Settings Changes {(graphics != null && Apply(graphics) ? "Succeeded" : "were not changed")}!");
            // By then a window has its new size.
            yield return Wait.NextFrame;
            yield return Wait.For(manager.StartBenchmark(test.Create(), initData));
            yield return Wait.Seconds(Pause);
            Tell($"{loop} finished, {DescribeTime("Test End", testStart)}, {DescribeTime("Overall", start)}");
        }
        Tell($"{name}: finished!");
    }

    static bool IsBusy => AreAnyMenuSystemsBlocked || AreAnyLoadingScreensOrRoomChangesHappening;

    static bool Apply(SettingsChanger settings)
    {
        settings.ApplyChanges(out var hasMadeChanges, out _, saveToUserPreferences: false);
        return hasMadeChanges;
    }

    static BenchmarkVirtualTest.InitData? ReadInitData(JToken? data, Type type)
    {
        if (data == null || data.Type == JTokenType.Null) return null;
        try
        {
            var text = data.Type == JTokenType.String ? data.Value<string>()! : data.ToString();
            if (JsonUtility.DeserializeObjectUsingType(text, type) is BenchmarkVirtualTest.InitData initData) return initData;
        }
        catch (JsonException exception)
        {
            Debug.LogWarning(
                $"BenchmarkManager::RunOnLoadBenchmark - Unable to convert init data to type {type.Name}. Error = {exception.Message}");
        }
        Debug.LogError("BenchmarkManager::RunOnLoadBenchmarkAsync - We had BenchmarkData but we couldn't cast it correctly!");
        return null;
    }

    void Tell(string message) => Debug.Log((Now - start).ToString("0.0000", CultureInfo.InvariantCulture) + message);
    static string DescribeTime(string what, double since) => $"{what} Time Taken: {(float)(Now - since)}";

    static void OfferToClose()
    {
        Debug.Log("BenchmarkManager::RunOnLoadBenchmarksAsync - Closing Game on End was initialized!");
        MessageDialog.ShowTimedMessage(
            "Benchmark Complete", "[GAME_CLOSING_IN_X_SECONDS]", SecondsToClose, "[CANCEL_HEADER]", "[OKAY]", static answer =>
            {
                if (answer != MessageDialog.Result.Cancel) SystemUtility.QuitApplicationImmediately();
            });
    }
}
