namespace Tabletop;

/// <summary>What happens when a state, or a group of states, is entered or left.</summary>
public abstract class StateBehaviour
{
    public virtual void OnEnter(Animator animator, string state) { }
    public virtual void OnExit(Animator animator, string state) { }
}
