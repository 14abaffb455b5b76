using System.Numerics;
using Tabletop;
using static Ostrevan.Client.VisualStateFlagType;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class VisualStateTests
{
    readonly Engine engine = new();

    static readonly VisualThemeData<string>[] looks =
    [
        new(Normal, "plain", "Default"),
        new(Highlighted | Pressed, "lit"),
        new(Normal, "gold", "CallToAction"),
        new(Disabled, "grey gold", "CallToAction"),
    ];

    [Theory]
    [InlineData(Normal, "", "plain")]
    [InlineData(Normal, "calltoaction", "gold")]
    [InlineData(Pressed, "", "lit")]
    [InlineData(Pressed, "CallToAction", "lit")]
    [InlineData(Disabled, "CALLTOACTION", "grey gold")]
    [InlineData(Disabled, "Locked", "plain")]
    [InlineData(Selected, "CallToAction", "gold")]
    [InlineData(None, "normal", "plain")]
    public void AThemeFallsBackToTheDefaultOneAndAStateToNormal(VisualStateFlagType state, string theme, string expected) =>
        Assert.Equal(expected, looks.GetThemeData(state, theme));

    [Fact]
    public void AnEntryWithoutAStateServesTheNormalOneOnly()
    {
        VisualThemeData<int>[] entries = [new(None, 1), new(Pressed, 2)];
        Assert.Equal((1, 2, 1), (entries.GetThemeData(Normal, ""), entries.GetThemeData(Pressed, ""), entries.GetThemeData(None, "")));
        Assert.Equal(0, Array.Empty<VisualThemeData<int>>().GetThemeData(Disabled, "Locked"));
    }

    [Fact]
    public void AStatePutOverAButtonHidesItsOwnUntilItIsCleared()
    {
        var image = new Image();
        var colors = new ColorTransitioner
        {
            Targets = [image], Colors = [new(Normal, Color.White), new(Disabled, Color.Black), new(Locked, new Color(1, 0, 0)),
                new(Normal, new Color(0, 1, 0), "Gold")],
        };
        var button = new VyrnButton();
        var controller = new SelectableVisualController { Source = button, Targets = [colors] };
        new SceneObject("Button", new RectTransform()) { image, colors, button, controller }.Awaken();
        Assert.Equal(Color.White, image.Tint);

        button.SetCustomVisualState(Locked, instant: true);
        button.Interactable = false;
        Assert.Equal(new Color(1, 0, 0), image.Tint);
        controller.ClearCustomVisualState(instant: true);
        Assert.Equal(Color.Black, image.Tint);
        button.Interactable = true;
        engine.Frame(0.05f);
        Assert.InRange(image.Tint.R, 0.1f, 0.9f);
        button.SetVisualTheme("gold", instant: true);
        engine.Frame(0.05f);
        Assert.Equal(new Color(0, 1, 0), image.Tint);
    }

    [Fact]
    public void APictureMovesAndGrowsAtOnce()
    {
        var image = new Image();
        VisualTransitioner[] changes =
        [
            new LocalPositionTransitioner { Targets = [image], LocalPositions = [new(Pressed, new Vector3(5, 0, 0))] },
            new LocalScaleTransitioner { Targets = [image], LocalScales = [new(Pressed, new VectorTransition(new Vector3(2)))] },
        ];
        _ = new SceneObject("Picture", new RectTransform()) { image, changes[0], changes[1] }.Awaken();
        foreach (var change in changes) change.DoStateTransition("", Pressed, instant: false);
        for (var frame = 0; frame < 8; frame++) engine.Frame(0.05f);
        Assert.Equal((5, 2), (image.Transform.LocalPosition.X, image.Transform.LocalScale.X));
    }

    [Fact]
    public void OnlyTheLatestMoveIsMadeOnceTheObjectIsActive()
    {
        var image = new Image();
        var places = new LocalPositionTransitioner
        {
            Targets = [image], LocalPositions = [new(Normal, new Vector3(1, 0, 0)), new(Pressed, new Vector3(2, 0, 0))],
        };
        var sceneObject = new SceneObject("Picture", new RectTransform()) { image, places }.Awaken();
        sceneObject.SetActive(false);
        places.DoStateTransition("", Normal, instant: true);
        places.DoStateTransition("", Pressed, instant: true);
        engine.Frame(0.1f);
        Assert.Equal(0, image.Transform.LocalPosition.X);
        sceneObject.SetActive(true);
        engine.Frame(0.1f);
        engine.Frame(0.1f);
        Assert.Equal(2, image.Transform.LocalPosition.X);
    }
}
