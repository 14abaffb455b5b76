using System.Numerics;

namespace Tabletop;

public enum ScrollMovement { Free, Elastic, Clamped }

/// <summary>Moves a content larger than itself, by dragging, by the wheel and by code.</summary>
public class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IScroll
{
    const float GlideLeftAfterSecond = 0.05f;
    Vector2 speed, dragStart, contentStart;

    public RectTransform? Content { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;
    public float Sensitivity { get; set; } = 100;
    public bool IsFrozen { get; set; }
    public bool IsDragged { get; private set; }
    public Vector2 Speed => speed;
    public event Action? Scrolled;

    /// <summary>The content's distance from its start: right and down positive, 0 at the start.</summary>
    public Vector2 Offset
    {
        get
        {
            if (Content == null) return default;
            var view = Rectangle!.Rect;
            var content = Content.Rect;
            var place = Content.LocalPosition;
            return new Vector2(view.X - (place.X + content.X), place.Y + content.Top - view.Top);
        }
        set
        {
            if (Content == null || value == Offset) return;
            var change = value - Offset;
            Content.AnchoredPosition += new Vector2(-change.X, change.Y);
            OnScrolled();
            Scrolled?.Invoke();
        }
    }

    /// <summary>How far the content reaches beyond the view.</summary>
    public Vector2 Overflow => Content == null ? default : Vector2.Max(Vector2.Zero, Content.Size - Rectangle!.Size);

    public void Stop() => speed = default;

    public void OnBeginDrag(PointerData pointer)
    {
        if (IsFrozen || pointer.Button != 0) return;
        IsDragged = true;
        speed = default;
        (dragStart, contentStart) = (pointer.Position, Offset);
    }

    public void OnDrag(PointerData pointer)
    {
        if (!IsDragged) return;
        var moved = pointer.Position - dragStart;
        var wanted = contentStart + Allowed(new Vector2(-moved.X, moved.Y));
        var before = Offset;
        Offset = Movement == ScrollMovement.Free ? wanted : Yield(wanted);
        if (Engine.Clock.RealDelta > 0) speed = Vector2.Lerp(speed, (Offset - before) / Engine.Clock.RealDelta, 0.5f);
    }

    public void OnEndDrag(PointerData pointer) => IsDragged = false;

    public void OnScroll(PointerData pointer)
    {
        if (IsFrozen) return;
        var page = Object.Parent?.GetComponentInParent<ScrollView>();
        var notches = -pointer.ScrollDelta;
        // A row on a page would keep the wheel from the page until all of the row has passed. Shift turns the wheel to the side.
        if (!Vertical && (page is not { Vertical: true, Overflow.Y: > 1 } || Engine.Keys.IsShiftDown)) notches.X += notches.Y;
        var before = Offset;
        Offset = Vector2.Clamp(before + Allowed(notches * Sensitivity), Vector2.Zero, Overflow);
        speed = default;
        if (Offset == before) page?.OnScroll(pointer);
    }

    /// <summary>Moves the view over the content, right and up positive. False when nothing is left that way.</summary>
    public bool Scroll(Vector2 way)
    {
        if (IsFrozen) return false;
        var before = Offset;
        Offset = Vector2.Clamp(before + Allowed(way with { Y = -way.Y }), Vector2.Zero, Overflow);
        speed = default;
        return Offset != before;
    }

    /// <summary>Scrolls just as far as is needed to see something below the content.</summary>
    /// <param name="margin">Left free around it.</param>
    public void BringIntoView(RectTransform target, float margin = 0)
    {
        var rect = target.Rect.Grow(margin);
        var low = Transform.ToLocal(target.ToWorldPoint(new Vector3(rect.Min, 0)));
        var high = Transform.ToLocal(target.ToWorldPoint(new Vector3(rect.Max, 0)));
        var view = Rectangle!.Rect;
        var change = new Vector2(
            low.X < view.X ? low.X - view.X : MathF.Max(0, high.X - view.Right),
            high.Y > view.Top ? view.Top - high.Y : MathF.Max(0, view.Y - low.Y));
        Offset = Vector2.Clamp(Offset + Allowed(change), Vector2.Zero, Overflow);
    }

    protected virtual void OnScrolled() { }

    /// <summary>Nothing hears of the end of a drag while it is hidden.</summary>
    protected internal override void OnDisabled() => IsDragged = false;

    protected internal override void OnLateUpdate()
    {
        if (IsDragged || Content == null) return;
        var delta = Engine.Clock.RealDelta;
        var offset = Offset;
        var inside = Vector2.Clamp(offset, Vector2.Zero, Overflow);
        if (Movement != ScrollMovement.Free && (inside - offset).LengthSquared() > 0.01f)
        {
            speed = default;
            var pull = Movement == ScrollMovement.Clamped ? 1 : 1 - MathF.Pow(0.00002f, delta);
            var next = Vector2.Lerp(offset, inside, pull);
            Offset = (next - inside).LengthSquared() < 0.25f ? inside : next;
        }
        else if (speed.LengthSquared() > 100)
        {
            Offset = offset + speed * delta;
            speed *= MathF.Pow(GlideLeftAfterSecond, delta);
        }
    }

    Vector2 Allowed(Vector2 change) => new(Horizontal ? change.X : 0, Vertical ? change.Y : 0);

    /// <summary>Beyond its ends an elastic content follows only in part, a clamped one not at all.</summary>
    Vector2 Yield(Vector2 wanted)
    {
        var inside = Vector2.Clamp(wanted, Vector2.Zero, Overflow);
        return Movement == ScrollMovement.Clamped ? inside : inside + (wanted - inside) * 0.4f;
    }
}
