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
            var top = isNarrow ? TableLayout.Height * (1 - ShareOfUpright) : TavernMenu.GetTop(isNarrow);
            var width = isNarrow ? TableLayout.Width - 2 * TableLayout.Edge : Width;
            panel.At(TableLayout.Width - TableLayout.Edge - width, top, width, TableLayout.Height - TableLayout.Edge - top);
        }));
        return panel;
    }
}
