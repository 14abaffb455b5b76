namespace Ostrevan.Client;

/// <summary>A violet night that grows lighter towards the top.</summary>
public sealed class NightBackdrop : Graphic
{
    protected override void Draw(Painter painter) =>
        painter.Quad(null, Rectangle!.Rect, new Rect(0, 0, 1, 1), Palette.Night * Tint, Palette.NightTop * Tint);
}
