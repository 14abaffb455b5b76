namespace Ostrevan.Client;

/// <summary>Ready-made tasks: waits for what the game often waits for, and actions that follow them.</summary>
public static partial class MecUtility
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

    static TaskHandle Start(IEnumerator<Wait> task, Component? owner) =>
        Engine.Current.Tasks.Start(owner.Exists() ? CancelIfNull(task, owner) : task);
}
