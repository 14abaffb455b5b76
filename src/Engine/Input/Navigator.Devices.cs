namespace Tabletop;

/// <summary>When a held direction goes on. The pauses shorten from the first to the last.</summary>
/// <param name="Steps">After how many steps the last pause is reached.</param>
public readonly record struct RepeatTiming(float Delay, float First, float Last, int Steps);

// What keys, buttons and the left stick mean.
public sealed partial class Navigator
{
    const float StickThreshold = 0.6f;

    MoveDirection? held;
    int heldBy, steps;
    double nextRepeat;

    public RepeatTiming Repeat { get; set; } = new(Delay: 0.4f, First: 0.4f, Last: 0.225f, Steps: 3);

    /// <summary>Nothing is used while no pointer would be.</summary>
    bool IsOpen => engine.Events.AcceptsMouse;

    /// <summary>The gamepad belongs to it then, but for the way back.</summary>
    bool HasPointer => engine.VirtualMouse.IsEnabled;

    void Read(DeviceEvent deviceEvent)
    {
        switch (deviceEvent.Kind)
        {
            case DeviceEventKind.PointerMove or DeviceEventKind.PointerDown: IsInUse = false; break;
            case DeviceEventKind.KeyDown or DeviceEventKind.KeyRepeat when IsOpen:
                ReadKey((Key)deviceEvent.Code, deviceEvent.Kind == DeviceEventKind.KeyDown);
                break;
            case DeviceEventKind.GamepadButtonDown:
                IsInUse = !HasPointer;
                if (IsOpen) ReadButton((GamepadButton)deviceEvent.Code);
                break;
            case DeviceEventKind.GamepadButtonUp when deviceEvent.Code == heldBy: held = null; break;
            case DeviceEventKind.GamepadAxis: ReadStick((GamepadAxis)deviceEvent.Code, deviceEvent.Value.X); break;
            case DeviceEventKind.GamepadDisconnected or DeviceEventKind.FocusLost: held = null; break;
        }
    }

    void ReadKey(Key key, bool isFirst)
    {
        var isWriting = engine.Events.Selected?.GetComponent<InputField>() is { IsEditing: true };
        Action? use = key switch
        {
            Key.Left => () => Move(MoveDirection.Left),
            Key.Right => () => Move(MoveDirection.Right),
            Key.Up => () => Move(MoveDirection.Up),
            Key.Down => () => Move(MoveDirection.Down),
            Key.Tab => () => MoveOn(engine.Keys.IsShiftDown),
            Key.Enter when isFirst => Submit,
            Key.Space when isFirst && !isWriting => Submit,
            Key.Escape when isFirst => GoBack,
            _ => null,
        };
        if (use == null) return;
        IsInUse = true;
        use();
    }

    void ReadButton(GamepadButton button)
    {
        switch (button)
        {
            case GamepadButton.East: GoBack(); break;
            case var _ when HasPointer: break;
            case GamepadButton.South: Submit(); break;
            case GamepadButton.DPadLeft: Hold(MoveDirection.Left, (int)button); break;
            case GamepadButton.DPadRight: Hold(MoveDirection.Right, (int)button); break;
            case GamepadButton.DPadUp: Hold(MoveDirection.Up, (int)button); break;
            case GamepadButton.DPadDown: Hold(MoveDirection.Down, (int)button); break;
        }
    }

    void ReadStick(GamepadAxis axis, float value)
    {
        if (axis is not (GamepadAxis.LeftX or GamepadAxis.LeftY) || HasPointer) return;
        var by = -1 - (int)axis;
        var (low, high) = axis == GamepadAxis.LeftX ? (MoveDirection.Left, MoveDirection.Right) : (MoveDirection.Down, MoveDirection.Up);
        var direction = value > StickThreshold ? high : value < -StickThreshold ? low : (MoveDirection?)null;
        if (direction is not { } wanted)
        {
            if (heldBy == by) held = null;
        }
        else if (held != wanted) Hold(wanted, by);
    }

    void Hold(MoveDirection direction, int by)
    {
        IsInUse = true;
        (held, heldBy, steps) = (direction, by, 0);
        nextRepeat = engine.Clock.RealTime + Repeat.Delay;
        if (IsOpen) Move(direction);
    }

    void Update()
    {
        if (!IsOpen || !IsInUse) return;
        if (Current == null && !HasPointer) SelectFirst();
        if (held is not { } direction || engine.Clock.RealTime < nextRepeat) return;
        var pause = float.Lerp(Repeat.First, Repeat.Last, Math.Clamp(steps++ / (float)Math.Max(1, Repeat.Steps), 0, 1));
        nextRepeat = engine.Clock.RealTime + pause;
        Move(direction);
    }
}
