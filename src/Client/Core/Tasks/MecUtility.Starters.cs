namespace Ostrevan.Client;

// Actions that follow a wait. With an owner they don't run once it is gone.
public static partial class MecUtility
{
    public static TaskHandle DoActionAfterCertainAmountOfFrames(int frameAmount, Action action) =>
        DoActionAfterCertainAmountOfFrames(null, frameAmount, action);

    public static TaskHandle DoActionAfterCertainAmountOfFrames(Component? owner, int frameAmount, Action action) =>
        Start(WaitForFrames(frameAmount).Then(action), owner);

    public static TaskHandle DoActionAfterDelay(float delay, Action action) =>
        DoActionAfterDelay(null, delay, action);

    public static TaskHandle DoActionAfterDelay(Component? owner, float delay, Action action) =>
        Start(WaitForSeconds(delay).Then(action), owner);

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

    public static TaskHandle DoActionWhenDone(Component? owner, Animator? animator, IEnumerable<ParticleSystem?>? particles, Action action) =>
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

    public static TaskHandle DoActionWhenTrue(Component? owner, Func<bool>? condition, Action action) =>
        Start(WaitUntilTrue(condition).Then(action), owner);

    public static TaskHandle DoActionWhenFalse(Func<bool>? condition, Action action) => DoActionWhenFalse(null, condition, action);

    public static TaskHandle DoActionWhenFalse(Component? owner, Func<bool>? condition, Action action) =>
        Start(WaitUntilFalse(condition).Then(action), owner);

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
}
