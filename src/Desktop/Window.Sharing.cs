using System.Runtime.InteropServices;
using State = SDL.SDL_WindowFlags;

namespace Ostrevan.Desktop;

/// <summary>Graphics drivers of Windows leave the whole monitor to a window of just its size: nothing is seen above it, not even the
/// volume, and all goes dark whenever another window comes to the front. So the window gets a column more.</summary>
sealed unsafe partial class Window
{
    const uint KeepsPlace = 0x2, KeepsOrder = 0x4, StaysInactive = 0x10;

    bool SharesMonitor => OperatingSystem.IsWindows() && Has(State.SDL_WINDOW_FULLSCREEN);

    /// <summary>Nothing is drawn there. Only on another monitor to the right it is seen, as a dark line.</summary>
    int ColumnsBesideMonitor => SharesMonitor ? Math.Max(MeasureNow().Width - RoomOf(SDL_GetDisplayForWindow(handle)).w, 0) : 0;

    /// <summary>Before each picture: the window comes back from the taskbar as large as its monitor.</summary>
    void ShareMonitor()
    {
        if (!SharesMonitor || IsMinimised || ColumnsBesideMonitor > 0) return;
        var size = MeasureNow();
        SetWindowPos(SDL_GetPointerProperty(SDL_GetWindowProperties(handle), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0), 0, 0, 0,
            size.Width + 1, size.Height, KeepsPlace | KeepsOrder | StaysInactive);
    }

    [LibraryImport("user32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool SetWindowPos(nint window, nint behind, int x, int y, int width, int height, uint changes);
}
