namespace Ostrevan.Client;

/// <summary>A screen to read and to write on. Beside it somebody at the table tells what it is about.</summary>
/// <param name="words">On a light card, in ink.</param>
/// <param name="content">Of the panel.</param>
sealed class SpeakerPanel(VyrnMenu menu, CounterStage stage, SceneObject[] words, SceneObject[] content) : WindowLayout
{
    const float Gap = 20, PanelWidth = 1140, UprightFigure = 420, TallFigure = 640;

    readonly SceneObject card = Kit.Parchment(words), panel = Kit.Panel(content);
    float scrolledHeight, heightAround;

    public float CardHeight { get; set; } = 250;

    /// <summary>The panel is only as high as what is scrolled there. Without it, it takes all room.</summary>
    public ScrollView? Scrolled { get; set; }

    /// <summary>Where the same person always speaks in the same place.</summary>
    /// <param name="chapter">Whose place it is.</param>
    /// <param name="speaker">The character's <see cref="CharacterData.FileBase"/>.</param>
    /// <param name="words">On a light card, in ink.</param>
    /// <param name="content">Of the panel.</param>
    public static SceneObject Build(VyrnMenu menu, int chapter, string speaker, SceneObject[] words, params SceneObject[] content)
    {
        var stage = new CounterStage(new TWImage(), new TWImage());
        var screen = new SpeakerPanel(menu, stage, words, content).Build();
        stage.Show(chapter, speaker);
        return screen;
    }

    /// <inheritdoc cref="Build(VyrnMenu, int, string, SceneObject[], SceneObject[])"/>
    /// <param name="place">Has no picture yet, as the speaker.</param>
    public static SceneObject Build(VyrnMenu menu, TWImage place, TWImage speaker, SceneObject[] words, params SceneObject[] content) =>
        new SpeakerPanel(menu, new CounterStage(place, speaker), words, content).Build();

    public SceneObject Build()
    {
        var screen = stage.Build(menu, this, card, panel);
        if (menu.SystemBarMode == SystemBarModeType.None) panel.AddClose(menu);
        return screen;
    }

    /// <summary>Lets the player's own hero stand there, if there is one yet.</summary>
    public static void ShowHero(TWImage speaker, Member? member) => speaker.SetImageAddress(
        member?.GetActiveHero() is { } hero && DataManager<CharacterData>.Get(hero.CharacterId) is { } character
            ? AssetAddressUtility.ConversationPortrait(character.FileBase, hero.SkinId) : "");

    protected override void Arrange()
    {
        var edge = TableLayout.Edge;
        var width = TableLayout.Width;
        var bottom = TableLayout.Height - TableLayout.Edge;
        var top = menu.SystemBarMode == SystemBarModeType.None ? edge : SystemBarLook.GetBottom(IsNarrow) + Gap;
        const float onTable = TableKit.CounterHeight / 2;
        if (IsNarrow)
        {
            // Over a shoulder there is room for words. Who has little to show stands there larger, below them.
            var isTall = Scrolled != null;
            var (height, words) = isTall ? (TallFigure, CardHeight + Gap) : (UprightFigure, 0);
            var table = top + words + height - Gap;
            var left = isTall ? edge : edge + height * 0.95f;
            stage.Arrange(isTall ? (width - height * CounterStage.FigureShape) / 2 : 0, table, height);
            card.At(left, isTall ? top : table - Gap - CardHeight, width - edge - left, CardHeight);
            panel.At(edge, table + onTable, width - 2 * edge, FitPanel(bottom - table - onTable));
            return;
        }
        var side = width - 2 * edge - PanelWidth - Gap;
        var counter = bottom - CardHeight - onTable;
        var figure = Math.Min(counter - top + CounterStage.Foot, side * CounterStage.FigureShape);
        stage.Arrange(edge + (side - figure * CounterStage.FigureShape) / 2, counter, figure);
        card.At(edge, bottom - CardHeight, side, CardHeight);
        // Its tabs stay in their place, however long a page is.
        panel.At(width - edge - PanelWidth, top, PanelWidth, FitPanel(bottom - top));
    }

    /// <summary>Of the panel besides what is scrolled there. As the screen opens, nothing has its size yet.</summary>
    float HeightAround => ((RectTransform)panel.Transform).Rect.Height - Scrolled!.Rectangle!.Rect.Height;

    protected override void OnUpdate()
    {
        if (Scrolled?.Content is not { } content) return;
        if (content.Rect.Height != scrolledHeight || MathF.Abs(HeightAround - heightAround) > 1) Arrange();
    }

    float FitPanel(float room)
    {
        if (Scrolled?.Content is not { } content) return room;
        scrolledHeight = content.Rect.Height;
        heightAround = HeightAround;
        return heightAround > 0 && scrolledHeight > 0 ? Math.Min(room, heightAround + scrolledHeight) : room;
    }
}
