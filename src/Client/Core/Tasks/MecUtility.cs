namespace Ostrevan.Client;

/// <summary>Ready-made tasks: waits for what the game often waits for, and actions that follow them.</summary>
public static class MecUtility
{
    /// <summary>For operations that start nothing.</summary>
    public static readonly TaskHandle InvalidHandle;

    /// <summary>Ends the task at its next step once the owner is gone, so that an action at its end does not run.</summary>
    public static IEnumerator<Wait> CancelIfNull(IEnumerator<Wait> task, Component? owner) => task.While(() => owner.Exists());

    public static IEnumerator<Wait> CancelIfNull(IEnumerator<Wait> task, SceneObject? owner) => task.While(() => owner.Exists());

    /// <summary>Calls the function each frame in place of the component's own update.</summary>
    public static IEnumerator<Wait> EmulateUpdate(Action function, Component component)
    {
        yield return Wait.NextFrame;
        while (component.Exists())
        {
            if (component.IsActiveAndEnabled) function();
            yield return Wait.NextFrame;
        }
    }

    /// <summary>Runs the action every few frames, at least once.</summary>
    public static IEnumerator<Wait> RepeatForFrames(int frameAmount, Action? action, int delayFrames = -1)
    {
        do
        {
            yield return Wait.For(WaitForFrames(delayFrames));
            action?.Invoke();
        }
        while (--frameAmount > 0);
    }

    /// <summary>It lies under the owner's object, too: one that sleeps for long would keep the screen of an owner who is gone.</summary>
    static TaskHandle Start(IEnumerator<Wait> task, Component? owner) => owner.Exists()
        ? Engine.Current.Tasks.Start(CancelIfNull(task, owner), under: owner.Object) : Engine.Current.Tasks.Start(task);

    // A label that counts down to a date.

    /// <summary>In seconds. Waits stand still while the computer sleeps, and dates don't.</summary>
    const float LongestWaitForDate = 2;

    /// <summary>Shows the time that is left; a label has one countdown at a time. One that is over already ends inside the call.</summary>
    /// <param name="dateOffset">How far the server's clock is ahead, in seconds.</param>
    /// <param name="localizationCode">The text around the time, which comes behind the other arguments; none for the time alone. The last
    /// one is when that is where the player lives.</param>
    /// <param name="localizationCodeFormat">The key of the time itself, with {0} for its unit.</param>
    public static TaskHandle BeginUpdateCountdownLabel(Label? label, long expireDate, long dateOffset, Action? onCountdownCompleted,
        string localizationCode = "", Action<TimeSpan>? onCountdownUpdated = null, string localizationCodeFormat = "",
        params object?[]? parameters)
    {
        if (label == null) throw new ArgumentNullException(nameof(label), "[UpdateCountdownLabel] Label is null");
        // An answer may come after its page has been closed.
        if (!label.Exists()) return default;
        var countdown = UpdateCountdownLabelAsync(label, expireDate, dateOffset, onCountdownCompleted,
            localizationCode, onCountdownUpdated, localizationCodeFormat, parameters);
        return Engine.Current.Tasks.StartSingle(CancelIfNull(countdown, label), label.Object, SingleRule.Replace, under: label.Object);
    }

    public static IEnumerator<Wait> UpdateCountdownLabelAsync(Label label, long expireDate, long dateOffset, Action? onCountdownCompleted,
        string localizationCode = "", Action<TimeSpan>? onCountdownUpdated = null, string localizationCodeFormat = "",
        params object?[]? parameters)
    {
        object?[] allParameters = [.. parameters ?? [], null, LocalizationUtility.GetMoment(expireDate - dateOffset, Utc.GetDate())];
        var shown = TimeSpan.MinValue;
        var nextUpdateTime = 0f;
        while (label.Exists())
        {
            var remaining = TimeSpan.FromSeconds(expireDate - (dateOffset + Utc.GetDate()));
            if (remaining != shown)
            {
                var time = LocalizationUtility.GetTimeSpan(remaining, out nextUpdateTime, localizationCodeFormat);
                allParameters[^2] = time;
                if (localizationCode == "") label.Text = time;
                // Without a time there would be a hole in the text.
                else label.SetLocalizedText(remaining > TimeSpan.Zero ? localizationCode : "[SOON]", allParameters);
                shown = remaining;
            }
            onCountdownUpdated?.Invoke(remaining);
            if (remaining <= TimeSpan.Zero) break;
            // Mostly 0, which lasts to the next frame.
            if (nextUpdateTime >= 0) yield return Wait.Seconds(Math.Min(nextUpdateTime, LongestWaitForDate));
        }
        if (label.Exists()) onCountdownCompleted?.Invoke();
    }

