using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Figures above, words below; in an upright window the words have more room.</summary>
sealed class ConversationLayout : WindowLayout
{
    public const float TextSize = 30, NameHeight = 44, Padding = 26;
    /// <summary>Of a portrait that looks over the edge of its panel.</summary>
    public static readonly Vector2 PortraitSize = new(760, 570);

    const float Margin = 24, MaxWidth = 1240, NameRoom = 450;

    public required ConversationPanels Panels { get; init; }
    public required ConversationPace Pace { get; init; }
    public required RectTransform Figures { get; init; }

    protected override void Arrange()
    {
        var width = MathF.Min(MaxWidth, Engine.Screen.Width - 2 * Margin);
        var leastHeight = IsNarrow ? 190 : 110;
        foreach (var panel in Panels.All)
        {
            panel.Object.Placed(new Vector2(0.5f, 0), new Vector2(0, Margin));
            panel.Rectangle!.SizeDelta = panel.Rectangle.SizeDelta with { X = width };
            panel.Speech.Object.Sized(height: leastHeight);
            // The name begins where the text does.
            if (panel.NameBaseTransform is { } plate)
                plate.SizeDelta = new Vector2(0.8f * (width - 2 * Padding) + 2 * NameRoom, NameHeight);
        }
        Panels.EstablishingShot.Object.Placed(new Vector2(0.5f, 0), new Vector2(0, Margin));
        Panels.EstablishingShot.Rectangle!.SizeDelta = new Vector2(width, IsNarrow ? 230 : 170);
        Pace.NextButtonGroup.Object.Placed(new Vector2(0.5f, 0), new Vector2(width / 2 - 60, Margin + 34));
        Pace.ActionTextGroup.Object.Placed(new Vector2(0.5f, 0), new Vector2(width / 2 - Padding - 8, Margin + 14));
        Pace.ActionTextGroup.Rectangle!.Pivot = new Vector2(1, 0);
        (Figures.AnchorMin, Figures.AnchorMax) = IsNarrow
            ? (new Vector2(-0.06f, 0.1f), new Vector2(1.06f, 0.82f)) : (Vector2.Zero, Vector2.One);
    }
}
