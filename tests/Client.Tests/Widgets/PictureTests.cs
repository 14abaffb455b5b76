using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class PictureTests : IDisposable
{
    const string Candle = "SA_ChatEmojis[icon_candle]", Goose = "SA_ChatEmojis[icon_goose]";

    readonly AssetBench bench = new();
    readonly Image image = new() { Color = Color.Black };
    readonly TWImage picture;
    int told;

    public PictureTests()
    {
        picture = new TWImage { Image = image };
        new SceneObject("Picture", new RectTransform()) { picture, new SceneObject("Image", new RectTransform()) { image } }.Awaken();
        picture.OnImageSet += _ => told++;
        bench.Frames();
    }

    public void Dispose() => bench.Dispose();

    [Fact]
    public void TheFirstPictureComesAtOnceAndLaterOnesFadeIn()
    {
        picture.SetImageAddress(Candle);
        picture.SetImageAddress(Candle);
        Assert.Equal(0, image.Alpha);
        bench.Frames();
        Assert.Equal((1, Color.White, true), (told, image.Color, image.OverrideSprite.Exists()));

        picture.SetImageAddress(Goose);
        Assert.Equal(0, image.Alpha);
        bench.Frames();
        Assert.InRange(image.Alpha, 0, 0.9f);
        bench.Frames(2);
        Assert.Equal((2, 1f), (told, image.Alpha));

        picture.SetImageAddress(Goose, new Color(1, 0, 0, 0.5f));
        Assert.Equal((3, new Color(1, 0, 0)), (told, image.Color));
    }

    [Fact]
    public void APictureThatComesTooLateIsGivenBack()
    {
        Sprite? shown = null;
        picture.SetImageAddress(Candle, set => shown = set.Image!.OverrideSprite);
        picture.SetImageAddress(Goose);
        bench.Frames(3);
        Assert.Same(image.OverrideSprite, shown);
        Assert.Equal(1, told);
        picture.SetImageAddress(Candle);
        picture.ClearImage();
        bench.Frames(3);
        Assert.False(image.Object.ActiveSelf);
        Assert.Null(image.OverrideSprite);
        Assert.False(ClientAssetManager.ReleaseAssets(picture), "something is still held");
        Assert.Equal(1, told);
    }

    [Fact]
    public void TextsTakeTurnsAndASingleOneStays()
    {
        var label = new Label();
        var text = new TWText { TargetText = label };
        new SceneObject("Text", new RectTransform()) { label, text }.Awaken();
        text.CycleText(["One", "Two"], 3);
        bench.Frames(5);
        Assert.Equal(("One", 1f), (label.Text, label.Alpha));
        bench.Frames(30);
        Assert.Equal("Two", label.Text);
        bench.Frames(32);
        Assert.Equal("One", label.Text);
        text.CycleText(["Only"], 1);
        bench.Frames(50);
        Assert.Equal(("Only", 1f), (label.Text, label.Alpha));
        text.SetTextFade("Next");
        bench.Frames(5);
        Assert.Equal(("Next", 1f), (label.Text, label.Alpha));
    }
}