    // A list can be filled and scrolled only once it is shown and has its place.

    public static TaskHandle ReloadScrollerWhenActiveInHierarchy(
        Component? owner, ListView? list, bool keepPosition = false, int jumpToIndex = -1) =>
        Start(ReloadScrollerWhenActiveInHierarchyAsync(list, keepPosition, jumpToIndex), owner);

    public static TaskHandle JumpToScrollerDataIndexWhenActiveInHierarchy(
        Component? owner, ListView? list, int dataIndex, Action? jumpComplete = null) =>
        Start(JumpToScrollerDataIndexWhenActiveInHierarchyAsync(list, dataIndex, jumpComplete), owner);

    public static IEnumerator<Wait> ReloadScrollerWhenActiveInHierarchyAsync(
        ListView? list, bool keepPosition = false, int jumpToIndex = -1)
    {
        yield return Wait.While(() => list.Exists() && !list.Object.ActiveInHierarchy, mayLast: true);
        yield return Wait.While(() => list.Exists() && list.Source == null, mayLast: true);
        yield return Wait.NextFrame;
        if (!list.Exists()) yield break;
        if (keepPosition) list.ReloadInPlace();
        else list.Reload();
        if (jumpToIndex >= 0) list.JumpTo(jumpToIndex, viewShare: 0, cellShare: 0);
    }

    public static IEnumerator<Wait> JumpToScrollerDataIndexWhenActiveInHierarchyAsync(
        ListView? list, int dataIndex, Action? jumpComplete = null)
    {
        yield return Wait.For(WaitUntilActiveInHierarchyAsync(list));
        if (list.Exists()) list.JumpTo(dataIndex, viewShare: 0, cellShare: 0, onDone: jumpComplete);
    }

    // Actions that follow a wait. With an owner they don't run once it is gone.

    public static TaskHandle DoActionAfterCertainAmountOfFrames(int frameAmount, Action action) =>
        DoActionAfterCertainAmountOfFrames(null, frameAmount, action);

    public static TaskHandle DoActionAfterCertainAmountOfFrames(Component? owner, int frameAmount, Action action) =>
        Start(WaitForFrames(frameAmount).Then(action), owner);

    public static TaskHandle DoActionAfterDelay(float delay, Action action) =>
        DoActionAfterDelay(null, delay, action);

    public static TaskHandle DoActionAfterDelay(Component? owner, float delay, Action action) =>
        Start(WaitForSeconds(delay).Then(action), owner);

    /// <summary>Acts when the first date that lies ahead has come. Whoever has gone, as before an answer came, waits for none.</summary>
    /// <param name="running">What has waited for one before, and no longer does.</param>
    public static TaskHandle DoActionAtNextDate(Component owner, TaskHandle running, IEnumerable<long> dates, long now, Action action)
    {
        running.Kill();
        var next = dates.Where(date => date > now).DefaultIfEmpty().Min();
        return next > 0 && owner.Exists() ? Start(WaitForDate(Utc.GetDate() + next - now).Then(action), owner) : default;
    }

    /// <summary>By this computer's clock.</summary>
    static IEnumerator<Wait> WaitForDate(long date)
    {
        while (date - Utc.GetDate() is > 0 and var left) yield return Wait.Seconds(Math.Min(left, LongestWaitForDate));
    }

    public static TaskHandle DoActionWhenDone(EditableSyncInfo? request, Action action) =>
        DoActionWhenDone(null, request, action);

    public static TaskHandle DoActionWhenDone(Component? owner, EditableSyncInfo? request, Action action) =>
        Start(WaitUntilDone(request).Then(action), owner);

    public static TaskHandle DoActionWhenDone(TaskHandle? task, Action action) =>
        DoActionWhenDone(null, task, action);

    public static TaskHandle DoActionWhenDone(Component? owner, TaskHandle? task, Action action) =>
        Start(WaitUntilDone(task).Then(action), owner);

    public static TaskHandle DoActionWhenDone(IEnumerable<TaskHandle>? tasks, Action action) =>
        DoActionWhenDone(null, tasks, action);

    public static TaskHandle DoActionWhenDone(Component? owner, IEnumerable<TaskHandle>? tasks, Action action) =>
        Start(WaitUntilDone(tasks).Then(action), owner);

    public static TaskHandle DoActionWhenDone(IEnumerable<TaskHandle?>? tasks, Action action) =>
        DoActionWhenDone(null, tasks, action);

    public static TaskHandle DoActionWhenDone(Component? owner, IEnumerable<TaskHandle?>? tasks, Action action) =>
        Start(WaitUntilDone(tasks).Then(action), owner);

