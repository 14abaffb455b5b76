using System.Numerics;

namespace Tabletop.Tests.Figures;

public sealed class SceneryTests
{
    static readonly Vector2[] square = [new(-1, 0), new(-1, 0), new(-1, 2), new(-1, 2), new(1, 2), new(1, 2), new(1, 0), new(1, 0)];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACardIsPaintedInFrontAndBareWhereItWasCutWhicheverWayRound(bool isReversed)
    {
        var card = CardShape.Cut("Card", isReversed ? [.. square.Reverse()] : square, 0.2f, 0.05f, Palette.Fire);
        var front = 0f;
        var back = 0f;
        var sides = 0f;
        for (var i = 0; i < card.IndexCount; i += 3)
        {
            var a = card.Vertices[card.Indices[i]];
            var b = card.Vertices[card.Indices[i + 1]];
            var c = card.Vertices[card.Indices[i + 2]];
            var face = Vector3.Cross(b.Position - a.Position, c.Position - a.Position) / 2;
            Assert.True(Vector3.Dot(face, a.Normal + b.Normal + c.Normal) > 0, $"{a.Position} {b.Position} {c.Position}");
            if (a.Normal == -Vector3.UnitZ) front += face.Length();
            else if (a.Normal == Vector3.UnitZ) back += face.Length();
            else sides += face.Length();
            Assert.Equal(MathF.Abs(a.Normal.Z) == 1, a.Rgba == Palette.Fire.ToRgba());
        }
        Assert.InRange(front, 3.5f, 3.8f);
        Assert.Equal(4, back, 0.01f);
        Assert.InRange(sides, 1.2f, 2);
    }

    [Fact]
    public void ACardMayHaveBays()
    {
        Vector2[] bay = [new(0, 0), new(0, 0), new(0, 3), new(0, 3), new(1, 3), new(1, 3), new(1, 1), new(1, 1), new(2, 1),
            new(2, 1), new(2, 3), new(2, 3),
            new(3, 3), new(3, 3), new(3, 0), new(3, 0)];
        var card = CardShape.Cut("Card", bay, 0.2f, 0, Color.White);
        var area = 0f;
        for (var i = 0; i < card.IndexCount; i += 3)
        {
            var a = card.Vertices[card.Indices[i]];
            var b = card.Vertices[card.Indices[i + 1]];
            var c = card.Vertices[card.Indices[i + 2]];
            if (a.Normal == -Vector3.UnitZ) area += Vector3.Cross(b.Position - a.Position, c.Position - a.Position).Length() / 2;
        }
        Assert.Equal(7, area, 0.01f);
    }

    [Fact]
    public void APartUsesAnotherFileInColoursOfItsOwnAndStandsInSeveralPlaces()
    {
        const string Lamp =
            """{"colors": {"paper": "ffffff"}, "parts": [{"ball": [1], "color": "paper"}, {"light": 3, "color": "paper"}]}""";
        const string Street =
            """{"parts": [{"use": "Lamp", "colors": {"paper": "ff0000"}, "at": [1, 0, 0], "also": [[2, 0, 0], [3, 0, 5, 90, 2]]}]}""";
        var street = FigureFile.Read("Street", Street, address => address == "Lamp" ? Lamp : null)();
        Assert.All(street.GetComponentsInChildren<MeshRenderer>(), ball => Assert.Equal(new Color(1, 0, 0), ball.Surface.Color));
        Assert.All(street.GetComponentsInChildren<Light>(), light => Assert.Equal((3, new Color(1, 0, 0)), (light.Range, light.Color)));
        Assert.Equal([1, 2, 3], street.Transform.Children.Select(lamp => lamp.LocalPosition.X));
        Assert.Equal(new Vector3(2), street.Transform.Children[2].LocalScale);
    }

    [Fact]
    public void AFileThatUsesItselfIsRefused()
    {
        const string Self = """{"use": "Self"}""";
        Assert.Throws<FormatException>(() => FigureFile.Read("Self", Self, _ => Self));
    }
}
