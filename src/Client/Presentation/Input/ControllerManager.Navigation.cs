using System.Numerics;
using static Ostrevan.Client.TransformExtensions;

namespace Ostrevan.Client;

/// <summary>Adds to or takes from what the direction buttons may jump to.</summary>
public delegate void AddExtraSelectablesDelegate(
    SortedList<float, SelectableHolder> possibleSelectables, Vector2 screenPosition, Vector2 direction, float maxRange);

// Where the gamepad's pointer jumps to: to the nearest control that way which nothing covers.
public sealed partial class ControllerManager
{
    const int MostNudges = 100;

    static readonly List<Selectable> possibleMenuSelectables = new(50);

    readonly SortedList<float, SelectableHolder> possibleSelectables = [];
    AddExtraSelectablesDelegate? addExtraSelectables;

    /// <summary>Asked in every search.</summary>
    public event AddExtraSelectablesDelegate? OnAddExtraSelectablesForDPad
    {
        add => Add(ref addExtraSelectables, value);
        remove => addExtraSelectables -= value;
    }

    /// <summary>Among all open menus.</summary>
    /// <param name="direction">Zero takes the nearest of all.</param>
    /// <param name="preferred">So far aside a control still lies straight ahead.</param>
    public SelectableHolder? GetSelectableForDirection(
        Vector2 screenPosition, Vector2 direction, Vector2 preferred, float maxRange = MAX_PIXELS_DEFAULT, Selectable? ignored = null)
    {
        if (ShowNextRow(screenPosition, direction) is not { } from) return null;
        // A row that has gone may have come back as another one.
        if (ignored != null && !PlaceOf(ignored).Contains(from)) ignored = null;
        possibleMenuSelectables.Clear();
        foreach (var layer in MenuLayerOrder)
            foreach (var menu in MenuSystem.Get(layer)?.CurrentMenus ?? [])
                if (menu.Exists() && menu.Object.ActiveInHierarchy) AddPossibleSelectablesInMenu(menu, ignored);
        return GetBestSelectableInDirection(
            possibleMenuSelectables, from, direction, MAX_ANGLE_DIFF_DEFAULT, preferred.X, preferred.Y, maxRange);
    }

    static void AddPossibleSelectablesInMenu(VyrnMenu menu, Selectable? ignored)
    {
        foreach (var control in menu.Object.GetComponentsInChildren<Selectable>())
            if (control != ignored && IsUsable(control) && !possibleMenuSelectables.Contains(control)) possibleMenuSelectables.Add(control);
    }

    static bool IsUsable(Selectable control) => control.IsInteractable && control.IsActiveAndEnabled;

    public SelectableHolder? GetBestSelectableInDirection(
        List<Selectable> candidates, Vector2 screenPosition, Vector2 direction, float maxAngleDiff = MAX_ANGLE_DIFF_DEFAULT,
        float xPreferredPixels = X_PREFERRED_PIXELS_DEFAULT, float yPreferredPixes = Y_PREFERRED_PIXELS_DEFAULT,
        float maxRange = MAX_PIXELS_DEFAULT, bool canRetry = true)
    {
        FindValidSelectablesInDirection(candidates, screenPosition, direction, maxAngleDiff, xPreferredPixels, yPreferredPixes, maxRange);
        foreach (var candidate in possibleSelectables.Values)
            if (candidate.Selectable.Exists() && FindControlAt(candidate.ScreenPosition) == candidate.Selectable) return candidate;
        return !canRetry ? null : GetBestSelectableInDirection(
            candidates, screenPosition, direction, MathF.Min(2 * maxAngleDiff, MAX_ANGLE_DIFF), 2 * xPreferredPixels,
            2 * yPreferredPixes, maxRange,
            canRetry: false);
    }

    /// <summary>What lies on top decides, though it be no control. Beyond the screen's edge, where no pointer comes, a map goes on
    /// beside what covers it.</summary>
    Selectable? FindControlAt(Vector2 point)
    {
        if (!Engine.Screen.SafeArea.Contains(point)) return null;
        Engine.Events.Raycaster.Raycast(point, hits);
        var top = hits.Find(static hit => hit.IsValid && hit.Object!.ActiveInHierarchy).Object;
        hits.Clear();
        return top?.GetComponentInParent<Selectable>();
    }

