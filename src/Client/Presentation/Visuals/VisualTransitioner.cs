namespace Ostrevan.Client;

/// <summary>Changes one aspect of its targets with the state and the theme.</summary>
public abstract class VisualTransitioner : VyrnBehaviour
{
    public Graphic?[] Targets { get; set; } = [];

    public abstract void DoStateTransition(string theme, VisualStateFlagType state, bool instant);
}

/// <summary>One whose changes wait for the next frame in which it is active. Only the latest one is carried out.</summary>
public abstract class DeferredTransitioner : VisualTransitioner
{
    TaskHandle waiting;

    public sealed override void DoStateTransition(string theme, VisualStateFlagType state, bool instant)
    {
        waiting.Kill();
        waiting = MecUtility.DoActionWhenActiveAndEnabled(this, () => Apply(theme, state, instant));
    }

    protected abstract void Apply(string theme, VisualStateFlagType state, bool instant);
}
