namespace Tabletop;

/// <summary>A part of a scene object. The hooks run in this order: created, enabled, started, then update and late
/// update each frame, disabled, destroyed. An exception in a hook is logged and ends that hook only.</summary>
public abstract class Component : EngineObject
{
    bool enabled = true;

    /// <summary>The object that holds this component. Null only before the component has been added to one.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public Transform Transform => Object.Transform;
    public RectTransform? Rectangle => Object.Transform as RectTransform;

    /// <summary>The component's own switch.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (this is ILayoutElement or ILayoutController) this.MarkLayoutDirty();
            if (Hooks.Has(HookState.Created) && !IsDestroyed) Lifecycle.Update(this);
        }
    }

    public bool IsActiveAndEnabled => enabled && Object is { ActiveInHierarchy: true } && !IsDestroyed;

    internal HookState Hooks { get; set; }

    /// <summary>Which created hook of the run was this one's.</summary>
    internal int CreationNumber { get; set; }

    protected static Engine Engine => Engine.Current;

    /// <summary>Once, inside the call that brings the object into the scene, before anything else touches it. Objects that
    /// come inactive get it when they are first switched on.</summary>
    protected internal virtual void OnCreated() { }

    /// <summary>At every change to active and enabled, inside the switching call.</summary>
    protected internal virtual void OnEnabled() { }

    /// <summary>Once, before the component's first update, after everything that was created with it.</summary>
    protected internal virtual void OnStarted() { }

    protected internal virtual void OnUpdate() { }
    protected internal virtual void OnLateUpdate() { }
    protected internal virtual void OnDisabled() { }

    /// <summary>At the end of the frame in which the object was destroyed, from the root down.</summary>
    protected internal virtual void OnDestroyed() { }

    /// <summary>The own rectangle has another size; raised while the size is being set.</summary>
    protected internal virtual void OnRectangleChanged() { }

    protected internal virtual void OnParentChanged() { }

    public T? GetComponent<T>() where T : class => Object.GetComponent<T>();

    /// <summary>Where a tree is built, a component stands for the object that holds it.</summary>
    public static implicit operator SceneObject(Component component) => component.Object;

    public override string ToString() => Object == null ? GetType().Name : $"{Object.Name} ({GetType().Name})";
}

[Flags]
enum HookState
{
    None = 0, Created = 1, Enabled = 2, Started = 4, WaitsForStart = 8, Destroyed = 16,
}

static class HookStates
{
    /// <summary>Unlike the runtime's own test it leaves no garbage in any build.</summary>
    public static bool Has(this HookState state, HookState wanted) => (state & wanted) != 0;
}
