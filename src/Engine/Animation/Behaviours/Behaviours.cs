namespace Tabletop;

/// <summary>Counts down, for instance how often a movement still repeats.</summary>
public sealed class DecrementIntOnEnter(string parameterNameToDecrement) : StateBehaviour
{
    public override void OnEnter(Animator animator, string state) =>
        animator.SetInteger(parameterNameToDecrement, animator.GetInteger(parameterNameToDecrement) - 1);
}

public sealed class SetParameterFloatOnStateEnter(string parameterName, float parameterValue) : StateBehaviour
{
    public override void OnEnter(Animator animator, string state) => animator.SetFloat(parameterName, parameterValue);
}

public sealed class SetParameterFloatOnStateExit(string parameterName, float parameterValue) : StateBehaviour
{
    public override void OnExit(Animator animator, string state) => animator.SetFloat(parameterName, parameterValue);
}

/// <summary>Switches the animated object off. Whoever waits for the end of a last movement waits for that.</summary>
public sealed class SetInactiveOnStateEnter : StateBehaviour
{
    public override void OnEnter(Animator animator, string state) => animator.Object.SetActive(false);
}

/// <summary>Takes back a trigger that came too early, so that it does not end the state at once.</summary>
public sealed class ResetTriggerOnEnter(string trigger) : StateBehaviour
{
    public override void OnEnter(Animator animator, string state) => animator.ResetTrigger(trigger);
}

/// <summary>For a group of states: chooses the next break from idling, a random one first and then in turn, and how long the
/// figure idles after it.</summary>
public sealed class IdleBreakStateMachine : StateBehaviour
{
    public string BreakIndexName { get; init; } = "";
    public int BreakCount { get; init; }
    public bool ResetPlayActionParamenter { get; init; }
    public string PlayActionName { get; init; } = "";
    public bool ResetIdleLoopParamenter { get; init; }
    public string IdleLoopName { get; init; } = "";
    /// <summary>From the first number up to, but without, the second.</summary>
    public (int From, int To) IdleLoopRange { get; init; } = (1, 5);

    public override void OnEnter(Animator animator, string machine)
    {
        if (BreakCount <= 1) return;
        var index = animator.GetInteger(BreakIndexName);
        animator.SetInteger(BreakIndexName, index == -1 ? Random.Shared.Next(BreakCount) : (index + 1) % BreakCount);
    }

    public override void OnExit(Animator animator, string machine)
    {
        if (ResetPlayActionParamenter) animator.SetBool(PlayActionName, false);
        if (ResetIdleLoopParamenter) animator.SetInteger(IdleLoopName, Random.Shared.Next(IdleLoopRange.From, IdleLoopRange.To));
    }
}

/// <summary>Calls an operation of the animated object's components with the name of the state.</summary>
public sealed class SendStateOnEnter(string operation) : StateBehaviour
{
    public override void OnEnter(Animator animator, string state) => animator.Object.Send(operation, state);
}
