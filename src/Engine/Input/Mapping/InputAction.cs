namespace Tabletop;

/// <summary>What players can do with their devices, whichever these are.</summary>
public enum InputAction
{
    Any = 0, AnyButton = 1, AnyAxis = 2,
    MouseX = 11, MouseY = 12, MouseLeftButton = 13, MouseRightButton = 14, MouseWheelX = 15, MouseWheelY = 16, MouseMiddleButton = 17,
    LeftTrigger = 18, RightTrigger = 19, LeftStickX = 20, LeftStickY = 21, RightStickY = 22, RightStickX = 23,
    DPadLeft = 24, DPadUp = 25, DPadRight = 26, DPadDown = 27, LeftBumper = 28, RightBumper = 29,
    WestButton = 30, NorthButton = 31, LeftStickClick = 32, RightStickClick = 33, StartButton = 34, SelectButton = 35,
    CharacterPreviewRotate = 36, ToggleCheats = 37, ToggleUI = 38,
}

/// <summary>Groups of bindings that are switched on and off together. What every player needs stands in the default one.</summary>
public enum InputCategory { Default = 0, Mouse = 2, Controller = 3, ControllerAlt = 4, MouseAlt = 5 }

public enum InputSourceKind { Key, MouseButton, MouseAxis, Wheel, GamepadButton, GamepadAxis }

/// <summary>What a player moves or presses.</summary>
public readonly record struct InputSource(InputSourceKind Kind, int Code)
{
    public static implicit operator InputSource(Key key) => new(InputSourceKind.Key, (int)key);
    public static implicit operator InputSource(GamepadButton button) => new(InputSourceKind.GamepadButton, (int)button);
    public static implicit operator InputSource(GamepadAxis axis) => new(InputSourceKind.GamepadAxis, (int)axis);
    public static InputSource Mouse(int button) => new(InputSourceKind.MouseButton, button);
    public static InputSource MouseMove(int axis) => new(InputSourceKind.MouseAxis, axis);
    public static InputSource Wheel(int axis) => new(InputSourceKind.Wheel, axis);
}

/// <summary>A source that drives an action. An inverted one drives it the other way.</summary>
public sealed record InputBinding(InputCategory Category, InputAction Action, InputSource Source)
{
    public bool IsInverted { get; set; }
}

public enum InputEventKind { ButtonDown, ButtonHeld, ButtonUp, NegativeButtonDown, NegativeButtonHeld, NegativeButtonUp, Axis }

public readonly record struct InputActionEvent(
    InputPlayer Player, InputAction Action, InputEventKind Kind, float Value, InputSource Source);
