using System.Numerics;

namespace Ostrevan.Client;

// Places and rectangles.
public static class TransformExtensions
{
    /// <summary>A point of a rectangle.</summary>
    public enum RectEdge
    {
        Pivot, CenterMiddle, CenterLeft, CenterRight, BottomCenter, BottomLeft, BottomRight, TopCenter, TopLeft, TopRight, Count,
    }

    /// <summary>Where the fill of a slider ends.</summary>
    public static Vector2 GetSliderFillWorldPosition(this Slider? slider)
    {
        if (!slider.Exists()) return Vector2.Zero;
        if (!slider.Fill.Exists()) return slider.Rectangle.GetWorldPositionFromRectTransform(RectEdge.CenterMiddle);
        return slider.Fill.GetWorldPositionFromRectTransform(slider.Direction switch
        {
            SliderDirection.LeftToRight => RectEdge.CenterRight,
            SliderDirection.RightToLeft => RectEdge.CenterLeft,
            SliderDirection.BottomToTop => RectEdge.TopCenter,
            SliderDirection.TopToBottom => RectEdge.BottomCenter,
            _ => RectEdge.CenterMiddle,
        });
    }

    public static Vector2 GetWorldPositionFromRectTransform(this RectTransform? transform, RectEdge edge)
    {
        if (!transform.Exists()) return Vector2.Zero;
        var point = PointOf(transform.Rect, edge) is { } local ? transform.ToWorldPoint(new Vector3(local, 0)) : transform.Position;
        return new Vector2(point.X, point.Y);
    }

