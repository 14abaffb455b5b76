using System.Numerics;
using static SDL.SDL_EventType;

namespace Ostrevan.Desktop.Devices;

/// <summary>Tells the engine what mouse, keyboard and gamepads have done since the last poll. A touchscreen comes as the mouse.</summary>
sealed unsafe class DesktopInput(DeviceInput devices, Window window)
{
    readonly Keyboard keyboard = new(devices);

    public Gamepads Gamepads { get; } = new(devices);

    /// <summary>Whether somebody has closed the window.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>A word that was taken unfinished ends at the input method, too. Otherwise it would come once more.</summary>
    public void ForgetWord()
    {
        if (!keyboard.IsComposing) return;
        keyboard.ForgetWord();
        window.TakeText(null);
    }

    public void Poll()
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened)) Read(happened);
    }

    void Read(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EVENT_QUIT or SDL_EVENT_WINDOW_CLOSE_REQUESTED: IsClosing = true; break;
            case SDL_EVENT_WINDOW_FOCUS_GAINED: devices.Post(new DeviceEvent(DeviceEventKind.FocusGained)); break;
            case SDL_EVENT_WINDOW_FOCUS_LOST:
                keyboard.FinishWord();
                window.TakeText(null);
                devices.Post(new DeviceEvent(DeviceEventKind.FocusLost));
                break;
            case SDL_EVENT_KEY_DOWN or SDL_EVENT_KEY_UP: keyboard.Read(happened.key); break;
            case SDL_EVENT_TEXT_INPUT: keyboard.Write(happened.text.GetText() ?? ""); break;
            case SDL_EVENT_TEXT_EDITING: keyboard.Compose(happened.edit.GetText() ?? "", happened.edit.start, happened.edit.length); break;
            // A window that opens below a resting pointer is told of its place, but nobody points at anything yet.
            case SDL_EVENT_MOUSE_MOTION when happened.motion is { xrel: 0, yrel: 0 }: break;
            case SDL_EVENT_MOUSE_MOTION: Point(DeviceEventKind.PointerMove, 0, happened.motion.x, happened.motion.y); break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN: Press(DeviceEventKind.PointerDown, happened.button); break;
            case SDL_EVENT_MOUSE_BUTTON_UP: Press(DeviceEventKind.PointerUp, happened.button); break;
            // The engine counts sideways notches to the left.
            case SDL_EVENT_MOUSE_WHEEL:
                devices.Post(new DeviceEvent(DeviceEventKind.Scroll, Value: new Vector2(-happened.wheel.x, happened.wheel.y)));
                break;
            case >= SDL_EVENT_GAMEPAD_AXIS_MOTION and <= SDL_EVENT_GAMEPAD_REMOVED: Gamepads.Read(happened); break;
        }
    }

    void Press(DeviceEventKind kind, in SDL_MouseButtonEvent happened)
    {
        // Left, middle and right there, left, right and middle here.
        if (happened.button is >= 1 and <= 3) Point(kind, happened.button switch { 1 => 0, 2 => 2, _ => 1 }, happened.x, happened.y);
    }

    void Point(DeviceEventKind kind, int button, float x, float y) =>
        devices.Post(new DeviceEvent(kind, Code: button, Value: new Vector2(x, y) * window.Density));
}
