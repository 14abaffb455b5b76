using System.Numerics;
using Newtonsoft.Json;

namespace Tabletop;

/// <summary>A part of a figure as it is written down: a shape, where it sits on the part above it, and what sits on it.
/// Animations move parts by their names; code finds attach points by their tags.</summary>
public sealed class FigurePart
{
    public string Name { get; set; } = "";
    public string Tag { get; set; } = "";
    public float[] At { get; set; } = [0, 0, 0];
    /// <summary>Euler degrees.</summary>
    public float[] Turn { get; set; } = [0, 0, 0];
    public float[] Scale { get; set; } = [1, 1, 1];

    /// <summary>One of: points (radius, height) that are turned about the y axis; the radii of a ball; the edges of a box.</summary>
    public float[][]? Profile { get; set; }
    public float[]? Ball { get; set; }
    public float[]? Box { get; set; }

    /// <summary>Front to back for side to side, of a turned shape.</summary>
    public float Squash { get; set; } = 1;
    public float Bevel { get; set; } = 0.03f;
    public string Color { get; set; } = "ffffff";
    public float Glow { get; set; }
    /// <summary>The colour of the light along its edges; without one they have the cool light of the night.</summary>
    public string? Rim { get; set; }
    /// <summary>Below 1 for what is only seen from afar.</summary>
    public float Detail { get; set; } = 1;
    /// <summary>Off for grounds and what is far away.</summary>
    public bool Shadow { get; set; } = true;
    public FigurePart[] Parts { get; set; } = [];
}

/// <summary>Reads figures and scenery from text and builds them; copies share their meshes.</summary>
public static class FigureFile
{
    public static Func<SceneObject> Read(string name, string json)
    {
        var root = JsonConvert.DeserializeObject<FigurePart>(json, new JsonSerializerSettings { MissingMemberHandling = MissingMemberHandling.Error })
            ?? throw new FormatException("the file is empty");
        var plan = new PartPlan(root, name);
        return () =>
        {
            var figure = plan.Build();
            figure.Name = name;
            return figure;
        };
    }

    /// <summary>A part with its mesh made.</summary>
    sealed class PartPlan
    {
        readonly FigurePart part;
        readonly PartPlan[] below;
        readonly Mesh? mesh;
        readonly Material material;

        public PartPlan(FigurePart part, string path)
        {
            this.part = part;
            var name = part.Name.Length > 0 ? $"{path}/{part.Name}" : path;
            mesh = part.Profile != null ? Shapes.Lathe(name, [.. part.Profile.Select(point => new Vector2(point[0], point[1]))], part.Squash, part.Detail)
                : part.Ball != null ? Shapes.Sphere(name, ToVector(part.Ball, name), part.Detail)
                : part.Box != null ? Shapes.Box(name, ToVector(part.Box, name), part.Bevel) : null;
            var rim = part.Rim == null ? default : Tabletop.Color.Parse(part.Rim);
            material = new Material(name, new Surface(Tabletop.Color.Parse(part.Color), Emission: part.Glow, Rim: rim));
            below = [.. part.Parts.Select(child => new PartPlan(child, name))];
        }

        public SceneObject Build()
        {
            var transform = new Transform
            {
                LocalPosition = ToVector(part.At, part.Name), LocalAngles = ToVector(part.Turn, part.Name), LocalScale = ToVector(part.Scale, part.Name),
            };
            var built = new SceneObject(part.Name, transform) { Tag = part.Tag };
            if (mesh != null) built.Add(new MeshRenderer { Mesh = mesh, SharedMaterial = material, ThrowsShadow = part.Shadow });
            foreach (var child in below) built.Add(child.Build());
            return built;
        }

        static Vector3 ToVector(float[] numbers, string name) => numbers.Length switch
        {
            1 => new Vector3(numbers[0]),
            3 => new Vector3(numbers[0], numbers[1], numbers[2]),
            _ => throw new FormatException($"'{name}' has {numbers.Length} numbers where one or three belong"),
        };
    }
}
