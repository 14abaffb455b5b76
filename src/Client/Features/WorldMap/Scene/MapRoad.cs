using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The road that the story takes, painted on the map from one of its places to the next.</summary>
static class MapRoad
{
    const int StepsBetween = 8;
    const float Hair = 0.003f;

    static readonly (float HalfWidth, string Color)[] coats = [(0.2f, "6d4f33"), (0.15f, "dcbd84")];

    /// <param name="stops">In units of the table.</param>
    /// <param name="height">Above the mat that it is painted on.</param>
    public static SceneObject Build(IReadOnlyList<Vector2> stops, float height)
    {
        var road = new SceneObject("Road");
        var way = Smooth(stops);
        foreach (var (coat, (halfWidth, color)) in coats.Index())
            road.Add(new SceneObject("Paint", new Transform { LocalPosition = new Vector3(0, height + coat * Hair, 0) })
            {
                new MeshRenderer
                {
                    Mesh = Paint(way, halfWidth), ThrowsShadow = false,
                    SharedMaterial = new Tabletop.Material("Road", new Surface(Color.Parse(color), Finish: Finish.Card)),
                },
            });
        return road;
    }

    /// <summary>A curve through all stops.</summary>
    static Vector2[] Smooth(IReadOnlyList<Vector2> stops)
    {
        var way = new List<Vector2>();
        for (var i = 0; i + 1 < stops.Count; i++)
        {
            Vector2 before = stops[Math.Max(i - 1, 0)], from = stops[i], to = stops[i + 1], after = stops[Math.Min(i + 2, stops.Count - 1)];
            for (var step = 0; step < StepsBetween; step++)
            {
                var t = step / (float)StepsBetween;
                way.Add(
                    (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * (t * t)
                        + (3 * from - before - 3 * to + after) * (t * t * t)) / 2);
            }
        }
        return [.. way, stops[^1]];
    }

    static Mesh Paint(Vector2[] way, float halfWidth)
    {
        var vertices = new MeshVertex[2 * way.Length];
        var indices = new List<ushort>();
        for (var i = 0; i < way.Length; i++)
        {
            var along = Vector2.Normalize(way[Math.Min(i + 1, way.Length - 1)] - way[Math.Max(i - 1, 0)]);
            var aside = new Vector2(-along.Y, along.X) * halfWidth;
            (vertices[2 * i], vertices[2 * i + 1]) = (At(way[i] + aside), At(way[i] - aside));
            if (i == 0) continue;
            var left = (ushort)(2 * i - 2);
            var right = (ushort)(2 * i - 1);
            indices.AddRange([left, (ushort)(left + 2), right, right, (ushort)(left + 2), (ushort)(right + 2)]);
        }
        return new Mesh("Road", vertices, [.. indices]);
    }

    static MeshVertex At(Vector2 place) => new(new Vector3(place.X, 0, place.Y), Vector3.UnitY, new Vector2(0.5f));
}
