using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The value for some states under a theme. An empty theme name, "default" and "normal" all mean the default theme.</summary>
/// <param name="VisualState">None serves the normal state.</param>
public sealed record VisualThemeData<T>(VisualStateFlagType VisualState, T Data, string Theme = "")
{
    public bool IsDefaultTheme { get; } = IsDefault(Theme);

    public bool CompareVisualState(VisualStateFlagType state) =>
        (VisualState & state) != 0 || (VisualState == VisualStateFlagType.None && state == VisualStateFlagType.Normal);

    public bool CompareTheme(string theme) =>
        IsDefaultTheme ? IsDefault(theme) : Theme.Equals(theme, StringComparison.OrdinalIgnoreCase);

    static bool IsDefault(string theme) =>
        theme.Length == 0 || theme.Equals("default", StringComparison.OrdinalIgnoreCase)
            || theme.Equals("normal", StringComparison.OrdinalIgnoreCase);
}

/// <summary>A colour by its name in the palette; without one that the palette knows, as it is given.</summary>
public sealed record VisualColorData(Color Data, string PaletteName = "")
{
    public Color Get() => ColorPaletteManager.TryGetColor(PaletteName, out var color) ? color : Data;
    public static implicit operator VisualColorData(Color color) => new(color);
}

/// <param name="Transition">The movement towards this scale, in place of the transitioner's own.</param>
public sealed record VectorTransition(Vector3 Vector, Ease? Transition = null);

public static class VisualDataUtility
{
    /// <summary>A theme falls back to the default theme of the same state, and a state to the normal one.</summary>
    public static T? GetThemeData<T>(this IReadOnlyList<VisualThemeData<T>> entries, VisualStateFlagType state, string theme)
    {
        VisualThemeData<T>? fallback = null;
        for (var i = 0; i < entries.Count; i++)
        {
            var entry = entries[i];
            if (!entry.CompareVisualState(state)) continue;
            if (entry.CompareTheme(theme)) return entry.Data;
            if (entry.IsDefaultTheme) fallback ??= entry;
        }
        if (fallback != null) return fallback.Data;
        return state == VisualStateFlagType.Normal ? default : entries.GetThemeData(VisualStateFlagType.Normal, theme);
    }
}
