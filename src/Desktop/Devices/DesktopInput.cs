using System.Numerics;
using Raylib_cs;

namespace Ostrevan.Desktop.Devices;

/// <summary>Tells the engine what mouse, keyboard and gamepads have done since the last poll. A touchscreen comes as the mouse.</summary>
sealed class DesktopInput(DeviceInput devices, IMousePresses? presses, TimeProvider? time = null)
{
    readonly Keyboard keyboard = new(devices);
    readonly Gamepads gamepads = new(devices);
    readonly QuickClicks quickClicks = new(devices, presses, time ?? TimeProvider.System);
    Vector2 pointer = new(-1);
    bool isFocused = true;

    /// <summary>Whether somebody has closed the window. The library only knows it until the next poll.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>To be called more often than once a frame, so that a short click is not missed.</summary>
    public void Poll()
    {
        quickClicks.Read();
        Ray.PollInputEvents();
        IsClosing |= Ray.WindowShouldClose();
        ReadFocus();
        ReadMouse();
        keyboard.Read();
        // The system sends keys to the focused window only, but gamepads to all.
        if (isFocused) gamepads.Read();
    }

    void ReadFocus()
    {
        if (isFocused == Ray.IsWindowFocused()) return;
        isFocused = !isFocused;
        devices.Post(new DeviceEvent(isFocused ? DeviceEventKind.FocusGained : DeviceEventKind.FocusLost));
    }

    void ReadMouse()
    {
        var position = Ray.GetMousePosition();
        if (position != pointer) devices.Post(new DeviceEvent(DeviceEventKind.PointerMove, Value: pointer = position));
        for (var button = 0; button < 3; button++)
        {
            if (Ray.IsMouseButtonPressed((MouseButton)button))
            {
                quickClicks.Forget(button);
                devices.Post(new DeviceEvent(DeviceEventKind.PointerDown, Code: button, Value: position));
            }
            if (Ray.IsMouseButtonReleased((MouseButton)button))
                devices.Post(new DeviceEvent(DeviceEventKind.PointerUp, Code: button, Value: position));
        }
        quickClicks.TellMissed();
        var wheel = Ray.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero) devices.Post(new DeviceEvent(DeviceEventKind.Scroll, Value: wheel));
    }
}
