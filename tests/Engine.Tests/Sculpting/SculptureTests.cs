using System.Collections.Concurrent;
using System.Numerics;
using Newtonsoft.Json;

namespace Tabletop.Tests.Sculpting;

public sealed class SculptureTests
{
    static Mesh Sculpt(string strokes, string? used = null)
    {
        var sculpture = new Sculpture(new SculptReader(_ => used));
        var mesh = sculpture.Add("Part", JsonConvert.DeserializeObject<SculptStroke[]>(strokes)!, Matrix4x4.Identity);
        sculpture.Work();
        sculpture.Show();
        return mesh;
    }

    static IEnumerable<(MeshVertex A, MeshVertex B, MeshVertex C)> Triangles(Mesh mesh) =>
        mesh.Indices.Chunk(3).Select(corners => (mesh.Vertices[corners[0]], mesh.Vertices[corners[1]], mesh.Vertices[corners[2]]));

    /// <summary>What the triangles enclose when all of them face outward.</summary>
    static float Volume(Mesh mesh) =>
        Triangles(mesh).Sum(face => Vector3.Dot(face.A.Position, Vector3.Cross(face.B.Position, face.C.Position))) / 6;

    [Theory]
    [InlineData("""[{"color": "ffffff", "ball": [0.5]}]""", 0.52f)]
    [InlineData("""[{"color": "ffffff", "ball": [0.5], "at": [1, 0, 0], "mirror": true}]""", 1.05f)]
    [InlineData("""[{"color": "ffffff", "box": [1, 1, 1], "crisp": true}]""", 1)]
    [InlineData("""[{"color": "ffffff", "limb": [[0, 0, 0, 0.2], [0, 1, 0, 0.2]]}]""", 0.16f)]
    [InlineData("""[{"color": "ffffff", "profile": [[0.5, 0], [0.5, 1]]}]""", 0.78f)]
    [InlineData("""[{"color": "ffffff", "profile": [[0.5, 0], [0.5, 1]], "sides": 4}]""", 0.5f)]
    [InlineData("""[{"color": "ffffff", "ball": [0.5]}, {"cut": true, "box": [2, 2, 2], "at": [0, 1, 0], "blend": 0}]""", 0.26f)]
    [InlineData("""[{"color": "ffffff", "ball": [0.5]}, {"ball": [0.5], "at": [0.1, 0, 0], "blend": 0.3}]""", 0.79f)]
    public void EveryShapeIsClosedAndFacesOutward(string strokes, float volume) =>
    Assert.InRange(Volume(Sculpt(strokes)), volume * 0.93f, volume * 1.07f);

    [Fact]
    public void ACoatLiesOnThePieceBeforeWhereItsStrokeTouchesIt()
    {
        var mesh = Sculpt(
            """[{"color": "ffffff", "ball": [0.5]}, {"color": "ff0000", "coat": 0.02, "net": 0.03, "box": [0.3, 0.3,"""
                + """ 1], "at": [0, 0, -0.5]}]""");
        var coat = mesh.Vertices.Where(vertex => (vertex.Rgba & 0xffffff) == 0x0000ff).Select(vertex => vertex.Position).ToArray();
        Assert.All(coat, point => Assert.InRange(point.Length(), 0.515f, 0.525f));
        Assert.All(coat, point =>
            Assert.True(MathF.Max(MathF.Abs(point.X), MathF.Abs(point.Y)) < 0.16f && point.Z < 0, $"{point} lies beside the stroke"));
        Assert.InRange(coat.Max(point => point.X), 0.14f, 0.16f);
    }

    [Fact]
    public void AMirroredCoatLiesOnBothSidesAndNotBetweenThem()
    {
        var mesh = Sculpt(
            """[{"color": "ffffff", "ball": [0.5]}, {"color": "ff0000", "coat": 0.02, "net": 0.03, "box": [0.1, 2, 2], "at": """
                + """[0.25, 0, 0], "mirror": true}]""");
        var sides = mesh.Vertices.Where(vertex => (vertex.Rgba & 0xffffff) == 0x0000ff)
            .Select(vertex => vertex.Position.X).ToLookup(MathF.Sign);
        Assert.Equal(sides[1].Count(), sides[-1].Count());
        Assert.All(sides[1].Concat(sides[-1]), x => Assert.InRange(MathF.Abs(x), 0.19f, 0.31f));
        Assert.NotEmpty(sides[1]);
    }

