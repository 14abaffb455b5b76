using System.Numerics;

namespace Tabletop.Tests.Assets;

/// <summary>Whatever is broken gets a message that names it, and something that stands for it.</summary>
public sealed class BrokenContentTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly Bench bench = new();

    public void Dispose()
    {
        bench.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    Engine Start(string path, string text)
    {
        var file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return new Engine(content: new Content(folder));
    }

    [Theory]
    [InlineData("<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"9\" height=\"9\">\n<path d=\"M0", "Line 2")]
    [InlineData("<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"9\" height=\"9\" data-border=\"1 2\"/>", "data-border")]
    [InlineData("", "")]
    public void ABrokenPictureIsMarked(string svg, string place)
    {
        var sprite = Start("Sprites/SA_Test/broken.svg", svg).Assets.Hold<Sprite>("SA_Test[broken]");
        Assert.Equal(new Vector2(64), sprite!.Size);
        var error = Assert.Single(bench.Errors);
        Assert.Contains("Sprites/SA_Test/broken.svg", error);
        Assert.Contains(place, error);
    }

    [Theory]
    [InlineData("{\n\"parts\": [{]}", "line 2")]
    [InlineData("{\"parts\": [{\"name\": \"Arm\", \"ball\": [1, 2]}]}", "Arm")]
    public void ABrokenFigureIsAPawn(string json, string place)
    {
        var figure = Start("Figures/Broken.json", json).Figures.Find("Figures/Broken")!.Instantiate();
        Assert.NotEmpty(figure.GetComponentsInChildren<MeshRenderer>());
        var error = Assert.Single(bench.Errors);
        Assert.Contains("Figures/Broken.json", error);
        Assert.Contains(place, error);
    }

    [Fact]
    public void ATemplateThatThrowsIsNamedAndTheGameGoesOn()
    {
        var engine = bench.Engine;
        var frames = 0;
        engine.Templates.Register("Menus/Bad", () => throw new InvalidOperationException("no such icon"));
        engine.Assets.Load<Template>("Menus/Bad", template => template!.Instantiate());
        engine.Assets.Load<Template>("Menus/Bad", _ => frames++);
        bench.Frames();
        Assert.Equal(1, frames);
        Assert.Contains("'Bad' cannot be built: no such icon", Assert.Single(bench.Errors));
    }
}
