using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Devices;

/// <summary>Keeps a window's frame in sight, of which the library knows nothing.</summary>
static unsafe partial class WindowsPlace
{
    const uint Nearest = 2, KeepOrder = 4, KeepFocus = 16;

    /// <summary>Puts the window into the middle of what the taskbar leaves, smaller if need be. One that would fill all of that was
    /// maximised when its size was noted, and gets a smaller one to go back to.</summary>
    public static void MoveToMiddle()
    {
        var window = (nint)Ray.GetWindowHandle();
        var monitor = new Monitor { Size = sizeof(Monitor) };
        if (GetWindowRect(window, out var frame) == 0 || GetMonitorInfoW(MonitorFromWindow(window, Nearest), ref monitor) == 0) return;
        var room = monitor.Room;
        var isMaximised = frame.Width > room.Width && frame.Height > room.Height;
        var share = isMaximised ? DesktopHost.LargestShare : 1;
        var width = (int)Math.Min(frame.Width, room.Width * share);
        var height = (int)Math.Min(frame.Height, room.Height * share);
        _ = SetWindowPos(window, 0, room.Left + (room.Width - width) / 2, room.Top + (room.Height - height) / 2, width, height,
            KeepOrder | KeepFocus);
        if (isMaximised) Ray.MaximizeWindow();
    }

    struct Rectangle
    {
        public int Left, Top, Right, Bottom;

        public readonly int Width => Right - Left;
        public readonly int Height => Bottom - Top;
    }

    struct Monitor
    {
        public int Size;
        public Rectangle All, Room;
        public uint Kind;
    }

    [LibraryImport("user32.dll")]
    private static partial nint MonitorFromWindow(nint window, uint otherwise);

    [LibraryImport("user32.dll")]
    private static partial int GetMonitorInfoW(nint monitor, ref Monitor info);

    [LibraryImport("user32.dll")]
    private static partial int GetWindowRect(nint window, out Rectangle frame);

    [LibraryImport("user32.dll")]
    private static partial int SetWindowPos(nint window, nint after, int left, int top, int width, int height, uint options);
}
