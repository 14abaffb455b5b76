using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Sound;

/// <summary>What Linux's sound server is asked for.</summary>
static partial class SoundServer
{
    const string Latency = "PULSE_LATENCY_MSEC";

    /// <summary>
    /// By itself the library asks for some 15 ms, which a busy machine uses up: gaps are heard. Called before other threads read the
    /// environment.
    /// </summary>
    public static void AskForTime()
    {
        // The server's library reads the real environment, which .NET only copies. Who has chosen a value keeps it.
        if (OperatingSystem.IsLinux()) _ = SetVariable(Latency, "60", overwrites: 0);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrites);
}
