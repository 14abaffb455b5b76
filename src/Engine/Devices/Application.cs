namespace Tabletop;

/// <summary>The program as the player's system treats it.</summary>
public sealed class Application
{
    internal Application(EventSystem events) => events.DeviceEventRead += Read;

    public bool HasFocus { get; private set; } = true;

    /// <summary>Frames a second; 0 and below leaves it to the host.</summary>
    public int FrameRate { get; set; } = -1;

    public event Action<bool>? FocusChanged;

    /// <summary>The last chance to store something.</summary>
    public event Action? Quitting;

    /// <summary>Called by the host after the last frame. Whoever fails does not keep the others from storing.</summary>
    public void End()
    {
        foreach (var handler in Delegate.EnumerateInvocationList(Quitting))
        {
            try
            {
                handler();
            }
            catch (Exception exception)
            {
                Log.Error($"The game did not end well: {exception.Message}", exception);
            }
        }
    }

    void Read(DeviceEvent deviceEvent)
    {
        if (deviceEvent.Kind is not (DeviceEventKind.FocusGained or DeviceEventKind.FocusLost)) return;
        var hasFocus = deviceEvent.Kind == DeviceEventKind.FocusGained;
        if (hasFocus == HasFocus) return;
        HasFocus = hasFocus;
        FocusChanged?.Invoke(hasFocus);
    }
}
