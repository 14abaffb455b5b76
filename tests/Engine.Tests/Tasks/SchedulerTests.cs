namespace Tabletop.Tests.Tasks;

public sealed class SchedulerTests : IDisposable
{
    readonly Bench bench = new();
    readonly List<string> diary = [];

    public void Dispose() => bench.Dispose();

    Scheduler Tasks => bench.Engine.Tasks;

    IEnumerator<Wait> Steps(string name, params Wait[] waits)
    {
        try
        {
            diary.Add(name + 0);
            for (var i = 0; i < waits.Length; i++)
            {
                yield return waits[i];
                diary.Add(name + (i + 1));
            }
        }
        finally
        {
            diary.Add(name + " closed");
        }
    }

    string Diary()
    {
        var text = string.Join(" ", diary);
        diary.Clear();
        return text;
    }

    [Fact]
    public void TheFirstStepRunsInsideTheStartCallAndMetConditionsCostNoFrame()
    {
        var task = Tasks.Start(Steps("a", Wait.Until(() => true), Wait.For(default(TaskHandle)), Wait.For(Steps("n")), Wait.NextFrame));
        Assert.Equal("a0 a1 a2 n0 n closed a3", Diary());
        Assert.True(task.IsRunning);
        bench.Frames();
        Assert.Equal("a4 a closed", Diary());
        Assert.True(task is { IsRunning: false, IsValid: true });
    }

    [Fact]
    public void OneFrameEndsInTheNextFrameAndSecondsFollowTheTimeScale()
    {
        bench.Engine.Steps.Add(FrameStep.Input, () => { if (bench.Engine.Clock.Frame == 1) Tasks.Start(Steps("a", Wait.NextFrame)); });
        bench.Frames();
        Assert.Equal("a0", Diary());
        bench.Frames();
        Assert.Equal("a1 a closed", Diary());

        Tasks.Start(Steps("s", Wait.Seconds(0.25f)));
        Tasks.Start(Steps("r", Wait.Seconds(0.25f)), TaskPhase.RealTime);
        Tasks.Start(Steps("z", Wait.Seconds(0)));
        Diary();
        bench.Engine.Clock.Scale = 0;
        bench.Frames(5);
        Assert.Equal("z1 z closed r1 r closed", Diary());
        bench.Engine.Clock.Scale = 2;
        bench.Frames();
        Assert.Equal("", Diary());
        bench.Frames();
        Assert.Equal("s1 s closed", Diary());
    }

    [Fact]
    public void AWaitThatShouldNotLastIsToldOnceWithTheNameOfWhoWaits()
    {
        var isThere = false;
        var isPressed = false;
        IEnumerator<Wait> LoadAsync()
        {
            yield return Wait.Until(() => isThere);
            yield return Wait.Until(() => isPressed, mayLast: true);
        }
        Tasks.Start(LoadAsync().Then(() => diary.Add("loaded")));
        bench.Frames(19, delta: 1);
        Assert.Null(Tasks.LateWait);
        bench.Frames(9, delta: 1);
        var name = $"{nameof(SchedulerTests)}.{nameof(AWaitThatShouldNotLastIsToldOnceWithTheNameOfWhoWaits)}";
        Assert.Equal($"{name} has waited for 20 s until () => isThere", Tasks.LateWait);
        isThere = true;
        bench.Frames(90, delta: 1);
        Assert.Equal([Tasks.LateWait!], bench.Warnings);
    }

    [Fact]
    public void NobodyWaitsForWhatHasBeenHidden()
    {
        var screen = SceneObject.Create("Screen");
        Tasks.Start(Steps("a", Wait.Until(() => false)), under: screen);
        bench.Frames(15, delta: 1);
        screen.SetActive(false);
        bench.Frames(90, delta: 1);
        screen.SetActive(true);
        bench.Frames(19, delta: 1);
        Assert.Null(Tasks.LateWait);
        bench.Frames(9, delta: 1);
        Assert.NotNull(Tasks.LateWait);
    }

    [Fact]
    public void WhatIsHiddenUntilItIsReadyMayBeLate()
    {
        var screen = SceneObject.Create("Screen");
        screen.SetActive(false);
        Tasks.Start(Steps("a", Wait.Until(() => false)), under: screen);
        bench.Frames(28, delta: 1);
        Assert.NotNull(Tasks.LateWait);
    }

    [Fact]
    public void AGuardThatFailsEndsAWaitForWhatMayNeverCome()
    {
        var isWanted = true;
        var task = Tasks.Start(Steps("a", Wait.For(Steps("n", Wait.Until(() => false)))).While(() => isWanted));
        bench.Frames();
        Assert.True(task.IsRunning);
        isWanted = false;
        bench.Frames();
        Assert.False(task.IsRunning);
        Assert.Equal("a0 n0 n closed a closed", Diary());
    }

