namespace Ostrevan.Client;

// What the player holds in their hands.
public sealed partial class ControllerManager
{
    public InputType CurrentInputType { get; private set; } = InputType.Count;

    /// <param name="defaultType">For a program without a manager; <see cref="InputType.Count"/> stands for a mouse.</param>
    public static InputType GetCurrentInputType(InputType defaultType = InputType.Count) =>
        Inst?.CurrentInputType ?? (defaultType == InputType.Count ? InputType.Touch : defaultType);

    /// <summary>The gamepad in use, or the platform: for reports, as some faults come with one kind of gamepad only.</summary>
    public static string GetCurrentControllerName() =>
        Engine.Mapping is { LastActive: ActiveController.Controller, Gamepads.Count: > 0 } mapping
            ? Describe(mapping.Gamepads[^1]) : $"{GameManager.Platform}";

    /// <summary>Many makers call theirs the same.</summary>
    static string Describe(Gamepad gamepad) => gamepad.Model == "" ? gamepad.Name : $"{gamepad.Name}_{gamepad.Model}";

    /// <summary>The device used last counts, at once.</summary>
    void OnActiveControllerChanged(ActiveController active)
    {
        var type = active == ActiveController.Controller ? InputType.Controller : InputType.Touch;
        var isOther = type != CurrentInputType;
        CurrentInputType = type;
        if (isOther) TakeOver(type);
        controlSchemeChanged?.Invoke(type);
    }
}
