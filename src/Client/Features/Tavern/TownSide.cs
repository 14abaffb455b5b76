namespace Ostrevan.Client;

/// <summary>The place beside a building of the citadel, or below it in an upright window.</summary>
static class TownSide
{
    const float Width = 620, ShareOfUpright = 0.52f;

    public static SceneObject Build(params SceneObject[] content)
    {
        var panel = Kit.Panel(content);
        panel.Add(new TableLayout(isNarrow =>
        {
            var (left, top) = GetCorner(isNarrow);
            panel.At(left, top, TableLayout.Width - TableLayout.Edge - left, TableLayout.Height - TableLayout.Edge - top);
        }));
        return panel;
    }

    /// <summary>What needs the room in which the building is seen.</summary>
    public static void PlaceBeside(SceneObject part, bool isNarrow, float gap)
    {
        var ((left, top), start) = (GetCorner(isNarrow), TavernMenu.GetTop(isNarrow));
        if (isNarrow) part.At(left, start, TableLayout.Width - 2 * left, top - start - gap);
        else part.At(TableLayout.Edge, start, left - TableLayout.Edge - gap, TableLayout.Height - TableLayout.Edge - start);
    }

    static (float Left, float Top) GetCorner(bool isNarrow) => isNarrow
        ? (TableLayout.Edge, TableLayout.Height * (1 - ShareOfUpright))
        : (TableLayout.Width - TableLayout.Edge - Width, TavernMenu.GetTop(isNarrow));
}
