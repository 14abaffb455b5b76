using System.Numerics;

namespace Tabletop;

public enum FitMode { Free, Minimum, Preferred }

/// <summary>Gives its own object the size that its content wants.</summary>
public sealed class ContentFitter : Component, ILayoutController
{
    FitMode width, height;

    public FitMode Width { get => width; set => Set(ref width, value); }
    public FitMode Height { get => height; set => Set(ref height, value); }

    public void Arrange(int axis)
    {
        var mode = axis == 0 ? width : height;
        if (mode == FitMode.Free || Rectangle is not { } rectangle) return;
        rectangle.DriveSize(
            axis, mode == FitMode.Minimum ? LayoutWishes.Minimum(rectangle, axis) : LayoutWishes.Preferred(rectangle, axis));
    }

    protected internal override void OnEnabled() => this.MarkLayoutDirty();

    void Set(ref FitMode field, FitMode value)
    {
        if (field == value) return;
        field = value;
        this.MarkLayoutDirty();
    }
}

public enum AspectMode
{
    Free,
    /// <summary>The height follows the width.</summary>
    WidthControls,
    HeightControls,
    /// <summary>As large as fits into the parent.</summary>
    FitInParent,
    /// <summary>As small as covers the parent.</summary>
    EnvelopeParent,
}

/// <summary>Keeps its own object at a ratio of width to height.</summary>
public sealed class AspectFitter : Component, ILayoutController
{
    AspectMode mode = AspectMode.FitInParent;
    float ratio = 1;

    public AspectMode Mode
    {
        get => mode;
        set
        {
            mode = value;
            this.MarkLayoutDirty();
        }
    }

    public float Ratio
    {
        get => ratio;
        set
        {
            if (value <= 0 || !float.IsFinite(value) || ratio == value) return;
            ratio = value;
            this.MarkLayoutDirty();
        }
    }

    public void Arrange(int axis)
    {
        if (Rectangle is not { } rectangle) return;
        if (mode == AspectMode.WidthControls && axis == 1) rectangle.DriveSize(1, rectangle.Width / ratio);
        if (mode == AspectMode.HeightControls && axis == 0) rectangle.DriveSize(0, rectangle.Height * ratio);
        if (mode < AspectMode.FitInParent || rectangle.Parent is not RectTransform parent) return;
        var room = parent.Size;
        var parentIsWider = room.X > room.Y * ratio;
        var size = parentIsWider == (mode == AspectMode.FitInParent)
            ? new Vector2(room.Y * ratio, room.Y) : new Vector2(room.X, room.X / ratio);
        rectangle.DriveSize(axis, axis == 0 ? size.X : size.Y);
    }

    protected internal override void OnEnabled() => this.MarkLayoutDirty();

    protected internal override void OnRectangleChanged() => this.MarkLayoutDirty();
}
