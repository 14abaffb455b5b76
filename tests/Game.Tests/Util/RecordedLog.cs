using System.Numerics;

namespace Ostrevan.Game.Tests.Util;

/// <summary>Keeps the errors that are logged until it is disposed. Only for tests that run alone.</summary>
sealed class RecordedLog : ILog, IDisposable
{
    readonly ILog before = GameServices.Log;

    public RecordedLog() => GameServices.Log = this;

    public List<string> Errors { get; } = [];
    public bool IsDebugBuild => false;

    public void Write(LogType type, LogOption option, object? message, object? context)
    {
        if (type is LogType.Error or LogType.Exception) Errors.Add($"{message}");
    }

    public void DrawLine(Vector3 start, Vector3 end, Vector4 colour, float seconds) { }

    public void Break() { }

    public void Dispose() => GameServices.Log = before;
}
