using System.Numerics;
using System.Runtime.CompilerServices;

namespace Tabletop;

/// <summary>A transform with a rectangle: anchored between two points of the parent's rectangle (0 to 1), with a size of
/// its own on top. Sizes are right whenever they are asked, also below hidden objects.</summary>
public sealed class RectTransform : Transform
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f);
    Vector2 anchoredPosition, sizeDelta = new(100);
    float depth;
    Vector2 size, toldSize, anchorPoint;
    bool isResized = true, hasListeners;

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }
    /// <summary>The pivot's distance from its place between the anchors.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => Set(ref anchoredPosition, value); }
    /// <summary>The size beyond the room between the anchors.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>The lower left corner's distance from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            var upper = OffsetMax;
            SizeDelta = upper - value;
            AnchoredPosition = value + sizeDelta * pivot;
        }
    }

    /// <summary>The upper right corner's distance from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var lower = OffsetMin;
            SizeDelta = value - lower;
            AnchoredPosition = lower + sizeDelta * pivot;
        }
    }

    /// <summary>The rectangle in own coordinates; the pivot lies at their origin.</summary>
    public Rect Rect
    {
        get
        {
            var current = Size;
            return new Rect(-current.X * pivot.X, -current.Y * pivot.Y, current.X, current.Y);
        }
    }

    public Vector2 Size
    {
        get
        {
            if (Object is { Scene: not null }) Engine.Layout.Flush();
            Measure();
            return size;
        }
    }

    public float Width => Size.X;
    public float Height => Size.Y;

    public override Vector3 LocalPosition
    {
        get
        {
            if (Object is { Scene: not null }) Engine.Layout.Flush();
            Measure();
            return new Vector3(anchorPoint + anchoredPosition, depth);
        }
        set
        {
            Measure();
            if (depth != value.Z)
            {
                depth = value.Z;
                MarkMoved();
            }
            AnchoredPosition = new Vector2(value.X, value.Y) - anchorPoint;
        }
    }

    /// <summary>Gives one axis (0 width, 1 height) a size, whatever the anchors are.</summary>
    public void SetSize(int axis, float value)
    {
        var room = ParentRect.Size * (anchorMax - anchorMin);
        SizeDelta = axis == 0 ? sizeDelta with { X = value - room.X } : sizeDelta with { Y = value - room.Y };
    }

    public void SetSize(Vector2 value) => SizeDelta = value - ParentRect.Size * (anchorMax - anchorMin);

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var rect = Rect;
        var toWorld = ToWorld;
        corners[0] = Vector3.Transform(new Vector3(rect.X, rect.Y, 0), toWorld);
        corners[1] = Vector3.Transform(new Vector3(rect.X, rect.Top, 0), toWorld);
        corners[2] = Vector3.Transform(new Vector3(rect.Right, rect.Top, 0), toWorld);
        corners[3] = Vector3.Transform(new Vector3(rect.Right, rect.Y, 0), toWorld);
    }

    /// <summary>Fills the parent's rectangle, less the given margins.</summary>
    public RectTransform Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        OffsetMin = new Vector2(left, bottom);
        OffsetMax = new Vector2(-right, -top);
        return this;
    }

    Rect ParentRect
    {
        get
        {
            if (Parent is not RectTransform parent) return default;
            parent.Measure();
            return new Rect(-parent.size.X * parent.pivot.X, -parent.size.Y * parent.pivot.Y, parent.size.X, parent.size.Y);
        }
    }

    internal void Measure()
    {
        if (!isResized) return;
        isResized = false;
        var parent = ParentRect;
        size = parent.Size * (anchorMax - anchorMin) + sizeDelta;
        anchorPoint = parent.Min + parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
    }

    internal float OwnSize(int axis)
    {
        Measure();
        return axis == 0 ? size.X : size.Y;
    }

    /// <summary>For layout groups: puts one axis at a distance from the parent's left or top edge.</summary>
    internal void Drive(int axis, float start, float length)
    {
        var edge = axis == 0 ? 0f : 1f;
        var place = axis == 0 ? start + length * pivot.X : -start - length * (1 - pivot.Y);
        Change(With(anchorMin, axis, edge), With(anchorMax, axis, edge), With(anchoredPosition, axis, place),
            With(sizeDelta, axis, length));
    }

    /// <summary>For fitters: gives one axis a size and leaves the place alone.</summary>
    internal void DriveSize(int axis, float length)
    {
        var room = ParentRect.Size * (anchorMax - anchorMin);
        Change(anchorMin, anchorMax, anchoredPosition, With(sizeDelta, axis, length - (axis == 0 ? room.X : room.Y)));
    }

    void Change(Vector2 newMin, Vector2 newMax, Vector2 newPosition, Vector2 newDelta)
    {
        if (anchorMin == newMin && anchorMax == newMax && anchoredPosition == newPosition && sizeDelta == newDelta) return;
        anchorMin = newMin;
        anchorMax = newMax;
        anchoredPosition = newPosition;
        sizeDelta = newDelta;
        MarkResized();
        MarkMoved();
        TellSize();
    }

    static Vector2 With(Vector2 vector, int axis, float value) => axis == 0 ? vector with { X = value } : vector with { Y = value };

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        MarkResized();
        MarkMoved();
        if (Object?.Scene != null)
        {
            Engine.Layout.MarkDirty(this);
            if (!Unsafe.AreSame(ref field, ref anchoredPosition)) MarkStretchedGroups();
        }
        TellSize();
    }

    /// <summary>Groups that take their size from this rectangle have to share out their new room.</summary>
    void MarkStretchedGroups()
    {
        foreach (var child in Children)
        {
            if (child is not RectTransform rectangle || rectangle.anchorMin == rectangle.anchorMax) continue;
            Engine.Layout.MarkDirty(rectangle);
            rectangle.MarkStretchedGroups();
        }
    }

    internal override void MarkResized()
    {
        if (isResized) return;
        isResized = true;
        MarkMoved();
        base.MarkResized();
    }

    internal override void MarkChildrenChanged()
    {
        if (Object.Scene != null) Engine.Layout.MarkDirty(this);
    }

    /// <summary>Remembers, up to the root, that somebody below wants to hear of new sizes.</summary>
    internal void NoteListener(Component component)
    {
        if (!HookTable.Of(component).HasRectangleChanged) return;
        hasListeners = true;
        SpreadListeners();
    }

    internal override void SpreadListeners()
    {
        if (!hasListeners) return;
        for (var at = Parent as RectTransform; at is { hasListeners: false }; at = at.Parent as RectTransform) at.hasListeners = true;
    }

    internal override void TellSize()
    {
        if (!hasListeners) return;
        Measure();
        if (toldSize != size)
        {
            toldSize = size;
            foreach (var component in Object.Components)
                if (component.Hooks.Has(HookState.Created)) Lifecycle.RunHook(component, static c => c.OnRectangleChanged());
        }
        foreach (var child in Children) child.TellSize();
    }
}
