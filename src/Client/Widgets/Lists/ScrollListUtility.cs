using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Scrolls to what a player is to see.</summary>
public static class ScrollListUtility
{
    const int NameSearchDepth = 4;

    /// <returns>False when the entry is seen already.</returns>
    public static bool HighlightEntry(ListView? list, int dataIndex, float tweenTime = 0.15f) =>
        list.Exists() && list.BringIntoView(dataIndex, tweenTime);

    /// <summary>Lines a target up with an edge of the view.</summary>
    /// <param name="contentPanel">None to look for it.</param>
    /// <param name="useExpensiveOperation">Whether it may be looked for by its name.</param>
    public static void MoveScrollListToObject(ScrollView? scrollRect, RectTransform? target, TransformExtensions.RectEdge edge,
        RectTransform? contentPanel = null, bool useExpensiveOperation = true, float edgePadding = 15)
    {
        if (!scrollRect.Exists() || target == null || !target.Object.Exists()) return;
        contentPanel ??= scrollRect.Content
            ?? (useExpensiveOperation ? FindTransformWithName(scrollRect.Transform, "Content") as RectTransform : null);
        if (contentPanel?.Parent is not { } space) return;
        var offset = ToLocal(scrollRect.Rectangle!) - ToLocal(target);
        offset *= new Vector2(scrollRect.Horizontal ? 1 : 0, scrollRect.Vertical ? 1 : 0);
        var direction = offset.Length() > 0.00001f ? Vector2.Normalize(offset) : Vector2.Zero;
        contentPanel.AnchoredPosition += offset + direction * edgePadding;

        Vector2 ToLocal(RectTransform rectangle)
        {
            var local = space.ToLocal(new Vector3(rectangle.GetWorldPositionFromRectTransform(edge), 0));
            return new Vector2(local.X, local.Y);
        }
    }

    /// <param name="expected">None for any.</param>
    public static void GetScrollListFromTransform(Transform? transform, ScrollView? expected, out ScrollView? scrollRect)
    {
        for (; transform != null; transform = transform.Parent)
            if (transform.Object.GetComponent<ScrollView>() is { } found && (expected == null || found == expected))
            {
                scrollRect = found;
                return;
            }
        scrollRect = null;
    }

    internal static Transform? FindTransformWithName(Transform? transform, string namePart, int maximumDepth = NameSearchDepth)
    {
        if (transform == null || maximumDepth < 0) return null;
        foreach (var child in transform.Children)
            if (child.Object.Name.Contains(namePart, StringComparison.OrdinalIgnoreCase)) return child;
            else if (FindTransformWithName(child, namePart, maximumDepth - 1) is { } found) return found;
        return null;
    }
}
