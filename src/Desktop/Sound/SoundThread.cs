using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Sound;

/// <summary>
/// The thread that asks for samples. On Linux it can wait forever for a sound server that has gone, until a signal disturbs it.
/// </summary>
static partial class SoundThread
{
    const int Continue = 18;

    /// <summary>Without a handler a signal disturbs nobody.</summary>
    static readonly PosixSignalRegistration? handler =
        OperatingSystem.IsLinux() ? PosixSignalRegistration.Create(PosixSignal.SIGCONT, _ => { }) : null;

    static int id;

    /// <summary>Called on it.</summary>
    public static void Remember()
    {
        if (OperatingSystem.IsLinux()) Volatile.Write(ref id, GetThread());
    }

    public static void Disturb()
    {
        if (handler != null && Volatile.Read(ref id) is > 0 and var thread) _ = Signal(Environment.ProcessId, thread, Continue);
    }

    [LibraryImport("libc", EntryPoint = "gettid")]
    private static partial int GetThread();

    [LibraryImport("libc", EntryPoint = "tgkill")]
    private static partial int Signal(int process, int thread, int signal);
}
