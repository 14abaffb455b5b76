using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Measures how the game runs for a while, and sends the report to the server. Tests with something of their own to do derive
/// from it. One runs at a time.</summary>
public class BenchmarkVirtualTest : VyrnBehaviour
{
    const float UsualTimeOut = 600, ShortestInterval = 0.01f;

    /// <summary>Room that is made before the first frame, so that measuring costs none later.</summary>
    const int FramesToExpect = 125, MostIntervalsToExpect = 10_000;

    readonly List<float> frameTimes = [];
    readonly List<BenchmarkIntervalData> intervals = [];

    /// <summary>Lines of the log that are in no interval yet. They come from any thread.</summary>
    readonly List<string> errorsFound = [];
    TaskHandle scenario, profile, timeOut;
    HeardLog? log;
    double startTime, endTime, currentTime, nextIntervalTime, previousIntervalTime;
    float waited;

    public class InitData
    {
        public BaseBenchmarkReport.OutputFormat OutputFormat = BaseBenchmarkReport.OutputFormat.Count;

        /// <summary>Seconds. Without a length the test goes on until it is stopped.</summary>
        public float TotalTestTime;
        public float TestIntervalTime;

        public virtual void InitDefaultValues()
        {
            if (TotalTestTime <= 0) TotalTestTime = 20;
            if (TestIntervalTime <= 0) TestIntervalTime = 1;
            OutputFormat = OrJson(OutputFormat);
        }

        internal static BaseBenchmarkReport.OutputFormat OrJson(BaseBenchmarkReport.OutputFormat format) =>
            format is >= 0 and < BaseBenchmarkReport.OutputFormat.Count ? format : BaseBenchmarkReport.OutputFormat.Json;
    }

    public virtual string BenchmarkName => GetType().Name;
    public BaseBenchmarkReport? CurrentReport { get; set; }
    public BaseBenchmarkReport.OutputFormat ReportOutputFormat { get; private set; }
    public bool IsRunning => scenario.IsRunning;
    protected bool IsPrepared { get; private set; }
    protected int RecordedIntervals => intervals.Count;

    /// <summary>The server takes them from developers alone, and whoever only watches needs none.</summary>
    public bool SendsReports { get; set; } = true;

    /// <summary>Of one scenario, in seconds of the game.</summary>
    public float TimeOutSeconds { get; set; } = UsualTimeOut;

    public TaskHandle StartBenchmark(InitData? initData)
    {
        if (scenario.IsRunning)
        {
            Debug.LogError("Unable to stop a Benchmark once it has started!");
            return scenario;
        }
        waited = 0;
        scenario = Engine.Tasks.Start(BenchmarkFunctionality(initData ?? new()), under: Object);
        timeOut = Engine.Tasks.StartSingle(TimeOutBenchmarkAsync(), timeOut, under: Object);
        return scenario;
    }

    /// <summary>What the test does while it is measured. By itself it lets the game go on as it is.</summary>
    protected virtual IEnumerator<Wait> BenchmarkFunctionality(InitData initData) => MeasureAsync(initData);

    protected IEnumerator<Wait> MeasureAsync(InitData initData)
    {
        OnPreProcessTest(initData);
        CurrentReport = new BaseBenchmarkReport();
        yield return Wait.For(StartProfiling(initData.TotalTestTime, initData.TestIntervalTime));
        RestartTimeOut();
        OnPostProcessTest();
    }

    // The measurement.

    /// <param name="testTime">Seconds; 0 for no end.</param>
    protected TaskHandle StartProfiling(float testTime, float intervalTime) =>
        profile = Engine.Tasks.Start(ProfileLoop(testTime, MathF.Max(intervalTime, ShortestInterval)), TaskPhase.EndOfFrame, Object);

    /// <summary>The measurement is whole, however long it was meant to be.</summary>
    /// <param name="timeFromNow">Seconds that it still goes on.</param>
    public virtual void ForceEndProfile(float timeFromNow = 0)
    {
        endTime = Engine.Clock.RealTime + timeFromNow;
        nextIntervalTime = Math.Min(nextIntervalTime, endTime);
    }

    /// <summary>What was until now belongs to no interval.</summary>
    protected void BeginInterval()
    {
        frameTimes.Clear();
        previousIntervalTime = Engine.Clock.RealTime;
    }

