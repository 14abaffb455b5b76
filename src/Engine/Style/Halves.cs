namespace Tabletop;

/// <summary>Parts of equal width side by side, or one below the other in an upright window.</summary>
sealed class Halves : Component
{
    const float Spacing = 24;

    readonly HorizontalGroup row = new() { Spacing = Spacing, FillsLine = true };
    readonly VerticalGroup column = new() { Spacing = Spacing, FillsLine = true };
    readonly LayoutElement[] sizes;

    Halves(int count) => sizes =
        [.. Enumerable.Range(0, count).Select(_ => new LayoutElement { LayoutPriority = 5, FlexibleWidth = 1, FlexibleHeight = 1 })];

    public static SceneObject Build(SceneObject[] parts)
    {
        var halves = new Halves(parts.Length);
        for (var i = 0; i < parts.Length; i++) parts[i].Add(halves.sizes[i]);
        return new SceneObject("Halves", new RectTransform()) { halves, halves.row, halves.column, parts }.Growing();
    }

    protected internal override void OnEnabled()
    {
        Engine.Screen.Changed += OnScreenChanged;
        Arrange();
    }

    protected internal override void OnDisabled() => Engine.Screen.Changed -= OnScreenChanged;

    void OnScreenChanged(int width, int height) => Arrange();

    void Arrange()
    {
        var isUpright = Engine.Screen.Orientation == Orientation.Portrait;
        row.Enabled = !isUpright;
        column.Enabled = isUpright;
        // Without a wish of their own they all get the same share.
        foreach (var size in sizes) size.PreferredWidth = size.MinWidth = isUpright ? -1 : 1;
    }
}
