using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Takes the place of the game's log for a while and lets somebody listen, on whatever thread writes. The engine's faults are
/// heard too.</summary>
sealed class HeardLog : ILog, IDisposable
{
    readonly ILog log = GameServices.Log;
    Action<LogType, string, string>? hear;

    /// <param name="hear">Gets the message, and for exceptions where they come from.</param>
    public HeardLog(Action<LogType, string, string> hear)
    {
        this.hear = hear;
        GameServices.Log = this;
        Log.Faulted += HearFault;
    }

    public bool IsDebugBuild => log.IsDebugBuild;

    public void Write(LogType type, LogOption option, object? message, object? context)
    {
        log.Write(type, option, message, context);
        if (message is Exception exception) HearFault(exception);
        else hear?.Invoke(type, $"{message}", "");
    }

    void HearFault(Exception fault) => hear?.Invoke(LogType.Exception, fault.Message, fault.StackTrace ?? "");

    public void DrawLine(Vector3 start, Vector3 end, Vector4 colour, float seconds) => log.DrawLine(start, end, colour, seconds);
    public void Break() => log.Break();

    /// <summary>Others may have taken its place since, and go on writing through it.</summary>
    public void Dispose()
    {
        hear = null;
        Log.Faulted -= HearFault;
        if (GameServices.Log == this) GameServices.Log = log;
    }
}