    public static TaskHandle DoActionWhenDone(IEnumerable<ParticleSystem?>? particles, Action action) =>
        DoActionWhenDone(null, particles, action);

    public static TaskHandle DoActionWhenDone(Component? owner, IEnumerable<ParticleSystem?>? particles, Action action) =>
        Start(WaitUntilDone(particles).Then(action), owner);

    public static TaskHandle DoActionWhenDone(IEnumerable<Animator?>? animators, Action action) =>
        DoActionWhenDone(null, animators, action);

    public static TaskHandle DoActionWhenDone(Component? owner, IEnumerable<Animator?>? animators, Action action) =>
        Start(WaitUntilDone(animators).Then(action), owner);

    public static TaskHandle DoActionWhenDone(Animator? animator, Action action) =>
        DoActionWhenDone(null, animator, action);

    public static TaskHandle DoActionWhenDone(Component? owner, Animator? animator, Action action) =>
        Start(WaitUntilDone(animator).Then(action), owner);

    public static TaskHandle DoActionWhenDone(Animator? animator, IEnumerable<ParticleSystem?>? particles, Action action) =>
        DoActionWhenDone(null, animator, particles, action);

    public static TaskHandle DoActionWhenDone(
        Component? owner, Animator? animator, IEnumerable<ParticleSystem?>? particles, Action action) =>
        Start(WaitUntilDone(animator).Then(WaitUntilDone(particles)).Then(action), owner);

    public static TaskHandle DoActionWhenDone(Action action, params TaskHandle?[] tasks) => DoActionWhenDone(null, tasks, action);

    public static TaskHandle DoActionWhenDone(Component? owner, Action action, params TaskHandle?[] tasks) =>
        DoActionWhenDone(owner, tasks, action);

    public static TaskHandle DoActionWhenTrue(Func<bool>? condition, Action action) => Start(WaitUntilTrue(condition).Then(action), null);

    public static TaskHandle DoActionWhenTrue(SceneObject? owner, Func<bool>? condition, Action action)
    {
        var task = WaitUntilTrue(condition).Then(action);
        return Engine.Current.Tasks.Start(owner.Exists() ? CancelIfNull(task, owner) : task);
    }

    public static TaskHandle DoActionWhenTrue(Component? owner, Func<bool>? condition, Action action, bool mayLast = false) =>
        Start(WaitUntilTrue(condition, mayLast).Then(action), owner);

    public static TaskHandle DoActionWhenFalse(Func<bool>? condition, Action action) => DoActionWhenFalse(null, condition, action);

    public static TaskHandle DoActionWhenFalse(Component? owner, Func<bool>? condition, Action action, bool mayLast = false) =>
        Start(WaitUntilFalse(condition, mayLast).Then(action), owner);

    public static TaskHandle DoActionWhenActiveAndEnabled(Component? owner, Action action) =>
        Engine.Current.Tasks.Start(CancelIfNull(WaitUntilActiveAndEnabled(owner).Then(action), owner));

    public static TaskHandle DoActionWhenActiveInHierarchy(Component? owner, Action action) =>
        Engine.Current.Tasks.Start(CancelIfNull(WaitUntilActiveInHierarchyAsync(owner).Then(action), owner));

    public static TaskHandle DoActionWhenActiveInHierarchy(SceneObject? owner, Action action) =>
        Engine.Current.Tasks.Start(CancelIfNull(WaitUntilActiveInHierarchyAsync(owner).Then(action), owner));

    /// <summary>One at a time for a stored handle.</summary>
    /// <param name="owner">Nothing happens while it is disabled, and nothing more once it is gone.</param>
    public static TaskHandle DoActionWhenTrueSingleton(Func<bool>? condition, Action action, TaskHandle key,
        SingleRule collisionBehaviour = SingleRule.Keep, Component? owner = null) =>
        Engine.Current.Tasks.StartSingle(WhenTrue(condition, action, owner), key, collisionBehaviour);

    /// <summary>One at a time for a scene object.</summary>
    public static TaskHandle DoActionWhenTrueSingleton(Func<bool>? condition, Action action, SceneObject key,
        SingleRule collisionBehaviour = SingleRule.Keep, Component? owner = null) =>
        Engine.Current.Tasks.StartSingle(WhenTrue(condition, action, owner), key, collisionBehaviour);

    static IEnumerator<Wait> WhenTrue(Func<bool>? condition, Action action, Component? owner)
    {
        var task = WaitUntilTrue(condition).Then(action);
        return owner == null ? task : task.PausedWith(owner);
    }

    public static TaskHandle RepeatActionForCertainAmountOfFrames(int frameAmount, Action? action, int delayFrames = -1) =>
        RepeatActionForCertainAmountOfFrames(null, frameAmount, action, delayFrames);

