namespace Tabletop;

/// <summary>Shows a texture: what a camera draws, or a picture made by code.</summary>
public sealed class RawImage : Graphic
{
    public Texture? Texture { get; set; }

    /// <summary>The part that is shown, 0 to 1, y down.</summary>
    public Rect Part { get; set; } = new(0, 0, 1, 1);

    protected internal override void Draw(Painter painter)
    {
        if (Texture is { IsReleased: false }) painter.Quad(Texture, Rectangle!.Rect, Part, Color * Tint);
    }
}
