using System.Numerics;

namespace Tabletop;

/// <summary>Where children stand in the room that is left: nine places, row by row from the top.</summary>
public enum Anchor
{
    UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight,
}

public record struct Padding(float Left, float Right, float Top, float Bottom)
{
    public Padding(float all) : this(all, all, all, all) { }
    public Padding(float horizontal, float vertical) : this(horizontal, horizontal, vertical, vertical) { }

    public readonly float Along(int axis) => axis == 0 ? Left + Right : Top + Bottom;
}

/// <summary>Places its active children. Switched off, it leaves them where they are; switched on, it takes them back.</summary>
public abstract class LayoutGroup : Component, ILayoutController, ILayoutElement
{
    Padding padding;
    Anchor childAlignment;

    public Padding Padding { get => padding; set => Set(ref padding, value); }
    public Anchor ChildAlignment { get => childAlignment; set => Set(ref childAlignment, value); }
    public virtual int LayoutPriority => 0;

    public abstract void Arrange(int axis);
    public abstract float GetMinimum(int axis);
    public abstract float GetPreferred(int axis);
    public abstract float GetFlexible(int axis);

    protected internal override void OnEnabled() => this.MarkLayoutDirty();

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        this.MarkLayoutDirty();
    }

    protected PlacedChildren GetChildren() => new(Transform);

    /// <summary>0 at the left or top, 0.5 in the middle, 1 at the right or bottom.</summary>
    protected float Alignment(int axis) => (axis == 0 ? (int)childAlignment % 3 : (int)childAlignment / 3) * 0.5f;

    /// <summary>Puts a child at a distance from the left or top edge.</summary>
    protected static void Place(RectTransform child, int axis, float start, float size) => child.Drive(axis, start, size);

    protected Vector2 Room => Rectangle!.Size;
}

/// <summary>The children that a group places, in their order. Each walk looks anew and leaves no garbage.</summary>
public readonly struct PlacedChildren(Transform parent)
{
    public int Count
    {
        get
        {
            var count = 0;
            foreach (var _ in this) count++;
            return count;
        }
    }

    public Walk GetEnumerator() => new(parent.Children.GetEnumerator());

    static bool IsPlaced(Transform child)
    {
        if (child is not RectTransform || !child.Object.ActiveSelf) return false;
        foreach (var component in child.Object.Components)
            if (component is LayoutElement { IgnoresLayout: true, Enabled: true }) return false;
        return true;
    }

    public struct Walk(Items<Transform>.Walk all)
    {
        public readonly RectTransform Current => (RectTransform)all.Current;

        public bool MoveNext()
        {
            while (all.MoveNext())
                if (IsPlaced(all.Current)) return true;
            return false;
        }
    }
}
