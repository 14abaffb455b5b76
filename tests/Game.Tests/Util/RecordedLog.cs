using System.Numerics;

namespace Ostrevan.Game.Tests.Util;

/// <summary>Keeps the errors that are logged until it is disposed. Only for tests that run alone.</summary>
sealed class RecordedLog : ILog, IDisposable
{
    readonly ILog before = GameServices.Log;

    public RecordedLog() => GameServices.Log = this;

    public List<string> Errors { get; } = [];

    /// <summary>The calls that have led to the first error of the list.</summary>
    public string Origin { get; private set; } = "";

    public bool IsDebugBuild => false;

    public void Write(LogType type, LogOption option, object? message, object? context)
    {
        if (type is not (LogType.Error or LogType.Exception)) return;
        if (Errors.Count == 0) Origin = Environment.StackTrace;
        Errors.Add($"{message}");
    }

    public void DrawLine(Vector3 start, Vector3 end, Vector4 colour, float seconds) { }

    public void Break() { }

    public void Dispose() => GameServices.Log = before;
}
