using State = SDL.SDL_WindowFlags;

namespace Ostrevan.Desktop;

/// <summary>Where the window stands, in the steps in which the desktop counts. Systems make changes when they like, so it waits for each.
/// </summary>
sealed unsafe partial class Window
{
    /// <summary>Of a monitor, for a window that opens by itself.</summary>
    const float LargestShare = 0.9f;

    /// <summary>What the window goes back to when it no longer covers its monitor.</summary>
    WindowSize sizeInWindow;
    /// <summary>Null for the middle.</summary>
    SDL_Point? placeInWindow;
    bool coversByItself;

    /// <summary>Without borders it covers its monitor: other windows still come to the front.</summary>
    public bool IsFullScreen
    {
        get => coversByItself || Has(State.SDL_WINDOW_FULLSCREEN);
        set
        {
            if (value == IsFullScreen) return;
            if (value) Cover();
            else Uncover();
        }
    }

    public IReadOnlyList<MonitorInfo> Monitors => [.. FindMonitors().Select(static monitor =>
    {
        var room = RoomOf(monitor);
        var known = new MonitorInfo(SDL_GetDisplayName(monitor) ?? "", new WindowSize(room.w, room.h));
        var mode = SDL_GetCurrentDisplayMode(monitor);
        return mode != null && mode->refresh_rate > 0 ? known with { RefreshRate = (int)MathF.Round(mode->refresh_rate) } : known;
    })];

    public int Monitor
    {
        get => Math.Max(Array.IndexOf(FindMonitors(), SDL_GetDisplayForWindow(handle)), 0);
        set
        {
            var monitors = FindMonitors();
            if (value == Monitor || value < 0 || value >= monitors.Length) return;
            // What covers one monitor has to let go of it first.
            var wasFullScreen = IsFullScreen;
            IsFullScreen = false;
            MoveToMiddleOf(monitors[value]);
            IsFullScreen = wasFullScreen;
            placeInWindow = null;
        }
    }

    /// <summary>While it does not cover its monitor.</summary>
    public WindowSize Size
    {
        get => IsFullScreen ? sizeInWindow : MeasureNow();
        set
        {
            if (value == Size) return;
            if (IsFullScreen)
            {
                (sizeInWindow, placeInWindow) = (value, null);
                return;
            }
            SDL_RestoreWindow(handle);
            SDL_SetWindowSize(handle, value.Width, value.Height);
            MoveToMiddleOf(SDL_GetDisplayForWindow(handle));
        }
    }

    /// <summary>For a window whose size nobody has chosen: on fine monitors, where the system enlarges everything, it is larger too.
    /// </summary>
    public void SuitMonitor()
    {
        var monitor = SDL_GetDisplayForWindow(handle);
        var room = RoomOf(monitor);
        var size = MeasureNow();
        var most = LargestShare * Math.Min((float)room.w / size.Width, (float)room.h / size.Height);
        var scale = Math.Min(SDL_GetDisplayContentScale(monitor), most);
        if (scale > 1) SDL_SetWindowSize(handle, (int)(size.Width * scale), (int)(size.Height * scale));
        MoveToMiddleOf(monitor);
    }

    /// <summary>For each frame: the system has a button of its own for covering the monitor.</summary>
    public void NotePlace()
    {
        ShareMonitor();
        if (IsFullScreen || IsMinimised) return;
        SDL_Point place;
        SDL_GetWindowPosition(handle, &place.x, &place.y);
        (sizeInWindow, placeInWindow) = (MeasureNow(), place);
    }

    void Cover()
    {
        NotePlace();
        SDL_SetWindowFullscreen(handle, true);
        SDL_SyncWindow(handle);
        ShareMonitor();
        if (Has(State.SDL_WINDOW_FULLSCREEN)) return;
        // Where nobody manages windows, as in kiosks, there are no borders and bars either.
        coversByItself = true;
        Place(RoomOf(SDL_GetDisplayForWindow(handle)));
    }

    void Uncover()
    {
        SDL_SetWindowFullscreen(handle, false);
        SDL_SyncWindow(handle);
        coversByItself = false;
        if (placeInWindow is { } place) Place(new SDL_Rect { x = place.x, y = place.y, w = sizeInWindow.Width, h = sizeInWindow.Height });
        else Size = sizeInWindow;
    }

    /// <summary>Puts the window with its frame into the middle of what the taskbar leaves, smaller if need be. One that would fill all of
    /// that was maximised when its size was noted, and gets a smaller one to go back to.</summary>
    void MoveToMiddleOf(SDL_DisplayID monitor)
    {
        SDL_Rect room;
        int top, left, bottom, right;
        SDL_SyncWindow(handle);
        SDL_GetDisplayUsableBounds(monitor, &room);
        SDL_GetWindowBordersSize(handle, &top, &left, &bottom, &right);
        room = new SDL_Rect { x = room.x + left, y = room.y + top, w = room.w - left - right, h = room.h - top - bottom };
        var size = MeasureNow();
        var isMaximised = size.Width > room.w && size.Height > room.h;
        var share = isMaximised ? LargestShare : 1;
        var width = (int)Math.Min(size.Width, room.w * share);
        var height = (int)Math.Min(size.Height, room.h * share);
        Place(new SDL_Rect { x = room.x + (room.w - width) / 2, y = room.y + (room.h - height) / 2, w = width, h = height });
        if (isMaximised) SDL_MaximizeWindow(handle);
    }

    void Place(in SDL_Rect area)
    {
        SDL_SetWindowSize(handle, area.w, area.h);
        SDL_SetWindowPosition(handle, area.x, area.y);
        SDL_SyncWindow(handle);
    }

    /// <summary>Also while it covers its monitor.</summary>
    WindowSize MeasureNow()
    {
        int width, height;
        SDL_GetWindowSize(handle, &width, &height);
        return new WindowSize(width, height);
    }

    static SDL_DisplayID[] FindMonitors()
    {
        using var monitors = SDL_GetDisplays();
        return monitors == null ? [] : [.. Enumerable.Range(0, monitors.Count).Select(number => monitors[number])];
    }

    static SDL_Rect RoomOf(SDL_DisplayID monitor)
    {
        SDL_Rect room;
        SDL_GetDisplayBounds(monitor, &room);
        return room;
    }
}
