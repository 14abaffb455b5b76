using System.Diagnostics;
using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Tells those who can mend a fault of it, and of what the player was doing. One lives for the whole run.</summary>
public sealed class CrashReporterManager : VyrnBehaviour
{
    public enum CrashSeverity { Message, HandledException, UnhandledException, OOMException, AnrException }

    static readonly string[] crashSeverityStrings = ["Message", "Exception", "Unhandled exception", "OOMException", "Hang"];

    readonly Dictionary<string, string> globalReportAttributes = [];
    readonly List<Func<CrashReport, CrashReport>> beforeSend = [];
    readonly HashSet<string> told = [];
    readonly Stopwatch startTime = Stopwatch.StartNew();
    TimeAway timeUnfocused;

    public static CrashReporterManager? Inst { get; private set; }

    static ICrashReportService? ServiceClient => PlatformManager.Inst?.Services.CrashReports;

    /// <summary>In milliseconds, like all times of a report.</summary>
    public long GetRealTimeSinceStartup() => startTime.ElapsedMilliseconds;
    public long GetGameTimeInFocusSinceStartup() => (long)(startTime.Elapsed - timeUnfocused.Total).TotalMilliseconds;

    /// <summary>Goes into every report, in place of an earlier value or one of the game's own.</summary>
    public void AddGlobalReportAttributeData(string key, string value)
    {
        if (key != "") globalReportAttributes[key] = value;
    }

    /// <summary>Every report passes through it before it is sent. The same one is held once.</summary>
    public void AddGlobalReportData(Func<CrashReport, CrashReport> change)
    {
        beforeSend.Remove(change);
        beforeSend.Add(change);
    }

    public void AddGlobalReportAttachmentData(string pathToAttachment)
    {
        if (pathToAttachment != "")
            AddGlobalReportData(report => report with { Attachments = [.. report.Attachments, pathToAttachment] });
    }

    public void SendReport(Exception exception, CrashSeverity severity = CrashSeverity.HandledException) =>
        Send($"{exception.GetType().Name}: {exception.Message}", $"{exception}", severity, []);

    /// <param name="attributes">What this report has to say besides.</param>
    public void SendReport(
        string message, IReadOnlyDictionary<string, string> attributes, CrashSeverity severity = CrashSeverity.HandledException) =>
        Send(message, "", severity, attributes);

    void Send(string message, string trace, CrashSeverity severity, IEnumerable<KeyValuePair<string, string>> own)
    {
        var attributes = new Dictionary<string, string>(own) { ["error.type"] = crashSeverityStrings[(int)severity] };
        foreach (var (key, value) in Describe().Concat(globalReportAttributes)) attributes[key] = value;
        ServiceClient?.Send(beforeSend.Aggregate(new CrashReport(message, trace, attributes, []), (report, change) => change(report)));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!LivesOnAsOnlyOne(Inst)) return;
        Inst = this;
        Engine.Application.FocusChanged += OnFocusChanged;
        Log.Faulted += OnFaulted;
    }

    protected override void OnDestroyed()
    {
        if (Inst == this)
        {
            Engine.Application.FocusChanged -= OnFocusChanged;
            Log.Faulted -= OnFaulted;
            Inst = null;
        }
        base.OnDestroyed();
    }

    void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus) timeUnfocused.ComeBack(startTime.Elapsed);
        else timeUnfocused.Leave(startTime.Elapsed);
    }

    /// <summary>A fault that comes back in every frame is told once. What it has left behind may be hard to describe.</summary>
    void OnFaulted(Exception exception)
    {
        if (!told.Add($"{exception}")) return;
        try
        {
            SendReport(exception, exception is OutOfMemoryException ? CrashSeverity.OOMException : CrashSeverity.UnhandledException);
        }
        catch (Exception another)
        {
            Log.Warning($"A fault cannot be reported: {another.Message}");
        }
    }

    /// <summary>Of the running game.</summary>
    public static Func<IEnumerable<KeyValuePair<string, string>>> DescribeGame { get; set; } = () => [];

    IEnumerable<KeyValuePair<string, string>> Describe() =>
    [
        .. DescribePlayer(), .. FindOut(DescribeGame()),
        new("Quality", Text(UserPreferences.Settings.GraphicsQualityIndex)),
        new("QualityName", SystemUtility.GetCurrentQualityName(localised: true)),
        new("Platform", $"{GameServices.Platform.Type}"),
        new("ThermalState", $"{ThermalReporterManager.GetCurrentThermalState()}"),
        new("LowPoweredMode", $"{ThermalReporterManager.GetCurrentLowPoweredMode()}"),
        new("TimeRunning", Text(GetRealTimeSinceStartup())), new("TimeSinceStartup", Text(startTime.ElapsedMilliseconds)),
        new("TimeFocused", Text(GetGameTimeInFocusSinceStartup())), new("Focused", $"{Engine.Application.HasFocus}"),
        // A window goes on while nobody looks.
        new("Paused", bool.FalseString),
    ];

    /// <summary>The game may be what is damaged. What was found before that is told.</summary>
    static List<KeyValuePair<string, string>> FindOut(IEnumerable<KeyValuePair<string, string>> description)
    {
        var found = new List<KeyValuePair<string, string>>();
        try
        {
            foreach (var detail in description) found.Add(detail);
        }
        catch (Exception exception)
        {
            Log.Warning($"A report of a fault tells less: {exception.Message}");
        }
        return found;
    }

    static IEnumerable<KeyValuePair<string, string>> DescribePlayer()
    {
        var stored = UserPreferences.Connection.OnlineServerLoginMemberId;
        var active = UserPreferences.Connection.LastActiveLoginMemberId;
        yield return new("ServerEnvironment", UserPreferences.Connection.OnlineServerEnvironment);
        yield return new("ServerVersion", UserPreferences.Connection.OnlineServerEnvironmentVersion);
        yield return new("MemberId", Text(active < 0 ? stored : active));
    }

    static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