    [Fact]
    public void RecessesGetLessLightAndEdgesAreKnown()
    {
        var mesh = Sculpt("""[{"color": "ffffff", "box": [2, 0.2, 2]}, {"color": "ff0000", "ball": [0.4], "at": [0, 0.45, 0]}]""");
        var ball = mesh.Vertices.Where(vertex => (vertex.Rgba & 0xffffff) == 0x0000ff).OrderBy(vertex => vertex.Position.Y).ToArray();
        Assert.True(ball[0].TexturePoint.X < 0.6f && ball[^1].TexturePoint.X > 0.95f);
        Assert.True(mesh.Vertices.Max(vertex => vertex.TexturePoint.X) > 1.4f && ball.All(vertex => vertex.TexturePoint.X < 1.2f));
    }

    [Fact]
    public void AHandleBetweenTwoEndsOfOnePieceIsSeen()
    {
        var mesh = Sculpt(
            """[{"color": "ffffff", "limb": [[0, -1, 0, 0.1], [0, 1, 0, 0.1]]}, {"color": "ff0000", "ball": [0.3], "at": [0, 1, 0]}, """
                + """{"ball": [0.3], "at": [0, -1, 0], "blend": 0}]""");
        Assert.Contains(Triangles(mesh), face => MathF.Max(face.A.Position.Y, MathF.Max(face.B.Position.Y, face.C.Position.Y)) > 0.5f
            && MathF.Min(face.A.Position.Y, MathF.Min(face.B.Position.Y, face.C.Position.Y)) < -0.5f);
    }

    [Fact]
    public void UsedStrokesArePlacedAndPaintedByWhoeverUsesThem()
    {
        var mesh = Sculpt("""[{"use": "Eye", "at": [0, 2, 0], "scale": [2, 2, 2], "with": {"iris": "00ff00"}}]""",
            """[{"color": "@iris", "ball": [0.1], "at": [0.5, 0, 0], "mirror": true}]""");
        Assert.All(mesh.Vertices, vertex => Assert.Equal(0x00ff00u, vertex.Rgba & 0xffffff));
        Assert.InRange(mesh.Bounds.Min.X, -1.21f, -1.17f);
        Assert.InRange(mesh.Bounds.Center.Y, 1.99f, 2.01f);
    }

    [Theory]
    [InlineData("""[{"ball": [0.5]}]""")]
    [InlineData("""[{"color": "ffffff"}]""")]
    [InlineData("""[{"color": "ffffff", "limb": [[0, 0, 0], [0, 1, 0]]}]""")]
    [InlineData("""[{"color": "ffffff", "ball": [0.5], "scale": [1, 0, 1]}]""")]
    [InlineData("""[{"color": "ffffff", "ball": [0.5], "net": 0}]""")]
    [InlineData("""[{"color": "ffffff", "ball": [50], "net": 0.02}, {"cut": true, "ball": [1]}]""")]
    [InlineData("""[{"use": "Nothing"}]""")]
    [InlineData("""[{"use": "Itself"}]""", """[{"use": "Itself"}]""")]
    public void StrokesThatMakeNoSenseAreRefused(string strokes, string? used = null) =>
    Assert.Throws<FormatException>(() => Sculpt(strokes, used));

    [Fact]
    public void AFigureAppearsWholeOnceItIsSculptedAndNoFrameWaitsForIt()
    {
        var engine = new Engine(content: Content.Find());
        engine.Sculptor.IsAtWork = true;
        Mesh[] parts = [.. engine.Figures.Find("Figures/Knight")!.Instantiate().GetComponentsInChildren<MeshRenderer>()
            .Select(part => part.Mesh!)];
        while (engine.Sculptor.IsBusy)
        {
            Assert.All(parts, part => Assert.Equal(0, part.VertexCount));
            engine.Frame(1 / 60f);
        }
        Assert.All(parts, part => Assert.NotEqual(0, part.VertexCount));
    }

    /// <summary>Moves and spells look for these parts, and a frame has to draw up to ten figures.</summary>
    [Fact]
    public void EveryFigureOfTheGameHasAShapeThatMovesAndDoesNotCostTooMuch()
    {
        var content = Content.Find();
        var faults = new ConcurrentBag<string>();
        void Remember(LogLevel level, string message, Exception? cause) => faults.Add(message);
        Log.Written += Remember;
        Parallel.ForEach(content.List("Figures", ".json").Where(file => file is not ("Figures/Moves.json" or "Figures/Talk.json")), file =>
        {
            var figure = new FigureSource(content).Find(file[..^5])!.Build();
            var tags = figure.GetComponentsInChildren<Transform>(includeInactive: true).Select(part => part.Object.Tag).ToHashSet();
            foreach (var tag in (string[])["MainMesh", "AnimHead"])
                if (!tags.Contains(tag)) faults.Add($"{file} has no part with the tag {tag}");
            var triangles = figure.GetComponentsInChildren<MeshRenderer>(includeInactive: true).Sum(part => part.Mesh!.IndexCount / 3);
            if (triangles > 24_000) faults.Add($"{file} has {triangles} triangles");
        });
        Log.Written -= Remember;
        Assert.Empty(faults);
    }
}
