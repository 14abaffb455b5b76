using Raylib_cs;

namespace Ostrevan.Desktop.Devices;

/// <summary>Finds the clicks that are over before anybody looks. The window's library only knows which buttons are held at the
/// moment, and a touchpad's tap is shorter than a frame.</summary>
sealed class QuickClicks(DeviceInput devices, IMousePresses? system, TimeProvider time)
{
    /// <summary>On a busy computer the library and the system tell of the same press some time apart.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(0.05);

    readonly List<int> fresh = [];
    readonly List<(int Button, long Since)> waiting = [], early = [];
    bool wasInWindow;

    /// <summary>Before the window's library looks for events.</summary>
    public void Read()
    {
        system?.Read(fresh);
        early.RemoveAll(press => fresh.Remove(press.Button) || IsOver(press.Since));
        if (!wasInWindow) fresh.Clear();
    }

    /// <summary>The library has seen this one, on Windows always before the system tells.</summary>
    public void Forget(int button)
    {
        var known = waiting.FindIndex(press => press.Button == button);
        if (known >= 0) waiting.RemoveAt(known);
        else if (!fresh.Remove(button)) early.Add((button, time.GetTimestamp()));
    }

    /// <summary>Tells of those that the library has had its chance to see.</summary>
    public void TellMissed()
    {
        var isInWindow = Ray.IsCursorOnScreen();
        while (waiting is [var (button, since), ..] && IsOver(since))
        {
            waiting.RemoveAt(0);
            // Held now, it was let go and pressed again.
            var isHeld = Ray.IsMouseButtonDown((MouseButton)button);
            Post(isHeld ? DeviceEventKind.PointerUp : DeviceEventKind.PointerDown, button);
            Post(isHeld ? DeviceEventKind.PointerDown : DeviceEventKind.PointerUp, button);
        }
        if (isInWindow) waiting.AddRange(fresh.Select(button => (button, time.GetTimestamp())));
        fresh.Clear();
        wasInWindow = isInWindow;
    }

    bool IsOver(long since) => time.GetElapsedTime(since) >= patience;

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
