namespace Ostrevan.Client;

/// <summary>A screen of several pages. Beside them somebody at the table tells what they are about.</summary>
sealed class SpeakerTabs : WindowLayout
{
    const float Gap = 20, PagesWidth = 1140, CardHeight = 250, CounterHeight = 170, FigureShape = 4 / 3f, UprightFigure = 420,
        UprightCard = 220;

    public required VyrnMenu Menu { get; init; }
    public required SceneObject Speaker { get; init; }
    public required SceneObject Words { get; init; }
    public required SceneObject Table { get; init; }
    public required SceneObject Front { get; init; }
    public required SceneObject Pages { get; init; }

    /// <param name="place">Has no picture yet, as the speaker.</param>
    /// <param name="words">On a light card, in ink.</param>
    /// <param name="footer">Stands below every page.</param>
    /// <param name="pages">None leaves a place among the tabs empty.</param>
    public static SceneObject Build(VyrnTabbedMenu menu, TWImage place, TWImage speaker, SceneObject[] words, SceneObject? footer,
        params (string Name, VyrnTabPanel? Page)[] pages)
    {
        if (menu.SystemBarMode == SystemBarModeType.Ignore) menu.SystemBarMode = SystemBarModeType.Full;
        (place.Image, speaker.Image) = (new Image { RaycastTarget = true }, new Image { KeepsAspect = true, RaycastTarget = false });
        var panel = Kit.Panel(Kit.TabbedPages(menu, footer, pages));
        if (menu.SystemBarMode == SystemBarModeType.None) panel.AddClose(menu);
        var stage = new SpeakerTabs
        {
            Menu = menu, Speaker = new SceneObject("Speaker", new RectTransform()) { speaker.Image }, Words = Kit.Parchment(words),
            Table = Kit.Thing("counter", keepsAspect: false), Front = Kit.TableFront(), Pages = panel,
        };
        var root = Kit.Menu(menu, MetroTile.Covering(place.Image), stage.Speaker, stage.Table, stage.Front, stage.Words, panel);
        foreach (var part in new Component[] { stage, place, speaker }) root.Add(part);
        return root;
    }

    protected override void Arrange()
    {
        var (edge, width, bottom) = (TableLayout.Edge, TableLayout.Width, TableLayout.Height - TableLayout.Edge);
        var top = Menu.SystemBarMode == SystemBarModeType.None ? edge : SystemBarLook.GetBottom(IsNarrow) + Gap;
        var (side, cardHeight) = IsNarrow ? (width - 2 * edge, UprightCard) : (width - 2 * edge - PagesWidth - Gap, CardHeight);
        var table = IsNarrow ? top + UprightFigure - Gap : bottom - cardHeight - CounterHeight / 2;
        var figure = Math.Min(table - top + Gap, side * FigureShape);
        Table.At(0, table, width, CounterHeight);
        Front.At(0, table + CounterHeight - 1, width, TableLayout.Height);
        if (IsNarrow)
        {
            // Over a shoulder there is room for words.
            var left = edge + figure * 0.95f;
            Speaker.At(0, table + Gap - figure, figure * FigureShape, figure);
            Words.At(left, table - Gap - cardHeight, width - edge - left, cardHeight);
            Pages.At(edge, table + CounterHeight / 2, side, bottom - table - CounterHeight / 2);
            return;
        }
        Speaker.At(edge + (side - figure * FigureShape) / 2, table + Gap - figure, figure * FigureShape, figure);
        Words.At(edge, bottom - cardHeight, side, cardHeight);
        Pages.At(width - edge - PagesWidth, top, PagesWidth, bottom - top);
    }
}
