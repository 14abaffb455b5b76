using System.Numerics;

namespace Ostrevan.Desktop.Tests;

public sealed class InterfaceDrawingTests(TestWindow window)
{
    static readonly Color red = new(1, 0, 0), green = new(0, 1, 0), grey = new(0.5f, 0.5f, 0.5f);

    static void AddQuad(DrawList list, Rect place, Color color, DrawStyle style = default)
    {
        var quad = list.AddQuad(style);
        Vector2[] corners = [place.Min, new(place.X, place.Top), place.Max, new(place.Right, place.Y)];
        Vector2[] points = [new(0, 1), new(0, 0), new(1, 0), new(1, 1)];
        for (var i = 0; i < 4; i++) quad[i] = new DrawVertex { Position = corners[i], TexturePoint = points[i], Rgba = color.ToRgba() };
    }

    [Fact]
    public void QuadsLieWhereTheyBelongLaterOnesOnTop()
    {
        var picture = new FramePicture();
        AddQuad(picture.Interface, new Rect(0, 0, 500, 500), red);
        AddQuad(picture.Interface, new Rect(400, 400, 500, 500), green);
        Assert.Equal(["ff0000", "00ff00", "00ff00", "000000", "000000"],
            window.Draw(picture, new(50, 50), new(450, 450), new(850, 850), new(950, 850), new(850, 950)));
    }

    [Fact]
    public void AlphaMixesAdditiveColoursAddClipsCut()
    {
        var picture = new FramePicture();
        AddQuad(picture.Interface, new Rect(0, 0, 1920, 1080), grey);
        AddQuad(picture.Interface, new Rect(0, 0, 300, 300), red.WithAlpha(0.5f));
        AddQuad(picture.Interface, new Rect(300, 0, 300, 300), red with { R = 0.25f }, new DrawStyle(null, Additive: true));
        AddQuad(picture.Interface, new Rect(600, 0, 900, 900), green, new DrawStyle(null, Clip: new Rect(700, 100, 200, 200)));
        AddQuad(picture.Interface, new Rect(1500, 0, 300, 300), green, new DrawStyle(null, Grey: 1));
        AddQuad(picture.Interface, new Rect(1500, 500, 300, 300), green, new DrawStyle(null, Dissolve: 1));
        Assert.Equal(["c04040", "c08080", "808080", "00ff00", "808080", "969696", "808080"],
            window.Draw(picture, new(50, 50), new(450, 50), new(650, 50), new(750, 150), new(950, 150), new(1600, 100), new(1600, 600)));
    }

    [Fact]
    public void TexturesStandUprightFollowTheirChangesAndMaskOthers()
    {
        // Above red, below half see-through green.
        byte[] pixels = [255, 0, 0, 255, 255, 0, 0, 255, 0, 128, 0, 128, 0, 128, 0, 128];
        using var texture = new Texture(2, 2, pixels);
        var picture = new FramePicture();
        var mask = new SoftMaskArea(texture, Matrix3x2.CreateTranslation(-800, -400) * Matrix3x2.CreateScale(1 / 400f, -1 / 400f));
        AddQuad(picture.Interface, new Rect(0, 0, 400, 400), Color.White, new DrawStyle(texture));
        AddQuad(picture.Interface, new Rect(1000, 0, 200, 400), Color.White, new DrawStyle(null, Mask: mask));
        // The upper half keeps its size in an area that is four times as high.
        var sliced = mask with { Border = new Vector4(0, 0.5f, 0, 0), Growth = new Vector2(0, 3) };
        AddQuad(picture.Interface, new Rect(800, 0, 200, 400), Color.White, new DrawStyle(null, Mask: sliced));
        Assert.Equal(["008000", "ff0000", "808080", "ffffff", "808080", "ffffff"], window.Draw(
            picture, new(200, 20), new(200, 380), new(1100, 20), new(1100, 380), new(900, 170), new(900, 380)));

        texture.Update([.. Enumerable.Repeat((byte)255, 16)]);
        Assert.Equal(["ffffff"], window.Draw(picture, new Vector2(200, 20)));
    }

    [Fact]
    public void LongListsAreDrawnToTheirEnd()
    {
        var picture = new FramePicture();
        for (var i = 0; i < 40_000; i++) AddQuad(picture.Interface, new Rect(0, 0, 100, 100), red);
        AddQuad(picture.Interface, new Rect(200, 200, 100, 100), green);
        Assert.Equal(["ff0000", "00ff00"], window.Draw(picture, new(50, 50), new(250, 250)));
    }

    [Fact]
    public void ABrokenShaderIsReportedAndTheGameStillShowsSomething()
    {
        var folder = Directory.CreateTempSubdirectory();
        Directory.CreateDirectory(Path.Combine(folder.FullName, "Shaders"));
        File.WriteAllText(Path.Combine(folder.FullName, "Shaders", "Interface.vert"), "#version 330\nvoid main() { this is no shader }");
        var messages = new List<string>();
        Action<LogLevel, string, Exception?> listener = (_, message, _) => messages.Add(message);
        Log.Written += listener;
        var picture = new FramePicture();
        AddQuad(picture.Interface, new Rect(0, 0, 100, 100), red);
        Assert.Equal(["ff0000"], window.DrawWith(new Content(folder.FullName), picture, new Vector2(50, 50)));
        Log.Written -= listener;
        folder.Delete(true);
        Assert.Contains(messages, message => message.Contains("Interface.vert is broken") && message.Contains("error"));
        Assert.Contains(messages, message => message.Contains("Ground.frag is missing"));
    }
}
