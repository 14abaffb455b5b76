using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Two boards that hold much: side by side, or one below the other in an upright window. Over one of them somebody looks at the
/// player.</summary>
sealed class SpeakerHalves : WindowLayout
{
    const float Gap = 20, FigureHeight = 340, BoardRise = 40, MaxWidth = 1840, WordsRise = 16;

    public required CounterStage Stage { get; init; }
    public required SceneObject First { get; init; }
    public required SceneObject Second { get; init; }
    /// <summary>On a light card beside the speaker. Without any they stand in the middle.</summary>
    public SceneObject? Words { get; init; }
    /// <summary>Whether they look over the second board.</summary>
    public bool IsOverSecond { get; init; }
    /// <summary>Of the height in an upright window, where the speaker takes room from one of them.</summary>
    public float FirstShare { get; init; } = 0.5f;

    /// <param name="place">Has no picture yet, as the speaker.</param>
    public static SceneObject Build(
        VyrnMenu menu, TWImage place, TWImage speaker, SceneObject? words, SceneObject first, SceneObject second, bool isOverSecond) =>
        new SpeakerHalves
        {
            Stage = new CounterStage(place, speaker), Words = words, First = first, Second = second, IsOverSecond = isOverSecond,
        }.Build(menu);

    public SceneObject Build(VyrnMenu menu) => Stage.Build(menu, this, Words == null ? [First, Second] : [First, Second, Words]);

    protected override void Arrange()
    {
        var top = SystemBarLook.GetBottom(IsNarrow) + Gap;
        var width = TableLayout.Width;
        var stage = Math.Min(width - 2 * TableLayout.Edge, MaxWidth);
        var bottom = TableLayout.Height - TableLayout.Edge;
        var left = (width - stage) / 2;
        var first = IsNarrow ? new Vector2(stage, (bottom - top - Gap) * FirstShare) : new Vector2((stage - Gap) / 2, bottom - top);
        var second = IsNarrow ? first with { Y = bottom - top - Gap - first.Y } : first;
        var step = IsNarrow ? new Vector2(0, first.Y + Gap) : new Vector2(first.X + Gap, 0);
        var (place, other) = IsOverSecond ? (step, Vector2.Zero) : (Vector2.Zero, step);
        var (half, rest) = IsOverSecond ? (second, first) : (first, second);
        var (board, beside) = IsOverSecond ? (Second, First) : (First, Second);
        var table = top + place.Y + FigureHeight - CounterStage.Foot;
        var figure = FigureHeight * CounterStage.FigureShape;
        Stage.Arrange(left + place.X + (Words == null ? (half.X - figure) / 2 : 0), table, FigureHeight);
        var start = table + BoardRise;
        board.At(left + place.X, start, half.X, top + place.Y + half.Y - start);
        beside.At(left + other.X, top + other.Y, rest.X, rest.Y);
        var words = figure * 0.9f;
        Words?.At(left + place.X + words, top + place.Y + WordsRise, half.X - words, FigureHeight - Gap - 2 * WordsRise);
    }
}