    public static TaskHandle RepeatActionForCertainAmountOfFrames(
        Component? owner, int frameAmount, Action? action, int delayFrames = -1) =>
        Start(RepeatForFrames(frameAmount, action, delayFrames), owner);

    // Tasks that only wait. They are returned unstarted.

    /// <summary>Waits at least one frame.</summary>
    public static IEnumerator<Wait> WaitForFrames(int frames)
    {
        do yield return Wait.NextFrame;
        while (--frames > 0);
    }

    /// <summary>Ends at once without a delay.</summary>
    public static IEnumerator<Wait> WaitForSeconds(float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
    }

    public static IEnumerator<Wait> WaitUntilDone(EditableSyncInfo? request)
    {
        yield return Wait.While(() => request is { complete: false });
    }

    public static IEnumerator<Wait> WaitUntilDone(TaskHandle? task)
    {
        if (task is { } handle) yield return Wait.For(handle);
    }

    public static IEnumerator<Wait> WaitUntilDone(IEnumerable<TaskHandle>? tasks)
    {
        foreach (var task in tasks ?? []) yield return Wait.For(task);
    }

    public static IEnumerator<Wait> WaitUntilDone(IEnumerable<TaskHandle?>? tasks)
    {
        foreach (var task in tasks ?? []) yield return Wait.For(task.GetValueOrDefault());
    }

    public static IEnumerator<Wait> WaitUntilDone(IEnumerable<ParticleSystem?>? particles)
    {
        foreach (var system in particles ?? [])
            yield return Wait.While(() => system.Exists() && system.IsAlive(withChildren: false));
    }

    public static IEnumerator<Wait> WaitUntilDone(IEnumerable<Animator?>? animators)
    {
        foreach (var animator in animators ?? []) yield return Wait.For(WaitUntilDone(animator));
    }

    /// <summary>Until the state that the animator is in has played once.</summary>
    public static IEnumerator<Wait> WaitUntilDone(Animator? animator)
    {
        yield return Wait.While(() => animator.Exists() && animator.GetState().NormalizedTime < 1, mayLast: true);
    }

    public static IEnumerator<Wait> WaitUntilTrue(Func<bool>? condition, bool mayLast = false)
    {
        if (condition != null) yield return Wait.Until(condition, mayLast);
    }

    public static IEnumerator<Wait> WaitUntilFalse(Func<bool>? condition, bool mayLast = false)
    {
        if (condition != null) yield return Wait.While(condition, mayLast);
    }

    /// <summary>Ends a frame after the component is seen active, or gone.</summary>
    public static IEnumerator<Wait> WaitUntilActiveAndEnabled(Component? component)
    {
        yield return Wait.While(() => component.Exists() && !component.IsActiveAndEnabled, mayLast: true);
        yield return Wait.NextFrame;
    }

    public static IEnumerator<Wait> WaitUntilActiveInHierarchyAsync(Component? component) =>
        WaitUntilActiveInHierarchyAsync(component?.Object);

    /// <summary>Ends a frame after the object is seen active, or gone.</summary>
    public static IEnumerator<Wait> WaitUntilActiveInHierarchyAsync(SceneObject? sceneObject)
    {
        yield return Wait.While(() => sceneObject.Exists() && !sceneObject.ActiveInHierarchy, mayLast: true);
        yield return Wait.NextFrame;
    }

    public static IEnumerator<Wait> WaitUntilInactiveAsync(Component? component) => WaitUntilInactiveAsync(component?.Object);

    public static IEnumerator<Wait> WaitUntilInactiveAsync(SceneObject? sceneObject)
    {
        yield return Wait.While(() => sceneObject.Exists() && sceneObject.ActiveInHierarchy, mayLast: true);
    }

    public static IEnumerator<Wait> WaitUntilInactiveSelfAsync(Component? component) => WaitUntilInactiveSelfAsync(component?.Object);

    /// <summary>Until the object's own switch is off; its parents don't count.</summary>
    public static IEnumerator<Wait> WaitUntilInactiveSelfAsync(SceneObject? sceneObject)
    {
        yield return Wait.While(() => sceneObject.Exists() && sceneObject.ActiveSelf, mayLast: true);
    }

    public static IEnumerator<Wait> WaitUntilDestroyedAsync(Component? component) => WaitUntilGone(component);

    public static IEnumerator<Wait> WaitUntilDestroyedAsync(SceneObject? sceneObject) => WaitUntilGone(sceneObject);

    static IEnumerator<Wait> WaitUntilGone(EngineObject? thing)
    {
        yield return Wait.While(thing.Exists, mayLast: true);
    }
}
