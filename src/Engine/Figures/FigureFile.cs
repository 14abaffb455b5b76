using System.Numerics;
using System.Text.RegularExpressions;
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
    /// <summary>Strokes of clay, in place of a plain shape.</summary>
    public SculptStroke[] Sculpt { get; set; } = [];
    /// <summary>The outline (x, y) of a shape cut from thick card. A point that is written twice is a corner.</summary>
    public float[][]? Card { get; set; }
    /// <summary>Another file, as "Scenery/tree", that stands here.</summary>
    public string? Use { get; set; }
    /// <summary>At the head of a file: another figure that this one is, in other clothes. <see cref="Colors"/> then says what becomes of
    /// its colours, and each of <see cref="Parts"/> adds its strokes to the part of that name.</summary>
    public string? Like { get; set; }
    /// <summary>Of a part of such a figure: its strokes take the place of the part's own.</summary>
    public bool Anew { get; set; }
    /// <summary>Names that <see cref="Color"/>, <see cref="Ink"/> and <see cref="Rim"/> may stand for, here and below. Whoever uses a
    /// file can give them anew.</summary>
    public Dictionary<string, string> Colors { get; set; } = [];
    /// <summary>More of the same: x, y and z, and if need be the turn about the y axis and the size.</summary>
    public float[][] Also { get; set; } = [];

    /// <summary>Front to back for side to side, of a turned shape.</summary>
    public float Squash { get; set; } = 1;
    public float Bevel { get; set; } = 0.03f;
    /// <summary>How thick a card is.</summary>
    public float Thick { get; set; } = 0.12f;
    public string Color { get; set; } = "ffffff";
    /// <summary>What it is made of, or what is printed on it.</summary>
    public Finish Finish { get; set; }
    /// <summary>The colour of that print.</summary>
    public string? Ink { get; set; }
    public float Glow { get; set; }
    /// <summary>The colour of the light along its edges; without one they have the cool light of the night.</summary>
    public string? Rim { get; set; }
    /// <summary>How far a lamp shines that hangs here; it has the part's colour.</summary>
    public float Light { get; set; }
    /// <summary>Below 1 for what is only seen from afar. It holds for a file that stands here, too.</summary>
    public float Detail { get; set; } = 1;
    /// <summary>Off for grounds and what is far away.</summary>
    public bool Shadow { get; set; } = true;
    public FigurePart[] Parts { get; set; } = [];
}

/// <summary>Reads figures and scenery from text and builds them; copies share their meshes.</summary>
static partial class FigureFile
{
    internal static readonly JsonSerializerSettings Strict = new() { MissingMemberHandling = MissingMemberHandling.Error };

    const int DeepestUse = 8;

    /// <param name="find">The text of another file, for parts and strokes that use one.</param>
    /// <param name="sculpt">Gives sculpted parts their shape, at once or later.</param>
    /// <param name="detail">See <see cref="FigurePart.Detail"/>.</param>
    public static Func<SceneObject> Read(
        string name, string json, Func<string, string?>? find = null, Action<Sculpture>? sculpt = null, float detail = 1)
    {
        find ??= static _ => null;
        var sculpture = new Sculpture(new SculptReader(find));
        var plan = new PartPlan(Dress(json, [], find), name, new Reading(find, sculpture, Matrix4x4.Identity, [], 0, detail));
        if (!sculpture.IsEmpty) sculpt?.Invoke(sculpture);
        return () =>
        {
            var figure = plan.Build();
            figure.Name = name;
            return figure;
        };
    }

    static FigurePart Parse(string json) =>
        JsonConvert.DeserializeObject<FigurePart>(json, Strict) ?? throw new FormatException("the file is empty");

    /// <param name="colors">What becomes of which colour of the file.</param>
    static FigurePart Dress(string json, Dictionary<string, string> colors, Func<string, string?> find, int depth = 0)
    {
        var clothes = Parse(WrittenColor().Replace(json, color => colors.GetValueOrDefault(color.Value, color.Value)));
        if (clothes.Like == null) return clothes;
        var other = depth < DeepestUse ? find(clothes.Like) : null;
        if (other == null) throw new FormatException($"there is no figure '{clothes.Like}' to be like");
        foreach (var (color, changed) in colors) clothes.Colors.TryAdd(color, changed);
        var figure = Dress(other, clothes.Colors, find, depth + 1);
        foreach (var more in clothes.Parts)
        {
            var part = FindPart(figure, more.Name) ?? throw new FormatException($"'{clothes.Like}' has no part '{more.Name}'");
            part.Sculpt = more.Anew ? more.Sculpt : [.. part.Sculpt, .. more.Sculpt];
            part.Parts = [.. part.Parts, .. more.Parts];
        }
        return figure;
    }

