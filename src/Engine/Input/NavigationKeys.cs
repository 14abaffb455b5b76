namespace Tabletop;

/// <summary>What keys, a gamepad's buttons and its left stick mean to the navigator.</summary>
sealed class NavigationKeys
{
    public const float StickThreshold = 0.6f;

    readonly Engine engine;
    readonly Navigator navigator;
    MoveDirection? held;
    int heldBy, steps;
    double nextRepeat;

    public NavigationKeys(Engine engine, Navigator navigator)
    {
        this.engine = engine;
        this.navigator = navigator;
        engine.Events.DeviceEventRead += Read;
        engine.Steps.Add(FrameStep.Input, Update);
    }

    /// <summary>Nothing is used while no pointer would be.</summary>
    bool IsOpen => engine.Events.AcceptsMouse;

    /// <summary>The gamepad belongs to it then, but for the way back.</summary>
    bool HasPointer => engine.VirtualMouse.IsEnabled;

    void Read(DeviceEvent deviceEvent)
    {
        switch (deviceEvent.Kind)
        {
            case DeviceEventKind.PointerMove or DeviceEventKind.PointerDown: navigator.IsInUse = false; break;
            case DeviceEventKind.KeyDown or DeviceEventKind.KeyRepeat when IsOpen:
                ReadKey((Key)deviceEvent.Code, deviceEvent.Kind == DeviceEventKind.KeyDown);
                break;
            case DeviceEventKind.GamepadButtonDown:
                navigator.IsInUse = !HasPointer;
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
            Key.Left => () => navigator.Move(MoveDirection.Left),
            Key.Right => () => navigator.Move(MoveDirection.Right),
            Key.Up => () => navigator.Move(MoveDirection.Up),
            Key.Down => () => navigator.Move(MoveDirection.Down),
            Key.Tab => () => navigator.MoveOn(engine.Keys.IsShiftDown),
            // With Alt they are for the window.
            Key.Enter when isFirst && !engine.Keys.IsAltDown => navigator.Submit,
            Key.Space when isFirst && !isWriting && !engine.Keys.IsAltDown => navigator.Submit,
            Key.Escape when isFirst => navigator.GoBack,
            _ => null,
        };
        if (use == null)
        {
            if (key is >= Key.A and <= Key.Z) navigator.NoteLetter();
            return;
        }
        navigator.IsInUse = true;
        if (key is not (Key.Enter or Key.Space)) navigator.AcceptPresses();
        use();
    }

    void ReadButton(GamepadButton button)
    {
        if (button != GamepadButton.South) navigator.AcceptPresses();
        switch (button)
        {
            case GamepadButton.East: navigator.GoBack(); break;
            case var _ when HasPointer: break;
            case GamepadButton.South: navigator.Submit(); break;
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
        navigator.IsInUse = true;
        held = direction;
        heldBy = by;
        steps = 0;
        nextRepeat = engine.Clock.RealTime + navigator.Repeat.Delay;
        if (IsOpen) navigator.Move(direction);
    }

    void Update()
    {
        if (!IsOpen || !navigator.IsInUse) return;
        if (navigator.Current == null && !HasPointer) navigator.SelectFirst();
        if (held is not { } direction || engine.Clock.RealTime < nextRepeat) return;
        var repeat = navigator.Repeat;
        var pause = float.Lerp(repeat.First, repeat.Last, Math.Clamp(steps++ / (float)Math.Max(1, repeat.Steps), 0, 1));
        nextRepeat = engine.Clock.RealTime + pause;
        navigator.Move(direction);
    }
}