    /// <summary>At the end of this frame, however long it was meant to be.</summary>
    protected void EndInterval() => nextIntervalTime = Engine.Clock.RealTime;

    /// <summary>The interval that has begun is left out.</summary>
    protected void EndProfile() => endTime = Engine.Clock.RealTime;

    IEnumerator<Wait> ProfileLoop(float testTime, float intervalTime)
    {
        intervals.Clear();
        frameTimes.Clear();
        frameTimes.EnsureCapacity(FramesToExpect);
        if (testTime > 0) intervals.EnsureCapacity((int)MathF.Min(MathF.Ceiling(testTime / intervalTime) + 5, MostIntervalsToExpect));
        startTime = currentTime = previousIntervalTime = Engine.Clock.RealTime;
        endTime = testTime > 0 ? startTime + testTime : float.MaxValue;
        nextIntervalTime = startTime + intervalTime;
        OnTestStart(testTime, intervalTime);
        do
        {
            yield return Wait.NextFrame;
            currentTime = Engine.Clock.RealTime;
            frameTimes.Add(Engine.Clock.RealDelta);
            if (currentTime < nextIntervalTime) continue;
            RecordIntervalData(intervals);
            previousIntervalTime = currentTime;
            nextIntervalTime = Math.Min(nextIntervalTime + intervalTime, endTime);
        }
        while (currentTime < endTime);
        OnTestComplete();
    }

    protected virtual void OnTestStart(float testTime, float intervalTime)
    {
        if (CurrentReport is not { } report)
        {
            Debug.LogWarning("BenchmarkVirtualTest::OnTestStart - No benchmark data is being recorded, as CurrentReport is currently null");
            return;
        }
        var header = report.HeaderData ??= new();
        (header.StartTime, header.EndTime) = ((float)startTime, (float)endTime);
        header.TestTime = testTime;
        header.IntervalTime = intervalTime;
    }

    protected virtual void RecordIntervalData(List<BenchmarkIntervalData> rows) => rows.Add(GetCurrentIntervalData(null));

    /// <summary>The next interval begins with it.</summary>
    /// <param name="row">A test's own, if it has one.</param>
    protected virtual BenchmarkIntervalData GetCurrentIntervalData(BenchmarkIntervalData? row)
    {
        row ??= new();
        row.Measure(frameTimes, (float)(currentTime - previousIntervalTime));
        frameTimes.Clear();
        lock (errorsFound)
        {
            if (errorsFound.Count > 0) row.Errors = [.. errorsFound];
            errorsFound.Clear();
        }
        return row;
    }

    // Its end.

    protected virtual void OnTestComplete()
    {
        if (CurrentReport is not { } report)
        {
            Debug.LogWarning(
                "BenchmarkVirtualTest::OnTestComplete - No benchmark data is being recorded, as CurrentReport is currently null");
            return;
        }
        report.IntervalData = [.. intervals];
        if (report.HeaderData is { } header)
        {
            (header.EndEpochTime, header.MemoryEnd) = (Utc.GetDateMs(), BenchmarkHeaderData.GetCurrentMemoryUsage());
            header.ActualTimeTaken = (float)Engine.Clock.RealTime - header.StartTime;
        }
        foreach (var row in report.IntervalData) row.ConvertFrameTimeToFPS();
        if (SendsReports) UploadBenchmarkResults(report);
    }

    void UploadBenchmarkResults(BaseBenchmarkReport report)
    {
        var menus = MenuSystem.All.SelectMany(static system => system.CurrentMenus);
        if ((MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu ?? menus.FirstOrDefault()) is not { } menu)
        {
            Debug.LogError("BenchmarkVirtualTest::UploadBenchmarkResults - Unable to upload the Benchmark Results due to not finding a "
                + "Menu to upload it from!");
            return;
        }
        ReportOutputFormat = BenchmarkManager.Inst?.OnLoadBenchmarkMetaData?.OverrideOutputFormat ?? ReportOutputFormat;
        Upload(menu, (GetType().Name, BenchmarkName, BaseBenchmarkReport.GetOutputFileExtension(ReportOutputFormat),
            report.GenerateReport(ReportOutputFormat)));
    }

