using System.Numerics;

namespace Tabletop;

/// <summary>Shows which part of something long is seen, and moves it. Beside a scroll view it follows that, and hides while
/// everything fits.</summary>
public class Scrollbar : Selectable, IDrag
{
    const float ShortestHandle = 0.05f;
    float value, size = 1, grip;

    public Scrollbar() => Navigation = NavigationMode.None;

    public ScrollView? View { get; init; }
    public bool Horizontal { get; init; }

    /// <summary>Moves in the rectangle above it.</summary>
    public RectTransform? Handle { get; init; }
    public Action<float>? ValueChanged { get; set; }

    /// <summary>0 at the start (left or top) to 1 at the end.</summary>
    public float Value
    {
        get => value;
        set
        {
            if (!Change(value, size)) return;
            if (View.Exists()) Scroll(View);
            ValueChanged?.Invoke(this.value);
        }
    }

    /// <summary>The share that is seen at once.</summary>
    public float Size { get => size; set => Change(this.value, value); }

    public override void OnPointerDown(PointerData pointer)
    {
        base.OnPointerDown(pointer);
        if (pointer.Button != 0) return;
        var inside = PlaceOf(pointer) - value * (1 - size);
        // A press beside the handle brings its middle there.
        grip = inside >= 0 && inside <= size ? inside : size / 2;
        OnDrag(pointer);
    }

    public void OnDrag(PointerData pointer)
    {
        if (IsInteractable && pointer.Button == 0 && size < 1) Value = (PlaceOf(pointer) - grip) / (1 - size);
    }

    /// <summary>Whether everything fits is known only once all is in its place.</summary>
    protected internal override void OnCreated()
    {
        if (View.Exists()) Handle?.Parent?.Object.SetActive(false);
    }

    protected internal override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (!View.Exists() || View.Rectangle is not { } room) return;
        var beyond = Along(View.Overflow);
        var seen = Along(room.Size);
        Change(beyond > 0.5f ? Along(View.Offset) / beyond : 0, beyond > 0.5f ? MathF.Max(seen / (seen + beyond), ShortestHandle) : 1);
        Handle?.Parent?.Object.SetActive(size < 1);
    }

    bool Change(float newValue, float newSize)
    {
        (newValue, newSize) = (Math.Clamp(newValue, 0, 1), Math.Clamp(newSize, 0, 1));
        if (newValue == value && newSize == size) return false;
        value = newValue;
        size = newSize;
        if (Handle == null) return true;
        var start = value * (1 - size);
        (Handle.AnchorMin, Handle.AnchorMax) = Horizontal
            ? (new Vector2(start, 0), new Vector2(start + size, 1)) : (new Vector2(0, 1 - start - size), new Vector2(1, 1 - start));
        return true;
    }

    void Scroll(ScrollView view)
    {
        view.Stop();
        view.Offset = Horizontal ? view.Offset with { X = value * view.Overflow.X } : view.Offset with { Y = value * view.Overflow.Y };
    }

    /// <summary>How far from the start the pointer is, 0 to 1.</summary>
    float PlaceOf(PointerData pointer)
    {
        if (Handle?.Parent is not RectTransform room) return 0;
        var local = room.ToLocal(new Vector3(pointer.Position, 0));
        var rect = room.Rect;
        return Horizontal ? (local.X - rect.X) / rect.Width : (rect.Top - local.Y) / rect.Height;
    }

    float Along(Vector2 vector) => Horizontal ? vector.X : vector.Y;
}
