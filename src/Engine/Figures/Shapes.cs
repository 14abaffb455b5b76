using System.Numerics;

namespace Tabletop;

/// <summary>Meshes of turned and boxed shapes, the stuff that figures and scenery are made of.</summary>
public static class Shapes
{
    const int MostSegments = 40, FewestSegments = 12;

    /// <summary>Turns a profile of (radius, height) points, run through a smooth curve, about the y axis.</summary>
    /// <param name="squash">How deep the shape is for its width.</param>
    /// <param name="detail">Below 1 for what is only seen from afar.</param>
    public static Mesh Lathe(string name, IReadOnlyList<Vector2> profile, float squash = 1, float detail = 1)
    {
        var radius = profile.Max(point => point.X);
        var segments = SegmentsFor(radius, detail);
        var curve = Smooth(profile, radius * detail > 0.2f ? 6 : 4);
        var vertices = new List<MeshVertex>(curve.Count * (segments + 1));
        for (var ring = 0; ring < curve.Count; ring++)
        {
            var slope = curve[Math.Min(ring + 1, curve.Count - 1)] - curve[Math.Max(ring - 1, 0)];
            for (var segment = 0; segment <= segments; segment++)
            {
                var (sin, cos) = MathF.SinCos(segment * 2 * MathF.PI / segments);
                var normal = new Vector3(cos * slope.Y, -slope.X, sin * slope.Y / squash);
                var share = new Vector2(segment / (float)segments, 1 - ring / (float)(curve.Count - 1));
                vertices.Add(new MeshVertex(
                    new Vector3(curve[ring].X * cos, curve[ring].Y, curve[ring].X * sin * squash), Direction(normal), share));
            }
        }
        return new Mesh(name, [.. vertices], Net(curve.Count, segments + 1));
    }

    public static Mesh Sphere(string name, Vector3 radius, float detail = 1)
    {
        var segments = SegmentsFor(MathF.Max(radius.X, MathF.Max(radius.Y, radius.Z)), detail * 0.8f);
        var rings = segments / 2 + 1;
        var vertices = new List<MeshVertex>(rings * (segments + 1));
        for (var ring = 0; ring < rings; ring++)
        {
            var (down, up) = MathF.SinCos(MathF.PI * ring / (rings - 1));
            for (var segment = 0; segment <= segments; segment++)
            {
                var (sin, cos) = MathF.SinCos(segment * 2 * MathF.PI / segments);
                var unit = new Vector3(down * cos, -up, down * sin);
                vertices.Add(new MeshVertex(
                    unit * radius, Direction(unit / radius), new Vector2(segment / (float)segments, 1 - ring / (float)(rings - 1))));
            }
        }
        return new Mesh(name, [.. vertices], Net(rings, segments + 1));
    }

    /// <summary>A box with cut edges, so that light runs along them.</summary>
    public static Mesh Box(string name, Vector3 size, float bevel)
    {
        var half = size / 2;
        var cut = MathF.Min(bevel, MathF.Min(half.X, MathF.Min(half.Y, half.Z)) * 0.9f);
        var vertices = new List<MeshVertex>();
        var indices = new List<ushort>();
        for (var x = -1; x <= 1; x++)
            for (var y = -1; y <= 1; y++)
                for (var z = -1; z <= 1; z++)
                    AddFace(new Vector3(x, y, z), half, cut, vertices, indices);
        return new Mesh(name, [.. vertices], [.. indices]);
    }

    /// <summary>One of the 26 faces of a cut box: six sides, twelve edges, eight corners.</summary>
    static void AddFace(Vector3 normal, Vector3 half, float cut, List<MeshVertex> vertices, List<ushort> indices)
    {
        if (normal == Vector3.Zero) return;
        var corners = new List<Vector3>();
        for (var corner = 0; corner < 8; corner++)
        {
            var sign = new Vector3((corner & 1) * 2 - 1, (corner & 2) - 1, (corner >> 2) * 2 - 1);
            for (var side = 0; side < 3; side++)
            {
                // Each corner of the uncut box becomes three points, one on each side that meets there.
                var point = sign * (half - new Vector3(cut));
                point[side] = sign[side] * half[side];
                var outward = Vector3.Zero;
                outward[side] = sign[side];
                if (Belongs(normal, sign, side)) corners.Add(point);
            }
        }
        var middle = corners.Aggregate(Vector3.Zero, (sum, corner) => sum + corner) / corners.Count;
        var unit = Vector3.Normalize(normal);
        var first = Vector3.Normalize(corners[0] - middle);
        corners = [.. corners.OrderBy(corner => Turn(corner - middle, first, unit))];
        var start = vertices.Count;
        foreach (var corner in corners) vertices.Add(new MeshVertex(corner, unit, new Vector2(0.5f)));
        for (var i = 1; i + 1 < corners.Count; i++) indices.AddRange([(ushort)start, (ushort)(start + i), (ushort)(start + i + 1)]);
    }

    /// <summary>Whether the point that a corner has on a side lies on the face with this normal.</summary>
    static bool Belongs(Vector3 normal, Vector3 sign, int side)
    {
        for (var axis = 0; axis < 3; axis++)
            if (normal[axis] != 0 && normal[axis] != sign[axis]) return false;
        return normal[side] != 0;
    }

    static float Turn(Vector3 to, Vector3 first, Vector3 axis) =>
        MathF.Atan2(Vector3.Dot(Vector3.Cross(first, to), axis), Vector3.Dot(first, to));

    /// <summary>Small things are round with fewer corners.</summary>
    static int SegmentsFor(float radius, float detail) =>
        (int)Math.Clamp((14 + 40 * MathF.Sqrt(radius)) * detail, FewestSegments, MostSegments) & ~1;

    static List<Vector2> Smooth(IReadOnlyList<Vector2> points, int steps) =>
        Curves.Smooth([.. points.Select(point => new Vector4(point, 0, 0))], steps)
            .ConvertAll(point => new Vector2(MathF.Max(0, point.X), point.Y));

    static ushort[] Net(int rows, int columns)
    {
        var indices = new List<ushort>((rows - 1) * (columns - 1) * 6);
        for (var row = 0; row + 1 < rows; row++)
            for (var column = 0; column + 1 < columns; column++)
            {
                var a = (ushort)(row * columns + column);
                var b = (ushort)((row + 1) * columns + column);
                indices.AddRange([a, b, (ushort)(a + 1), (ushort)(a + 1), b, (ushort)(b + 1)]);
            }
        return [.. indices];
    }

    static Vector3 Direction(Vector3 vector) => vector.LengthSquared() < 1e-12f ? Vector3.UnitY : Vector3.Normalize(vector);
}
