namespace Ostrevan.Client;

/// <summary>Runs from its colour at the lower edge to a second one at the upper.</summary>
public sealed class TwoColorGradient : Graphic
{
    public Color SecondColor { get; set; } = Color.Clear;

    protected override void Draw(Painter painter) => painter.Quad(null, Rectangle!.Rect, new Rect(0, 0, 1, 1), Color, SecondColor);
}
