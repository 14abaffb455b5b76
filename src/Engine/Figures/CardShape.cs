using System.Numerics;

namespace Tabletop;

/// <summary>Shapes cut from thick card: a painted front, and bare paper where the knife went.</summary>
public static class CardShape
{
    const int Steps = 4;

    static readonly Color paper = Color.Parse("f0e2c4");

    /// <param name="outline">Run through a smooth closed curve; a point that is there twice is a corner.</param>
    /// <param name="bevel">How much of the bare edge is seen from the front.</param>
    public static Mesh Cut(string name, IReadOnlyList<Vector2> outline, float thickness, float bevel, Color color)
    {
        var edge = Smooth(outline);
        if (AreaOf(edge) > 0) edge.Reverse();
        var front = -thickness / 2;
        var back = thickness / 2;
        var cut = MathF.Min(bevel, thickness / 2);
        var sides = edge.Select((_, i) => SideOf(edge, i)).ToArray();
        var inner = edge.Select((point, i) => point - sides[i] * cut).ToArray();
        var paint = color.ToRgba();
        var bare = Color.Lerp(color, paper, 0.62f).ToRgba();
        var vertices = new List<MeshVertex>(edge.Count * 6);
        AddRing(inner, front, paint, _ => -Vector3.UnitZ);
        AddRing(inner, front, bare, i => Vector3.Normalize(new Vector3(sides[i], -1)));
        AddRing(edge, front + cut, bare, i => Vector3.Normalize(new Vector3(sides[i], -1)));
        AddRing(edge, front + cut, bare, i => new Vector3(sides[i], 0));
        AddRing(edge, back, bare, i => new Vector3(sides[i], 0));
        AddRing(edge, back, paint, _ => Vector3.UnitZ);

        var face = Triangulate(inner);
        var indices = new List<ushort>(face);
        for (var ring = 1; ring < 5; ring += 2) AddBand(ring * edge.Count, edge.Count, indices);
        for (var i = 0; i < face.Count; i += 3)
            indices.AddRange(
                [(ushort)(face[i] + 5 * edge.Count), (ushort)(face[i + 2] + 5 * edge.Count), (ushort)(face[i + 1] + 5 * edge.Count)]);
        return new Mesh(name, [.. vertices], [.. indices]);

        void AddRing(IReadOnlyList<Vector2> points, float depth, uint rgba, Func<int, Vector3> normal)
        {
            for (var i = 0; i < points.Count; i++)
                vertices.Add(new MeshVertex(new Vector3(points[i], depth), normal(i), new Vector2(0.5f), rgba));
        }
    }

    static void AddBand(int start, int count, List<ushort> indices)
    {
        for (var i = 0; i < count; i++)
        {
            var next = (i + 1) % count;
            var a = (ushort)(start + i);
            var b = (ushort)(start + next);
            var c = (ushort)(start + count + i);
            var d = (ushort)(start + count + next);
            indices.AddRange([a, c, b, b, c, d]);
        }
    }

    /// <summary>Catmull-Rom through all points, round and back to the first.</summary>
    static List<Vector2> Smooth(IReadOnlyList<Vector2> points)
    {
        if (points.Count < 3) throw new ArgumentException("A card needs three points at least.");
        var curve = new List<Vector2>();
        for (var i = 0; i < points.Count; i++)
        {
            var a = At(i - 1);
            var b = At(i);
            var c = At(i + 1);
            var d = At(i + 2);
            if (b == c) continue;
            // Between two corners the knife follows a ruler.
            var steps = a == b && c == d ? 1 : Steps;
            for (var step = 0; step < steps; step++)
            {
                var t = step / (float)steps;
                curve.Add(0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t)));
            }
        }
        return curve;

        Vector2 At(int i) => points[(i + points.Count) % points.Count];
    }

    static float AreaOf(IReadOnlyList<Vector2> points)
    {
        var area = 0f;
        for (var i = 0; i < points.Count; i++) area += Cross(points[i], points[(i + 1) % points.Count]);
        return area;
    }

    /// <summary>Away from a shape whose points run clockwise.</summary>
    static Vector2 SideOf(List<Vector2> points, int i)
    {
        var before = points[(i + points.Count - 1) % points.Count];
        var at = points[i];
        var after = points[(i + 1) % points.Count];
        var way = Direction(at - before) + Direction(after - at);
        return way == default ? Vector2.UnitY : Vector2.Normalize(new Vector2(-way.Y, way.X));
    }

    static Vector2 Direction(Vector2 way) => way == default ? default : Vector2.Normalize(way);

    /// <summary>Cuts off one corner after the other.</summary>
    static List<ushort> Triangulate(Vector2[] points)
    {
        var left = Enumerable.Range(0, points.Length).ToList();
        var triangles = new List<ushort>(points.Length * 3);
        var i = 0;
        var tries = 0;
        while (left.Count > 2)
        {
            var a = left[i % left.Count];
            var b = left[(i + 1) % left.Count];
            var c = left[(i + 2) % left.Count];
            // A shape that crosses itself has no clean corner left; then any will do.
            if (tries > left.Count || IsEar(points, left, a, b, c))
            {
                triangles.AddRange([(ushort)a, (ushort)b, (ushort)c]);
                left.RemoveAt((i + 1) % left.Count);
                tries = 0;
            }
            else tries++;
            i = (i + 1) % left.Count;
        }
        return triangles;
    }

    static bool IsEar(Vector2[] points, List<int> left, int a, int b, int c)
    {
        if (Cross(points[b] - points[a], points[c] - points[a]) >= 0) return false;
        foreach (var other in left)
            if (other != a && other != b && other != c && IsInside(points[other], points[a], points[b], points[c])) return false;
        return true;
    }

    static bool IsInside(Vector2 point, Vector2 a, Vector2 b, Vector2 c) =>
        Cross(b - a, point - a) <= 0 && Cross(c - b, point - b) <= 0 && Cross(a - c, point - c) <= 0;

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
