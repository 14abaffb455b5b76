using System.Numerics;
using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class SceneComponentTests : IDisposable
{
    readonly AssetBench bench = new();

    public void Dispose() => bench.Dispose();

    [Fact]
    public void TheNextObjectWithAnIdTakesOverWhenTheFirstGoes()
    {
        var first = new SceneObject("Pier") { new ReferenceHandle() };
        var second = new SceneObject("Pier") { new ReferenceHandle() };
        first.Awaken();
        second.Awaken();
        Assert.Same(first, ReferenceHandle.GetObject("Pier"));
        first.SetActive(false);
        Assert.Same(second, ReferenceHandle.GetObject("Pier"));
        first.SetActive(true);
        Assert.Same(second, ReferenceHandle.GetObject("Pier"));
        second.Destroy();
        Assert.Same(first, ReferenceHandle.GetObject("Pier"));
        first.Destroy();
        bench.Frames();
        Assert.Null(ReferenceHandle.Get("Pier"));
    }

    [Fact]
    public void ASecondLastingObjectRemovesItself()
    {
        var first = new SceneObject("Music") { new DontDestroy() }.Awaken();
        var second = new SceneObject("Music") { new DontDestroy() }.Awaken();
        bench.Frames();
        Assert.Equal((true, false), (first.Exists(), second.Exists()));
        first.Destroy();
        bench.Frames();
        Assert.True(new SceneObject("Music") { new DontDestroy() }.Awaken().Exists());
    }

    [Theory]
    [InlineData(2160, 1080, 0, 90)]
    [InlineData(2159, 1080, 0, 0)]
    [InlineData(2400, 1080, 0, 100)]
    [InlineData(2400, 1080, 90, 90)]
    public void BothSidesKeepTheSameDistance(int width, int height, float notch, float inset)
    {
        var (min, max) = FitToSafeArea.Fit(new Vector2(width, height), new Rect(notch, 0, width - notch, height));
        Assert.Equal((inset, width - inset), (min.X * width, max.X * width), (a, b) =>
            Math.Abs(a.Item1 - b.Item1) < 0.01f && Math.Abs(a.Item2 - b.Item2) < 0.01f);
        Assert.Equal((0f, 1f), (min.Y, max.Y));
    }

    [Theory]
    [InlineData(0, 0, 1920, 1080, 5, 6)]
    [InlineData(90, 0, 1830, 1080, 70, 6)]
    [InlineData(0, 0, 1920, 1000, 5, 80)]
    [InlineData(0, 40, 1920, 1040, 5, 6)]
    public void WhatANotchWouldCoverMakesWay(float x, float y, float width, float height, float newX, float newY)
    {
        var hack = new NotchedDeviceSafeAreaHack { CheckTopEdge = true, CheckLeftEdge = true, NewPosition = new Vector2(70, 80) };
        Assert.Equal(new Vector2(newX, newY), hack.Avoid(new Vector2(5, 6), new Vector2(1920, 1080), new Rect(x, y, width, height)));
    }

    [Theory]
    [InlineData(300, 200, 280, 100)]
    [InlineData(900, 600, 400, 100)]
    [InlineData(900, 90, 400, 70)]
    public void WhatStretchesEndsAtTheSizeThatItPrefers(float roomWidth, float roomHeight, float width, float height)
    {
        var room = new RectTransform { SizeDelta = new Vector2(50) };
        var panel = new RectTransform().Stretch(10, 10, 10, 10);
        var size = new LayoutElement { PreferredWidth = 400, PreferredHeight = 100 };
        new SceneObject("Room", room)
        {
            new SceneObject("Panel", panel) { size, new ClampRectTransform { LayoutOptions = size } },
        }.Awaken();
        bench.Frames();
        room.SizeDelta = new Vector2(roomWidth, roomHeight);
        bench.Frames();
        Assert.Equal(new Vector2(width, height), panel.Size);
    }

    [Theory]
    [InlineData(0, "Paper", false, true)]
    [InlineData(2, "Card", true, false)]
    [InlineData(4, "Statue", true, false)]
    public void AScenesPartsDependOnTheQualityOfThePicture(int quality, string shown, bool isRich, bool isPlain)
    {
        UserPreferences.Settings.GraphicsQualityIndex = 4;
        SceneObject[] choices = [new("Statue"), new("Paper"), new("Card")];
        var rich = new SceneObject("Rich") { new QualityLevelActive { MinimumQualityPercentForObject = 0.5f } };
        var plain = new SceneObject("Plain")
        {
            new QualityLevelActive { MinimumQualityPercentForObject = 0.5f, ActiveThreshold = QualityLevelActive.ThresholdType.Under },
        };
        new SceneObject("Scene")
        {
            new QualityLevelActiveList { ActiveObjectList = [new(choices[0], 1), new(choices[1], 0), new(choices[2], 0.5f)] },
            choices, rich, plain,
        }.Awaken();
        UserPreferences.Settings.GraphicsQualityIndex = quality;
        Assert.Equal([shown], choices.Where(static choice => choice.ActiveSelf).Select(static choice => choice.Name));
        Assert.Equal((isRich, isPlain), (rich.ActiveSelf, plain.ActiveSelf));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatOnlyDevelopersNeedIsKeptFromPlayers(bool isDestroyed)
    {
        SceneObject owner = new("Owner"), tool = new("Tool"), notice = new("Notice") { ActiveSelf = false };
        var cheats = new SetActiveWithCheats
        {
            ObjectsToHide = [owner, tool], ObjectsToShow = [notice], DoDestroyInsteadOfHide = isDestroyed,
        };
        owner.Add(cheats);
        new SceneObject("Scene") { owner, tool, notice }.Awaken();
        Assert.Equal((true, !isDestroyed, false, true), Look());
        cheats.SetCheatsDisplayActive(true);
        Assert.Equal((true, !isDestroyed, !isDestroyed, false), Look());

        (bool, bool, bool, bool) Look() => (owner.ActiveSelf, tool.Exists(), tool.Exists() && tool.ActiveSelf, notice.ActiveSelf);
    }

    [Fact]
    public void RightClicksShowTwoObjectsInTurnAndThenNeither()
    {
        SceneObject[] compared = [new("Old"), new("New")];
        var toggle = new DebugRightClickObjectToggle { ObjectOne = compared[0], ObjectTwo = compared[1] };
        new SceneObject("Scene") { toggle, compared }.Awaken();
        var seen = new List<string>();
        foreach (var button in new[] { 0, 1, 1, 1 })
        {
            bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.PointerDown, Code: button));
            bench.Frames();
            seen.Add(string.Concat(compared.Where(static one => one.ActiveSelf).Select(static one => one.Name)));
        }
        Assert.Equal(["Old", "New", "", "Old"], seen);
    }

    [Fact]
    public void PicturesShrinkToOnePixelWithoutChangingTheirColour()
    {
        byte[] pixels = [200, 0, 0, 255, 0, 100, 0, 255, 0, 0, 40, 255];
        var levels = MipmapMaker.MakeLevels(new Texture(3, 1, pixels)).ToList();
        Assert.Equal([100, 50, 0, 255], Assert.Single(levels).Pixels);
    }

    [Fact]
    public void AWindowThatGrowsAgainGivesTheRoomBack()
    {
        var area = new RectTransform().Stretch();
        new SceneObject("Area", area) { new FitToSafeArea() }.Awaken();
        bench.Engine.Screen.Resize(2400, 1080);
        Assert.Equal(1 / 24f, area.AnchorMin.X, 5);
        bench.Engine.Screen.Resize(1920, 1080);
        Assert.Equal((Vector2.Zero, Vector2.One), (area.AnchorMin, area.AnchorMax));
    }

    [Theory]
    [InlineData(1080, 1920, 0, 0, 1, 1)]
    [InlineData(1080, 2400, 0, 0.1f, 1, 0.8f)]
    [InlineData(1440, 1920, 0.125f, 0, 0.75f, 1)]
    public void ACameraKeepsItsShapeOnEveryScreen(float width, float height, float x, float y, float w, float h)
    {
        var view = KeepAspectRatio.Fit(width / height, 9f / 16);
        Assert.Equal([x, y, w, h], new[] { view.X, view.Y, view.Width, view.Height }.Select(value => MathF.Round(value, 5)));
    }

    [Fact]
    public void ADecorationIsTintedAndScaledByTheProgress()
    {
        bench.Engine.Templates.Register("PF_Tree", () => new SceneObject("Tree") { new MeshRenderer() });
        var place = SceneObject.Create("Place").AddComponent<MapLitterContainer>();
        place.SetState(MapLitterContainer.State.Future, instant: true, useScales: true);
        Assert.True(place.SetLitterAddress("PF_Tree", randomiseRotation: false));
        bench.Frames();
        Assert.False(place.SetLitterAddress("PF_Tree", randomiseRotation: false));
        var tree = place.MapLitterObject!;
        Assert.Equal((new Vector3(3), new Vector3(0.8f)), (tree.Transform.LocalScale, place.Transform.LocalScale));
        Assert.Equal(0.5f, tree.GetComponent<MeshRenderer>()!.Color.R);
        place.ScaleDelay = 60;
        place.SetState(MapLitterContainer.State.Active, instant: false, useScales: true);
        bench.Frames(12);
        Assert.Equal((1f, Vector3.One), (tree.GetComponent<MeshRenderer>()!.Color.R, place.Transform.LocalScale));
        place.SetLitterAddress("", false);
        Assert.False(tree.Exists());
    }

    [Fact]
    public void NumberedPicturesFollowEachOther()
    {
        var image = new Image();
        new SceneObject("Flame", new RectTransform())
        {
            image, new SpriteAnimationUpdate
            {
                SpriteImage = image, AtlasName = "SA_Flames", SpriteBase = "flame", IconFrameCount = 2, IconFrameRate = 20,
            },
        }.Awaken();
        bench.Frames(3);
        Assert.True(image.OverrideSprite.Exists());
    }
}
