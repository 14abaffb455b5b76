namespace Tabletop;

/// <summary>The trees whose arrangement is out of date. Reading a size or a place brings them up to date first.</summary>
public sealed class LayoutQueue
{
    readonly List<RectTransform> roots = [];
    readonly HashSet<RectTransform> queued = [];
    bool isFlushing;

    internal LayoutQueue(FrameSteps steps) => steps.Add(FrameStep.Layout, Flush);

    /// <summary>Something that can change the arrangement around this rectangle has changed.</summary>
    public void MarkDirty(RectTransform rectangle)
    {
        if (FindRoot(rectangle) is { } root && queued.Add(root)) roots.Add(root);
    }

    public void Flush()
    {
        if (roots.Count == 0 || isFlushing) return;
        isFlushing = true;
        try
        {
            // What listens to sizes may put more trees in line; a limit ends those that never come to rest.
            for (var i = 0; i < roots.Count && i < 10_000; i++)
            {
                queued.Remove(roots[i]);
                if (roots[i].Exists()) Arranging.Arrange(roots[i]);
            }
        }
        finally
        {
            roots.Clear();
            queued.Clear();
            isFlushing = false;
        }
    }

    /// <summary>The highest rectangle whose arrangement follows from this one: groups and fitters pass changes upwards.</summary>
    static RectTransform? FindRoot(RectTransform rectangle)
    {
        var root = HasController(rectangle) ? rectangle : null;
        for (var at = rectangle.Parent as RectTransform; at != null && HasGroup(at); at = at.Parent as RectTransform) root = at;
        return root;
    }

    static bool HasController(RectTransform rectangle)
    {
        foreach (var component in rectangle.Object.Components)
            if (component is ILayoutController && component.Enabled) return true;
        return false;
    }

    static bool HasGroup(RectTransform rectangle)
    {
        foreach (var component in rectangle.Object.Components)
            if (component is LayoutGroup && component.Enabled) return true;
        return false;
    }
}
