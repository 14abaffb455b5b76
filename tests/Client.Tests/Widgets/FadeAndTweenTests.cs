/*
 * Checks fades of panels, conditions that end a tween, and the scaling of effects. Time moves only
 * through Frames, in steps of an eighth of a second, so the counts of frames decide what has
 * happened.
 */
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class FadeAndTweenTests
{
    readonly Engine engine = new();

    void Frames(int count)
    {
        for (var i = 0; i < count; i++) engine.Frame(0.125f);
    }

    CanvasGroupController Panel(float alpha)
    {
        var group = new CanvasGroup { Alpha = alpha };
        var controller = new CanvasGroupController { CanvasGroup = group };
        new SceneObject("Panel") { group, controller }.Awaken();
        return controller;
    }

    [Fact]
    public void PanelsFadeTogetherAndReportOnce()
    {
        CanvasGroupController[] panels = [Panel(0.25f), Panel(0.75f)];
        Assert.Equal((0.25f, 1f), (panels.GetLowestAlpha(), Array.Empty<CanvasGroupController>().GetLowestAlpha()));
        var calls = 0;
        // Half a second takes four frames: after three nothing is reported, after six the callback
        // has run once for both panels.
        panels.BeginFade(0, 0.5f, () => calls++);
        Frames(3);
        Assert.Equal(0, calls);
        Frames(3);
        Assert.Equal((1, 0f, 0f), (calls, panels[0].Alpha, panels[1].Alpha));

        // The panels take input again while their alpha stays 0.
        panels.Activate(-1);
        Assert.Equal((0f, true), (panels[0].Alpha, panels[0].CanvasGroup!.Interactable));
    }

    [Theory]
    [InlineData(false, TweenStatus.Cancelled, 0f)]
    [InlineData(true, TweenStatus.Finished, 1f)]
    public void AConditionEndsATweenOnceItMoves(bool skips, TweenStatus status, float alpha)
    {
        var panel = Panel(0);
        var asked = 0;
        var tween = engine.Tweens.Start(panel.CanvasGroup!, Tweened.GroupAlpha, 1, 10, new TweenOptions(Delay: 0.5f));
        // Two frames are 0.25 s, within the delay, so nothing is asked. Six are 0.75 s, and the
        // first answer ends the tween, so it is asked once. Skipping jumps to 1, while cancelling
        // leaves the alpha near 0.
        bool Ask() => ++asked > 0;
        if (skips) tween.SkipNowWith(panel, Ask);
        else tween.CancelWith(panel, Ask);
        var wait = tween.WaitUntilDone();
        Frames(2);
        Assert.Equal((0, true), (asked, tween.SafeIsRunning()));
        Frames(4);
        Assert.Equal(1, asked);
        Assert.True(tween.Status.HasFlag(status));
        Assert.Equal(alpha, panel.Alpha, 0.05f);
        Frames(1);
        Assert.False(wait.IsRunning);
    }

    [Fact]
    public void AnEffectWithoutADurationHasItsScaleAtOnce()
    {
        var effect = SceneObject.Create("Effect").AddComponent<ParticleSystem>();
        var calls = 0;
        effect.BeginScale(3, 1, Ease.Linear, () => calls++);
        // A duration of 0 replaces the scaling under way, whose callback is then not called.
        effect.BeginScale(2, 0, Ease.Linear, () => calls++);
        Frames(10);
        Assert.Equal((2f, 1), (effect.Scale, calls));
    }
}
