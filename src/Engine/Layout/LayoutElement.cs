namespace Tabletop;

/// <summary>Says how large an object wants to be, whatever it shows. −1 leaves a value to the other components.</summary>
public sealed class LayoutElement : Component, ILayoutElement
{
    float minWidth = -1, minHeight = -1, preferredWidth = -1, preferredHeight = -1, flexibleWidth = -1, flexibleHeight = -1;
    bool ignoresLayout;

    public float MinWidth { get => minWidth; set => Set(ref minWidth, value); }
    public float MinHeight { get => minHeight; set => Set(ref minHeight, value); }
    public float PreferredWidth { get => preferredWidth; set => Set(ref preferredWidth, value); }
    public float PreferredHeight { get => preferredHeight; set => Set(ref preferredHeight, value); }
    public float FlexibleWidth { get => flexibleWidth; set => Set(ref flexibleWidth, value); }
    public float FlexibleHeight { get => flexibleHeight; set => Set(ref flexibleHeight, value); }
    public int LayoutPriority { get; set; } = 1;

    /// <summary>The group above leaves the object where it is.</summary>
    public bool IgnoresLayout
    {
        get => ignoresLayout;
        set
        {
            ignoresLayout = value;
            this.MarkLayoutDirty();
        }
    }

    public float GetMinimum(int axis) => axis == 0 ? minWidth : minHeight;
    public float GetPreferred(int axis) => axis == 0 ? preferredWidth : preferredHeight;
    public float GetFlexible(int axis) => axis == 0 ? flexibleWidth : flexibleHeight;

    void Set(ref float field, float value)
    {
        if (field == value) return;
        field = value;
        this.MarkLayoutDirty();
    }
}

public static class LayoutMarking
{
    /// <summary>For components whose wishes have changed.</summary>
    public static void MarkLayoutDirty(this Component component)
    {
        if (component.Object is { Scene: not null, Transform: RectTransform rectangle }) Engine.Current.Layout.MarkDirty(rectangle);
    }
}
