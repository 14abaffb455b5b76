namespace Ostrevan.Client;

/// <summary>The visual controllers of a control, and what those that come later have to be told.</summary>
public sealed class SelectableVisuals
{
    readonly Selectable control;
    readonly List<SelectableVisualController> controllers = [];

    public SelectableVisuals(Selectable control)
    {
        this.control = control;
        control.StateChanged += (_, instantly) => Refresh(instantly);
    }

    public string? LastKnownTheme { get; private set; }
    public VisualStateFlagType? CustomVisualState { get; private set; }

    public VisualStateFlagType State => control.State switch
    {
        SelectionState.Normal => VisualStateFlagType.Normal,
        SelectionState.Highlighted => VisualStateFlagType.Highlighted,
        SelectionState.Pressed => VisualStateFlagType.Pressed,
        SelectionState.Selected => VisualStateFlagType.Selected,
        SelectionState.Disabled => VisualStateFlagType.Disabled,
        _ => VisualStateFlagType.None,
    };

    public void Register(SelectableVisualController? controller)
    {
        if (!controller.Exists() || controllers.Contains(controller)) return;
        controllers.Add(controller);
        if (LastKnownTheme != null) controller.CurrentThemeId = LastKnownTheme;
        if (CustomVisualState is { } custom) controller.OverrideVisualState = custom;
        controller.DoStateTransition(State, instant: true);
    }

    public void Unregister(SelectableVisualController controller) => controllers.Remove(controller);

    public void Refresh(bool instant)
    {
        foreach (var controller in controllers) controller.DoStateTransition(State, instant);
    }

    public void SetTheme(string theme, bool instant)
    {
        // Themes of toggles and lists are also set on their controllers alone.
        if (theme == LastKnownTheme && control is Button) return;
        LastKnownTheme = theme;
        foreach (var controller in controllers) controller.SetVisualThemeOnTargets(theme, instant);
    }

    public void SetCustomState(VisualStateFlagType state, bool instant)
    {
        CustomVisualState = state;
        if (control.Object.GetComponent<ControlLook>() is { } look) look.LooksOff = state == VisualStateFlagType.Disabled;
        foreach (var controller in controllers) controller.SetCustomVisualState(state, instant);
    }
}
