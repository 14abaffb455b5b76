namespace Tabletop;

/// <summary>Runs the hooks of components in their order, and the removal of what has been destroyed.</summary>
public sealed class Lifecycle
{
    static int lastCreation;
    [ThreadStatic] static Stack<List<Component>>? spareLists;

    readonly List<Component> waitingForStart = [];
    readonly HookList updating = new();
    readonly HookList lateUpdating = new();
    readonly List<EngineObject> dying = [];
    readonly List<(double Time, EngineObject Thing)> doomed = [];
    readonly Clock clock;

    internal Lifecycle(FrameSteps steps, Clock clock)
    {
        this.clock = clock;
        steps.Add(FrameStep.Update, RunStarted);
        steps.Add(FrameStep.Update, () => updating.Run(component => component.OnUpdate()));
        steps.Add(FrameStep.Late, () => lateUpdating.Run(component => component.OnLateUpdate()));
    }

    /// <summary>Brings the tree into the scene or shows it again: created hooks of all that is active, parents first, even
    /// when one of them hides the tree on the way; then enabled hooks of what is still to be seen.</summary>
    internal static void Activate(SceneObject root)
    {
        var components = BorrowList();
        CollectActive(root, components);
        foreach (var component in components) Create(component);
        foreach (var component in components) Update(component);
        GiveBack(components);
    }

    internal static void Deactivate(SceneObject root)
    {
        var components = BorrowList();
        CollectEnabled(root, components);
        foreach (var component in components) Update(component);
        GiveBack(components);
    }

    internal static void Create(Component component)
    {
        if (component.Hooks.Has(HookState.Created) || component.IsDestroyed) return;
        component.Hooks |= HookState.Created;
        component.CreationNumber = ++lastCreation;
        RunHook(component, static c => c.OnCreated());
    }

    /// <summary>Runs the enabled or disabled hook when the component's visible state has changed.</summary>
    internal static void Update(Component component)
    {
        var isOn = component.Hooks.Has(HookState.Enabled);
        if (isOn == component.IsActiveAndEnabled || !component.Hooks.Has(HookState.Created)) return;
        if (isOn) Disable(component);
        else Enable(component);
    }

    static void Enable(Component component)
    {
        component.Hooks |= HookState.Enabled;
        var lifecycle = Engine.Current.Lifecycle;
        var hooks = HookTable.Of(component);
        if (hooks.HasUpdate) lifecycle.updating.Add(component);
        if (hooks.HasLateUpdate) lifecycle.lateUpdating.Add(component);
        if ((component.Hooks & (HookState.Started | HookState.WaitsForStart)) == 0)
        {
            component.Hooks |= HookState.WaitsForStart;
            lifecycle.waitingForStart.Add(component);
        }
        RunHook(component, static c => c.OnEnabled());
    }

    static void Disable(Component component)
    {
        component.Hooks &= ~HookState.Enabled;
        var lifecycle = Engine.Current.Lifecycle;
        lifecycle.updating.Remove(component);
        lifecycle.lateUpdating.Remove(component);
        RunHook(component, static c => c.OnDisabled());
    }

    void RunStarted()
    {
        if (waitingForStart.Count == 0) return;
        waitingForStart.Sort(static (a, b) => a.CreationNumber.CompareTo(b.CreationNumber));
        for (var i = 0; i < waitingForStart.Count; i++)
        {
            var component = waitingForStart[i];
            component.Hooks &= ~HookState.WaitsForStart;
            if (!component.IsActiveAndEnabled) continue;
            component.Hooks |= HookState.Started;
            if (HookTable.Of(component).HasStarted) RunHook(component, static c => c.OnStarted());
        }
        waitingForStart.Clear();
    }

    internal void Doom(EngineObject thing, float seconds) => doomed.Add((clock.Time + seconds, thing));

    internal void Bury(EngineObject thing) => dying.Add(thing);

    /// <summary>The end of the frame: runs the last hooks of everything that was destroyed in it.</summary>
    internal void RemoveDestroyed()
    {
        for (var i = doomed.Count - 1; i >= 0; i--)
        {
            if (doomed[i].Time > clock.Time) continue;
            var thing = doomed[i].Thing;
            doomed.RemoveAt(i);
            if (thing is SceneObject sceneObject) sceneObject.Destroy();
            else if (thing is Component component) component.Object.Destroy(component);
        }
        for (var i = 0; i < dying.Count; i++)
        {
            if (dying[i] is SceneObject sceneObject) Remove(sceneObject);
            else Remove((Component)dying[i]);
        }
        dying.Clear();
    }

    static void Remove(SceneObject sceneObject)
    {
        if (!sceneObject.IsDestroyed || sceneObject.InstanceId == 0) return;
        foreach (var component in sceneObject.Components.ToArray()) Remove(component);
        foreach (var child in sceneObject.Transform.Children.ToArray())
            if (child.Object.IsDestroyed) Remove(child.Object);
        sceneObject.Forget();
    }

    static void Remove(Component component)
    {
        if (component.Hooks.Has(HookState.Destroyed)) return;
        if (component.Hooks.Has(HookState.Enabled)) Disable(component);
        var wasCreated = component.Hooks.Has(HookState.Created);
        component.Hooks |= HookState.Destroyed;
        if (wasCreated) RunHook(component, static c => c.OnDestroyed());
        component.Forget();
    }

    /// <summary>Runs a hook once more on all components of an object that have been in the given state.</summary>
    internal static void Repeat(SceneObject sceneObject, HookState reached, Action<Component> hook)
    {
        foreach (var component in sceneObject.Components.ToArray())
            if (component.Hooks.Has(reached) && !component.IsDestroyed) RunHook(component, hook);
    }

    internal static void RepeatDown(SceneObject sceneObject, HookState reached, Action<Component> hook)
    {
        Repeat(sceneObject, reached, hook);
        foreach (var child in sceneObject.Transform.Children.ToArray()) RepeatDown(child.Object, reached, hook);
    }

    /// <summary>Hooks show and hide other trees, so that several lists are in use at a time.</summary>
    static List<Component> BorrowList() => (spareLists ??= []).TryPop(out var list) ? list : [];

    static void GiveBack(List<Component> list)
    {
        list.Clear();
        spareLists!.Push(list);
    }

    static void CollectActive(SceneObject sceneObject, List<Component> into)
    {
        if (!sceneObject.ActiveInHierarchy) return;
        foreach (var component in sceneObject.Components) into.Add(component);
        foreach (var child in sceneObject.Transform.Children) CollectActive(child.Object, into);
    }

    static void CollectEnabled(SceneObject sceneObject, List<Component> into)
    {
        foreach (var component in sceneObject.Components)
            if (component.Hooks.Has(HookState.Enabled)) into.Add(component);
        foreach (var child in sceneObject.Transform.Children) CollectEnabled(child.Object, into);
    }

    internal static void RunHook(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception exception)
        {
            Log.Error($"{component} failed: {exception.Message}", exception);
        }
    }
}
