using System.Numerics;
using static Ostrevan.Client.TransformExtensions;

namespace Ostrevan.Client;

// Lists and sliders under the gamepad's pointer. Each moves once a frame, however many directions are pressed in it.
public sealed partial class ControllerManager
{
    const float ScrollThreshold = 0.1f, ScrollMargin = 15, UsualFrameRate = 60;

    (int Frame, bool HasMoved) listStep, sliderStep;

    SceneObject? UnderPointer => Engine.Events.Mouse.Hit.Object is { ActiveInHierarchy: true } hit && hit.Exists() ? hit : null;

    void ScrollWithRightStick(InputActionEvent happened) => OnRightStickScrollRectScrolling(happened);

    /// <summary>As the wheel of a mouse would.</summary>
    public void OnRightStickScrollRectScrolling(InputActionEvent happened, float threshold = ScrollThreshold)
    {
        if (CurrentInputType != InputType.Controller || happened.Kind != InputEventKind.Axis || MathF.Abs(happened.Value) < threshold)
            return;
        if (happened.Action is not (InputAction.RightStickX or InputAction.RightStickY) || !Engine.Events.AcceptsMouse) return;
        var isAcross = happened.Action == InputAction.RightStickX;
        if ((FindList(isAcross ? Vector2.UnitX : Vector2.UnitY) ?? (isAcross ? null : FindListBeside())) is not { } list) return;
        // As far in slow frames as in fast ones.
        var way = happened.Value * MathF.Min(CurrentRightStickScrollSpeed, list.Sensitivity) * UsualFrameRate * Engine.Clock.RealDelta;
        list.Scroll(isAcross ? new Vector2(way, 0) : new Vector2(0, way));
    }

    /// <summary>The nearest under the pointer that scrolls that way: rows of rewards stand on pages.</summary>
    ScrollView? FindList(Vector2 way)
    {
        var list = UnderPointer?.GetComponentInParent<ScrollView>();
        while (list != null && !(way.Y != 0 && list.Vertical || way.X != 0 && list.Horizontal))
            list = list.Object.Parent?.GetComponentInParent<ScrollView>();
        return list;
    }

    /// <summary>The nearest of the menu whose button the pointer rests on: no direction leads it onto a text.</summary>
    ScrollView? FindListBeside()
    {
        if (UnderPointer?.GetComponentInParent<Selectable>() is not { } control) return null;
        return control.Object.GetComponentInParent<VyrnMenu>()?.Object.GetComponentsInChildren<ScrollView>()
            .Where(static list => list.Vertical && list.Overflow.Y >= 1)
            .MinBy(list => Vector2.DistanceSquared(CenterOf(list.Rectangle), CenterOf(control.Rectangle)));
    }

    static Vector2 CenterOf(RectTransform? place) => place.GetWorldPositionFromRectTransform(RectEdge.CenterMiddle);

    /// <summary>The best control may lie in the pointer's list, but out of sight.</summary>
    void ScrollToBestSelectable(Vector2 direction)
    {
        if (possibleSelectables.Count == 0 || HasRun(ref listStep)) return;
        if (FindList(direction) is not { } list || list is ListView) return;
        listStep = (Engine.Clock.Frame, false);
        if (possibleSelectables.Values.FirstOrDefault(holder => holder.Transform?.Object.IsAtOrBelow(list.Object) == true) is not { } best)
            return;
        if (PlaceOf(list).Contains(best.ScreenPosition) || best.RectTransform is not { } place) return;
        list.BringIntoView(place, ScrollMargin);
        best.ScreenPosition = place.GetWorldPositionFromRectTransform(RectEdge.CenterMiddle);
        KeepOnly(best);
        listStep.HasMoved = true;
    }

    /// <summary>A long list has only the rows that are seen: the next one has to come before the way can lead there. Headings on the way
    /// cost no press of their own, but nothing is passed unread.</summary>
    /// <returns>Where the point that one starts from has gone with its row; none while there is only more to read.</returns>
    Vector2? ShowNextRow(Vector2 from, Vector2 direction)
    {
        if (direction == Vector2.Zero || FindList(direction) is not ListView { IsFrozen: false } list) return from;
        if (list.ActiveCells.MinBy(cell => Vector2.DistanceSquared(PlaceOf(cell).Center, from)) is not { DataIndex: var row }) return from;
        var start = list.Position;
        var step = direction.X > 0 || direction.Y < 0 ? 1 : -1;
        var hasControl = false;
        for (var next = row + step; !hasControl && next >= 0 && next < list.CellCount && list.GetCellAt(row) != null; next += step)
        {
            list.BringIntoView(next, seconds: 0);
            hasControl = list.GetCellAt(next)?.Object.GetComponentsInChildren<Selectable>().Exists(IsUsable) == true;
        }
        var moved = list.Position - start;
        if (moved != 0 && !hasControl) return null;
        var view = PlaceOf(list);
        return Vector2.Clamp(from + (list.Horizontal ? new Vector2(-moved, 0) : new Vector2(0, moved)), view.Min, view.Max);
    }

    static Rect PlaceOf(Component shown) => Rect.FromCorners(
        shown.Rectangle.GetWorldPositionFromRectTransform(RectEdge.BottomLeft),
        shown.Rectangle.GetWorldPositionFromRectTransform(RectEdge.TopRight));

    /// <summary>Steps a slider under the pointer; from its end the way leads on.</summary>
    void SlideUnderPointer(Vector2 direction)
    {
        if (direction == Vector2.Zero || HasRun(ref sliderStep) || UnderPointer?.GetComponentInParent<Slider>() is not { } slider) return;
        sliderStep = (Engine.Clock.Frame,
            slider.Move(ToMoveDirection(direction), GameVariables.Inst?.Features.ControllerDPadSliderPercentMoveAmount ?? 0.1f));
        if (!sliderStep.HasMoved) return;
        var holder = CreateHolder(slider);
        PointAtFill(holder);
        KeepOnly(holder);
    }

    /// <summary>A second press in the same frame leads nowhere.</summary>
    bool HasRun(ref (int Frame, bool HasMoved) step)
    {
        if (step.Frame != Engine.Clock.Frame) return false;
        if (step.HasMoved) possibleSelectables.Clear();
        return true;
    }

    void KeepOnly(SelectableHolder holder)
    {
        possibleSelectables.Clear();
        possibleSelectables.Add(1, holder);
    }

    /// <summary>One takes hold of a slider where its value is.</summary>
    static void PointAtFill(SelectableHolder holder)
    {
        if (holder.Selectable is not Slider slider) return;
        (holder.Transform, holder.ScreenPosition, holder.UseScreenPosition) =
            (slider.Fill.IfExists() ?? slider.Transform, slider.GetSliderFillWorldPosition(), true);
    }
}
