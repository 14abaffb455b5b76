using System.Numerics;

namespace Tabletop;

/// <summary>A curve that runs through all its points (Catmull-Rom).</summary>
public static class Curve
{
    /// <summary>The place between <paramref name="b"/> and <paramref name="c"/>; their neighbours shape the way.</summary>
    public static Vector3 At(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
}
