using System.Numerics;

namespace Tabletop;

static class Curves
{
    /// <summary>Catmull-Rom through all points.</summary>
    public static List<Vector4> Smooth(IReadOnlyList<Vector4> points, int steps)
    {
        if (points.Count < 2) throw new ArgumentException("A curve needs two points at least.");
        var curve = new List<Vector4>((points.Count - 1) * steps + 1);
        for (var i = 0; i + 1 < points.Count; i++)
        {
            var a = points[Math.Max(i - 1, 0)];
            var b = points[i];
            var c = points[i + 1];
            var d = points[Math.Min(i + 2, points.Count - 1)];
            for (var step = 0; step < steps; step++)
            {
                var t = step / (float)steps;
                curve.Add(0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t)));
            }
        }
        curve.Add(points[^1]);
        return curve;
    }
}
