namespace Ostrevan.Client;

/// <summary>Bounties stand side by side, or one below the other in an upright window.</summary>
sealed class BountyListLayout : WindowLayout
{
    const float Spacing = 14, Height = 602, Margin = 24, UprightHead = 380;

    /// <summary>Of the cards and the buttons below them. A choice of others lies in the same place.</summary>
    public static Rect GetPlace(bool isNarrow)
    {
        var edge = TableLayout.Edge;
        var bottom = TableLayout.Height - Margin;
        var top = isNarrow ? SystemBarLook.GetBottom(isNarrow) + UprightHead : bottom - Height;
        return new Rect(edge, top, TableLayout.Width - 2 * edge, bottom - top);
    }

    public static ListView CreateList()
    {
        var list = Kit.List(horizontal: true, whenEmpty: "[NO_BOUNTIES]");
        list.Spacing = Spacing;
        list.CentersCells = true;
        list.KeepsPosition = true;
        list.Object.Add(new BountyListLayout());
        return list;
    }

    protected override void Arrange()
    {
        var list = GetComponent<ListView>()!;
        if (list.Horizontal != IsNarrow) return;
        (list.Horizontal, list.Vertical) = (!IsNarrow, IsNarrow);
        if (list.CellCount > 0) list.Reload();
    }
}
