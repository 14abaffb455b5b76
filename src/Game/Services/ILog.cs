using System.Diagnostics;
using System.Numerics;

namespace Ostrevan;

public enum LogType { Error, Assert, Warning, Log, Exception }

public enum LogOption { None, NoStacktrace }

/// <summary>The log of the platform the game runs on. May be called from any thread.</summary>
public interface ILog
{
    /// <summary>Whether this is a development build.</summary>
    bool IsDebugBuild { get; }

    /// <param name="message">Text, an exception or any other object, written as its text.</param>
    /// <param name="context">The object of the scene that the message is about.</param>
    void Write(LogType type, LogOption option, object? message, object? context);

    void DrawLine(Vector3 start, Vector3 end, Vector4 colour, float seconds);

    /// <summary>Pauses the running game for whoever looks at it in a debugger.</summary>
    void Break();
}

/// <summary>Writes everything above plain information to the standard error stream.</summary>
public sealed class ErrorStreamLog : ILog
{
    public bool IsDebugBuild => false;

    public void Write(LogType type, LogOption option, object? message, object? context)
    {
        if (type != LogType.Log) Console.Error.WriteLine($"{type}: {message}");
    }

    /// <summary>Without a window there is nothing to draw it in.</summary>
    public void DrawLine(Vector3 start, Vector3 end, Vector4 colour, float seconds) { }

    public void Break()
    {
        if (Debugger.IsAttached) Debugger.Break();
    }
}
