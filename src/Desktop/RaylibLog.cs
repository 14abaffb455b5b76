using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ostrevan.Desktop;

/// <summary>Lets only errors of the window library through. Its warnings are kept: they tell why a shader or a device failed.</summary>
static unsafe class RaylibLog
{
    /// <summary>No window system, no graphics driver, or one without the needed version.</summary>
    static readonly string[] fatal = ["GLFW: Failed to initialize", "GLFW: Error: 65542", "GLFW: Error: 65543"];
    static readonly List<string> warnings = [];

    public static void Start()
    {
        Ray.SetTraceLogLevel(TraceLogLevel.Warning);
        Ray.SetTraceLogCallback(&Receive);
    }

    /// <summary>The warnings since the last call.</summary>
    public static string TakeWarnings()
    {
        lock (warnings)
        {
            var text = string.Join(" ", warnings);
            warnings.Clear();
            return text;
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Receive(int level, sbyte* format, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((nint)format, (nint)arguments).Trim();
        if (Array.Exists(fatal, start => message.StartsWith(start, StringComparison.Ordinal))) EndWithoutWindow();
        if (level >= (int)TraceLogLevel.Error) Log.Error(message);
        lock (warnings)
        {
            if (warnings.Count < 20) warnings.Add(message);
        }
    }

    /// <summary>The library would go on without a window, and crash.</summary>
    static void EndWithoutWindow()
    {
        StartFault.Tell(MissingWindow.Text);
        Environment.Exit(1);
    }
}