    void FindValidSelectablesInDirection(
        List<Selectable> candidates, Vector2 from, Vector2 direction, float maxAngleDiff, float xPreferred,
        float yPreferred, float maxRange)
    {
        possibleSelectables.Clear();
        var chosen = GetSelectableOverrideForDirection(LastSelectedSelectable, direction);
        var menu = MenuOf(LastSelectedSelectable.IfExists());
        var ground = direction != Vector2.Zero && LastSelectedSelectable.IfExists() is { } under && PlaceOf(under).Contains(from)
            ? (under.Object, Place: PlaceOf(under)) : default;
        if (chosen != null) possibleSelectables.Add(float.MinValue, CreateHolder(chosen));
        foreach (var control in candidates)
        {
            if (control == chosen || !control.Exists() || GetButtonPriority(control) is var priority && priority <= 0) continue;
            if (TryScore(control, out var score) && score <= maxRange * maxRange)
                AddPossibleSelectable(possibleSelectables, score, CreateHolder(control));
        }
        addExtraSelectables?.Invoke(possibleSelectables, from, direction, maxRange);
        ScrollToBestSelectable(direction);
        foreach (var holder in possibleSelectables.Values) PointAtFill(holder);
        SlideUnderPointer(direction);

        bool TryScore(Selectable control, out float score)
        {
            var low = PointOf(control, RectEdge.BottomLeft);
            var high = PointOf(control, RectEdge.TopRight);
            var nearest = Vector2.Clamp(from, Vector2.Min(low, high), Vector2.Max(low, high));
            var center = PointOf(control, RectEdge.CenterMiddle);
            // As with keys, what lies on the control that one stands on comes before all beyond it, each by one way.
            if (ground.Object != null && control.Object.Parent?.IsAtOrBelow(ground.Object) == true
                && IsAhead(center, MAX_ANGLE_ON_ITSELF, out score))
            {
                score *= ON_ITSELF_MULTIPLIER;
                return true;
            }
            score = float.MaxValue;
            // To the side the way never leads to a bar above or below.
            if (direction.X != 0 && nearest.Y != from.Y && menu != null && MenuOf(control) != menu) return false;
            var isInside = Vector2.DistanceSquared(nearest, from) < 1e-10f;
            // Of a control that one stands in, only what lies ahead counts.
            if (isInside) nearest += direction * (IGNORE_PIXEL_AMOUNT_DEFAULT + 1);
            return (IsAhead(nearest, maxAngleDiff, out score) || IsAhead(center, maxAngleDiff, out score))
                && (!isInside || IsAhead(center, 90, out _));

            bool IsAhead(Vector2 point, float angle, out float distance) => CalculateDistanceFromPosition(
                out distance, from, point, direction, 1 / GetButtonPriority(control), angle, FindAside(point), yPreferred);
        }

        // All that stands above or below any part of a wide row lies straight ahead.
        float FindAside(Vector2 point) =>
            direction.X == 0 && ground.Object != null && ground.Place.X <= point.X && point.X <= ground.Place.Right
                ? MathF.Max(xPreferred, MathF.Abs(point.X - from.X)) : xPreferred;
    }

    static VyrnMenu? MenuOf(Selectable? control) => control?.Object.GetComponentInParent<VyrnMenu>();

    /// <summary>The neighbour that was chosen for a control, if it can be gone to.</summary>
    public static Selectable? GetSelectableOverrideForDirection(Selectable? origin, Vector2 direction) =>
        direction != Vector2.Zero && origin.Exists()
            && origin.GetChosenNeighbour(ToMoveDirection(direction)) is { Object.ActiveInHierarchy: true } chosen
            ? chosen : null;

    /// <summary>Of two with the same score both are kept.</summary>
    public static void AddPossibleSelectable(SortedList<float, SelectableHolder> possibleSelectables, float score, SelectableHolder holder)
    {
        for (var nudges = 0; nudges < MostNudges && !possibleSelectables.TryAdd(score, holder); nudges++)
            score += Random.Shared.NextSingle() * 2 - 1;
    }

    static SelectableHolder CreateHolder(Selectable control) =>
        new() { Selectable = control, Transform = control.Transform, ScreenPosition = PointOf(control, RectEdge.CenterMiddle) };

    static Vector2 PointOf(Selectable control, RectEdge edge) => control.Rectangle.GetWorldPositionFromRectTransform(edge);

    static MoveDirection ToMoveDirection(Vector2 direction) =>
        direction.X != 0 ? direction.X > 0 ? MoveDirection.Right : MoveDirection.Left : direction.Y > 0
            ? MoveDirection.Up : MoveDirection.Down;

    static float GetButtonPriority(Selectable control) =>
        control.Navigation == NavigationMode.None ? 0
        : control is not ISelectableInterfaces { Cursor: var cursor } ? 1
        : cursor.ShouldShowCursorHighlight ? cursor.ButtonPriority : 0;
}
