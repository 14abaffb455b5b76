namespace Ostrevan.Client;

/// <summary>Tells when an animator has played a state.</summary>
public sealed class WaitForAnimatorState : VyrnBehaviour
{
    public Animator? Animator { get; set; }
    public string StateName { get; set; } = "";
    /// <summary>The share of the state that has to pass. With 1 it is also over once the animator has left the state.</summary>
    public float PlayTime { get; init; } = 1;
    /// <summary>Seconds after that.</summary>
    public float Delay { get; init; }
    public int Layer { get; init; }
    public Action? OnStateIdle { get; set; }

    public void Activate()
    {
        if (Animator.Exists()) Engine.Tasks.Start(WaitAsync(Animator), under: Animator.Object);
    }

    IEnumerator<Wait> WaitAsync(Animator animator)
    {
        var hasPlayed = false;
        yield return Wait.NextFrame;
        yield return Wait.Until(() => IsOver(animator, ref hasPlayed), mayLast: true);
        if (Delay > 0) yield return Wait.Seconds(Delay);
        OnStateIdle?.Invoke();
    }

    bool IsOver(Animator animator, ref bool hasPlayed)
    {
        var state = animator.GetState(Layer);
        var isPlaying = state.IsName(StateName);
        hasPlayed |= isPlaying;
        if (animator.IsInTransition(Layer)) return false;
        return isPlaying ? PlayTime <= 0 || state.NormalizedTime >= PlayTime : hasPlayed && PlayTime == 1;
    }
}
