using System.Diagnostics;
using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Tells those who can mend a fault of it, and of what the player was doing. One lives for the whole run.</summary>
public sealed class CrashReporterManager : VyrnBehaviour
{
    public enum CrashSeverity { Message, HandledException, UnhandledException, OOMException, AnrException }

    static readonly string[] crashSeverityStrings = ["Message", "Exception", "Unhandled exception", "OOMException", "Hang"];

    readonly Dictionary<string, string> globalReportAttributes = [];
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
        ServiceClient?.Send(new CrashReport(message, trace, attributes));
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

    IEnumerable<KeyValuePair<string, string>> Describe() =>
    [
        .. DescribePlayer(), .. DescribeMenus(),
        new("Quality", Text(UserPreferences.Settings.GraphicsQualityIndex)), new("QualityName", SystemUtility.GetCurrentQualityName()),
        new("Platform", $"{GameManager.Platform}"),
        new("ThermalState", $"{ThermalReporterManager.GetCurrentThermalState()}"),
        new("LowPoweredMode", $"{ThermalReporterManager.GetCurrentLowPoweredMode()}"),
        new("TimeRunning", Text(GetRealTimeSinceStartup())), new("TimeFocused", Text(GetGameTimeInFocusSinceStartup())),
        new("Controller", $"{ControllerManager.GetCurrentInputType()}"),
        new("ControllerName", ControllerManager.GetCurrentControllerName()), new("Focused", $"{Engine.Application.HasFocus}"),
    ];

    static IEnumerable<KeyValuePair<string, string>> DescribePlayer()
    {
        var stored = UserPreferences.Connection.OnlineServerLoginMemberId;
        var active = UserPreferences.Connection.LastActiveLoginMemberId;
        yield return new("ServerEnvironment", UserPreferences.Connection.OnlineServerEnvironment);
        yield return new("ServerVersion", UserPreferences.Connection.OnlineServerEnvironmentVersion);
        yield return new("MemberId", Text(active < 0 ? stored : active));
        if (StructureController.Inst?.CurrentRoomController is not { } room) yield break;
        yield return new("ServerRoom", room.GetType().Name);
        if (room.NetMember is not { } member) yield break;
        yield return new("MemberLevel", Text(member.HighestHeroLevel));
        yield return new("KingdomId", Text(member.KingdomId));
        if (member.GetActiveHero() is not { } hero) yield break;
        yield return new("MemberCharacter", Text(hero.CharacterId));
        yield return new("MemberStoryProgress", hero.StoryQuestProgress is { } story
            ? $"{story.QuestId}, {story.ProgressFlags} (c{story.ChapterIndex}p{story.PartIndex}s{story.StepIndex})" : "N/A");
    }

    static IEnumerable<KeyValuePair<string, string>> DescribeMenus() =>
        from layer in Enum.GetValues<MenuSystem.LayerType>()
        where layer <= MenuSystem.LayerType.Popup
        select KeyValuePair.Create(
            $"Active Menu ({layer})", MenuSystem.Get(layer)?.CurrentMenu is { } menu && menu.Exists() ? menu.Object.Name : "None");

    static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
