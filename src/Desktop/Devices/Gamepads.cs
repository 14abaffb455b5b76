using System.Numerics;
using static SDL.SDL_EventType;
using static SDL.SDL_GamepadButton;

namespace Ostrevan.Desktop.Devices;

/// <summary>Those that are plugged in. The engine knows them by their places here.</summary>
sealed unsafe class Gamepads
{
    const float SmallestMove = 0.01f;

    static readonly Dictionary<SDL_GamepadButton, GamepadButton> buttons = new()
    {
        [SDL_GAMEPAD_BUTTON_SOUTH] = GamepadButton.South, [SDL_GAMEPAD_BUTTON_EAST] = GamepadButton.East,
        [SDL_GAMEPAD_BUTTON_WEST] = GamepadButton.West, [SDL_GAMEPAD_BUTTON_NORTH] = GamepadButton.North,
        [SDL_GAMEPAD_BUTTON_LEFT_SHOULDER] = GamepadButton.LeftBumper, [SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER] = GamepadButton.RightBumper,
        [SDL_GAMEPAD_BUTTON_BACK] = GamepadButton.Select, [SDL_GAMEPAD_BUTTON_START] = GamepadButton.Start,
        [SDL_GAMEPAD_BUTTON_GUIDE] = GamepadButton.Guide,
        [SDL_GAMEPAD_BUTTON_LEFT_STICK] = GamepadButton.LeftStick, [SDL_GAMEPAD_BUTTON_RIGHT_STICK] = GamepadButton.RightStick,
        [SDL_GAMEPAD_BUTTON_DPAD_UP] = GamepadButton.DPadUp, [SDL_GAMEPAD_BUTTON_DPAD_RIGHT] = GamepadButton.DPadRight,
        [SDL_GAMEPAD_BUTTON_DPAD_DOWN] = GamepadButton.DPadDown, [SDL_GAMEPAD_BUTTON_DPAD_LEFT] = GamepadButton.DPadLeft,
    };

    static readonly int axes = Enum.GetValues<GamepadAxis>().Length;

    readonly DeviceInput devices;
    readonly List<Pad?> pads = [];

    public Gamepads(DeviceInput devices)
    {
        this.devices = devices;
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD)) Log.Warning($"There are no gamepads: {SDL_GetError()}");
    }

    public void Read(in SDL_Event happened)
    {
        // All kinds of events name their gamepad at the same place.
        var id = happened.gdevice.which;
        if (happened.Type == SDL_EVENT_GAMEPAD_ADDED) Add(id);
        else if (pads.FindIndex(pad => pad?.Id == id) is >= 0 and var number) Read(happened, number, pads[number]!);
    }

    /// <summary>One that cannot tremble stays still.</summary>
    public void Vibrate(int number, float strong, float weak, float seconds)
    {
        if (pads.ElementAtOrDefault(number) is { } pad)
            SDL_RumbleGamepad(pad.Handle, ToMotor(strong), ToMotor(weak), (uint)(1000 * Math.Max(seconds, 0)));
    }

    /// <summary>Colours the lights of all gamepads of that name.</summary>
    public void Light(string name, Color color)
    {
        foreach (var pad in pads)
            if (pad?.Name == name) SDL_SetGamepadLED(pad.Handle, ToLight(color.R), ToLight(color.G), ToLight(color.B));
    }

    void Add(SDL_JoystickID id)
    {
        var handle = SDL_OpenGamepad(id);
        if (handle == null) return;
        var pad = new Pad(id, (nint)handle, SDL_GetGamepadName(handle) ?? "Gamepad", new float[axes]);
        var number = pads.IndexOf(null);
        if (number >= 0) pads[number] = pad;
        else
        {
            number = pads.Count;
            pads.Add(pad);
        }
        var maker = SDL_GetGamepadVendor(handle);
        var model = maker == 0 ? null : $"{maker:x4}:{SDL_GetGamepadProduct(handle):x4}";
        devices.Post(new DeviceEvent(DeviceEventKind.GamepadConnected, number, Name: pad.Name, Model: model));
    }

    void Read(in SDL_Event happened, int number, Pad pad)
    {
        switch (happened.Type)
        {
            case SDL_EVENT_GAMEPAD_REMOVED:
                SDL_CloseGamepad(pad.Handle);
                pads[number] = null;
                devices.Post(new DeviceEvent(DeviceEventKind.GamepadDisconnected, number));
                break;
            case SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EVENT_GAMEPAD_BUTTON_UP
                when buttons.TryGetValue(happened.gbutton.Button, out var button):
                var kind = happened.gbutton.down ? DeviceEventKind.GamepadButtonDown : DeviceEventKind.GamepadButtonUp;
                devices.Post(new DeviceEvent(kind, number, (int)button));
                break;
            // Both sides count the axes alike, but here up is positive.
            case SDL_EVENT_GAMEPAD_AXIS_MOTION when happened.gaxis.axis < axes:
                var axis = (GamepadAxis)happened.gaxis.axis;
                var value = Math.Max(happened.gaxis.value / (float)short.MaxValue, -1);
                Move(number, pad, axis, axis is GamepadAxis.LeftY or GamepadAxis.RightY ? 0 - value : value);
                break;
        }
    }

    void Move(int number, Pad pad, GamepadAxis axis, float value)
    {
        ref var before = ref pad.Positions[(int)axis];
        if (value == before || value != 0 && MathF.Abs(value - before) < SmallestMove) return;
        before = value;
        devices.Post(new DeviceEvent(DeviceEventKind.GamepadAxis, number, (int)axis, new Vector2(value, 0)));
    }

    static ushort ToMotor(float strength) => (ushort)(Math.Clamp(strength, 0, 1) * ushort.MaxValue);
    static byte ToLight(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * byte.MaxValue);

    sealed record Pad(SDL_JoystickID Id, nint Address, string Name, float[] Positions)
    {
        public SDL_Gamepad* Handle => (SDL_Gamepad*)Address;
    }
}
