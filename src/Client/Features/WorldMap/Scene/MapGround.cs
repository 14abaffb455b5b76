using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The felt that the map is painted on, in one piece: its lands run into each other.</summary>
static class MapGround
{
    /// <summary>Where the picture is finest.</summary>
    const int Columns = 144, Rows = 104;

    public const float Height = 0.03f;

    static readonly Vector2 from = new(-16.2f, -8.4f), to = new(14.8f, 14.9f);

    static readonly Color meadow = Color.Parse("3f5a3a");

    /// <summary>In units of the table. Later ones lie over earlier ones.</summary>
    static readonly (Vector2 Center, Vector2 Reach, Color Color)[] lands =
    [
        (new(-14, 2), new(6, 5), Color.Parse("33504a")), (new(-8.6f, -5.4f), new(8.5f, 3.8f), Color.Parse("687240")),
        (new(4.6f, -1.4f), new(7.6f, 5.4f), Color.Parse("3c6a36")), (new(11.5f, -6.5f), new(5, 3.4f), Color.Parse("80743e")),
        (new(3.6f, 8), new(8.6f, 5), Color.Parse("74705a")), (new(12, 11.5f), new(4.5f, 5), Color.Parse("34524e")),
        (new(-8.4f, 12), new(10, 4.4f), Color.Parse("4b3f6c")), (new(1.4f, 14), new(6, 2.6f), Color.Parse("4b3f6c")),
    ];

    public static SceneObject Build() => new("Felt")
    {
        new MeshRenderer { ThrowsShadow = false },
        new TerrainLODsetting
        {
            BuildTerrain = BuildMesh, PlainMaterial = new Tabletop.Material("Paper", new Surface(Color.White)),
            DetailedMaterial = new Tabletop.Material("Felt", new Surface(Color.White, Finish: Finish.Flock)),
        },
    };

    static Mesh BuildMesh(int halvings)
    {
        var columns = Columns >> halvings;
        var rows = Rows >> halvings;
        var vertices = new List<MeshVertex>();
        var indices = new List<ushort>();
        for (var row = 0; row <= rows; row++)
            for (var column = 0; column <= columns; column++)
            {
                var place = from + (to - from) * new Vector2(column / (float)columns, row / (float)rows);
                vertices.Add(
                    new MeshVertex(new Vector3(place.X, Height, place.Y), Vector3.UnitY, new Vector2(0.5f), ColorAt(place).ToRgba()));
                if (row == 0 || column == 0) continue;
                int far = vertices.Count - 1, near = far - columns - 1;
                indices.AddRange([(ushort)(near - 1), (ushort)(far - 1), (ushort)near, (ushort)near, (ushort)(far - 1), (ushort)far]);
            }
        return new Mesh("Felt", [.. vertices], [.. indices]);
    }

    static Color ColorAt(Vector2 place)
    {
        var color = meadow;
        foreach (var (center, reach, land) in lands)
        {
            var way = (place - center) / reach;
            var edge = way.Length() + 0.09f * MathF.Sin(place.X * 1.9f + center.Y) + 0.09f * MathF.Sin(place.Y * 2.3f + center.X);
            color = Color.Lerp(color, land, Math.Clamp((1 - edge) * 5, 0, 1));
        }
        return color;
    }
}
