using System.Numerics;

namespace Tabletop;

public enum ActiveController { Touch = 0, Controller = 1 }

/// <param name="Model">The numbers of its maker and of its kind, or nothing.</param>
public sealed record Gamepad(int Id, string Name, string Model = "");

/// <summary>Reads the devices as actions of two players: the system, which hears everything, and the one who plays.</summary>
public sealed class InputMapping
{
    readonly Dictionary<InputSource, float> held = [];
    readonly HashSet<InputSource> pressed = [];
    readonly List<Gamepad> gamepads = [];
    readonly Func<InputSource, float> readSource;
    readonly Screen screen;
    Vector2 pointer, pointerBefore, wheel;
    (ActiveController Kind, string? Gamepad) lastActive;

    internal InputMapping(Engine engine)
    {
        // What was let go within the frame counts for it all the same.
        readSource = source => pressed.Contains(source) ? 1 : held.GetValueOrDefault(source);
        screen = engine.Screen;
        engine.Events.DeviceEventRead += Read;
        engine.Steps.Add(FrameStep.Input, Update);
    }

    public InputPlayer System { get; } = new(9999999, nameof(System), DefaultBindings.Create());
    public InputPlayer Player1 { get; } = new(0, nameof(Player1), DefaultBindings.Create());
    /// <summary>The one used last stands at the end.</summary>
    public Items<Gamepad> Gamepads => new(gamepads);

    /// <summary>What the player has used last; mouse and keyboard count as touch.</summary>
    public ActiveController LastActive => lastActive.Kind;

    /// <summary>Also told when another kind of gamepad is taken up.</summary>
    public event Action<ActiveController>? LastActiveChanged;
    public event Action<Gamepad>? Connected;
    public event Action<Gamepad>? Disconnected;

    void Read(DeviceEvent deviceEvent)
    {
        var code = deviceEvent.Code;
        if (deviceEvent is { Kind: < DeviceEventKind.Scroll, Device: < 0 }) pointer = screen.FromPixel(deviceEvent.Value);
        switch (deviceEvent.Kind)
        {
            case DeviceEventKind.KeyDown: Press((Key)code); break;
            case DeviceEventKind.KeyUp: Hold((Key)code, 0); break;
            case DeviceEventKind.PointerDown when deviceEvent.Device < 0: Press(InputSource.Mouse(code)); break;
            case DeviceEventKind.PointerUp when deviceEvent.Device < 0: Hold(InputSource.Mouse(code), 0); break;
            case DeviceEventKind.Scroll: wheel += deviceEvent.Value; break;
            case DeviceEventKind.GamepadButtonDown: Press((GamepadButton)code); break;
            case DeviceEventKind.GamepadButtonUp: Hold((GamepadButton)code, 0); break;
            case DeviceEventKind.GamepadAxis: Hold((GamepadAxis)code, DeadZone(deviceEvent.Value.X)); break;
            case DeviceEventKind.FocusLost: held.Clear(); break;
            case DeviceEventKind.GamepadConnected:
                Connect(new Gamepad(deviceEvent.Device, deviceEvent.Name ?? "Gamepad", deviceEvent.Model ?? ""));
                break;
            case DeviceEventKind.GamepadDisconnected: Disconnect(deviceEvent.Device); break;
        }
        NoteActive(deviceEvent);
    }

    void NoteActive(DeviceEvent deviceEvent)
    {
        var isPad = deviceEvent.Kind == DeviceEventKind.GamepadButtonDown
            || deviceEvent.Kind == DeviceEventKind.GamepadAxis && DeadZone(deviceEvent.Value.X) != 0;
        if (!isPad && deviceEvent.Kind is not (DeviceEventKind.KeyDown or <= DeviceEventKind.Scroll)) return;
        if (isPad) NoteUsed(deviceEvent.Device);
        var active = isPad ? (ActiveController.Controller, gamepads.LastOrDefault()?.Name) : (ActiveController.Touch, null);
        if (active == lastActive) return;
        lastActive = active;
        LastActiveChanged?.Invoke(LastActive);
    }

    void NoteUsed(int id)
    {
        var place = gamepads.FindIndex(gamepad => gamepad.Id == id);
        if (place >= 0 && place < gamepads.Count - 1) (gamepads[place], gamepads[^1]) = (gamepads[^1], gamepads[place]);
    }

    void Connect(Gamepad gamepad)
    {
        gamepads.Insert(0, gamepad);
        Connected?.Invoke(gamepad);
    }

    void Disconnect(int id)
    {
        if (gamepads.Find(gamepad => gamepad.Id == id) is not { } lost) return;
        gamepads.Remove(lost);
        foreach (var source in held.Keys.Where(source => source.Kind >= InputSourceKind.GamepadButton).ToArray()) held.Remove(source);
        Disconnected?.Invoke(lost);
    }

    void Update()
    {
        var moved = pointer - pointerBefore;
        pointerBefore = pointer;
        Hold(InputSource.MouseMove(0), moved.X);
        Hold(InputSource.MouseMove(1), moved.Y);
        Hold(InputSource.Wheel(0), wheel.X);
        Hold(InputSource.Wheel(1), wheel.Y);
        wheel = default;
        System.Update(readSource);
        Player1.Update(readSource);
        pressed.Clear();
    }

    void Press(InputSource source)
    {
        pressed.Add(source);
        Hold(source, 1);
    }

    void Hold(InputSource source, float value)
    {
        if (value == 0) held.Remove(source);
        else held[source] = value;
    }

    static float DeadZone(float value) => MathF.Abs(value) < 0.15f ? 0 : value;
}
