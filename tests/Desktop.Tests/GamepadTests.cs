using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Tests;

public sealed unsafe class GamepadTests(TestWindow window)
{
    static (ushort Strong, ushort Weak) motors;
    static Color light;

    /// <summary>Two alike, of which the first one is pulled out.</summary>
    [Fact]
    public void EachGamepadIsToldApartTremblesAndShinesByItself()
    {
        var devices = new DeviceInput();
        window.Run(() =>
        {
            // Another program may have the focus.
            SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1"u8);
            var input = window.Listen(devices);
            var (first, second) = (Attach(), Attach());
            TestWindow.Settle(input);
            var pad = SDL_GetJoystickFromID(second);
            SDL_SetJoystickVirtualButton(pad, (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST, true);
            SDL_SetJoystickVirtualAxis(pad, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MinValue);
            TestWindow.Settle(input);
            SDL_DetachVirtualJoystick(first);
            TestWindow.Settle(input);
            input.Gamepads.Vibrate(0, 1, 1, 1);
            Assert.Equal(default, motors);
            input.Gamepads.Vibrate(1, 1, 0, 1);
            input.Gamepads.Light("Pad", new Color(1, 0, 1));
            SDL_DetachVirtualJoystick(second);
            TestWindow.Settle(input);
            return 0;
        });
        Assert.Equal((ushort.MaxValue, 0), motors);
        Assert.Equal(new Color(1, 0, 1), light);
        Assert.Equal(
            [
                new DeviceEvent(DeviceEventKind.GamepadConnected, 0, Name: "Pad", Model: "054c:09cc"),
                new DeviceEvent(DeviceEventKind.GamepadConnected, 1, Name: "Pad", Model: "054c:09cc"),
                new DeviceEvent(DeviceEventKind.GamepadAxis, 1, (int)GamepadAxis.LeftY, Vector2.UnitX),
                new DeviceEvent(DeviceEventKind.GamepadButtonDown, 1, (int)GamepadButton.East),
                new DeviceEvent(DeviceEventKind.GamepadDisconnected, 0),
                new DeviceEvent(DeviceEventKind.GamepadButtonUp, 1, (int)GamepadButton.East),
                new DeviceEvent(DeviceEventKind.GamepadAxis, 1, (int)GamepadAxis.LeftY),
                new DeviceEvent(DeviceEventKind.GamepadDisconnected, 1),
            ], devices.Take().ToArray().Where(happened => happened.Kind >= DeviceEventKind.GamepadConnected));
    }

    static SDL_JoystickID Attach()
    {
        fixed (byte* name = "Pad"u8)
        {
            var pad = new SDL_VirtualJoystickDesc
            {
                version = (uint)sizeof(SDL_VirtualJoystickDesc), type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
                vendor_id = 0x054c, product_id = 0x09cc, name = name, naxes = 6, nbuttons = 15, Rumble = &Tremble, SetLED = &Shine,
            };
            return SDL_AttachVirtualJoystick(&pad);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Tremble(nint pad, ushort strong, ushort weak)
    {
        motors = (strong, weak);
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Shine(nint pad, byte red, byte green, byte blue)
    {
        light = new Color(red / 255f, green / 255f, blue / 255f);
        return true;
    }
}
