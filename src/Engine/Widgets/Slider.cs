/*
 * Turns a pointer position or a direction key into a number between two ends, and shows it by
 * moving anchors. Pointer input goes through Share, key steps through Value, and both end in
 * Change, which rounds, clamps and stores, and redraws only if the number differs. ValueChanged
 * comes after that, so its listener finds Fill and Handle already in place. Dragging needs the
 * parent of one of these to measure in.
 */
using System.Numerics;

namespace Tabletop;

public enum SliderDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>A value between two ends, set by dragging, clicking or the direction keys.</summary>
public sealed class Slider : Selectable, IDrag, IMove
{
    float minimum, maximum = 1, value;

    public Action<float>? ValueChanged { get; set; }
    public SliderDirection Direction { get; set; }
    public bool WholeSteps { get; set; }

    /// <summary>Its end stands at the value; it lies in the room that the handle moves in.</summary>
    public RectTransform? Fill { get; set; }
    public RectTransform? Handle { get; set; }

    /// <summary>
    /// The limit is stored first, so that setting the old value again clamps it to the new range.
    /// </summary>
    public float Minimum { get => minimum; set => (minimum, Value) = (value, this.value); }
    public float Maximum { get => maximum; set => (maximum, Value) = (value, this.value); }

    public float Value
    {
        get => value;
        set
        {
            if (Change(value)) ValueChanged?.Invoke(this.value);
        }
    }

    public float Share
    {
        // An empty range gives 0 instead of a division by zero.
        get => maximum > minimum ? (value - minimum) / (maximum - minimum) : 0;
        set => Value = minimum + (maximum - minimum) * value;
    }

    public void SetWithoutNotify(float newValue) => Change(newValue);

    public override void OnPointerDown(PointerData pointer)
    {
        base.OnPointerDown(pointer);
        OnDrag(pointer);
    }

    public void OnDrag(PointerData pointer)
    {
        if (!IsInteractable || pointer.Button != 0 || (Handle ?? Fill)?.Parent is not RectTransform room) return;
        var local = room.ToLocal(new Vector3(pointer.Position, 0));
        var rect = room.Rect;
        var share = IsVertical ? (local.Y - rect.Y) / rect.Height : (local.X - rect.X) / rect.Width;
        Share = Math.Clamp(IsReversed ? 1 - share : share, 0, 1);
    }

    public bool OnMove(MoveDirection direction) => Move(direction, 0.1f);

    /// <param name="share">Of the whole way.</param>
    /// <returns>False at its end, from where the way leads on to other controls.</returns>
    public bool Move(MoveDirection direction, float share)
    {
        if (!IsInteractable || direction is MoveDirection.Up or MoveDirection.Down != IsVertical) return false;
        // A tenth of the range 0 to 5 is 0.5, so whole steps go at least 1.
        var step = WholeSteps ? MathF.Max(1, MathF.Round((maximum - minimum) * share)) : (maximum - minimum) * share;
        var forwards = direction is MoveDirection.Right or MoveDirection.Up;
        var before = value;
        // With RightToLeft the left key adds: both sides of the comparison are false, hence equal.
        Value += forwards == !IsReversed ? step : -step;
        return value != before;
    }

    protected internal override void OnCreated() => Show();

    /// <summary>
    /// Rests on the order of the enum, where both vertical directions come last.
    /// </summary>
    bool IsVertical => Direction >= SliderDirection.BottomToTop;
    bool IsReversed => Direction is SliderDirection.RightToLeft or SliderDirection.TopToBottom;

    bool Change(float newValue)
    {
        // The inner Max keeps Clamp from throwing while minimum is above maximum; the result is
        // then minimum. Rounding comes first, so a fractional end can still be reached.
        newValue = Math.Clamp(WholeSteps ? MathF.Round(newValue) : newValue, minimum, MathF.Max(minimum, maximum));
        if (newValue == value) return false;
        value = newValue;
        Show();
        return true;
    }

    void Show()
    {
        var share = IsReversed ? 1 - Share : Share;
        // Reversed at a Share of 0.25, the fill spans 0.75 to 1 and the handle stands at 0.75.
        var (from, to) = IsReversed ? (share, 1f) : (0f, share);
        if (Fill != null) Span(Fill, from, to);
        if (Handle != null) Handle.AnchorMin = Handle.AnchorMax = IsVertical ? new Vector2(0.5f, share) : new Vector2(share, 0.5f);
    }

    void Span(RectTransform part, float from, float to)
    {
        part.AnchorMin = IsVertical ? new Vector2(0, from) : new Vector2(from, 0);
        part.AnchorMax = IsVertical ? new Vector2(1, to) : new Vector2(to, 1);
    }
}
