namespace Ostrevan.Client;

/// <summary>Two panels of one height, side by side, or one below the other in an upright window.</summary>
sealed class CompareLayout : WindowLayout
{
    public const float HeadHeight = 72;
    const float Spacing = 24;

    readonly HorizontalGroup row = new() { Spacing = Spacing };
    readonly VerticalGroup column = new() { Spacing = Spacing };
    readonly LayoutElement[] sizes;
    readonly RectTransform[] areas;
    readonly HorizontalGroup head = new() { FillsAcross = false, ChildAlignment = Anchor.MiddleCenter };
    VerticalGroup place = null!;
    bool isAlone, isBesideList;

    CompareLayout(RectTransform[] areas) => (this.areas, sizes) = (areas,
        [.. areas.Select(_ => new LayoutElement { LayoutPriority = 5, FlexibleWidth = 1, FlexibleHeight = 0 })]);

    /// <param name="frame">What the panels stand in.</param>
    /// <param name="title">Stands above them.</param>
    public static CompareLayout Build(Component frame, Component title, params (RectTransform Area, Component Panel)[] parts)
    {
        var layout = new CompareLayout([.. parts.Select(part => part.Area)]) { place = new VerticalGroup { Spacing = 10 } };
        var table = new SceneObject("Table", new RectTransform()) { layout, layout.row, layout.column };
        foreach (var (at, (area, panel)) in parts.Index())
            table.Add(new SceneObject("Area", area) { new VerticalGroup(), layout.sizes[at], panel });
        _ = new SceneObject("Frame", new RectTransform())
        {
            frame, layout.place, new SceneObject("Head", new RectTransform()) { layout.head, title }.Sized(height: HeadHeight), table,
        };
        return layout;
    }

    /// <param name="hasTitle">It may be away for a while, and keeps its room.</param>
    /// <param name="isBesideList">The other half belongs to a list.</param>
    /// <param name="shown">Which of them there are.</param>
    public void Arrange(bool hasTitle, bool isBesideList, params bool[] shown)
    {
        isAlone = !isBesideList && shown.Contains(false);
        this.isBesideList = isBesideList;
        head.Object.SetActive(hasTitle);
        place.ChildAlignment = isBesideList ? Anchor.UpperCenter : Anchor.MiddleCenter;
        foreach (var (at, area) in areas.Index()) area.Object.SetActive(shown[at] || !isAlone);
        Arrange();
    }

    protected override void Arrange()
    {
        (row.Enabled, column.Enabled) = (!IsNarrow, IsNarrow);
        head.Padding = isBesideList && !IsNarrow ? new Padding(0, Engine.Screen.Width / 2f, 0, 0) : default;
        row.Padding = isAlone ? new Padding(Engine.Screen.Width / 5f, 0) : default;
        // Whatever they show, they get the same share.
        foreach (var size in sizes) size.PreferredWidth = size.MinWidth = IsNarrow ? -1 : 1;
    }
}
