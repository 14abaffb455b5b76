namespace Tabletop;

public enum TaskPhase
{
    Update, Late,
    /// <summary>Once the cameras have moved, for what keeps to a place in their picture.</summary>
    AfterCameras,
    /// <summary>The first step, too, waits for this phase of the same frame.</summary>
    EndOfFrame,
    /// <summary>Ten times a second.</summary>
    Slow,
    /// <summary>Counts unscaled seconds.</summary>
    RealTime,
}

/// <summary>What becomes of a new start while the task with the same key runs.</summary>
public enum SingleRule
{
    /// <summary>The new start is dropped; the running task's handle is returned.</summary>
    Keep,
    /// <summary>The running task is killed.</summary>
    Replace,
    /// <summary>The new task waits until the old one has ended.</summary>
    Wait,
}

/// <summary>Runs long work as iterators, in the order in which it was started. A task's first step runs inside the start call.</summary>
public sealed class Scheduler
{
    const double SlowPeriod = 0.1;

    readonly Clock clock;
    readonly List<GameTask>[] tasks = [.. Enum.GetValues<TaskPhase>().Select(_ => new List<GameTask>())];
    readonly Dictionary<object, GameTask> singles = [];
    double nextSlowTick;
    int slowTicks;

    /// <summary>The last wait that should have ended long ago: who waits, and for what.</summary>
    public string? LateWait { get; private set; }

    internal Scheduler(FrameSteps steps, Clock clock)
    {
        this.clock = clock;
        steps.Add(FrameStep.Update, () => Run(TaskPhase.Update));
        steps.Add(FrameStep.Update, () => Run(TaskPhase.RealTime));
        steps.Add(FrameStep.Update, RunSlow);
        steps.Add(FrameStep.Late, () => Run(TaskPhase.Late));
        steps.Add(FrameStep.Layout, () => Run(TaskPhase.AfterCameras));
        steps.Add(FrameStep.End, () => Run(TaskPhase.EndOfFrame));
    }

    /// <param name="under">The task dies with this object.</param>
    public TaskHandle Start(IEnumerator<Wait> body, TaskPhase phase = TaskPhase.Update, SceneObject? under = null, string? tag = null) =>
        Begin(new GameTask(body, phase, under, tag));

    /// <summary>Starts a task of which only one may run for a key: a text, or a scene object, which keeps tasks of different
    /// kinds apart. The key is no owner; <paramref name="under"/> is.</summary>
    public TaskHandle StartSingle(IEnumerator<Wait> body, object key, SingleRule rule = SingleRule.Replace,
        TaskPhase phase = TaskPhase.Update, SceneObject? under = null, string? tag = null)
    {
        var fullKey = key is EngineObject ? (key, WrappedBody.KindOf(body)) : key;
        if (singles.TryGetValue(fullKey, out var running) && !running.HasEnded)
        {
            if (rule == SingleRule.Keep)
            {
                body.Dispose();
                return new TaskHandle(running);
            }
            if (rule == SingleRule.Replace) running.Kill();
            else body = body.After(new TaskHandle(running));
        }
        var task = new GameTask(body, phase, under, tag) { Key = key };
        singles[fullKey] = task;
        return Begin(task);
    }

    /// <summary>The same for a stored handle as the key.</summary>
    public TaskHandle StartSingle(IEnumerator<Wait> body, TaskHandle running, SingleRule rule = SingleRule.Replace,
        TaskPhase phase = TaskPhase.Update, SceneObject? under = null, string? tag = null)
    {
        if (running.IsRunning)
        {
            if (rule == SingleRule.Keep)
            {
                body.Dispose();
                return running;
            }
            if (rule == SingleRule.Replace) running.Kill();
            else body = body.After(running);
        }
        return Start(body, phase, under, tag);
    }

    public int Count(string tag) => tasks.Sum(phase => phase.Count(task => task.Tag == tag && !task.HasEnded));

    public void KillTagged(string tag) => KillAll(task => task.Tag == tag);

    /// <summary>Ends the tasks that run under the object, and those that have it as their key.</summary>
    public void KillUnder(SceneObject sceneObject) => KillAll(task => task.Under == sceneObject || task.Key == (object)sceneObject);

    void KillAll(Predicate<GameTask> which)
    {
        foreach (var phase in tasks)
            foreach (var task in phase.FindAll(which)) task.Kill();
    }

    TaskHandle Begin(GameTask task)
    {
        tasks[(int)task.Phase].Add(task);
        if (task.Phase != TaskPhase.EndOfFrame) task.Begin(Now(task.Phase));
        return new TaskHandle(task);
    }

    void Run(TaskPhase phase)
    {
        var running = tasks[(int)phase];
        if (running.Count == 0) return;
        var now = Now(phase);
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            if (!running[i].Continue(now)) continue;
            if (running[i].FindLateWait(now) is { } late) Log.Warning(LateWait = late);
            running[kept++] = running[i];
        }
        running.RemoveRange(kept, running.Count - kept);
    }

    void RunSlow()
    {
        if (clock.RealTime < nextSlowTick) return;
        nextSlowTick = clock.RealTime + SlowPeriod;
        slowTicks++;
        Run(TaskPhase.Slow);
        ForgetEndedSingles();
    }

    void ForgetEndedSingles()
    {
        foreach (var (key, task) in singles)
            if (task.HasEnded) singles.Remove(key);
    }

    Moment Now(TaskPhase phase) => phase switch
    {
        TaskPhase.Slow => new Moment(slowTicks, clock.Time),
        TaskPhase.RealTime => new Moment(clock.Frame, clock.RealTime),
        _ => new Moment(clock.Frame, clock.Time),
    };
}
