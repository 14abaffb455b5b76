namespace Tabletop;

/// <summary>Which keys are held, and which went down in this frame.</summary>
public sealed class Keys
{
    readonly HashSet<Key> held = [];
    readonly HashSet<Key> pressed = [];

    internal Keys(Engine engine)
    {
        engine.Steps.Add(FrameStep.Arrivals, pressed.Clear);
        engine.Events.DeviceEventRead += Read;
    }

    public bool IsShiftDown => IsDown(Key.LeftShift) || IsDown(Key.RightShift);
    public bool IsControlDown => IsDown(Key.LeftControl) || IsDown(Key.RightControl) || IsDown(Key.LeftSuper) || IsDown(Key.RightSuper);
    public bool IsAltDown => IsDown(Key.LeftAlt) || IsDown(Key.RightAlt);

    public bool IsDown(Key key) => held.Contains(key);
    public bool WasPressed(Key key) => pressed.Contains(key);

    void Read(DeviceEvent deviceEvent)
    {
        var key = (Key)deviceEvent.Code;
        if (deviceEvent.Kind == DeviceEventKind.KeyDown && held.Add(key)) pressed.Add(key);
        if (deviceEvent.Kind == DeviceEventKind.KeyUp) held.Remove(key);
        // Keys that are let go while another window has the focus are never reported.
        if (deviceEvent.Kind == DeviceEventKind.FocusLost) held.Clear();
    }
}
