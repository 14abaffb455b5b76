namespace Tabletop;

public enum LogLevel { Info, Warning, Error }

/// <summary>The engine's messages. Hosts and tests listen; without a listener they go to the error output.</summary>
public static class Log
{
    public static event Action<LogLevel, string, Exception?>? Written;

    /// <summary>For those who report faults. The messages go their usual way.</summary>
    public static event Action<Exception>? Faulted;

    /// <summary>For those who keep all messages. These go their usual way, too.</summary>
    public static event Action<LogLevel, string, Exception?>? Kept;

    public static void Warning(string message) => Write(LogLevel.Warning, message);
    public static void Error(string message, Exception? cause = null) => Write(LogLevel.Error, message, cause);

    static void Write(LogLevel level, string message, Exception? cause = null)
    {
        if (Written is { } listeners) listeners(level, message, cause);
        else Console.Error.WriteLine(cause == null ? $"{level}: {message}" : $"{level}: {message}\n{cause}");
        Kept?.Invoke(level, message, cause);
        if (cause != null) Faulted?.Invoke(cause);
    }
}
