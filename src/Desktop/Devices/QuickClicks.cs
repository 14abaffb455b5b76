using Raylib_cs;

namespace Ostrevan.Desktop.Devices;

/// <summary>Finds the clicks that are over before anybody looks. The window's library only knows which buttons are held at the
/// moment, and a touchpad's tap is shorter than a frame.</summary>
sealed class QuickClicks(DeviceInput devices, IMousePresses? system)
{
    readonly List<int> fresh = [], waiting = [], early = [];
    bool wasInWindow;

    /// <summary>Before the window's library looks for events.</summary>
    public void Read()
    {
        system?.Read(fresh);
        foreach (var button in early) fresh.Remove(button);
        early.Clear();
        if (!wasInWindow) fresh.Clear();
    }

    /// <summary>The library has seen this one, on Windows always before the system tells.</summary>
    public void Forget(int button)
    {
        if (!waiting.Remove(button) && !fresh.Remove(button)) early.Add(button);
    }

    /// <summary>Tells of those that the library has had its chance to see.</summary>
    public void TellMissed()
    {
        var isInWindow = Ray.IsCursorOnScreen();
        foreach (var button in waiting)
        {
            // Held now, it was let go and pressed again.
            var isHeld = Ray.IsMouseButtonDown((MouseButton)button);
            Post(isHeld ? DeviceEventKind.PointerUp : DeviceEventKind.PointerDown, button);
            Post(isHeld ? DeviceEventKind.PointerDown : DeviceEventKind.PointerUp, button);
        }
        waiting.Clear();
        if (isInWindow) waiting.AddRange(fresh);
        fresh.Clear();
        wasInWindow = isInWindow;
    }

    void Post(DeviceEventKind kind, int button) => devices.Post(new DeviceEvent(kind, Code: button, Value: Ray.GetMousePosition()));

    /// <summary>Null where the system does not tell.</summary>
    public static IMousePresses? OpenSystem()
    {
        try
        {
            return OperatingSystem.IsLinux() ? new LinuxMousePresses() : OperatingSystem.IsWindows() ? new WindowsMousePresses() : null;
        }
        catch (Exception exception) when (exception is DllNotFoundException or EntryPointNotFoundException or NotSupportedException)
        {
            Log.Warning($"Very short clicks may be missed: {exception.Message}");
            return null;
        }
    }
}

/// <summary>The system's own account of the mouse, whichever window it is in.</summary>
interface IMousePresses
{
    /// <summary>Adds the buttons that were pressed since the last time, in order.</summary>
    void Read(List<int> pressed);
}