    /// <summary>Not one that <see cref="FigurePart.Colors"/> has something else for.</summary>
    [GeneratedRegex("(?<=\")[0-9a-f]{6}(?=\"(?!:))", RegexOptions.CultureInvariant)]
    private static partial Regex WrittenColor();

    static FigurePart? FindPart(FigurePart part, string name) =>
        part.Name == name ? part : part.Parts.Select(child => FindPart(child, name)).FirstOrDefault(static found => found != null);

    /// <summary>What a part knows from those above it.</summary>
    /// <param name="ToRoot">Where it is while the figure stands still.</param>
    readonly record struct Reading(
        Func<string, string?> Find, Sculpture Sculpture, Matrix4x4 ToRoot, Dictionary<string, string> Colors, int Depth, float Detail)
    {
        /// <summary>Names that were given above win.</summary>
        public Reading Below(FigurePart part)
        {
            var below = this with { ToRoot = Numbers.ToPlacement(part.At, part.Turn, part.Scale) * ToRoot };
            if (part.Colors.Count == 0) return below;
            var colors = new Dictionary<string, string>(part.Colors);
            foreach (var (name, color) in Colors) colors[name] = color;
            return below with { Colors = colors };
        }

        public Color ToColor(string? text) => text == null ? default : Color.Parse(Colors.GetValueOrDefault(text, text));

        public PartPlan Open(string address, string path, float detail) => Depth < DeepestUse && Find(address) is { } json
            ? new PartPlan(Parse(json), path, this with { Depth = Depth + 1, Detail = Detail * detail })
            : throw new FormatException($"it cannot use '{address}'");
    }

    /// <summary>A part with its mesh made.</summary>
    sealed class PartPlan
    {
        readonly FigurePart part;
        readonly PartPlan[] below;
        readonly Mesh? mesh;
        readonly Material material;
        readonly Color lamplight;

        public PartPlan(FigurePart part, string path, Reading above)
        {
            this.part = part;
            var name = part.Name.Length > 0 ? $"{path}/{part.Name}" : path;
            var reading = above.Below(part);
            var color = reading.ToColor(part.Color);
            (lamplight, mesh) = (color, CreateMesh(part, name, color, part.Detail * reading.Detail) ?? Sculpt(part, name, reading));
            // A card has its paint on the front only.
            material = new Material(name, new Surface(part.Card == null ? color : Tabletop.Color.White, Emission: part.Glow,
                Rim: reading.ToColor(part.Rim), Finish: part.Finish, Ink: reading.ToColor(part.Ink), IsSculpted: part.Sculpt.Length > 0));
            below = [.. part.Parts.Select(child => new PartPlan(child, name, reading))];
            if (part.Use != null) below = [.. below, reading.Open(part.Use, name, part.Detail)];
        }

        public SceneObject Build()
        {
            var transform = new Transform
            {
                LocalPosition = Numbers.ToVector(part.At), LocalAngles = Numbers.ToVector(part.Turn),
                LocalScale = Numbers.ToVector(part.Scale),
            };
            var built = new SceneObject(part.Name, transform) { Tag = part.Tag };
            if (mesh != null) built.Add(new MeshRenderer { Mesh = mesh, SharedMaterial = material, ThrowsShadow = part.Shadow });
            if (part.Light > 0) built.Add(new Light { Color = lamplight, Range = part.Light });
            foreach (var child in below)
            {
                built.Add(child.Build());
                foreach (var place in child.part.Also) built.Add(child.BuildAt(place));
            }
            return built;
        }

        SceneObject BuildAt(float[] place)
        {
            var copy = Build();
            copy.Transform.LocalPosition = new Vector3(place[0], place[1], place[2]);
            if (place.Length > 3) copy.Transform.LocalAngles = copy.Transform.LocalAngles with { Y = place[3] };
            if (place.Length > 4) copy.Transform.LocalScale = new Vector3(place[4]);
            return copy;
        }

        static Mesh? CreateMesh(FigurePart part, string name, Color color, float detail) =>
            part.Profile != null ? Shapes.Lathe(name, ToPoints(part.Profile), part.Squash, detail)
            : part.Ball != null ? Shapes.Sphere(name, Numbers.ToVector(part.Ball, name), detail)
            : part.Box != null ? Shapes.Box(name, Numbers.ToVector(part.Box, name), part.Bevel)
            : part.Card != null ? CardShape.Cut(name, ToPoints(part.Card), part.Thick, part.Bevel, color)
            : null;

        static Mesh? Sculpt(FigurePart part, string name, in Reading reading) =>
            part.Sculpt.Length > 0 ? reading.Sculpture.Add(name, part.Sculpt, reading.ToRoot, part.Detail * reading.Detail) : null;

        static Vector2[] ToPoints(float[][] numbers) => [.. numbers.Select(point => new Vector2(point[0], point[1]))];
    }
}
