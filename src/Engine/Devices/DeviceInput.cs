using System.Numerics;

namespace Tabletop;

public enum DeviceEventKind
{
    PointerMove, PointerDown, PointerUp, Scroll, KeyDown, KeyRepeat, KeyUp, Text, Composition,
    GamepadConnected, GamepadDisconnected, GamepadButtonDown, GamepadButtonUp, GamepadAxis, FocusGained, FocusLost,
}

/// <summary>Keys by the character or name on a US keyboard; letters and digits have their ASCII codes.</summary>
public enum Key
{
    None = 0, Space = 32, Quote = 39, Comma = 44, Minus = 45, Period = 46, Slash = 47,
    D0 = 48, D1, D2, D3, D4, D5, D6, D7, D8, D9, Semicolon = 59, Equal = 61,
    A = 65, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    LeftBracket = 91, Backslash = 92, RightBracket = 93, Grave = 96,
    Escape = 256, Enter, Tab, Backspace, Insert, Delete, Right, Left, Down, Up, PageUp, PageDown, Home, End,
    F1 = 290, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Pad6 = 326,
    LeftShift = 340, LeftControl, LeftAlt, LeftSuper, RightShift, RightControl, RightAlt, RightSuper,
}

public enum GamepadButton
{
    South, East, West, North, LeftBumper, RightBumper, Select, Start, Guide, LeftStick, RightStick,
    DPadUp, DPadRight, DPadDown, DPadLeft,
}

public enum GamepadAxis { LeftX, LeftY, RightX, RightY, LeftTrigger, RightTrigger }

/// <summary>One thing that a device did.</summary>
/// <param name="Device">Pointer: −1 mouse, 0 and up touches. Gamepad: its number.</param>
/// <param name="Code">Mouse button (0 left, 1 right, 2 middle), <see cref="Key"/>, gamepad button, gamepad axis or character.</param>
/// <param name="Value">Pointer: window pixels, y down. Scroll: notches, y up. Axis: x from −1 to 1 (triggers 0 to 1), up and right
/// positive. Composition: the first letter of the part that the next key changes, and how many letters that has.</param>
/// <param name="Name">Of a gamepad; of a composition the letters that an input method has made so far, none when it is over.</param>
/// <param name="Model">Of a gamepad: the numbers of its maker and of its kind, such as 054c:09cc, when the system tells them.</param>
public readonly record struct DeviceEvent(
    DeviceEventKind Kind, int Device = -1, int Code = 0, Vector2 Value = default, string? Name = null, string? Model = null);

/// <summary>The road by which hosts and tests tell the engine what devices did. May be called from any thread;
/// the engine reads it once a frame, in order.</summary>
public sealed class DeviceInput
{
    readonly Lock gate = new();
    List<DeviceEvent> waiting = [];
    List<DeviceEvent> reading = [];

    public void Post(in DeviceEvent deviceEvent)
    {
        lock (gate) waiting.Add(deviceEvent);
    }

    /// <summary>What has come since the last call; valid until the next.</summary>
    public Items<DeviceEvent> Take()
    {
        lock (gate)
        {
            reading.Clear();
            (waiting, reading) = (reading, waiting);
            return new Items<DeviceEvent>(reading);
        }
    }
}
