using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A screen on which somebody says something, somewhere in the world. Below lies what it is about, and at the edge what one can
/// do.</summary>
sealed class SpeakerScreen : WindowLayout
{
    public const float ActionsHeight = 120;
    const float CloseSize = 64, Edge = 40, WordsHeight = 260, NarrowWordsHeight = 280;
    const float GoodsHeight = 466, DrawerEdge = 8, OnTag = 56;

    bool areActionsOnTag;

    public required CounterStage Stage { get; init; }
    /// <summary>Below the counter, where goods stand on it.</summary>
    public SceneObject Drawer { get; } = Kit.ClosedDrawer();
    public required SceneObject Words { get; init; }
    public SceneObject? Things { get; init; }
    /// <summary>The things stand on the table, with tags that hang over its edge: see <see cref="TableKit"/>. Others lie there.</summary>
    public bool AreGoods { get; init; }
    public required SceneObject Actions { get; init; }
    public required SceneObject Close { get; init; }

    /// <summary>Where the same person always speaks in the same place.</summary>
    /// <param name="chapter">Whose place it is.</param>
    /// <param name="speaker">The character's <see cref="CharacterData.FileBase"/>.</param>
    /// <param name="words">What is said, in ink.</param>
    public static SceneObject Build(
        VyrnMenu menu, int chapter, string speaker, SceneObject[] words, SceneObject goods, SceneObject actions)
    {
        var place = new TWImage();
        var figure = new TWImage();
        var screen = Build(menu, place, figure, words, goods, actions, areGoods: true);
        place.SetImageAddress(AssetAddressUtility.DungeonBackground(chapter));
        figure.SetImageAddress(AssetAddressUtility.ConversationPortrait(speaker));
        screen.GetComponent<SpeakerScreen>()!.Drawer.SetActive(false);
        return screen;
    }

    /// <param name="speaker">Has no picture yet, as the place.</param>
    /// <param name="words">What is said, in ink.</param>
    /// <param name="ribbon">In the corner.</param>
    /// <param name="areGoods">See <see cref="AreGoods"/>.</param>
    public static SceneObject Build(
        VyrnMenu menu, TWImage place, TWImage speaker, SceneObject[] words, SceneObject? things, SceneObject actions,
        SceneObject? ribbon = null, bool areGoods = false)
    {
        menu.SystemBarMode = SystemBarModeType.Full;
        menu.CloseButton = Kit.IconButton("SA_MenuIcons[close]", menu.OnCloseButton, CloseSize);
        var layout = new SpeakerScreen
        {
            Stage = new CounterStage(place, speaker), Words = Kit.Bubble(words), Things = things, AreGoods = areGoods, Actions = actions,
            Close = menu.CloseButton.Object,
        };
        var shade = new SceneObject("Shade", new RectTransform())
        {
            new Image { Sprite = Kit.Sprite("SA_Common[shade]"), RaycastTarget = false },
        }.Within(Vector2.Zero, new Vector2(1, 0.9f));
        var screen = layout.Stage.Build(menu, layout, layout.Drawer, layout.Words, actions, layout.Close);
        screen.Add(shade);
        // Right before the place.
        shade.Transform.SiblingIndex = 1;
        layout.Drawer.SetActive(areGoods);
        if (things != null) screen.Add(things);
        actions.Transform.SetAsLast();
        if (ribbon != null) layout.Words.Add(ribbon.Placed(Vector2.One, new Vector2(-20, 20)));
        return screen;
    }

    /// <summary>What one can do stands on the tag of the only thing, which then reaches down there.</summary>
    public void PutActionsOnTag(bool areOnTag)
    {
        areActionsOnTag = areOnTag;
        Drawer.SetActive(!areOnTag);
        Arrange();
    }

    /// <summary>Things side by side in the middle of the table.</summary>
    public static ItemList<T> Lay<T>(Func<ItemRow<T>> createThing, string whenEmpty = "")
    {
        var list = Kit.List(horizontal: true, whenEmpty: whenEmpty);
        list.CentersCells = true;
        list.Spacing = 18;
        return list.Object.AddComponent(new ItemList<T>(list, createThing));
    }

    protected override void Arrange()
    {
        var width = (float)Engine.Screen.Width;
        var height = (float)Engine.Screen.Height;
        var things = Things == null ? 0f : AreGoods ? GoodsHeight : IsNarrow ? 380f : 350f;
        var top = height - ActionsHeight - things - Edge;
        var table = AreGoods ? top + TableKit.GoodsRise : top;
        // Feathers and horns stay below the system bar, and in an upright window below the words.
        var bar = SystemBarLook.GetBottom(IsNarrow);
        var widest = IsNarrow ? width : Things == null ? 840f : 620f;
        var ceiling = IsNarrow ? bar + Edge + NarrowWordsHeight : bar;
        var speaker = MathF.Min(widest, (table - ceiling) * CounterStage.FigureShape);
        Stage.Arrange(IsNarrow ? (width - speaker) / 2 : 0, table, speaker / CounterStage.FigureShape);
        var left = speaker + Edge;
        if (IsNarrow) Words.At(Edge, bar + Edge / 2, width - 3 * Edge - CloseSize, NarrowWordsHeight);
        else Words.At(left, top - WordsHeight - Edge, MathF.Min(900, width - left - Edge), WordsHeight);
        Words.PointAtSpeaker(isBelow: IsNarrow);
        Things?.At(Edge, top, width - 2 * Edge, areActionsOnTag ? height - Edge / 2 - top : things);
        Drawer.At(Edge, height - ActionsHeight - DrawerEdge - 16, width - 2 * Edge, ActionsHeight + 2 * DrawerEdge);
        Actions.At(Edge, height - ActionsHeight - (areActionsOnTag ? OnTag : 16), width - 2 * Edge, ActionsHeight);
        Close.At(width - CloseSize - Edge, bar + Edge / 2, CloseSize, CloseSize);
    }
}
