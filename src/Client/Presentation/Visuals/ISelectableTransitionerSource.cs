namespace Ostrevan.Client;

/// <summary>A control whose states are shown by visual controllers.</summary>
public interface ISelectableTransitionerSource
{
    SelectableVisuals Visuals { get; }
}

public static class SelectableTransitionerSourceExtensions
{
    public static void RegisterSelectableVisualController(
        this ISelectableTransitionerSource source, SelectableVisualController? controller) =>
        source.Visuals.Register(controller);

    public static void UnregisterSelectableVisualController(
        this ISelectableTransitionerSource source, SelectableVisualController controller) =>
        source.Visuals.Unregister(controller);

    public static void RefreshVisuals(this ISelectableTransitionerSource source, bool instant = false) => source.Visuals.Refresh(instant);

    public static void SetVisualTheme(this ISelectableTransitionerSource source, string theme, bool instant = false) =>
        source.Visuals.SetTheme(theme, instant);

    public static void SetCustomVisualState(this ISelectableTransitionerSource source, VisualStateFlagType state, bool instant = false) =>
        source.Visuals.SetCustomState(state, instant);
}
