using System.Numerics;
using System.Runtime.CompilerServices;

namespace Tabletop;

/// <summary>A profile turned about the y axis, with folds that deepen towards its hem.</summary>
sealed class TurnedSolid : Solid
{
    const int StepsBetweenPoints = 4;

    readonly List<Vector4> points;
    readonly Segments curve;
    readonly Vector2 start, end;
    readonly float squash, sheet, arc, foldCount, foldDepth, low, high;
    readonly int sides;

    public TurnedSolid(SculptStroke stroke)
    {
        squash = stroke.Squash;
        sheet = stroke.Sheet;
        sides = stroke.Sides;
        arc = stroke.Arc * MathF.PI / 360;
        (foldCount, foldDepth) = stroke.Folds is [var count, var depth] ? (count, depth) : (0, 0);
        points = Curves.Smooth([.. stroke.Profile!.Select(point => new Vector4(point[0], point[1], 0, 0))], StepsBetweenPoints);
        for (var i = 0; i < points.Count; i++) points[i] = points[i] with { X = MathF.Max(0, points[i].X) };
        curve = new Segments(points);
        start = new Vector2(points[0].X, points[0].Y);
        end = new Vector2(points[^1].X, points[^1].Y);
        (low, high) = (points.Min(point => point.Y), points.Max(point => point.Y));
        var radius = points.Max(point => point.X) + foldDepth + sheet;
        Bounds = new Bounds(new Vector3(-radius, low - sheet, -radius * squash), new Vector3(radius, high + sheet, radius * squash));
    }

    public override Bounds Bounds { get; }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public override float Distance(Vector3 point)
    {
        var x = point.X;
        var z = point.Z / squash;
        var at = new Vector2(MathF.Sqrt(x * x + z * z), point.Y);
        if (foldDepth > 0) at.X += Fold(MathF.Atan2(z, x), at.Y);
        if (sides > 0) at.X *= Flatten(MathF.Atan2(z, x));
        var (nearest, isInside) = curve.Measure(at);
        if (sheet > 0)
            return MathF.Max((MathF.Sqrt(nearest) - sheet / 2) * MathF.Min(squash, 1), arc < MathF.PI ? BeyondArc(x, z) : float.MinValue);
        nearest = MathF.Min(nearest, MathF.Min(ToLid(at, start), ToLid(at, end)));
        return (isInside ? -MathF.Sqrt(nearest) : MathF.Sqrt(nearest)) * MathF.Min(squash, 1);
    }

    public override List<Vector3[]>? Wrap(float width)
    {
        var columns = sides > 0 ? sides * 2 : Math.Clamp((int)(MathF.Max(2 * MathF.PI * Bounds.Extents.X / width, foldCount * 5)), 8, 48);
        if (sheet > 0) return WrapSheet((int)(columns * arc / MathF.PI), Thin(points, width, StepsBetweenPoints));
        var rings = Thin(points, width, StepsBetweenPoints).Select(point => Level(point.X, point.Y)).ToList();
        if (start.X > 0) rings.Insert(0, Level(0, start.Y));
        if (end.X > 0) rings.Add(Level(0, end.Y));
        return rings;

        Vector3[] Level(float radius, float height) => Ring(columns, angle => At(radius, height, angle));
    }

    /// <summary>Every ring runs along the outside from one border to the other, and back along the inside.</summary>
    List<Vector3[]> WrapSheet(int columns, List<Vector4> rows)
    {
        var rings = rows.Select(point => Level(point, sheet / 2)).ToList();
        rings.Insert(0, Level(rows[0], 0));
        rings.Add(Level(rows[^1], 0));
        return rings;

        Vector3[] Level(Vector4 point, float half) => [.. Enumerable.Range(0, 2 * columns).Select(column =>
        {
            var isOutside = column < columns;
            var share = (isOutside ? column : 2 * columns - 1 - column) / (columns - 1f);
            return At(point.X + (isOutside ? half : -half), point.Y, MathF.PI / 2 + arc * (2 * share - 1));
        })];
    }

    Vector3 At(float radius, float height, float angle)
    {
        if (radius > 0) radius -= Fold(angle, height);
        return new Vector3(radius * MathF.Cos(angle), height, radius * MathF.Sin(angle) * squash);
    }

    /// <summary>How far a point lies beyond the nearer border of the arc.</summary>
    float BeyondArc(float x, float z)
    {
        var (side, back) = MathF.SinCos(arc);
        return MathF.Abs(x) * back - z * side;
    }

    /// <summary>An open end is closed by a flat lid.</summary>
    static float ToLid(Vector2 at, Vector2 end)
    {
        var beyond = MathF.Max(at.X - end.X, 0);
        return end.X <= 0 ? float.MaxValue : beyond * beyond + (at.Y - end.Y) * (at.Y - end.Y);
    }

    float Flatten(float angle)
    {
        var slice = 2 * MathF.PI / sides;
        var fromMiddle = angle - slice * (MathF.Floor(angle / slice) + 0.5f);
        return MathF.Cos(fromMiddle) / MathF.Cos(slice / 2);
    }

    /// <summary>No two folds of real cloth are equally wide.</summary>
    float Fold(float angle, float height) =>
        MathF.Cos(angle * foldCount + 0.9f * MathF.Sin(angle * 2 + 1)) * foldDepth * Math.Clamp((high - height) / (high - low), 0, 1);
}
