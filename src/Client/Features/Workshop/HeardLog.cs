using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The game's log with somebody who listens, on whatever thread writes.</summary>
sealed class HeardLog(ILog log, Action<LogType, string> hear) : ILog
{
    public bool IsDebugBuild => log.IsDebugBuild;

    public void Write(LogType type, LogOption option, object? message, object? context)
    {
        log.Write(type, option, message, context);
        if (type is LogType.Error or LogType.Exception) hear(type, message is Exception exception ? exception.Message : $"{message}");
    }

    public void DrawLine(Vector3 start, Vector3 end, Vector4 colour, float seconds) => log.DrawLine(start, end, colour, seconds);
    public void Break() => log.Break();
}
