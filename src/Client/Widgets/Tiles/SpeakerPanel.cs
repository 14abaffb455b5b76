namespace Ostrevan.Client;

/// <summary>A screen to read and to write on. Beside it somebody at the table tells what it is about.</summary>
sealed class SpeakerPanel : WindowLayout
{
    const float Gap = 20, PanelWidth = 1140, CardHeight = 250, CounterHeight = 170, FigureShape = 4 / 3f, UprightFigure = 420,
        UprightCard = 220;

    public required VyrnMenu Menu { get; init; }
    public required SceneObject Speaker { get; init; }
    public required SceneObject Words { get; init; }
    public required SceneObject Table { get; init; }
    public required SceneObject Front { get; init; }
    public required SceneObject Panel { get; init; }

    /// <summary>Where the same person always speaks in the same place.</summary>
    /// <param name="chapter">Whose place it is.</param>
    /// <param name="speaker">The character's <see cref="CharacterData.FileBase"/>.</param>
    /// <param name="words">On a light card, in ink.</param>
    /// <param name="content">Of the panel.</param>
    public static SceneObject Build(VyrnMenu menu, int chapter, string speaker, SceneObject[] words, params SceneObject[] content)
    {
        var (place, figure) = (new TWImage(), new TWImage());
        var screen = Build(menu, place, figure, words, content);
        place.SetImageAddress(AssetAddressUtility.DungeonBackground(chapter));
        figure.SetImageAddress(AssetAddressUtility.ConversationPortrait(speaker));
        return screen;
    }

    /// <inheritdoc cref="Build(VyrnMenu, int, string, SceneObject[], SceneObject[])"/>
    /// <param name="place">Has no picture yet, as the speaker.</param>
    public static SceneObject Build(VyrnMenu menu, TWImage place, TWImage speaker, SceneObject[] words, params SceneObject[] content)
    {
        if (menu.SystemBarMode == SystemBarModeType.Ignore) menu.SystemBarMode = SystemBarModeType.Full;
        (place.Image, speaker.Image) = (new Image { RaycastTarget = true }, new Image { KeepsAspect = true, RaycastTarget = false });
        var panel = Kit.Panel(content);
        if (menu.SystemBarMode == SystemBarModeType.None) panel.AddClose(menu);
        var stage = new SpeakerPanel
        {
            Menu = menu, Speaker = new SceneObject("Speaker", new RectTransform()) { speaker.Image }, Words = Kit.Parchment(words),
            Table = Kit.Thing("counter", keepsAspect: false), Front = Kit.TableFront(), Panel = panel,
        };
        var root = Kit.Menu(menu, MetroTile.Covering(place.Image), stage.Speaker, stage.Table, stage.Front, stage.Words, panel);
        foreach (var part in new Component[] { stage, place, speaker }) root.Add(part);
        return root;
    }

    /// <summary>Lets the player's own hero stand there, if there is one yet.</summary>
    public static void ShowHero(TWImage speaker, Member? member) => speaker.SetImageAddress(
        DataManager<CharacterData>.Get(member?.GetActiveHero()?.CharacterId ?? -1) is { } hero
            ? AssetAddressUtility.ConversationPortrait(hero.FileBase) : "");

    protected override void Arrange()
    {
        var (edge, width, bottom) = (TableLayout.Edge, TableLayout.Width, TableLayout.Height - TableLayout.Edge);
        var top = Menu.SystemBarMode == SystemBarModeType.None ? edge : SystemBarLook.GetBottom(IsNarrow) + Gap;
        var (side, cardHeight) = IsNarrow ? (width - 2 * edge, UprightCard) : (width - 2 * edge - PanelWidth - Gap, CardHeight);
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
            Panel.At(edge, table + CounterHeight / 2, side, bottom - table - CounterHeight / 2);
            return;
        }
        Speaker.At(edge + (side - figure * FigureShape) / 2, table + Gap - figure, figure * FigureShape, figure);
        Words.At(edge, bottom - cardHeight, side, cardHeight);
        Panel.At(width - edge - PanelWidth, top, PanelWidth, bottom - top);
    }
}
