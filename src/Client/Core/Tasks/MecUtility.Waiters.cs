namespace Ostrevan.Client;

// Tasks that only wait. They are returned unstarted.
public static partial class MecUtility
{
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
        while (request is { complete: false }) yield return Wait.NextFrame;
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
            while (system.Exists() && system.IsAlive(withChildren: false)) yield return Wait.NextFrame;
    }

    public static IEnumerator<Wait> WaitUntilDone(IEnumerable<Animator?>? animators)
    {
        foreach (var animator in animators ?? []) yield return Wait.For(WaitUntilDone(animator));
    }

    /// <summary>Until the state that the animator is in has played once.</summary>
    public static IEnumerator<Wait> WaitUntilDone(Animator? animator)
    {
        while (animator.Exists() && animator.GetState().NormalizedTime < 1) yield return Wait.NextFrame;
    }

    public static IEnumerator<Wait> WaitUntilTrue(Func<bool>? condition)
    {
        if (condition != null) yield return Wait.Until(condition);
    }

    public static IEnumerator<Wait> WaitUntilFalse(Func<bool>? condition)
    {
        if (condition != null) yield return Wait.While(condition);
    }

    /// <summary>Ends a frame after the component is seen active, or gone.</summary>
    public static IEnumerator<Wait> WaitUntilActiveAndEnabled(Component? component)
    {
        while (component.Exists() && !component.IsActiveAndEnabled) yield return Wait.NextFrame;
        yield return Wait.NextFrame;
    }

    public static IEnumerator<Wait> WaitUntilActiveInHierarchyAsync(Component? component) =>
        WaitUntilActiveInHierarchyAsync(component?.Object);

    /// <summary>Ends a frame after the object is seen active, or gone.</summary>
    public static IEnumerator<Wait> WaitUntilActiveInHierarchyAsync(SceneObject? sceneObject)
    {
        while (sceneObject.Exists() && !sceneObject.ActiveInHierarchy) yield return Wait.NextFrame;
        yield return Wait.NextFrame;
    }

    public static IEnumerator<Wait> WaitUntilInactiveAsync(Component? component) => WaitUntilInactiveAsync(component?.Object);

    public static IEnumerator<Wait> WaitUntilInactiveAsync(SceneObject? sceneObject)
    {
        while (sceneObject.Exists() && sceneObject.ActiveInHierarchy) yield return Wait.NextFrame;
    }

    public static IEnumerator<Wait> WaitUntilInactiveSelfAsync(Component? component) => WaitUntilInactiveSelfAsync(component?.Object);

    /// <summary>Until the object's own switch is off; its parents don't count.</summary>
    public static IEnumerator<Wait> WaitUntilInactiveSelfAsync(SceneObject? sceneObject)
    {
        while (sceneObject.Exists() && sceneObject.ActiveSelf) yield return Wait.NextFrame;
    }

    public static IEnumerator<Wait> WaitUntilDestroyedAsync(Component? component) => WaitUntilGone(component);

    public static IEnumerator<Wait> WaitUntilDestroyedAsync(SceneObject? sceneObject) => WaitUntilGone(sceneObject);

    static IEnumerator<Wait> WaitUntilGone(EngineObject? thing)
    {
        while (thing.Exists()) yield return Wait.NextFrame;
    }
}
