namespace Ostrevan.Client;

public delegate void OnEnterStateDelegate();
public delegate void OnUpdateStateDelegate();
public delegate void OnExitStateDelegate();

/// <summary>A menu that is in one of several states, each with what happens when it begins, in every frame, and when it
/// ends. An empty entry does nothing; a number outside the lists is no state.</summary>
public abstract class StateMachineMenu : VyrnMenu
{
    /// <summary>Seconds in the current state.</summary>
    public float StateTimer { get; private set; }

    public abstract int CurrentStateIndex { get; set; }
    public abstract int LastStateIndex { get; set; }
    public abstract OnEnterStateDelegate?[] OnEnterStateFunctions { get; }
    public abstract OnUpdateStateDelegate?[] OnUpdateStateFunctions { get; }
    public abstract OnExitStateDelegate?[] OnExitStateFunctions { get; }

    /// <summary>Also begins the current state anew.</summary>
    public virtual void ChangeState(int newStateIndex)
    {
        OnExitStateFunctions.ElementAtOrDefault(CurrentStateIndex)?.Invoke();
        LastStateIndex = CurrentStateIndex;
        CurrentStateIndex = newStateIndex;
        StateTimer = 0;
        OnEnterStateFunctions.ElementAtOrDefault(newStateIndex)?.Invoke();
    }

    protected override void OnUpdate()
    {
        if (OnUpdateStateFunctions.ElementAtOrDefault(CurrentStateIndex) is not { } update) return;
        StateTimer += Engine.Clock.Delta;
        update();
    }
}
