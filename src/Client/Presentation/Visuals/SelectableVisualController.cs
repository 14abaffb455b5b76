namespace Ostrevan.Client;

/// <summary>Shows the state of a control, or one that is put over it, under a theme.</summary>
public class SelectableVisualController : VyrnBehaviour
{
    /// <summary>The control that is followed.</summary>
    public ISelectableTransitionerSource? Source { get; set; }
    public List<VisualTransitioner> Targets { get; init; } = [];
    public string CurrentThemeId { get; set; } = "";

    /// <summary>Shown in place of the control's own state, unless it is None.</summary>
    public VisualStateFlagType OverrideVisualState { get; set; }
    public VisualStateFlagType CurrentNaturalState { get; private set; } = VisualStateFlagType.Normal;

    public void ChangeSource(ISelectableTransitionerSource? source)
    {
        if (source == Source) return;
        Source?.UnregisterSelectableVisualController(this);
        Source = source;
        source?.RegisterSelectableVisualController(this);
        source?.RefreshVisuals(instant: false);
    }

    /// <summary>Shown when the control tells its state; without a control the theme is only kept.</summary>
    public void SetVisualTheme(string mode, bool instant)
    {
        CurrentThemeId = mode;
        Source?.RefreshVisuals(instant);
    }

    public void ResetVisualTheme(bool instant) => SetVisualTheme("", instant);

    public void SetVisualThemeOnTargets(string mode, bool instant)
    {
        CurrentThemeId = mode;
        DoStateTransition(instant);
    }

    public void SetCustomVisualState(VisualStateFlagType state, bool instant)
    {
        OverrideVisualState = state;
        DoStateTransition(instant);
    }

    public void ClearCustomVisualState(bool instant) => SetCustomVisualState(VisualStateFlagType.None, instant);

    public void DoStateTransition(VisualStateFlagType state, bool instant)
    {
        CurrentNaturalState = state;
        DoStateTransition(instant);
    }

    public void DoStateTransition(bool instant) => DoStateTransitionToTargets(
        OverrideVisualState == VisualStateFlagType.None ? CurrentNaturalState : OverrideVisualState, instant);

    public void DoStateTransitionToTargets(VisualStateFlagType state, bool instant)
    {
        foreach (var target in Targets)
            if (target.Exists()) target.DoStateTransition(CurrentThemeId, state, instant);
    }

    protected override void OnEnabled()
    {
        Source?.RegisterSelectableVisualController(this);
        DoStateTransition(instant: true);
    }

    protected override void OnDisabled() => Source?.UnregisterSelectableVisualController(this);
}
