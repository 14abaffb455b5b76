using System.Numerics;

namespace Tabletop;

public enum ImageMode { Simple, Sliced, Filled }

public enum FillMethod { Horizontal, Vertical, Radial }

/// <summary>Shows a sprite, or a plain colour without one.</summary>
public sealed class Image : Graphic, ILayoutElement
{
    Sprite? sprite, overrideSprite;
    float fillAmount = 1;

    /// <summary>The picture that belongs to the object.</summary>
    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            sprite = value;
            this.MarkLayoutDirty();
        }
    }

    /// <summary>A picture in place of the own one, as loads set it.</summary>
    public Sprite? OverrideSprite
    {
        get => overrideSprite;
        set
        {
            overrideSprite = value;
            this.MarkLayoutDirty();
        }
    }

    public bool IsOverridden => overrideSprite != null && overrideSprite != sprite;
    public Sprite? Shown => overrideSprite.IfExists() ?? sprite.IfExists();

    public ImageMode Mode { get; set; }
    public FillMethod FillMethod { get; set; }

    /// <summary>Fills from the right, from the top or against the clock.</summary>
    public bool FillsFromEnd { get; set; }
    public bool KeepsAspect { get; set; }

    /// <summary>0 empty to 1 full.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set => fillAmount = Math.Clamp(value, 0, 1);
    }

    public int LayoutPriority => 0;
    public float GetMinimum(int axis) => -1;
    public float GetPreferred(int axis) => Shown == null ? -1 : (axis == 0 ? Shown.Size.X : Shown.Size.Y) - 2 * Shown.Outset;
    public float GetFlexible(int axis) => -1;

    public void TakeNativeSize()
    {
        if (Shown != null) Rectangle?.SetSize(Shown.Size);
    }

    protected internal override void Draw(Painter painter)
    {
        var rect = Rectangle!.Rect;
        if (rect.IsEmpty) return;
        var color = Color * Tint;
        if (Shown is not { } picture)
        {
            if (overrideSprite == null && sprite == null) DrawPart(painter, null, rect, color);
            return;
        }
        if (KeepsAspect) rect = FitInto(rect, picture.Size);
        rect = rect.Grow(picture.Outset);
        if (Mode == ImageMode.Sliced && picture.Border != Vector4.Zero) DrawSliced(painter, picture, rect, color);
        else DrawPart(painter, picture.GetTexture(PixelsPerUnit(painter, rect.Size, picture.Size)), rect, color);
    }

    void DrawPart(Painter painter, Texture? texture, Rect rect, Color color)
    {
        if (Mode != ImageMode.Filled || fillAmount >= 1) painter.Quad(texture, rect, new Rect(0, 0, 1, 1), color);
        else if (FillMethod == FillMethod.Radial) RadialFill.Draw(painter, texture, rect, fillAmount, FillsFromEnd, color);
        else DrawFilled(painter, texture, rect, color);
    }

    void DrawFilled(Painter painter, Texture? texture, Rect rect, Color color)
    {
        if (fillAmount <= 0) return;
        var start = FillsFromEnd ? 1 - fillAmount : 0;
        if (FillMethod == FillMethod.Horizontal)
            painter.Quad(texture, new Rect(rect.X + start * rect.Width, rect.Y, rect.Width * fillAmount, rect.Height),
                new Rect(start, 0, fillAmount, 1), color);
        else
            painter.Quad(texture, new Rect(rect.X, rect.Y + start * rect.Height, rect.Width, rect.Height * fillAmount),
                new Rect(0, 1 - start - fillAmount, 1, fillAmount), color);
    }

    static void DrawSliced(Painter painter, Sprite picture, Rect rect, Color color)
    {
        var border = picture.Border;
        var size = picture.Size;
        // A rectangle smaller than both borders shrinks them.
        var shrink = MathF.Min(1, MathF.Min(rect.Width / (border.X + border.Z + 0.001f), rect.Height / (border.Y + border.W + 0.001f)));
        var texture = picture.GetTexture(painter.PixelsPerUnit * painter.ScaleNow * shrink);
        Span<float> x = [rect.X, rect.X + border.X * shrink, rect.Right - border.Z * shrink, rect.Right];
        Span<float> y = [rect.Y, rect.Y + border.Y * shrink, rect.Top - border.W * shrink, rect.Top];
        Span<float> u = [0, border.X / size.X, 1 - border.Z / size.X, 1];
        Span<float> v = [1, 1 - border.Y / size.Y, border.W / size.Y, 0];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var part = Rect.FromCorners(new(x[column], y[row]), new(x[column + 1], y[row + 1]));
                if (!part.IsEmpty)
                    painter.Quad(texture, part, Rect.FromCorners(new(u[column], v[row + 1]), new(u[column + 1], v[row])), color);
            }
    }

    static float PixelsPerUnit(Painter painter, Vector2 shown, Vector2 native) =>
        painter.PixelsPerUnit * painter.ScaleNow * MathF.Max(shown.X / native.X, shown.Y / native.Y);

    internal static Rect FitInto(Rect rect, Vector2 size)
    {
        var fitted = size * MathF.Min(rect.Width / size.X, rect.Height / size.Y);
        return new Rect(rect.Center.X - fitted.X / 2, rect.Center.Y - fitted.Y / 2, fitted.X, fitted.Y);
    }
}
