using System.Numerics;

namespace Tabletop;

/// <summary>A picture for the interface. It is painted at the size at which it is seen.</summary>
/// <param name="size">Its own size in canvas units.</param>
/// <param name="border">The parts at the edges that keep their size when the picture is stretched: left, bottom, right, top.</param>
/// <param name="outset">How far the picture reaches beyond the rectangle that it fills, for shadows and glows.</param>
/// <param name="paint">Makes the pixels for a width and a height. Without it nothing is seen.</param>
public sealed class Sprite(string name, Vector2 size, Vector4 border, float outset, Func<int, int, byte[]>? paint)
    : EngineObject, IDisposable
{
    readonly Dictionary<int, Texture?> textures = [];
    readonly Texture? only;

    /// <summary>A picture that has one size, and ends with the sprite.</summary>
    public Sprite(string name, Texture picture)
        : this(name, new Vector2(picture.Width, picture.Height), Vector4.Zero, 0, paint: null) => only = picture;

    public string Name { get; } = name;
    public Vector2 Size { get; } = size;
    public Vector4 Border { get; } = border;
    public float Outset { get; } = outset;

    /// <summary>The picture painted for about the given number of pixels per unit.</summary>
    public Texture? GetTexture(float pixelsPerUnit)
    {
        if (only != null) return only;
        // Half steps of two keep a growing picture sharp without painting it anew in every frame.
        var step = (int)MathF.Ceiling(MathF.Log2(Math.Clamp(pixelsPerUnit, 0.125f, 8)) * 2 - 0.01f);
        return textures.TryGetValue(step, out var texture) ? texture : textures[step] = CreateTexture(MathF.Pow(2, step / 2f));
    }

    Texture? CreateTexture(float scale)
    {
        var width = (int)MathF.Ceiling(Size.X * scale);
        var height = (int)MathF.Ceiling(Size.Y * scale);
        return paint != null && width > 0 && height > 0 ? new Texture(width, height, () => paint(width, height)) : null;
    }

    public void Dispose()
    {
        foreach (var texture in textures.Values) texture?.Dispose();
        textures.Clear();
        only?.Dispose();
    }
}
