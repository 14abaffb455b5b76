namespace Ostrevan.Client;

/// <summary>Plays another transition after a while.</summary>
public sealed class DelayMenuTransition : MenuTransition
{
    TaskHandle activeTransitionHandle;

    public MenuTransition? DelayedTransition { get; set; }
    public float Delay { get; set; }

    public override TaskHandle BeginTransition()
    {
        if (DelayedTransition is not { } next) throw new InvalidOperationException("No transition to delay??");
        activeTransitionHandle.Kill();
        return activeTransitionHandle = Engine.Tasks.Start(RunAsync(next));
    }

    public override void InstantReset()
    {
        activeTransitionHandle.Kill();
        DelayedTransition?.InstantReset();
    }

    public override void InstantSkip()
    {
        activeTransitionHandle.Kill();
        DelayedTransition?.InstantSkip();
    }

    public override void KillTransition()
    {
        activeTransitionHandle.Kill();
        DelayedTransition?.KillTransition();
    }

    IEnumerator<Wait> RunAsync(MenuTransition next)
    {
        next.InstantReset();
        if (Delay > 0) yield return Wait.Seconds(Delay);
        // Its menu may have closed meanwhile.
        if (next.Exists()) yield return Wait.For(next.BeginTransition());
    }
}

/// <summary>Plays several at once and lasts as long as the longest.</summary>
public sealed class MenuTransitionGroup : MenuTransition
{
    readonly List<TaskHandle> transitionHandles = [];
    TaskHandle transitionHandle;

    public MenuTransition?[] Transitions { get; set; } = [];

    public override TaskHandle BeginTransition()
    {
        KillTransition();
        return transitionHandle = Engine.Tasks.Start(RunAsync());
    }

    public override void InstantReset()
    {
        foreach (var transition in Transitions) transition?.InstantReset();
    }

    public override void InstantSkip()
    {
        foreach (var transition in Transitions) transition?.InstantSkip();
    }

    public override void KillTransition()
    {
        transitionHandle.Kill();
        foreach (var transition in Transitions) transition?.KillTransition();
        foreach (var handle in transitionHandles) handle.Kill();
        transitionHandles.Clear();
    }

    IEnumerator<Wait> RunAsync()
    {
        foreach (var transition in Transitions)
            if (transition.Exists()) transitionHandles.Add(transition!.BeginTransition());
        foreach (var handle in transitionHandles.ToArray()) yield return Wait.For(handle);
    }
}
