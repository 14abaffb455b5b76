using System.Numerics;

namespace Tabletop;

/// <summary>A smooth path through points in the object's own coordinates.</summary>
public sealed class CameraPath : Component
{
    public List<Vector3> Points { get; init; } = [];
    /// <summary>Leads from the last point back to the first.</summary>
    public bool IsClosed { get; set; }

    public float Length => IsClosed ? Points.Count : Math.Max(Points.Count - 1, 0);

    /// <param name="position">0 at the first point, 1 at the second, and so on.</param>
    public Vector3 PointAt(float position)
    {
        if (Points.Count == 0) return Transform.Position;
        position = IsClosed ? position - MathF.Floor(position / Length) * Length : Math.Clamp(position, 0, Length);
        var first = (int)position;
        return Transform.ToWorldPoint(Curve.At(Point(first - 1), Point(first), Point(first + 1), Point(first + 2), position - first));
    }

    public Vector3 DirectionAt(float position)
    {
        const float step = 0.01f;
        var way = PointAt(position + step) - PointAt(position - step);
        return way.LengthSquared() < 1e-12f ? Transform.Forward : Vector3.Normalize(way);
    }

    Vector3 Point(int index) => Points[IsClosed ? (index + Points.Count) % Points.Count : Math.Clamp(index, 0, Points.Count - 1)];
}
