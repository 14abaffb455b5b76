using System.Globalization;
using System.Numerics;

namespace Ostrevan;

/// <summary>A cell of the board. Larger numbers keep their low 8 bits.</summary>
[BlobPack]
public record struct Point([property: BlobPack] sbyte X, [property: BlobPack] sbyte Y)
{
    public static Point Zero => default;

    public Point(int x, int y) : this((sbyte)x, (sbyte)y) { }

    /// <summary>Cuts off the fractions.</summary>
    public Point(Vector2 position) : this(LowByte(position.X), LowByte(position.Y)) { }

    /// <summary>The nearest cell, halves to the even one.</summary>
    public static Point Nearest(Vector2 position) => new(new Vector2(MathF.Round(position.X), MathF.Round(position.Y)));

    public static Point operator +(Point a, Point b) => new(a.X + b.X, a.Y + b.Y);

    public static Point operator -(Point a, Point b) => new(a.X - b.X, a.Y - b.Y);

    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture, $"({X}, {Y})");

    // Beyond 32 bits a float is a multiple of 256, so its low byte is 0; so is that of an infinite one.
    static sbyte LowByte(float value) => MathF.Abs(value) < 2147483648f ? (sbyte)(int)value : (sbyte)0;
}
