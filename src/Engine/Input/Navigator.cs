namespace Tabletop;

/// <summary>Uses the interface by keyboard and gamepad: directions go from control to control, Tab on to the next, Enter
/// and the south button submit, Escape and the east button go back.</summary>
public sealed class Navigator
{
    const float StickThreshold = 0.6f, FirstRepeat = 0.4f, NextRepeat = 0.12f;

    readonly Engine engine;
    MoveDirection? held;
    double nextRepeat;

    internal Navigator(Engine engine)
    {
        this.engine = engine;
        engine.Events.DeviceEventRead += Read;
        engine.Steps.Add(FrameStep.Input, Repeat);
    }

    public bool IsEnabled { get; set; } = true;

    /// <summary>Called when nothing selected wants to go back itself.</summary>
    public event Action? Back;

    public void Move(MoveDirection direction)
    {
        if (engine.Events.Selected?.GetComponent<Selectable>() is not { IsActiveAndEnabled: true } current)
        {
            SelectFirst();
            return;
        }
        var isUsed = false;
        current.Object.Tell<IMove>(handler => isUsed |= handler.OnMove(direction));
        if (!isUsed && current.FindNeighbour(direction) is { } next) Go(next);
    }

    public void Submit()
    {
        if (engine.Events.Selected is { } selected) selected.Tell<ISubmit>(static handler => handler.OnSubmit());
        else SelectFirst();
    }

    public void GoBack()
    {
        if (engine.Events.Selected?.Tell<ICancel>(static handler => handler.OnCancel()) != true) Back?.Invoke();
    }

    public void SelectFirst()
    {
        var first = Selectable.All.Where(control => control.IsInteractable && control.Navigation != NavigationMode.None)
            .OrderByDescending(control => DirectionalSearch.CenterOf(control).Y - 0.01f * DirectionalSearch.CenterOf(control).X).FirstOrDefault();
        if (first != null) Go(first);
    }

    static void Go(Selectable next)
    {
        next.Select();
        if (next.Rectangle is { } rectangle) next.Object.Parent?.GetComponentInParent<ScrollView>()?.BringIntoView(rectangle);
    }

    void Read(DeviceEvent deviceEvent)
    {
        if (!IsEnabled) return;
        switch (deviceEvent.Kind)
        {
            case DeviceEventKind.KeyDown or DeviceEventKind.KeyRepeat: ReadKey((Key)deviceEvent.Code, deviceEvent.Kind == DeviceEventKind.KeyDown); break;
            case DeviceEventKind.GamepadButtonDown: ReadButton((GamepadButton)deviceEvent.Code); break;
            case DeviceEventKind.GamepadButtonUp: held = null; break;
            case DeviceEventKind.GamepadAxis: ReadStick((GamepadAxis)deviceEvent.Code, deviceEvent.Value.X); break;
        }
    }

    void ReadKey(Key key, bool isFirst)
    {
        var isWriting = engine.Events.Selected?.GetComponent<InputField>() is { IsEditing: true };
        switch (key)
        {
            case Key.Left: Move(MoveDirection.Left); break;
            case Key.Right: Move(MoveDirection.Right); break;
            case Key.Up: Move(MoveDirection.Up); break;
            case Key.Down: Move(MoveDirection.Down); break;
            case Key.Tab: MoveOn(); break;
            case Key.Enter when isFirst: Submit(); break;
            case Key.Space when isFirst && !isWriting: Submit(); break;
            case Key.Escape when isFirst: GoBack(); break;
        }
    }

    /// <summary>Right, and from the end of a row down.</summary>
    void MoveOn()
    {
        var (first, second) = engine.Keys.IsShiftDown ? (MoveDirection.Left, MoveDirection.Up) : (MoveDirection.Right, MoveDirection.Down);
        var current = engine.Events.Selected?.GetComponent<Selectable>();
        if (current == null) SelectFirst();
        else if ((current.FindNeighbour(first) ?? current.FindNeighbour(second)) is { } next) Go(next);
    }

    void ReadButton(GamepadButton button)
    {
        switch (button)
        {
            case GamepadButton.South: Submit(); break;
            case GamepadButton.East: GoBack(); break;
            case GamepadButton.DPadLeft: Hold(MoveDirection.Left); break;
            case GamepadButton.DPadRight: Hold(MoveDirection.Right); break;
            case GamepadButton.DPadUp: Hold(MoveDirection.Up); break;
            case GamepadButton.DPadDown: Hold(MoveDirection.Down); break;
        }
    }

    void ReadStick(GamepadAxis axis, float value)
    {
        if (axis is not (GamepadAxis.LeftX or GamepadAxis.LeftY)) return;
        var (low, high) = axis == GamepadAxis.LeftX ? (MoveDirection.Left, MoveDirection.Right) : (MoveDirection.Down, MoveDirection.Up);
        var direction = value > StickThreshold ? high : value < -StickThreshold ? low : (MoveDirection?)null;
        if (direction == null && (held == low || held == high)) held = null;
        else if (direction is { } wanted && held != wanted) Hold(wanted);
    }

    void Hold(MoveDirection direction)
    {
        held = direction;
        nextRepeat = engine.Clock.RealTime + FirstRepeat;
        Move(direction);
    }

    void Repeat()
    {
        if (held is not { } direction || engine.Clock.RealTime < nextRepeat) return;
        nextRepeat = engine.Clock.RealTime + NextRepeat;
        Move(direction);
    }
}
