using System.Numerics;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

public sealed class MenuTransitionTests
{
    const float Frame = 1 / 64f;

    readonly Engine engine = new();
    readonly CanvasGroup group = new();
    readonly CanvasGroupController controller = new();
    readonly RectTransform rectangle;

    public MenuTransitionTests()
    {
        controller.CanvasGroup = group;
        var panel = new SceneObject("Panel", new RectTransform()) { group, controller }.Awaken();
        rectangle = (RectTransform)panel.Transform;
        engine.Frame(Frame);
    }

    [Theory]
    [InlineData(0f, 1f, 0.25f)]
    [InlineData(0.5f, 1f, 0.125f)]
    [InlineData(1f, 1f, 0f)]
    public void APartialFadeTakesItsPartOfTheTime(float from, float to, float seconds)
    {
        var fade = Add(new FadeMenuTransition { MenuCanvasController = controller, StartAlpha = from, EndAlpha = to });
        Assert.Equal(seconds, SecondsOf(fade.BeginTransition()), Frame);
        Assert.Equal(to, group.Alpha);
    }

    [Fact]
    public void AFadeStartsFromWhatIsShownAndGoesBack()
    {
        group.Alpha = 0.25f;
        var fade = Add(new FadeMenuTransition { MenuCanvasController = controller, StartAlpha = -1, CanDisableIfNoAlpha = true });

        fade.BeginTransition();
        Assert.Equal(0.25f, group.Alpha);
        SecondsOf(fade.BeginReverseTransition());

        Assert.Equal(0, group.Alpha);
        Assert.False(group.Object.ActiveSelf);
    }

    [Fact]
    public void ASlideMovesBothAnchorsAndKeepsTheInputWaiting()
    {
        var slide = Add(new SlideMenuTransition
        {
            TransformToSlide = rectangle, AnchorMinStart = new(1, 0), AnchorMaxStart = new(2, 1), InputActivationDelay = 0.5f,
            SlideTransitionCurve = Curve.EaseOut,
        });
        var handle = slide.BeginTransition();
        Assert.Equal(new Vector2(1, 0), rectangle.AnchorMin);
        Assert.Equal(0.75f, SecondsOf(handle), 3 * Frame);
        Assert.Equal((Vector2.Zero, Vector2.One), (rectangle.AnchorMin, rectangle.AnchorMax));
        Assert.Equal(Ease.CubicOut, slide.SlideEaseType);
    }

    [Fact]
    public void AGroupLastsAsLongAsItsLongestMember()
    {
        var members = Add(new MenuTransitionGroup
        {
            Transitions =
            [
                Add(new FadeMenuTransition { MenuCanvasController = controller }), null,
                Add(new SlideMenuTransition { TransformToSlide = rectangle, SlideDuration = 0.5f }),
            ],
        });
        Assert.Equal(0.5f, SecondsOf(members.BeginTransition()), 2 * Frame);
    }

    [Fact]
    public void WhatIsSkippedStaysAtItsEnd()
    {
        var image = new Image();
        var picture = new RawImage();
        image.Color = Color.Black;
        new SceneObject("Pictures", new RectTransform()) { Kit.Stretched(image), Kit.Stretched(picture) }.Awaken();
        (MenuTransition Transition, Func<float> Read, float End)[] all =
        [
            (new UiGraphicColorTransition { TargetImage = image }, () => image.Color.R, 1),
            (new RawImageAlphaMenuTransition { rawImageRef = picture }, () => picture.Alpha, 1),
            (new ScaleAndFadeMenuTransition { TransformToScale = rectangle }, () => rectangle.LocalScale.X, 0),
            (new DelayMenuTransition { DelayedTransition = Add(new FadeMenuTransition { MenuCanvasController = controller }) },
                () => group.Alpha, 1),
        ];
        foreach (var (transition, read, end) in all)
        {
            Add(transition).BeginTransition();
            for (var i = 0; i < 4; i++) engine.Frame(Frame);
            Assert.NotEqual(end, read());
            transition.InstantSkip();
            for (var i = 0; i < 4; i++) engine.Frame(Frame);
            Assert.Equal(end, read());
        }
    }

    [Theory]
    [InlineData(0.5f, Curve.EaseInAndOut, 0.5f, 0.5f)]
    [InlineData(1f, Curve.EaseIn, 1f, 1f)]
    [InlineData(2f, Curve.Linear, 2f, 2f)]
    [InlineData(2f, Curve.EaseInAndOut, 1f, 1f)]
    [InlineData(0.5f, Curve.EaseIn, 0.2f, 0.125f)]
    [InlineData(0.5f, Curve.EaseOut, 0.8f, 0.875f)]
    public void CurvesEaseAtTheEndsTheyName(float t, Curve curve, float parametric, float cubic)
    {
        Assert.Equal(parametric, MenuTransition.GetCurveTParametric(t, curve), 1e-5f);
        Assert.Equal(cubic, MenuTransition.GetCurveTCubic(t, curve), 1e-5f);
    }

    [Fact]
    public void AFadeThatIsReplacedNeverCallsBack()
    {
        var called = new List<string>();
        group.Alpha = 1;

        // At full alpha a fade-in is over within the call, and its callback begins the next one.
        controller.BeginFadeInByRate(0.2f, () => controller.BeginFadeOutByRate(0.2f, () => called.Add("out")));
        Assert.True(controller.AlphaCoroutineHandle.IsRunning);
        engine.Frame(Frame);
        controller.SetAlpha(1.5f);
        for (var i = 0; i < 64; i++) engine.Frame(Frame);

        Assert.Equal(1, group.Alpha);
        Assert.Empty(called);
    }

    [Fact]
    public void InputComesBackWhenTheFadeIsOver()
    {
        group.Alpha = 0;
        var fade = controller.BeginSetActivatedStateAndFade(true, 0.3f, onlyRaycasts: true);
        Assert.Equal((true, false), (group.Interactable, group.BlocksRaycasts));
        SecondsOf(fade);
        Assert.Equal((true, true), (group.Interactable, group.BlocksRaycasts));
    }

    static T Add<T>(T transition) where T : MenuTransition
    {
        new SceneObject("Transition") { transition }.Awaken();
        return transition;
    }

    float SecondsOf(TaskHandle task)
    {
        var frames = 0;
        for (; task.IsRunning && frames < 640; frames++) engine.Frame(Frame);
        return frames * Frame;
    }
}
