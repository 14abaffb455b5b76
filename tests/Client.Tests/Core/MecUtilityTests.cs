using Reltor;
using Tabletop;

namespace Ostrevan.Client.Tests.Core;

public sealed class MecUtilityTests
{
    readonly Engine engine = new();
    readonly List<int> calls = [];
    int frame;

    void Call() => calls.Add(frame);

    void Frames(int count, float delta = 0.1f)
    {
        for (var i = 0; i < count; i++)
        {
            frame++;
            engine.Frame(delta);
        }
    }

    [Theory]
    [InlineData(-5, 1)]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(3, 3)]
    public void AnActionWaitsAtLeastOneFrame(int frames, int expected)
    {
        MecUtility.DoActionAfterCertainAmountOfFrames(frames, Call);
        Frames(6);
        Assert.Equal([expected], calls);
    }

    [Fact]
    public void WhatIsOverAlreadyActsInsideTheCall()
    {
        MecUtility.DoActionAfterDelay(0, Call);
        MecUtility.DoActionWhenDone((EditableSyncInfo?)null, Call);
        MecUtility.DoActionWhenDone(new EditableSyncInfo(1, "Ping", false, (_, _) => { }) { complete = true }, Call);
        MecUtility.DoActionWhenDone(Call, null, MecUtility.InvalidHandle);
        MecUtility.DoActionWhenTrue(null, Call);
        Assert.Equal([0, 0, 0, 0, 0], calls);
    }

    [Fact]
    public void SeveralTasksAreWaitedForUntilTheLastHasEnded()
    {
        TaskHandle[] tasks = [engine.Tasks.Start(MecUtility.WaitForFrames(4)), engine.Tasks.Start(MecUtility.WaitForFrames(2))];
        MecUtility.DoActionWhenDone(tasks, Call);
        Frames(6);
        Assert.Equal([4], calls);
    }

    [Fact]
    public void AnActionDoesNotOutliveItsOwner()
    {
        var owner = SceneObject.Create("Owner").AddComponent<Owner>();
        var task = MecUtility.DoActionAfterDelay(owner, 0.5f, Call);
        Frames(1);
        owner.Object.Destroy();
        Frames(8);
        Assert.False(task.IsRunning);
        MecUtility.DoActionWhenActiveAndEnabled(null, Call);
        Frames(3);
        Assert.Empty(calls);
    }

    [Fact]
    public void AnActionWaitsUntilItsOwnerIsShownAndAFrameLonger()
    {
        var shown = SceneObject.Create("Owner");
        MecUtility.DoActionWhenActiveInHierarchy(shown, Call);
        var hidden = SceneObject.Create("Hidden").AddComponent<Owner>();
        hidden.Object.SetActive(false);
        MecUtility.DoActionWhenActiveAndEnabled(hidden, Call);
        Frames(3);
        Assert.Equal([1], calls);
        hidden.Object.SetActive(true);
        Frames(3);
        Assert.Equal([1, 5], calls);
    }

    /// <summary>Answers also come to menus that have been closed, and a clock that starts itself again would never end.</summary>
    [Fact]
    public void WhoeverHasGoneWaitsForNoDate()
    {
        var owner = SceneObject.Create("Owner").AddComponent<Owner>();
        owner.Object.Destroy();
        Frames(1);
        Assert.False(MecUtility.DoActionAtNextDate(owner, running: default, [1], now: 0, Call).IsRunning);
    }

    [Fact]
    public void NothingCountsDownOnALabelThatHasGone()
    {
        var label = SceneObject.Create("Label").AddComponent<Label>();
        label.Object.Destroy();
        Frames(1);
        Assert.False(MecUtility.BeginUpdateCountdownLabel(label, Utc.GetDate() + 30, 0, Call).IsRunning);
    }

    [Theory]
    [InlineData(3, 2, new[] { 2, 4, 6 })]
    [InlineData(3, -1, new[] { 1, 2, 3 })]
    [InlineData(0, -1, new[] { 1 })]
    public void AnActionIsRepeatedEveryFewFrames(int times, int delay, int[] expected)
    {
        MecUtility.RepeatActionForCertainAmountOfFrames(times, Call, delay);
        Frames(9);
        Assert.Equal(expected, calls);
    }

    [Fact]
    public void AnEmulatedUpdateFollowsItsComponent()
    {
        var owner = SceneObject.Create("Owner").AddComponent<Owner>();
        owner.Enabled = false;
        var task = engine.Tasks.Start(MecUtility.EmulateUpdate(Call, owner));
        Frames(2);
        owner.Enabled = true;
        Frames(2);
        owner.Object.Destroy();
        Frames(2);
        Assert.Equal([3, 4], calls);
        Assert.False(task.IsRunning);
    }

    [Fact]
    public void ASecondTaskWithTheSameKeyIsDroppedOrTakesOver()
    {
        var key = SceneObject.Create("Key");
        var isReady = false;
        MecUtility.DoActionWhenTrueSingleton(() => isReady, () => calls.Add(1), key);
        MecUtility.DoActionWhenTrueSingleton(() => isReady, () => calls.Add(2), key);
        isReady = true;
        Frames(2);
        isReady = false;
        MecUtility.DoActionWhenTrueSingleton(() => isReady, () => calls.Add(3), key);
        MecUtility.DoActionWhenTrueSingleton(() => isReady, () => calls.Add(4), key, SingleRule.Replace);
        isReady = true;
        Frames(2);
        Assert.Equal([1, 4], calls);
    }

    sealed class Owner : Component;
}
