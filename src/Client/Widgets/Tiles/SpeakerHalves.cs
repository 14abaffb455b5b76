using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Two boards that hold much: side by side, or one below the other in an upright window. Over one of them somebody looks at the
/// player.</summary>
sealed class SpeakerHalves : WindowLayout
{
    const float Gap = 20, FigureHeight = 340, FigureShape = 4 / 3f, CounterHeight = 170, BoardRise = 40, MaxWidth = 1840, WordsRise = 16;

    public required SceneObject Speaker { get; init; }
    public required SceneObject Table { get; init; }
    public required SceneObject Front { get; init; }
    public required SceneObject First { get; init; }
    public required SceneObject Second { get; init; }
    /// <summary>On a light card beside the speaker. Without any they stand in the middle.</summary>
    public SceneObject? Words { get; init; }
    /// <summary>Whether they look over the second board.</summary>
    public bool IsOverSecond { get; init; }

    /// <param name="place">Has no picture yet, as the speaker.</param>
    public static SceneObject Build(
        VyrnMenu menu, TWImage place, TWImage speaker, SceneObject? words, SceneObject first, SceneObject second, bool isOverSecond)
    {
        menu.SystemBarMode = SystemBarModeType.Full;
        (place.Image, speaker.Image) = (new Image { RaycastTarget = true }, new Image { KeepsAspect = true, RaycastTarget = false });
        var stage = new SpeakerHalves
        {
            Speaker = new SceneObject("Speaker", new RectTransform()) { speaker.Image }, Table = Kit.Thing("counter", keepsAspect: false),
            Front = Kit.TableFront(), Words = words, First = first, Second = second, IsOverSecond = isOverSecond,
        };
        var root = Kit.Menu(menu, MetroTile.Covering(place.Image), stage.Speaker, stage.Table, stage.Front, first, second);
        if (words != null) root.Add(words);
        foreach (var part in new Component[] { stage, place, speaker }) root.Add(part);
        return root;
    }

    protected override void Arrange()
    {
        var (top, width) = (SystemBarLook.GetBottom(IsNarrow) + Gap, TableLayout.Width);
        var (stage, bottom) = (Math.Min(width - 2 * TableLayout.Edge, MaxWidth), TableLayout.Height - TableLayout.Edge);
        var left = (width - stage) / 2;
        var half = IsNarrow ? new Vector2(stage, (bottom - top - Gap) / 2) : new Vector2((stage - Gap) / 2, bottom - top);
        var step = IsNarrow ? new Vector2(0, half.Y + Gap) : new Vector2(half.X + Gap, 0);
        var (place, other) = IsOverSecond ? (step, Vector2.Zero) : (Vector2.Zero, step);
        var (board, beside) = IsOverSecond ? (Second, First) : (First, Second);
        var table = top + place.Y + FigureHeight - Gap;
        var figure = new Vector2(FigureHeight * FigureShape, FigureHeight);
        var inset = Words == null ? (half.X - figure.X) / 2 : 0;
        Speaker.At(left + place.X + inset, table + Gap - figure.Y, figure.X, figure.Y);
        Table.At(0, table, width, CounterHeight);
        Front.At(0, table + CounterHeight - 1, width, TableLayout.Height);
        var start = table + BoardRise;
        board.At(left + place.X, start, half.X, top + place.Y + half.Y - start);
        beside.At(left + other.X, top + other.Y, half.X, half.Y);
        var words = figure.X * 0.9f;
        Words?.At(left + place.X + words, top + place.Y + WordsRise, half.X - words, figure.Y - Gap - 2 * WordsRise);
    }
}