    /// <summary>The place that it takes in the world.</summary>
    public static Rect GetWorldArea(this RectTransform transform)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        transform.GetWorldCorners(corners);
        return Rect.FromCorners(new Vector2(corners[0].X, corners[0].Y), new Vector2(corners[2].X, corners[2].Y));
    }

    static Vector2? PointOf(Rect rect, RectEdge edge) => edge switch
    {
        RectEdge.CenterMiddle => rect.Center,
        RectEdge.CenterLeft => new(rect.X, rect.Center.Y),
        RectEdge.CenterRight => new(rect.Right, rect.Center.Y),
        RectEdge.BottomCenter => new(rect.Center.X, rect.Y),
        RectEdge.BottomLeft => rect.Min,
        RectEdge.BottomRight => new(rect.Right, rect.Y),
        RectEdge.TopCenter => new(rect.Center.X, rect.Top),
        RectEdge.TopLeft => new(rect.X, rect.Top),
        RectEdge.TopRight => rect.Max,
        _ => null,
    };

    public static void SetLeft(this RectTransform transform, float value) => transform.OffsetMin = transform.OffsetMin with { X = value };
    public static void SetRight(this RectTransform transform, float value) => transform.OffsetMax = transform.OffsetMax with { X = value };
    public static void SetTop(this RectTransform transform, float value) => transform.OffsetMax = transform.OffsetMax with { Y = value };
    public static void SetBottom(this RectTransform transform, float value) => transform.OffsetMin = transform.OffsetMin with { Y = value };

    public static void SetBottomLeft(this RectTransform transform, float bottom, float left) => transform.OffsetMin = new(left, bottom);
    public static void SetTopRight(this RectTransform transform, float top, float right) => transform.OffsetMax = new(right, top);

    public static void SetLeftRight(this RectTransform transform, float left, float right)
    {
        transform.SetLeft(left);
        transform.SetRight(right);
    }

    public static void SetTopBottom(this RectTransform transform, float top, float bottom)
    {
        transform.SetTop(top);
        transform.SetBottom(bottom);
    }

    public static Vector3 GetRandomPointInRect(this Rect rect)
    {
        var x = rect.X + Random.Shared.NextSingle() * rect.Width;
        return new Vector3(x, rect.Y + Random.Shared.NextSingle() * rect.Height, 0);
    }

    /// <summary>How far the point lies from the centre of the rectangle, whatever its pivot is.</summary>
    public static Vector3 TransformWorldPositionToLocalSpace(this RectTransform transform, Vector3 worldPosition)
    {
        var fromPivot = transform.Size * (new Vector2(0.5f) - transform.Pivot);
        return transform.ToLocal(worldPosition) - new Vector3(fromPivot, 0);
    }

    /// <summary>The rectangle on the screen, with y pointing down.</summary>
    public static Rect GetGUIRect(this RectTransform transform)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        transform.GetWorldCorners(corners);
        var topLeft = corners[1];
        var bottomRight = corners[3];
        return new Rect(topLeft.X, Engine.Current.Screen.Height - topLeft.Y, bottomRight.X - topLeft.X, topLeft.Y - bottomRight.Y);
    }

    /// <summary>The edges count as inside.</summary>
    public static bool IsMousePointerHoveringOverRectTransform(this RectTransform? transform)
    {
        if (!transform.Exists()) return false;
        var pointer = Engine.Current.Events.Mouse.Position;
        var rect = transform.Rect;
        var min = transform.ToWorldPoint(new Vector3(rect.Min, 0));
        var max = transform.ToWorldPoint(new Vector3(rect.Max, 0));
        return pointer.X >= min.X && pointer.X <= max.X && pointer.Y >= min.Y && pointer.Y <= max.Y;
    }

    // Searches below a transform, by exact names and tags. When several match, the order differs: searches for an
    // object by name, for a component by tag and for all of a name or kind go through what lies below a child before the child
    // itself; the others take the child first.

    public static Transform? GetChildWithName(this Transform transform, string name) =>
        DeepestFirst(transform).FirstOrDefault(child => child.Object.Name == name);

    public static T? GetChildWithName<T>(this Transform transform, string name) where T : class =>
        ChildFirst(transform).Where(child => child.Object.Name == name).Select(child => child.GetComponent<T>())
            .FirstOrDefault(found => found != null);

    public static Transform? GetChildWithTag(this Transform transform, string tag) =>
        ChildFirst(transform).FirstOrDefault(child => child.Object.Tag == tag);

    public static T? GetChildWithTag<T>(this Transform transform, string tag) where T : class =>
        GetChildrenWithTag<T>(transform, tag).FirstOrDefault();

    public static List<Transform> GetChildrenWithName(this Transform transform, string name) =>
        [.. DeepestFirst(transform).Where(child => child.Object.Name == name)];

    public static List<Transform> GetChildrenWithTag(this Transform transform, string tag) =>
        [.. ChildFirst(transform).Where(child => child.Object.Tag == tag)];

    public static List<T> GetChildrenWithName<T>(this Transform transform, string name) where T : class =>
        [.. DeepestFirst(transform).Where(child => child.Object.Name == name).Select(child => child.GetComponent<T>()).OfType<T>()];

    public static List<T> GetChildrenWithTag<T>(this Transform transform, string tag) where T : class =>
        [.. DeepestFirst(transform).Where(child => child.Object.Tag == tag).Select(child => child.GetComponent<T>()).OfType<T>()];

    public static List<T> GetChildren<T>(this Transform transform, bool recursive) where T : class =>
        [.. (recursive ? DeepestFirst(transform) : transform.Children).SelectMany(child => child.Object.Components.OfType<T>())];

    /// <summary>Inactive objects too.</summary>
    public static void SetLayer(this Transform transform, int layer)
    {
        transform.Object.Layer = layer;
        foreach (var child in transform.Children) child.SetLayer(layer);
    }

    static IEnumerable<Transform> ChildFirst(Transform transform)
    {
        foreach (var child in transform.Children)
        {
            yield return child;
            foreach (var below in ChildFirst(child)) yield return below;
        }
    }

    static IEnumerable<Transform> DeepestFirst(Transform transform)
    {
        foreach (var child in transform.Children)
        {
            foreach (var below in DeepestFirst(child)) yield return below;
            yield return child;
        }
    }
}
