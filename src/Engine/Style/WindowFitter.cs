using System.Numerics;

namespace Tabletop;

/// <summary>Gives a popup the height of its content, and all it may have when something in it grows. It never leaves the
/// window.</summary>
public sealed class WindowFitter : Component, ILayoutController
{
    const float Margin = 36;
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

    public void Arrange(int axis)
    {
        var place = Rectangle!;
        var wanted = axis == 0 ? Width : MathF.Max(LayoutWishes.Preferred(place, 1), LayoutWishes.Flexible(place, 1) > 0 ? GrownHeight : 0);
        var room = new Vector2(Engine.Screen.Width, Engine.Screen.Height) - new Vector2(2 * Margin);
        place.DriveSize(axis, MathF.Min(wanted, axis == 0 ? room.X : room.Y));
    }

    protected internal override void OnEnabled()
    {
        Engine.Screen.Changed += OnScreenChanged;
        this.MarkLayoutDirty();
    }

    protected internal override void OnDisabled() => Engine.Screen.Changed -= OnScreenChanged;

    void OnScreenChanged(int width, int height) => this.MarkLayoutDirty();
}
