namespace Ostrevan.Client;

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
