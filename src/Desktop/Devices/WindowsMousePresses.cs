using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Devices;

/// <summary>Looks at the mouse messages of the window while they pass.</summary>
sealed partial class WindowsMousePresses : IMousePresses
{
    const int MouseHook = 7, LeftDown = 0x201, RightDown = 0x204, MiddleDown = 0x207;

    readonly List<int> passed = [];
    readonly Hook hook;

    /// <exception cref="NotSupportedException">The system does not allow it.</exception>
    public WindowsMousePresses()
    {
        hook = Note;
        if (SetWindowsHookExW(MouseHook, hook, 0, GetCurrentThreadId()) == 0)
            throw new NotSupportedException("The mouse cannot be watched.");
    }

    public void Read(List<int> pressed)
    {
        pressed.AddRange(passed);
        passed.Clear();
    }

    nint Note(int code, nint message, nint details)
    {
        // Any other code tells of a message that somebody only looks at.
        if (code == 0 && message is LeftDown or RightDown or MiddleDown) passed.Add(message == LeftDown ? 0 : message == RightDown ? 1 : 2);
        return CallNextHookEx(0, code, message, details);
    }

    delegate nint Hook(int code, nint message, nint details);

    [LibraryImport("user32.dll")]
    private static partial nint SetWindowsHookExW(int kind, Hook hook, nint module, uint thread);

    [LibraryImport("user32.dll")]
    private static partial nint CallNextHookEx(nint hook, int code, nint message, nint details);

    [LibraryImport("kernel32.dll")]
    private static partial uint GetCurrentThreadId();
}
