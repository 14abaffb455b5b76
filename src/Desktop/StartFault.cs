using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Ostrevan.Desktop;

/// <summary>Tells what keeps the game from starting: to the terminal, and in a dialog of the system for those who see none.</summary>
static partial class StartFault
{
    const string Title = "Ostrevan";
    const uint ErrorSign = 0x10, ErrorOutput = unchecked((uint)-12), File = 1, Pipe = 3;

    public static void Tell(string message)
    {
        Console.Error.WriteLine(message);
        if (HasReader) return;
        if (OperatingSystem.IsWindows()) ShowMessageBox(0, message, Title, ErrorSign);
        else if (OperatingSystem.IsMacOS())
            Start("osascript", "-e", "on run argv", "-e", $"display alert \"{Title}\" message (item 1 of argv)", "-e", "end run", message);
        else Start("zenity", "--error", "--no-markup", "--title", Title, "--text", message);
    }

    /// <summary>Whoever gives options mostly does so in a terminal. On Windows a link on the desktop may have some, too, but only who
    /// wants to read what the program writes gives it a file or a pipe for that. Others may give it what nobody reads.</summary>
    static bool HasReader => OperatingSystem.IsWindows()
        ? GetFileType(GetStdHandle(ErrorOutput)) is File or Pipe : Environment.GetCommandLineArgs().Length > 1;

    /// <summary>The dialog outlives the game, and so must not hold its terminal.</summary>
    static void Start(string program, params string[] arguments)
    {
        try
        {
            using var dialog = Process.Start(
                new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true });
        }
        catch (Win32Exception)
        {
            // Not every desktop brings it.
        }
    }

    [LibraryImport("user32.dll", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowMessageBox(nint owner, string text, string title, uint type);

    [LibraryImport("kernel32.dll")]
    private static partial nint GetStdHandle(uint which);

    [LibraryImport("kernel32.dll")]
    private static partial uint GetFileType(nint file);
}
