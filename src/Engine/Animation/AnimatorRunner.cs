namespace Tabletop;

/// <summary>Moves all animators on, in the order in which they were enabled.</summary>
public sealed class AnimatorRunner
{
    readonly List<Animator> animators = [];
    readonly List<Animator> running = [];

    internal AnimatorRunner(FrameSteps steps) => steps.Add(FrameStep.Animation, Run);

    internal void Add(Animator animator) => animators.Add(animator);
    internal void Remove(Animator animator) => animators.Remove(animator);

    /// <summary>Events and behaviours may switch any of them off on the way.</summary>
    void Run()
    {
        running.Clear();
        running.AddRange(animators);
        foreach (var animator in running)
            if (animator.IsActiveAndEnabled) Lifecycle.RunHook(animator, static target => ((Animator)target).AdvanceFrame());
    }
}
