using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Measures how the game runs for a while, and sends the report to the server. Tests with something of their own to do derive
/// from it.</summary>
public class BenchmarkVirtualTest : VyrnBehaviour
{
    const float UsualTime = 20, UsualInterval = 1, ShortestInterval = 0.01f;

    readonly List<float> frameTimes = [];
    readonly List<BenchmarkIntervalData> intervals = [];
    readonly List<string> errorsFound = [];
    TaskHandle running;
    HeardLog? log;
    double intervalStart;

    public class InitData
    {
        public BaseBenchmarkReport.OutputFormat OutputFormat = BaseBenchmarkReport.OutputFormat.Count;

        /// <summary>Seconds.</summary>
        public float TotalTestTime;
        public float TestIntervalTime;

        public virtual void InitDefaultValues()
        {
            if (TotalTestTime <= 0) TotalTestTime = UsualTime;
            if (TestIntervalTime <= 0) TestIntervalTime = UsualInterval;
            if (!Enum.IsDefined(OutputFormat) || OutputFormat == BaseBenchmarkReport.OutputFormat.Count)
                OutputFormat = BaseBenchmarkReport.OutputFormat.Json;
        }
    }

    public virtual string BenchmarkName => GetType().Name;
    public BaseBenchmarkReport? CurrentReport { get; private set; }
    public bool IsRunning => running.IsRunning;
    protected InitData Data { get; private set; } = new();

    public TaskHandle StartBenchmark(InitData data)
    {
        if (running.IsRunning)
        {
            Debug.LogError("Unable to stop a Benchmark once it has started!");
            return running;
        }
        data.InitDefaultValues();
        Data = data;
        Prepare();
        return running = Engine.Tasks.Start(BenchmarkFunctionality(), under: Object);
    }

    /// <summary>The report tells that it is not whole.</summary>
    public void ForceStopBenchmarkTest(string message)
    {
        if (!running.IsRunning) return;
        running.Kill();
        RecordLog(LogType.Error, message);
        CurrentReport!.HeaderData.Succeeded = false;
        RecordInterval();
        Complete();
    }

    protected virtual IEnumerator<Wait> BenchmarkFunctionality() => Profile();

    protected IEnumerator<Wait> Profile()
    {
        var interval = MathF.Max(Data.TestIntervalTime, ShortestInterval);
        var start = Engine.Clock.RealTime;
        var (end, next) = (start + Data.TotalTestTime, start + interval);
        var header = CurrentReport!.HeaderData;
        (header.StartTime, header.EndTime) = ((float)start, (float)end);
        (header.TestTime, header.IntervalTime) = (Data.TotalTestTime, interval);
        for (intervalStart = start; Engine.Clock.RealTime < end;)
        {
            yield return Wait.NextFrame;
            frameTimes.Add(Engine.Clock.RealDelta);
            if (Engine.Clock.RealTime < next) continue;
            RecordInterval();
            next = Math.Min(next + interval, end);
        }
        Complete();
    }

    void RecordInterval()
    {
        var interval = new BenchmarkIntervalData { IntervalTime = (float)(Engine.Clock.RealTime - intervalStart) };
        interval.Measure(frameTimes);
        lock (errorsFound)
        {
            if (errorsFound.Count > 0) interval.Errors = [.. errorsFound];
            errorsFound.Clear();
        }
        intervals.Add(interval);
        frameTimes.Clear();
        intervalStart = Engine.Clock.RealTime;
    }

    void Complete()
    {
        var header = CurrentReport!.HeaderData;
        (header.EndEpochTime, header.MemoryEnd) = (Utc.GetDateMs(), GC.GetTotalMemory(forceFullCollection: false));
        header.ActualTimeTaken = (float)Engine.Clock.RealTime - header.StartTime;
        CurrentReport.IntervalData = [.. intervals];
        log?.Dispose();
        UploadBenchmarkResults();
    }

    void UploadBenchmarkResults()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is { } menu)
            menu.Send(MenuMessages.UploadBenchmark, (
                GetType().Name, BenchmarkName, BaseBenchmarkReport.GetOutputFileExtension(Data.OutputFormat),
                CurrentReport!.GenerateReport(Data.OutputFormat)));
        else Debug.LogError("Unable to upload the Benchmark Results due to not finding a Menu to upload it from!");
    }

    void Prepare()
    {
        CurrentReport = new BaseBenchmarkReport();
        frameTimes.Clear();
        intervals.Clear();
        errorsFound.Clear();
        log = new HeardLog(RecordLog);
    }

    /// <summary>What is said again stands there once, with all its times.</summary>
    void RecordLog(LogType type, string message)
    {
        var (entry, stamp) = ($"{type}: {message}", Engine.Clock.RealTime.ToString("0.00", CultureInfo.InvariantCulture));
        lock (errorsFound)
        {
            var known = errorsFound.FindIndex(error => error.EndsWith(entry, StringComparison.Ordinal));
            if (known < 0) errorsFound.Add($"{stamp} - {entry}");
            else errorsFound[known] = $"{stamp}|{errorsFound[known]}";
        }
    }

    protected override void OnDestroyed()
    {
        log?.Dispose();
        base.OnDestroyed();
    }
}