    [Fact]
    public void KillingClosesTheBodyReleasesWaitersAndSpreadsToNobody()
    {
        TaskHandle started = default;
        IEnumerator<Wait> Starter()
        {
            started = Tasks.Start(Steps("child", Wait.Seconds(9)));
            yield return Wait.For(started);
        }
        var starter = Tasks.Start(Starter().Then(() => diary.Add("appended")));
        Tasks.Start(Steps("waiter", Wait.For(starter)));
        Diary();
        starter.Kill();
        bench.Frames();
        Assert.Equal("waiter1 waiter closed", Diary());
        Assert.True(started.IsRunning);
        started.Kill();
        Assert.Equal("child closed", Diary());
    }

    [Fact]
    public void ATaskThatKillsItselfFinishesItsStep()
    {
        TaskHandle self = default;
        IEnumerator<Wait> Body()
        {
            yield return Wait.NextFrame;
            self.Kill();
            diary.Add("after kill");
            yield return Wait.NextFrame;
            diary.Add("never");
        }
        self = Tasks.Start(Body());
        bench.Frames(3);
        Assert.Equal("after kill", Diary());
    }

    [Fact]
    public void WhatIsAppendedDoesNotRunWhenATaskKillsItselfInItsLastStep()
    {
        TaskHandle self = default;
        IEnumerator<Wait> Body()
        {
            yield return Wait.NextFrame;
            self.Kill();
        }
        self = Tasks.Start(Body().Then(() => diary.Add("appended")));
        bench.Frames(2);
        Assert.Equal("", Diary());
    }

    [Theory]
    [InlineData(SingleRule.Keep, "a0", true)]
    [InlineData(SingleRule.Replace, "a0 a closed b0", false)]
    [InlineData(SingleRule.Wait, "a0", true)]
    public void ASecondStartWithTheSameKeyFollowsItsRule(SingleRule rule, string expected, bool firstRuns)
    {
        var first = Tasks.StartSingle(Steps("a", Wait.Seconds(0.15f)), "key", rule);
        var second = Tasks.StartSingle(Steps("b", Wait.Seconds(0.15f)), "key", rule);
        Assert.Equal(expected, Diary());
        Assert.Equal(firstRuns, first.IsRunning);
        Assert.Equal(rule == SingleRule.Keep, first == second);
        bench.Frames(3);
        if (rule == SingleRule.Wait) Assert.Equal("a1 a closed b0", Diary());
    }

    [Fact]
    public void DifferentKindsOfTaskAreSingleOnTheSameObjectEach()
    {
        IEnumerator<Wait> Other()
        {
            yield return Wait.Seconds(9);
        }
        var key = SceneObject.Create("key");
        var pausing = key.AddComponent(new Witness("w", []));
        var steps = Tasks.StartSingle(Steps("a", Wait.Seconds(9)).PausedWith(pausing), key);
        var other = Tasks.StartSingle(Other().PausedWith(pausing), key);
        Assert.True(steps.IsRunning && other.IsRunning);
        Tasks.KillUnder(key);
        Assert.False(steps.IsRunning || other.IsRunning);
    }

    [Fact]
    public void ATaskDiesWithTheObjectItRunsUnderAndPausesWithAComponent()
    {
        var component = SceneObject.Create("a").AddComponent(new Witness("w", []));
        var under = Tasks.Start(Steps("under", Wait.NextFrame, Wait.NextFrame), under: component.Object);
        var paused = Tasks.Start(Steps("paused", Wait.NextFrame, Wait.For(Steps("nested", Wait.NextFrame))).PausedWith(component));
        Diary();
        component.Enabled = false;
        bench.Frames(2);
        Assert.Equal("under1 under2 under closed", Diary());
        component.Enabled = true;
        bench.Frames();
        Assert.Equal("paused1 nested0", Diary());
        component.Enabled = false;
        bench.Frames(3);
        Assert.Equal("", Diary());
        component.Object.Destroy();
        bench.Frames();
        Assert.False(under.IsRunning || paused.IsRunning);
    }

    [Fact]
    public void EndOfFrameTasksBeginInThatPhaseAndAFailingTaskEndsAlone()
    {
        IEnumerator<Wait> Failing()
        {
            yield return Wait.NextFrame;
            throw new InvalidOperationException("no luck");
        }
        Tasks.Start(Steps("end", Wait.NextFrame), TaskPhase.EndOfFrame);
        var failing = Tasks.Start(Failing());
        Tasks.Start(Steps("other", Wait.For(failing)));
        Assert.Equal("other0", Diary());
        bench.Frames();
        Assert.Equal("other1 other closed end0", Diary());
        Assert.Contains("no luck", Assert.Single(bench.Errors));
    }
}
