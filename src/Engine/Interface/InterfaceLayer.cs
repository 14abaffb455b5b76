namespace Tabletop;

/// <summary>All canvases, from the lowest to the topmost, and the walk that draws them.</summary>
public sealed class InterfaceLayer
{
    readonly List<Canvas> canvases = [];
    readonly List<Canvas> sorted = [];
    bool isSorted;
    readonly Engine engine;
    readonly Painter painter;

    internal InterfaceLayer(Engine engine)
    {
        this.engine = engine;
        painter = new Painter(engine.Picture.Interface);
        engine.Steps.Add(FrameStep.Draw, Draw);
        engine.Screen.Changed += (_, _) =>
        {
            foreach (var canvas in canvases.ToArray()) canvas.FitScreen();
        };
    }

    /// <summary>Root canvases and those that override their order, lowest first.</summary>
    public Items<Canvas> Sorted
    {
        get
        {
            if (isSorted) return new Items<Canvas>(sorted);
            isSorted = true;
            sorted.Clear();
            sorted.AddRange(canvases.Where(IsSortedAlone).OrderBy(canvas => canvas.Order));
            return new Items<Canvas>(sorted);
        }
    }

    internal void Sort() => isSorted = false;

    internal void Add(Canvas canvas)
    {
        canvases.Add(canvas);
        Sort();
    }

    internal void Remove(Canvas canvas)
    {
        canvases.Remove(canvas);
        Sort();
    }

    static bool IsSortedAlone(Canvas canvas) => canvas.OverridesOrder || canvas.IsRoot;

    void Draw()
    {
        engine.Picture.Interface.Clear();
        painter.PixelsPerUnit = engine.Screen.PixelsPerUnit;
        foreach (var canvas in Sorted)
        {
            var state = painter.Save();
            InheritAlpha(canvas.Object.Parent);
            Draw(canvas.Object, canvas);
            painter.Restore(state);
        }
    }

    void InheritAlpha(SceneObject? from)
    {
        for (var at = from; at != null; at = at.Parent)
            if (at.GetComponent<CanvasGroup>() is { Enabled: true } group) painter.Alpha *= group.Alpha;
    }

    void Draw(SceneObject at, Canvas canvas)
    {
        if (!at.ActiveInHierarchy) return;
        var state = painter.Save();
        painter.Place(at.Transform.ToWorld);
        foreach (var component in at.Components)
        {
            if (!component.IsActiveAndEnabled) continue;
            if (component is Canvas { OverridesOrder: true } own && own != canvas)
            {
                painter.Restore(state);
                return;
            }
            if (component is CanvasGroup group) painter.Alpha *= group.Alpha;
            else if (component is IDrawModifier modifier) modifier.Modify(painter);
        }
        if (painter.Alpha > 0)
        {
            foreach (var component in at.Components)
                if (component is Graphic graphic && graphic.IsActiveAndEnabled) graphic.Draw(painter);
            foreach (var child in at.Transform.Children) Draw(child.Object, canvas);
        }
        painter.Restore(state);
    }
}
