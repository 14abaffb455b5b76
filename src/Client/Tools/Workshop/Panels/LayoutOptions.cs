namespace Ostrevan.EditorModule;

/// <summary>Whether a part takes the room that others leave.</summary>
/// <param name="Axis">0 for its width, 1 for its height.</param>
public sealed record LayoutOption(int Axis, bool Expands);

public static class LayoutOptions
{
    public static readonly LayoutOption ExpandWidth = new(0, Expands: true);
    public static readonly LayoutOption DontExpandWidth = new(0, Expands: false);
    public static readonly LayoutOption ExpandHeight = new(1, Expands: true);
    public static readonly LayoutOption DontExpandHeight = new(1, Expands: false);
}
