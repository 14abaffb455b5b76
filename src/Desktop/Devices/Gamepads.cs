using System.Numerics;
using Pad = Raylib_cs.GamepadButton;

namespace Ostrevan.Desktop.Devices;

sealed class Gamepads(DeviceInput devices)
{
    const int Places = 4;
    const float SmallestMove = 0.01f;

    static readonly (Pad From, GamepadButton To)[] buttons =
    [
        (Pad.RightFaceDown, GamepadButton.South), (Pad.RightFaceRight, GamepadButton.East),
        (Pad.RightFaceLeft, GamepadButton.West), (Pad.RightFaceUp, GamepadButton.North),
        (Pad.LeftTrigger1, GamepadButton.LeftBumper), (Pad.RightTrigger1, GamepadButton.RightBumper),
        (Pad.MiddleLeft, GamepadButton.Select), (Pad.MiddleRight, GamepadButton.Start), (Pad.Middle, GamepadButton.Guide),
        (Pad.LeftThumb, GamepadButton.LeftStick), (Pad.RightThumb, GamepadButton.RightStick),
        (Pad.LeftFaceUp, GamepadButton.DPadUp), (Pad.LeftFaceRight, GamepadButton.DPadRight),
        (Pad.LeftFaceDown, GamepadButton.DPadDown), (Pad.LeftFaceLeft, GamepadButton.DPadLeft),
    ];

    static readonly GamepadAxis[] axes = Enum.GetValues<GamepadAxis>();

    readonly bool[] connected = new bool[Places];
    readonly float[,] positions = new float[Places, axes.Length];

    public void Read()
    {
        for (var pad = 0; pad < Places; pad++)
        {
            if (connected[pad] != Ray.IsGamepadAvailable(pad)) NoteConnection(pad);
            if (connected[pad]) Read(pad);
        }
    }

    void NoteConnection(int pad)
    {
        connected[pad] = !connected[pad];
        for (var axis = 0; axis < axes.Length; axis++) positions[pad, axis] = 0;
        var name = connected[pad] ? Ray.GetGamepadName_(pad) : null;
        devices.Post(name != null
            ? new DeviceEvent(DeviceEventKind.GamepadConnected, pad, Name: name, Model: FindModel(name))
            : new DeviceEvent(DeviceEventKind.GamepadDisconnected, pad));
    }

    static string? FindModel(string name) => OperatingSystem.IsLinux() ? LinuxDevices.System.FindModel(name) : null;

    /// <summary>How many others of the same name stand before it.</summary>
    public static int CountEqualBefore(int pad)
    {
        var name = Ray.GetGamepadName_(pad);
        return Enumerable.Range(0, pad).Count(other => Ray.IsGamepadAvailable(other) && Ray.GetGamepadName_(other) == name);
    }

    void Read(int pad)
    {
        foreach (var (from, to) in buttons)
        {
            if (Ray.IsGamepadButtonPressed(pad, from)) devices.Post(new DeviceEvent(DeviceEventKind.GamepadButtonDown, pad, (int)to));
            if (Ray.IsGamepadButtonReleased(pad, from)) devices.Post(new DeviceEvent(DeviceEventKind.GamepadButtonUp, pad, (int)to));
        }
        foreach (var axis in axes) Read(pad, axis);
    }

    void Read(int pad, GamepadAxis axis)
    {
        // Both libraries count the axes alike.
        var raw = Ray.GetGamepadAxisMovement(pad, (Raylib_cs.GamepadAxis)axis);
        var value = axis switch
        {
            GamepadAxis.LeftTrigger or GamepadAxis.RightTrigger => (raw + 1) / 2,
            GamepadAxis.LeftY or GamepadAxis.RightY => -raw,
            _ => raw,
        };
        ref var before = ref positions[pad, (int)axis];
        if (value == before || value != 0 && MathF.Abs(value - before) < SmallestMove) return;
        before = value;
        devices.Post(new DeviceEvent(DeviceEventKind.GamepadAxis, pad, (int)axis, new Vector2(value, 0)));
    }
}
