using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The place beside a building of the citadel, or below it in an upright window. What stands there is as high as its content, and
/// has all the room when something in it grows.</summary>
static class TownSide
{
    /// <summary>Of the button below it all, whose words change.</summary>
    public const float ActionWidth = 360;

    const float Width = 620, ShareOfUpright = 0.52f;

    public static SceneObject Build(params SceneObject[] content) => Place(Kit.Panel(content));

    /// <summary>For what the player is about to decide. Its words are in ink.</summary>
    public static SceneObject BuildCard(params SceneObject[] content) => Place(Kit.Parchment(content));

    static SceneObject Place(SceneObject panel)
    {
        var fitter = new WindowFitter { Width = Width };
        panel.Add(fitter);
        panel.Add(new TableLayout(isNarrow =>
        {
            var top = GetCorner(isNarrow).Top;
            if (isNarrow) panel.Placed(new Vector2(0.5f, 1), new Vector2(0, -top));
            else panel.Placed(Vector2.One, new Vector2(-TableLayout.Edge, -top));
            fitter.GrownHeight = TableLayout.Height - TableLayout.Edge - top;
            fitter.Width = isNarrow ? TableLayout.Width - 2 * TableLayout.Edge : Width;
        }));
        return panel;
    }

    /// <summary>For what needs the room in which the building is seen.</summary>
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