    /// <summary>A menu that is blocked passes nothing on, and a lesson that has come up meanwhile keeps all to itself.</summary>
    internal static void Upload(VyrnMenu menu, (string Type, string Name, string Extension, string Data) file)
    {
        if (!menu.InputBlocked && !BenchmarkUtilities.AreAnyLoadingScreensOrRoomChangesHappening)
            menu.Send(MenuMessages.UploadBenchmark, file);
        else
            MecUtility.DoActionWhenTrue(static () => GuidedPlayer.IsAtRest, () =>
                StructureController.Inst?.CurrentRoomController?.OnControllerEvent(null, MenuMessages.UploadBenchmark.Name, file));
    }

    /// <summary>The report is sent all the same, and tells that the test has failed.</summary>
    /// <param name="forceSendReport">Also when nothing runs any more.</param>
    public void ForceStopBenchmarkTest(string message = "", bool forceSendReport = false)
    {
        if (!forceSendReport && !scenario.IsRunning && !profile.IsRunning) return;
        lock (errorsFound)
        {
            if (message != "" && !errorsFound.Exists(error => error.Contains(message, StringComparison.CurrentCultureIgnoreCase)))
                errorsFound.Add(message);
        }
        currentTime = Engine.Clock.RealTime;
        RecordIntervalData(intervals);
        profile.Kill();
        scenario.Kill();
        if (CurrentReport?.HeaderData is { } header) header.Succeeded = false;
        OnTestComplete();
        OnPostProcessTest();
    }

    /// <summary>Each part of a scenario that goes on well calls it.</summary>
    protected void RestartTimeOut() => waited = 0;

    IEnumerator<Wait> TimeOutBenchmarkAsync()
    {
        if (BenchmarkManager.Inst is { BenchmarkTimeOutTime: > 0 and var limit }) TimeOutSeconds = limit;
        for (; scenario.IsRunning; waited += Engine.Clock.Delta)
        {
            if (waited > TimeOutSeconds)
            {
                var message = $"Test Timed Out in {TimeOutSeconds} seconds. Test has been terminated!";
                Debug.LogError(message);
                ForceStopBenchmarkTest(message, forceSendReport: true);
                yield break;
            }
            yield return Wait.NextFrame;
        }
        // Whatever has gone wrong in it, the measurement ends with it, and the player's settings come back.
        ForceStopBenchmarkTest($"{GetType().Name} has broken off.");
        OnPostProcessTest();
    }

    // What is set for the time of the test, and put back.

    protected virtual void OnPreProcessTest(InitData initData)
    {
        if (IsPrepared) return;
        (IsPrepared, ReportOutputFormat) = (true, InitData.OrJson(initData.OutputFormat));
        log = new HeardLog(RecordLog);
        Engine.Wakefulness.Begin(this);
    }

    protected virtual void OnPostProcessTest()
    {
        log?.Dispose();
        log = null;
        Engine.Wakefulness.End(this);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Engine.Application.Quitting += CloseDown;
    }

    protected override void OnDestroyed()
    {
        Engine.Application.Quitting -= CloseDown;
        CloseDown();
        base.OnDestroyed();
    }

    void CloseDown()
    {
        ForceStopBenchmarkTest($"{GetType().Name} is closing down early as it is being destroyed!");
        OnPostProcessTest();
    }

    // What the game logs meanwhile.

    protected virtual bool ShouldRecordLog(LogType logType) => logType is LogType.Error or LogType.Exception;

    /// <summary>What is said again stands there once, with all its times, the last one first.</summary>
    void RecordLog(LogType logType, string message, string stackTrace)
    {
        if (!ShouldRecordLog(logType)) return;
        var entry = $"{logType}: {message} - {stackTrace}";
        var stamp = Engine.Clock.RealTime.ToString("0.00", CultureInfo.InvariantCulture);
        lock (errorsFound)
        {
            var known = errorsFound.FindIndex(error => error.EndsWith(entry, StringComparison.Ordinal));
            if (known < 0) errorsFound.Add($"{stamp} - {entry}");
            else errorsFound[known] = $"{stamp}|{errorsFound[known]}";
        }
    }

    /// <summary>Notes something beside the log.</summary>
    public void ForceAddLog(string message, LogType logType)
    {
        lock (errorsFound) errorsFound.Add($"{logType}: {message} - ");
    }
}
