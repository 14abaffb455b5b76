using System.Numerics;

namespace Tabletop;

/// <summary>Shows what lies below the object only inside its rectangle; hits outside are let pass.</summary>
public sealed class ClipMask : Component, IDrawModifier, IRaycastFilter
{
    public Padding Padding { get; set; }

    public void Modify(Painter painter) => painter.ClipTo(Inner);

    public bool LetsHit(Vector2 canvasPoint)
    {
        var local = Transform.ToLocal(new Vector3(canvasPoint, 0));
        return Inner.Contains(new Vector2(local.X, local.Y));
    }

    Rect Inner
    {
        get
        {
            var rect = Rectangle!.Rect;
            return new Rect(rect.X + Padding.Left, rect.Y + Padding.Bottom,
                rect.Width - Padding.Along(0), rect.Height - Padding.Along(1));
        }
    }
}

/// <summary>Shows what lies below the object through the alpha of a picture.</summary>
public sealed class SoftMask : Component, IDrawModifier
{
    public Sprite? Sprite { get; set; }
    /// <summary>Sliced, its borders keep their size wherever there is room for them.</summary>
    public ImageMode Mode { get; set; }
    /// <summary>For pictures that do so, too.</summary>
    public bool KeepsAspect { get; set; }

    public void Modify(Painter painter)
    {
        if (Sprite.IfExists() is not { } sprite || Rectangle!.Rect is not { IsEmpty: false } rect) return;
        if (KeepsAspect) rect = Image.FitInto(rect, sprite.Size);
        var left = sprite.Border.X;
        var bottom = sprite.Border.Y;
        var right = sprite.Border.Z;
        var top = sprite.Border.W;
        var isSliced = Mode == ImageMode.Sliced && rect.Width > left + right && rect.Height > bottom + top;
        var texture = sprite.GetTexture(painter.PixelsPerUnit * painter.ScaleNow * (isSliced ? 1 : rect.Width / sprite.Size.X));
        var placement = painter.ToCanvas;
        var toCanvas = new Matrix3x2(placement.M11, placement.M12, placement.M21, placement.M22, placement.M41, placement.M42);
        if (texture == null || !Matrix3x2.Invert(toCanvas, out var toLocal)) return;
        painter.Mask = new SoftMaskArea(texture, toLocal * Matrix3x2.CreateTranslation(-rect.X, -rect.Top)
            * Matrix3x2.CreateScale(1 / rect.Width, -1 / rect.Height));
        if (isSliced)
            painter.Mask = painter.Mask.Value with
            {
                Border = new Vector4(left, top, right, bottom) / new Vector4(sprite.Size, sprite.Size.X, sprite.Size.Y),
                Growth = rect.Size / sprite.Size - Vector2.One,
            };
        painter.ClipTo(rect);
    }
}

/// <summary>Greys out or dissolves the object and everything below it.</summary>
public sealed class GroupEffect : Component, IDrawModifier
{
    /// <summary>0 coloured to 1 grey.</summary>
    public float Grey { get; set; }
    /// <summary>0 whole to 1 gone.</summary>
    public float Dissolve { get; set; }
    /// <summary>Multiplies the alpha.</summary>
    public float Fade { get; set; } = 1;
    /// <summary>Whether the object stays as coloured as it is, however grey what it belongs to is.</summary>
    public bool KeepsColors { get; set; }

    public void Modify(Painter painter)
    {
        painter.Alpha *= Fade;
        painter.Grey = KeepsColors ? 0 : MathF.Max(painter.Grey, Grey);
        painter.Dissolve = MathF.Max(painter.Dissolve, Dissolve);
    }
}
