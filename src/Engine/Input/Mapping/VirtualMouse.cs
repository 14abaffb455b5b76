using System.Numerics;

namespace Tabletop;

/// <summary>The mouse pointer as games handle it: it can be put somewhere, tells what happens to it, and while it is enabled
/// a gamepad's stick moves it and the south button clicks.</summary>
public sealed class VirtualMouse
{
    readonly Engine engine;
    readonly Dictionary<InputAction, float> axes = [];
    Vector2 told;
    bool isEnabled, isHeld;
    int ignoredIn;

    internal VirtualMouse(Engine engine)
    {
        this.engine = engine;
        told = Pointer.Position;
        engine.Mapping.Player1.Happened += Read;
    }

    /// <summary>Canvas units a second, with the stick at its end.</summary>
    public float PointerSpeed { get; set; } = 900;

    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            if (value == isEnabled) return;
            isEnabled = value;
            EnabledStateChanged?.Invoke(value);
        }
    }

    /// <summary>In canvas units, y up. It stays on the screen.</summary>
    public Vector2 ScreenPosition
    {
        get => Pointer.Position;
        set
        {
            var place = Vector2.Clamp(value, Vector2.Zero, new Vector2(engine.Screen.Width, engine.Screen.Height));
            if (engine.Events.AcceptsMouse) engine.Events.Move(Pointer, place);
            else Pointer.Position = place;
            TellPosition();
        }
    }

    public event Action<Vector2>? ScreenPositionChanged;
    public event Action<bool>? EnabledStateChanged;
    public event Action<InputAction, bool>? ButtonStateChanged;
    public event Action<InputAction, float>? AxisValueChanged;

    PointerData Pointer => engine.Events.Mouse;

    /// <summary>What a gamepad presses in this frame clicks nothing: the player could not know what it would meet.</summary>
    public void IgnorePress() => ignoredIn = engine.Clock.Frame;

    /// <summary>After the pointers have moved, also those that the player holds.</summary>
    internal void TellPosition()
    {
        if (told == Pointer.Position) return;
        told = Pointer.Position;
        ScreenPositionChanged?.Invoke(told);
    }

    void Read(InputActionEvent happened)
    {
        if (happened.Action is < InputAction.MouseX or > InputAction.MouseWheelY) return;
        var isPad = happened.Source.Kind >= InputSourceKind.GamepadButton;
        if (happened.Kind == InputEventKind.Axis)
        {
            if (isPad && IsEnabled) Push(happened);
            if (axes.GetValueOrDefault(happened.Action) == happened.Value) return;
            axes[happened.Action] = happened.Value;
            AxisValueChanged?.Invoke(happened.Action, happened.Value);
        }
        else if (happened.Action is InputAction.MouseLeftButton or InputAction.MouseRightButton
            && happened.Kind is InputEventKind.ButtonDown or InputEventKind.ButtonUp)
        {
            // Whoever takes up the mouse meanwhile still lets go.
            if (isPad && (IsEnabled || isHeld) && happened.Action == InputAction.MouseLeftButton)
                Click(happened.Kind == InputEventKind.ButtonDown);
            ButtonStateChanged?.Invoke(happened.Action, happened.Kind == InputEventKind.ButtonDown);
        }
    }

    void Push(InputActionEvent happened)
    {
        var way = happened.Action switch { InputAction.MouseX => Vector2.UnitX, InputAction.MouseY => Vector2.UnitY, _ => default };
        if (way == default) return;
        if (Math.Abs(happened.Value) > NavigationKeys.StickThreshold) engine.Navigator.AcceptPresses();
        ScreenPosition += way * happened.Value * PointerSpeed * engine.Clock.RealDelta;
    }

    void Click(bool isDown)
    {
        if (isDown && (ignoredIn == engine.Clock.Frame || engine.Navigator.IsTooEarly(Pointer.Hit.Object))) return;
        isHeld = isDown;
        if (!isDown) engine.Events.Release(Pointer);
        else if (engine.Events.AcceptsMouse) engine.Events.Press(Pointer);
    }
}
