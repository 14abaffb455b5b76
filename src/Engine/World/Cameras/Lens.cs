using System.Numerics;

namespace Tabletop;

/// <param name="FieldOfView">From bottom to top, in degrees.</param>
/// <param name="OrthographicSize">Half the height seen without perspective; 0 has perspective.</param>
/// <param name="Aspect">Width by height of the picture; the output camera sets it.</param>
public readonly record struct Lens(float FieldOfView, float OrthographicSize = 0, float Aspect = 16f / 9)
{
    public bool IsOrthographic => OrthographicSize > 0;

    /// <summary>Half the height and half the width that are seen at a distance.</summary>
    public Vector2 HalfSizeAt(float distance)
    {
        var half = IsOrthographic ? OrthographicSize : MathF.Tan(Math.Clamp(FieldOfView, 1, 179) * MathF.PI / 360) * distance;
        return new Vector2(half * Aspect, half);
    }

    public static Lens Lerp(in Lens a, in Lens b, float t) => new(
        a.FieldOfView + (b.FieldOfView - a.FieldOfView) * t, a.OrthographicSize + (b.OrthographicSize - a.OrthographicSize) * t, b.Aspect);
}
