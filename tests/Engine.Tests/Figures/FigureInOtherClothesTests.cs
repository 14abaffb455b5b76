namespace Tabletop.Tests.Figures;

public sealed class FigureInOtherClothesTests
{
    const string Knight = """
        {"parts": [{"name": "Body", "box": [1, 1, 1], "color": "112233",
          "parts": [{"name": "Head", "sculpt": [{"color": "445566", "ball": [0.5]}]}]}]}
        """;

    const string Sister = """
        {"like": "Figures/Knight", "colors": {"112233": "aa0000"},
        "parts": [{"name": "Head", "anew": true, "sculpt": [{"color": "bb0000", "ball": [0.5]}]}]}
        """;

    static SceneObject Dress(string clothes) =>
        FigureFile.Read("Clothes", clothes, address => address switch
        {
            "Figures/Knight" => Knight,
            "Figures/Sister" => Sister,
            _ => null,
        }, static sculpture =>
        {
            sculpture.Work();
            sculpture.Show();
        })();

    [Fact]
    public void ColoursAreExchangedAllAtOnceAndStrokesAreAdded()
    {
        var figure = Dress("""
            {"like": "Figures/Knight", "colors": {"112233": "445566", "445566": "ff0000"},
            "parts": [{"name": "Head", "sculpt": [{"color": "00ff00", "ball": [0.2], "at": [0, 1, 0]}]}]}
            """);
        var body = figure.Transform.GetChild(0).Object;
        Assert.Equal(Color.Parse("445566"), body.GetComponent<MeshRenderer>()!.SharedMaterial!.Surface.Color);
        var head = body.Transform.GetChild(0).Object.GetComponent<MeshRenderer>()!.Mesh!;
        Assert.Equal([Color.Parse("ff0000").ToRgba(), Color.Parse("00ff00").ToRgba()],
            head.Vertices.Select(vertex => vertex.Rgba).Distinct().Order());
    }

    [Fact]
    public void WhoeverIsLikeSomebodyElseMayHaveAnotherHeadAndOtherClothesToo()
    {
        var figure = Dress("""{"like": "Figures/Sister", "colors": {"aa0000": "0000aa", "bb0000": "0000bb", "112233": "ffffff"}}""");
        var body = figure.Transform.GetChild(0).Object;
        Assert.Equal(Color.Parse("0000aa"), body.GetComponent<MeshRenderer>()!.SharedMaterial!.Surface.Color);
        var head = body.Transform.GetChild(0).Object.GetComponent<MeshRenderer>()!.Mesh!;
        Assert.Equal([Color.Parse("0000bb").ToRgba()], head.Vertices.Select(vertex => vertex.Rgba).Distinct());
    }

    [Theory]
    [InlineData("""{"like": "Figures/Nobody"}""")]
    [InlineData("""{"like": "Figures/Knight", "parts": [{"name": "Tail"}]}""")]
    public void WhatIsNotThereIsNamed(string clothes) => Assert.Throws<FormatException>(() => Dress(clothes));
}
