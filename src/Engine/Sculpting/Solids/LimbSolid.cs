using System.Numerics;

namespace Tabletop;

/// <summary>A tube through points, each with its own radius in W.</summary>
sealed class LimbSolid : Solid
{
    const int StepsBetweenPoints = 3;

    readonly List<Vector4> curve;
    readonly Segments bones;

    public LimbSolid(IReadOnlyList<Vector4> points)
    {
        curve = points.Count < 3 ? [.. points] : Curves.Smooth(points, StepsBetweenPoints);
        bones = new Segments(curve);
        Bounds = Bounds.None;
        foreach (var point in curve) Bounds = Bounds.Including(Bounds.Around(new Vector3(point.X, point.Y, point.Z), new Vector3(point.W)));
    }

    public override Bounds Bounds { get; }
    public override float Distance(Vector3 point) => bones.Distance(point);

    public override List<Vector3[]> Wrap(float width)
    {
        var thickest = curve.Max(point => point.W);
        var columns = Math.Clamp((int)(2 * MathF.PI * thickest / width), 6, 14);
        var rows = Thin(curve, MathF.Max(width, thickest * 0.6f), StepsBetweenPoints);
        var rings = new List<Vector3[]>();
        var aside = Vector3.Zero;
        for (var i = 0; i < rows.Count; i++)
        {
            var way = Vector3.Normalize(Place(rows[Math.Min(i + 1, rows.Count - 1)]) - Place(rows[Math.Max(i - 1, 0)]));
            // The ring before hands on its direction, so that the tube does not twist.
            aside = Vector3.Normalize(Vector3.Cross(
                way, aside == Vector3.Zero ? MathF.Abs(way.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX : Vector3.Cross(aside, way)));
            var across = Vector3.Cross(way, aside);
            var radius = rows[i].W;
            if (i == 0) AddEnd(-1);
            Add(0, 1);
            if (i == rows.Count - 1) AddEnd(1);

            void AddEnd(int side)
            {
                foreach (var share in side < 0 ? new[] { 1, 0.7f } : [0.7f, 1]) Add(share * side, share < 1 ? 0.7f : 0);
            }

            void Add(float ahead, float size) => rings.Add(Ring(columns, angle =>
                Place(rows[i]) + way * (ahead * radius) + (aside * MathF.Cos(angle) + across * MathF.Sin(angle)) * (radius * size)));
        }
        return rings;
    }

    static Vector3 Place(Vector4 point) => new(point.X, point.Y, point.Z);
}
