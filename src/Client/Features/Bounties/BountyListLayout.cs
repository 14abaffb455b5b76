namespace Ostrevan.Client;

/// <summary>Bounties stand side by side, or one below the other in an upright window.</summary>
sealed class BountyListLayout : WindowLayout
{
    const float Spacing = 14;

    public static ListView CreateList()
    {
        var list = Kit.List(horizontal: true, whenEmpty: "[NO_BOUNTIES]");
        (list.Spacing, list.CentersCells) = (Spacing, true);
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
