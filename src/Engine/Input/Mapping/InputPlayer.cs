namespace Tabletop;

/// <summary>One who plays: their bindings, and the value of every action in this frame and the last.</summary>
public sealed class InputPlayer
{
    const float ButtonThreshold = 0.5f;

    readonly Dictionary<InputAction, (float Now, float Before, InputSource Source)> values = [];
    readonly HashSet<InputCategory> enabled = [.. Enum.GetValues<InputCategory>()];

    internal InputPlayer(int id, string name, IEnumerable<InputBinding> bindings)
    {
        Id = id;
        Name = name;
        Bindings = [.. bindings];
        enabled.Remove(InputCategory.ControllerAlt);
        enabled.Remove(InputCategory.MouseAlt);
    }

    public int Id { get; }
    public string Name { get; }
    public List<InputBinding> Bindings { get; }
    /// <summary>Off, only gamepads count.</summary>
    public bool HasMouseAndKeyboard { get; set; } = true;

    /// <summary>Hears everything the player does, in the input part of the frame.</summary>
    public event Action<InputActionEvent>? Happened;

    public void SetEnabled(InputCategory category, bool value)
    {
        if (value) enabled.Add(category);
        else enabled.Remove(category);
    }

    /// <summary>Turns the sticks that drive the action, whether their bindings are in use or not.</summary>
    public void SetInverted(InputAction axis, bool value)
    {
        foreach (var binding in Bindings)
            if (binding.Action == axis && binding.Source.Kind == InputSourceKind.GamepadAxis) binding.IsInverted = value;
    }

    public float GetAxis(InputAction action) => values.GetValueOrDefault(action).Now;
    public bool GetButton(InputAction action) => GetAxis(action) >= ButtonThreshold;

    internal void Update(Func<InputSource, float> read)
    {
        foreach (var (action, value) in values) values[action] = (0, value.Now, value.Source);
        foreach (var binding in Bindings)
        {
            if (!enabled.Contains(binding.Category)) continue;
            if (!HasMouseAndKeyboard && binding.Source.Kind < InputSourceKind.GamepadButton) continue;
            var value = read(binding.Source) * (binding.IsInverted ? -1 : 1);
            var known = values.GetValueOrDefault(binding.Action);
            if (value != 0 && MathF.Abs(value) > MathF.Abs(known.Now)) values[binding.Action] = (value, known.Before, binding.Source);
        }
        if (Happened != null) Tell();
    }

    void Tell()
    {
        foreach (var (action, (now, before, source)) in values.ToArray())
        {
            if (now == 0 && before == 0) continue;
            Tell(action, now, before, source, InputEventKind.ButtonDown, now);
            Tell(action, -now, -before, source, InputEventKind.NegativeButtonDown, now);
            Happened?.Invoke(new InputActionEvent(this, action, InputEventKind.Axis, now, source));
        }
    }

    void Tell(InputAction action, float now, float before, InputSource source, InputEventKind down, float value)
    {
        var isDown = now >= ButtonThreshold;
        var wasDown = before >= ButtonThreshold;
        if (!isDown && !wasDown) return;
        var kind = isDown ? wasDown ? down + 1 : down : down + 2;
        Happened?.Invoke(new InputActionEvent(this, action, kind, value, source));
    }
}
