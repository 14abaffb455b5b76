using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Ostrevan.Starter;

static partial class Desktop
{
    const uint ErrorSign = 0x10;

    public static void Tell(string message) => ShowMessageBox(0, message, "Ostrevan", ErrorSign);

    /// <summary>Windows lets only the program that the player has started open its window before all others.</summary>
    public static void LetComeToFront(Process program) => AllowSetForegroundWindow(program.Id);

    [LibraryImport("user32.dll", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowMessageBox(nint owner, string text, string title, uint type);

    [LibraryImport("user32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(int process);
}
