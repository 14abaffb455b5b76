using System.Numerics;

namespace Tabletop;

/// <summary>Finds the nearest control in a direction. The gap between two counts, not their middles, and one that lies aside
/// counts as farther.</summary>
static class DirectionalSearch
{
    const float Aside = 2.5f, AsideOfRow = 8, OffMiddle = 0.05f, OnItself = 0.01f, OutOfRow = 1e5f, Elsewhere = 1e6f;

    static readonly List<RaycastHit> hits = [];

    public static Selectable? Find(Selectable from, MoveDirection direction)
    {
        var way = direction.ToStep();
        var start = Turn(PlaceOf(from), way);
        var column = from.Object.Parent?.GetComponentInParent<ScrollView>() is { Horizontal: false, Rectangle: { } view } list
            ? (list.Object, Place: Turn(PlaceOf(view), way)) : default;
        // Sideways it leads to no row that nobody sees.
        var inside = way.Y == 0 && column.Object != null ? null : from;
        var layer = RootOf(from.Object);
        var best = (Selectable?)null;
        var bestCost = float.PositiveInfinity;
        foreach (var candidate in Selectable.All)
        {
            if (candidate == from || !IsOffered(candidate, out var priority)) continue;
            var place = Turn(PlaceOf(candidate), way);
            // From the side of a long list the way does not jump to what stands above or below it, nor from its end to what stands aside.
            if (column.Object != null && (place.Y >= column.Place.Top || place.Top <= column.Place.Y)
                && !candidate.Object.IsAtOrBelow(column.Object)) continue;
            var aside = way.Y == 0 ? AsideOfRow : LeadsInto(candidate, from, start, way) ? OffMiddle : Aside;
            var cost = Measure(start, place, aside) / priority;
            // Sideways one stays in the row and on the same canvas as long as anything lies there, and never comes to a bar above it.
            if (way.Y == 0) cost += (IsInRow(place, start), RootOf(candidate.Object) == layer) switch
            {
                (true, true) => 0,
                (false, true) => OutOfRow,
                (true, false) => Elsewhere,
                _ => float.PositiveInfinity,
            };
            if (cost < bestCost && IsReachable(candidate, inside)) (best, bestCost) = (candidate, cost);
        }
        return best;
    }

    /// <summary>Whether a list lies in the way: it is entered, wherever in it the controls stand.</summary>
    static bool LeadsInto(Selectable candidate, Selectable from, Rect start, Vector2 way)
    {
        if (candidate.Object.Parent?.GetComponentInParent<ScrollView>() is not { Horizontal: false, Rectangle: { } view } list
            || from.Object.IsAtOrBelow(list.Object)) return false;
        return IsInRow(Turn(PlaceOf(view), way), start);
    }

    public static bool IsInRow(Rect place, Rect start) => place.Y < start.Top && start.Y < place.Top;

    public static bool IsOffered(Selectable control, out float priority)
    {
        priority = Engine.Current.Navigator.PriorityOf(control);
        return priority > 0 && control.Navigation != NavigationMode.None && control.IsInteractable;
    }

    /// <summary>Something that covers the control, such as a dialog's blocker, makes it unreachable. One that is scrolled out
    /// of sight can be reached from inside the same list.</summary>
    public static bool IsReachable(Selectable control, Selectable? from = null)
    {
        var point = PlaceOf(control).Center;
        var seen = control.Object;
        for (var at = control.Object.Parent; at != null; at = at.Parent)
        {
            if (at.GetComponent<ScrollView>() is not { Rectangle: { } view }) continue;
            var window = PlaceOf(view).Grow(-1);
            if (window.Contains(point)) continue;
            if (from?.Object.IsAtOrBelow(at) != true) return false;
            point = Vector2.Clamp(point, window.Min, window.Max);
            seen = at;
        }
        return IsSeen(seen, point);
    }

    /// <summary>Whether nothing covers it there.</summary>
    public static bool IsSeen(SceneObject thing, Vector2 point)
    {
        Engine.Current.Events.Raycaster.Raycast(point, hits);
        var nearest = hits.Count > 0 ? hits[0].Object : null;
        hits.Clear();
        return nearest != null && (nearest.IsAtOrBelow(thing) || thing.IsAtOrBelow(nearest));
    }

    public static SceneObject RootOf(SceneObject thing)
    {
        while (thing.Parent is { } parent) thing = parent;
        return thing;
    }

    public static Rect PlaceOf(Selectable control) =>
        control.Rectangle is { } rectangle
            ? PlaceOf(rectangle) : new Rect(control.Transform.Position.X, control.Transform.Position.Y, 0, 0);

    public static Rect PlaceOf(RectTransform rectangle)
    {
        var min = rectangle.ToWorldPoint(new Vector3(rectangle.Rect.Min, 0));
        var max = rectangle.ToWorldPoint(new Vector3(rectangle.Rect.Max, 0));
        return Rect.FromCorners(new Vector2(min.X, min.Y), new Vector2(max.X, max.Y));
    }

    /// <summary>Lays the way along the X axis.</summary>
    static Rect Turn(Rect place, Vector2 way)
    {
        var side = Vector2.Abs(new Vector2(way.Y, way.X));
        var one = new Vector2(Vector2.Dot(place.Min, way), Vector2.Dot(place.Min, side));
        var other = new Vector2(Vector2.Dot(place.Max, way), Vector2.Dot(place.Max, side));
        return Rect.FromCorners(Vector2.Min(one, other), Vector2.Max(one, other));
    }

    /// <summary>How far it is to the right; infinitely far when it does not lie there.</summary>
    static float Measure(Rect from, Rect to, float weightAside)
    {
        // A row and the buttons on it are told apart by their middles; the buttons come before the next row, each by one way.
        var step = to.Center - from.Center;
        var isItsWay = step.X >= MathF.Abs(step.Y);
        var isOnItself = from.Contains(to.Center) && from.Width >= to.Width;
        if (isOnItself) from = new Rect(from.Center.X, from.Center.Y, 0, 0);
        else if (to.Contains(from.Center))
        {
            to = new Rect(to.Center.X, to.Center.Y, 0, 0);
            // The same way leads back to the row.
            if (isItsWay) weightAside = 0;
        }
        var ahead = to.X - from.Right;
        if (to.Center.X <= from.Center.X || ahead < -MathF.Min(from.Width, to.Width) / 2) return float.PositiveInfinity;
        var aside = MathF.Max(0, MathF.Max(to.Y - from.Top, from.Y - to.Top));
        var distance = MathF.Max(0, ahead) + weightAside * aside + OffMiddle * MathF.Abs(to.Center.Y - from.Center.Y);
        return isOnItself && isItsWay ? OnItself * distance : distance;
    }
}
