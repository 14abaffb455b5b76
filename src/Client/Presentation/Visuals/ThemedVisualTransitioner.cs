namespace Ostrevan.Client;

/// <summary>Shows a theme without a control.</summary>
public sealed class ThemedVisualTransitioner : VyrnBehaviour
{
    public List<VisualTransitioner> Targets { get; init; } = [];
    public string ThemeId { get; set; } = "";

    public void SetVisualTheme(string mode, bool instant)
    {
        ThemeId = mode;
        DoThemeTransitionToTargets(instant);
    }

    public void ResetVisualTheme(bool instant) => SetVisualTheme("", instant);

    public void DoThemeTransitionToTargets(bool instant, VisualStateFlagType state = VisualStateFlagType.None)
    {
        foreach (var target in Targets)
            if (target.Exists()) target.DoStateTransition(ThemeId, state, instant);
    }

    protected override void OnEnabled() => DoThemeTransitionToTargets(instant: true);
}
