using System.Text;

namespace Ostrevan.Client;

/// <summary>Shows what has been logged since the last frame in the upper left of its object, such as what gamepads do.</summary>
public sealed class ControllerManagerDebug : VyrnUIBehaviour
{
    const float FontSize = 24;

    readonly StringBuilder buffer = new();
    readonly Label screenText = Kit.Text("", FontSize, new Color(0, 0.8f, 1), alignment: Anchor.UpperLeft);
    readonly SortedSet<(int Gamepad, int Button)> pressed = [];

    public void Log(object? message) => buffer.Append(message);
    public void Log(ReadOnlySpan<byte> bytes) => buffer.Append(Convert.ToHexString(bytes));

    public void LogLine(object? message = null) => buffer.Append(message).Append('\n');
    public void LogLine(string prefix, object? message) => LogLine($"{prefix}: {message}");

    public void Log(Gamepad gamepad)
    {
        LogLine("Name", $"Gamepad {gamepad.Id + 1}");
        LogLine("Hardware Name", gamepad.Name);
        LogLine("Assigned to Players", Engine.Mapping.Player1.Id);
        LogLine("Buttons", string.Join(",", pressed.Where(button => button.Gamepad == gamepad.Id).Select(static button => button.Button)));
        LogLine();
    }

    protected override void OnCreated() => Object.Add(Kit.Stretched(screenText).Object);
    protected override void OnEnabled() => Engine.Events.DeviceEventRead += NoteButton;
    protected override void OnDisabled() => Engine.Events.DeviceEventRead -= NoteButton;

    protected override void OnLateUpdate()
    {
        screenText.PlainText = buffer.ToString();
        buffer.Clear();
    }

    void NoteButton(DeviceEvent happened)
    {
        if (happened.Kind == DeviceEventKind.GamepadButtonDown) pressed.Add((happened.Device, happened.Code));
        else if (happened.Kind == DeviceEventKind.GamepadButtonUp) pressed.Remove((happened.Device, happened.Code));
    }
}
