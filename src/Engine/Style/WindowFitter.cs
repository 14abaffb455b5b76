using System.Numerics;

namespace Tabletop;

/// <summary>Gives a popup the height of its content, and all it may have when something in it grows. It never leaves the
/// window.</summary>
public sealed class WindowFitter : Component, ILayoutController
{
    const float Margin = 36, CornerOverhang = 24;
    float width;

    public required float Width
    {
        get => width;
        set
        {
            width = value;
            if (Object != null) this.MarkLayoutDirty();
        }
    }
    /// <summary>Of a popup with something in it that grows.</summary>
    public float GrownHeight { get; set; } = 960;
    /// <summary>How much of the window something else covers from above. A popup in the middle moves down for it when it must.</summary>
    public Func<float>? FindCover { get; init; }

    public void Arrange(int axis)
    {
        var place = Rectangle!;
        var wanted = axis == 0 ? Width : MathF.Max(LayoutWishes.Preferred(place, 1), LayoutWishes.Flexible(place, 1) > 0 ? GrownHeight : 0);
        var cover = axis == 1 ? FindCover?.Invoke() ?? 0 : 0;
        var room = (axis == 0 ? Engine.Screen.Width : Engine.Screen.Height - cover) - 2 * Margin;
        var size = MathF.Min(wanted, room);
        place.DriveSize(axis, size);
        if (axis == 1 && FindCover != null) place.AnchoredPosition = place.AnchoredPosition with
        {
            Y = MathF.Min(0, Engine.Screen.Height / 2f - cover - CornerOverhang - size / 2),
        };
    }

    protected internal override void OnEnabled()
    {
        Engine.Screen.Changed += OnScreenChanged;
        this.MarkLayoutDirty();
    }

    protected internal override void OnDisabled() => Engine.Screen.Changed -= OnScreenChanged;

    void OnScreenChanged(int width, int height) => this.MarkLayoutDirty();
}
