using System.Numerics;

namespace Tabletop;

/// <summary>The root of an interface tree. Its rectangle is the screen; canvases are drawn and hit by their order.
/// A canvas inside another one follows the tree unless it overrides its order.</summary>
public sealed class Canvas : Component
{
    int order;
    bool overridesOrder;

    public int Order
    {
        get => order;
        set
        {
            order = value;
            if (Object?.Scene != null) Engine.Interface.Sort();
        }
    }

    /// <summary>Lets a nested canvas leave its place in the tree and be sorted among the root canvases.</summary>
    public bool OverridesOrder
    {
        get => overridesOrder;
        set
        {
            overridesOrder = value;
            if (Object?.Scene != null) Engine.Interface.Sort();
        }
    }

    /// <summary>Off, nothing on this canvas takes hits.</summary>
    public bool TakesHits { get; set; } = true;

    public bool IsRoot => Object.Parent?.GetComponentInParent<Canvas>() == null;

    protected internal override void OnEnabled()
    {
        Engine.Interface.Add(this);
        FitScreen();
    }

    protected internal override void OnParentChanged() => Engine.Interface.Sort();

    protected internal override void OnDisabled() => Engine.Interface.Remove(this);

    /// <summary>Lays the lower left corner at the origin, so that world units are canvas units of the screen.</summary>
    internal void FitScreen()
    {
        if (Object.Parent != null || Rectangle is not { } rectangle) return;
        var size = new Vector2(Engine.Screen.Width, Engine.Screen.Height);
        rectangle.SizeDelta = size;
        rectangle.LocalPosition = new Vector3(size * rectangle.Pivot, 0);
    }
}
