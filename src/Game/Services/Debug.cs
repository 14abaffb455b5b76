using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using Ostrevan;

/// <summary>How the whole game logs. Calls for information and warnings, with their arguments, exist only in builds
/// that define LOGGING; errors are always logged. Assertions and profiler marks do nothing. The context of an entry may stand
/// before its message or behind it; before a format only.</summary>
public static class Debug
{
    const string Logging = "LOGGING";

    public static bool isDebugBuild => GameServices.Log.IsDebugBuild;

    [Conditional(Logging)]
    public static void Log(object? message, object? context = null) => Write(LogType.Log, message, context);

    [Conditional(Logging), OverloadResolutionPriority(1)]
    public static void LogFormat(string format, params object?[] args) => Write(LogType.Log, Text(format, args), null);

    [Conditional(Logging)]
    public static void LogFormat(object? context, string format, params object?[] args) =>
        Write(LogType.Log, Text(format, args), context);

    [Conditional(Logging)]
    public static void LogFormat(
        LogType logType, LogOption logOptions, object? context, string format, params object?[] args) =>
        GameServices.Log.Write(logType, logOptions, Text(format, args), context);

    [Conditional(Logging)]
    public static void LogWarning(object? message, object? context = null) => Write(LogType.Warning, message, context);

    [Conditional(Logging), OverloadResolutionPriority(1)]
    public static void LogWarningFormat(string format, params object?[] args) => Write(LogType.Warning, Text(format, args), null);

    [Conditional(Logging)]
    public static void LogWarningFormat(object? context, string format, params object?[] args) =>
        Write(LogType.Warning, Text(format, args), context);

    public static void LogError(object? message, object? context = null) => Write(LogType.Error, message, context);

    [OverloadResolutionPriority(1)]
    public static void LogErrorFormat(string format, params object?[] args) => Write(LogType.Error, Text(format, args), null);

    public static void LogErrorFormat(object? context, string format, params object?[] args) =>
        Write(LogType.Error, Text(format, args), context);

    public static void LogException(Exception exception, object? context = null) => Write(LogType.Exception, exception, context);

    public static void LogException(object? context, Exception exception) => LogException(exception, context);

    /// <param name="indent">Changes nothing.</param>
    public static void LogExceptionInner(Exception exception, int indent) => LogException(exception);

    public static void Assert(bool condition, object? message = null, object? context = null) { }

    [OverloadResolutionPriority(1)]
    public static void AssertFormat(bool condition, string format, params object?[] args) { }

    public static void AssertFormat(bool condition, object? context, string format, params object?[] args) { }

    public static void BeginProfilerSample(string name, object? target = null) { }

    public static void EndProfilerSample() { }

    public static void BeginEditorProfilerSample(string name, object? target = null) { }

    public static void EndEditorProfilerSample() { }

    public static void EditorLog(object? message, object? context = null) { }

    public static void DrawLine(Vector3 start, Vector3 end, Vector4 colour, float duration) =>
        GameServices.Log.DrawLine(start, end, colour, duration);

    public static void Break() => GameServices.Log.Break();

    /// <summary>No context is a text or an exception.</summary>
    static void Write(LogType type, object? message, object? context)
    {
        if (context is string && message is not (string or Exception)) (message, context) = (context, message);
        GameServices.Log.Write(type, LogOption.None, message, context);
    }

    static string Text(string format, object?[] args) => string.Format(CultureInfo.InvariantCulture, format, args);
}
