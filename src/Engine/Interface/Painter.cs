using System.Numerics;

namespace Tabletop;

/// <summary>Puts quads in own coordinates of the object that is being drawn onto the frame's draw list, with everything
/// that holds for them from above: placement, alpha, clip, mask, effects.</summary>
public sealed class Painter(DrawList list)
{
    Matrix4x4 toCanvas = Matrix4x4.Identity;

    public float Alpha { get; set; } = 1;
    /// <summary>In canvas units.</summary>
    public Rect? Clip { get; set; }
    public SoftMaskArea? Mask { get; set; }
    public float Dissolve { get; set; }
    public float Grey { get; set; }
    /// <summary>Window pixels of one canvas unit, for graphics that are made at the size at which they are seen.</summary>
    public float PixelsPerUnit { get; internal set; } = 1;
    public Matrix4x4 ToCanvas => toCanvas;
    /// <summary>How much larger than its own units the current object is seen.</summary>
    public float ScaleNow => new Vector2(toCanvas.M11, toCanvas.M12).Length();

    internal void Place(in Matrix4x4 placement) => toCanvas = placement;

    internal State Save() => new(Alpha, Clip, Mask, Dissolve, Grey);

    internal void Restore(in State state) => (Alpha, Clip, Mask, Dissolve, Grey) = state;

    /// <summary>Moves a rectangle of an upright object onto whole window pixels, so that texts are sharp.</summary>
    public Rect Snap(Rect local)
    {
        if (toCanvas.M12 != 0 || toCanvas.M11 <= 0) return local;
        var corner = Vector3.Transform(new Vector3(local.X, local.Top, 0), toCanvas) * PixelsPerUnit;
        var unit = toCanvas.M11 * PixelsPerUnit;
        return local with
        {
            X = local.X + (MathF.Round(corner.X) - corner.X) / unit, Y = local.Y + (MathF.Round(corner.Y) - corner.Y) / unit,
        };
    }

    /// <summary>Clips to a rectangle of the current object, within the clip that holds already.</summary>
    public void ClipTo(Rect local)
    {
        var a = Vector3.Transform(new Vector3(local.Min, 0), toCanvas);
        var b = Vector3.Transform(new Vector3(local.Max, 0), toCanvas);
        var area = Rect.FromCorners(new(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y)), new(MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y)));
        Clip = Clip?.Intersect(area) ?? area;
    }

    /// <param name="picture">The part of the texture, 0 to 1, y down.</param>
    public void Quad(Texture? texture, Rect local, Rect picture, Color color, bool additive = false) =>
        Quad(texture, local, picture, color, color, additive);

    /// <summary>A quad whose colour runs from bottom to top.</summary>
    public void Quad(Texture? texture, Rect local, Rect picture, Color bottom, Color top, bool additive = false)
    {
        Span<Vector2> corners = [local.Min, new(local.X, local.Top), local.Max, new(local.Right, local.Y)];
        Span<Vector2> points = [new(picture.X, picture.Top), picture.Min, new(picture.Right, picture.Y), picture.Max];
        Quad(texture, corners, points, bottom, top, additive);
    }

    /// <summary>Corners go round: lower left, upper left, upper right, lower right.</summary>
    public void Quad(Texture? texture, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Vector2> points, Color bottom,
        Color top, bool additive = false)
    {
        if (Alpha <= 0 || Clip is { IsEmpty: true }) return;
        var low = bottom.WithAlpha(bottom.A * Alpha).ToRgba();
        var high = top.WithAlpha(top.A * Alpha).ToRgba();
        var quad = list.AddQuad(new DrawStyle(texture, Clip, Mask, Dissolve, Grey, additive));
        for (var i = 0; i < 4; i++)
        {
            var at = Vector3.Transform(new Vector3(corners[i], 0), toCanvas);
            quad[i] = new DrawVertex { Position = new Vector2(at.X, at.Y), TexturePoint = points[i], Rgba = i is 1 or 2 ? high : low };
        }
    }

    internal readonly record struct State(float Alpha, Rect? Clip, SoftMaskArea? Mask, float Dissolve, float Grey);
}
