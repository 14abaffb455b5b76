using System.Numerics;

namespace Tabletop.Tests.Tweens;

public sealed class TweenTests : IDisposable
{
    readonly Bench bench = new();
    readonly Transform target = SceneObject.Create("target").Transform;
    readonly List<string> diary = [];

    public void Dispose() => bench.Dispose();

    Tween Move(float to, float duration, TweenOptions? options = null) =>
        bench.Engine.Tweens.Start(target, Tweened.LocalPosition, new Vector3(to, 0, 0), duration, options);

    TweenOptions Noting(string name, float delay = 0) =>
        new(Delay: delay, OnStart: () => diary.Add(name + " start"), OnDone: () => diary.Add(name + " done"));

    [Fact]
    public void ADelayedFollowUpCutsTheFirstOneShortOnlyWhenItBegins()
    {
        var first = Move(10, 1, Noting("a"));
        var second = Move(0, 0.2f, Noting("b", delay: 0.5f));
        bench.Frames(4);
        Assert.Equal(4, target.LocalPosition.X, 4);
        Assert.Equal((TweenStatus.Running, TweenStatus.Delayed), (first.Status, second.Status));
        bench.Frames(4);
        Assert.Equal((TweenStatus.Cancelled, TweenStatus.Finished), (first.Status, second.Status));
        Assert.Equal(["a start", "b start", "b done"], diary);
    }

    [Fact]
    public void WhatIsReplacedInItsLastFrameDoesNotStartItsFollowUp()
    {
        void Swing() => Move(5, 0.1f, new TweenOptions(OnDone: Swing));
        Swing();
        var next = Move(0, 1);
        bench.Frames(10);
        Assert.Equal((TweenStatus.Finished, 0f), (next.Status, target.LocalPosition.X));
    }

    [Fact]
    public void BothAnchorsSlideTogetherAndAnEndlessSwingFinishesAtItsEnd()
    {
        var place = new RectTransform().Stretch();
        _ = new SceneObject("panel", place).Awaken();
        var swing = bench.Engine.Tweens.Start(
            place, Tweened.Anchors, (new Vector2(1, 0), new Vector2(2, 1)), 1, new TweenOptions(Loop: TweenLoop.PingPong));
        bench.Frames(5);
        Assert.Equal((0.5f, 1.5f), (place.AnchorMin.X, place.AnchorMax.X));
        swing.Finish();
        Assert.Equal((1f, 2f), (place.AnchorMin.X, place.AnchorMax.X));
    }

    [Fact]
    public void FinishJumpsToTheEndOutOfTheDelayAndStopLeavesTheValue()
    {
        Move(10, 1, Noting("a", delay: 5)).Finish();
        Assert.Equal(10, target.LocalPosition.X);
        var stopped = Move(20, 1, Noting("b"));
        bench.Frames();
        stopped.Stop();
        bench.Frames(20);
        Assert.Equal(11, target.LocalPosition.X, 3);
        Assert.Equal(["a start", "a done", "b start"], diary);
    }

    [Fact]
    public void ADestroyedTargetCancelsAndALengthOfZeroIsDoneInTheNextFrame()
    {
        Move(5, 0, Noting("zero"));
        bench.Frames();
        Assert.Equal(5, target.LocalPosition.X);
        var tween = Move(6, 1);
        target.Object.Destroy();
        bench.Frames();
        Assert.Equal(TweenStatus.Cancelled, tween.Status);
        Assert.Empty(bench.Errors);
    }

    [Fact]
    public void PingPongComesBackAndAnglesGoTheShortWay()
    {
        Move(10, 1, new TweenOptions(Loop: TweenLoop.PingPong));
        bench.Frames(15);
        Assert.Equal(5, target.LocalPosition.X, 3);
        target.LocalAngles = new(0, 0, 350);
        bench.Engine.Tweens.Start(target, Tweened.LocalAngles, new Vector3(0, 0, 10), 1);
        bench.Frames(5);
        Assert.Equal(0, MathF.IEEERemainder(target.LocalAngles.Z, 360), 2);
    }

    [Fact]
    public void EveryEaseStartsAtTheStartAndEndsAtTheEnd()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.InRange(ease.At(0.001f), -0.05f, 0.05f);
            Assert.InRange(ease.At(0.999f), ease == Ease.Punch ? -0.05f : 0.94f, ease == Ease.Punch ? 0.05f : 1.05f);
        }
        Assert.True(Ease.BackOut.At(0.7f) > 1);
    }
}
