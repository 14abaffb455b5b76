namespace Tabletop;

/// <summary>The components that have a per-frame hook, in the order in which they were enabled. May change while it runs.</summary>
sealed class HookList
{
    readonly List<Component?> components = [];
    readonly Dictionary<Component, int> places = [];
    int gaps;

    public void Add(Component component)
    {
        places[component] = components.Count;
        components.Add(component);
    }

    public void Remove(Component component)
    {
        if (!places.Remove(component, out var place)) return;
        components[place] = null;
        gaps++;
    }

    public void Run(Action<Component> hook)
    {
        CloseGaps();
        var count = components.Count;
        for (var i = 0; i < count; i++)
            if (components[i] is { } component && (component.Hooks & HookState.Started) != 0 && !component.IsDestroyed)
                Lifecycle.RunHook(component, hook);
    }

    void CloseGaps()
    {
        if (gaps == 0) return;
        gaps = 0;
        components.RemoveAll(static component => component == null);
        for (var i = 0; i < components.Count; i++) places[components[i]!] = i;
    }
}
