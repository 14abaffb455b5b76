using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Scrolls to what a player is to see.</summary>
public static class ScrollListUtility
{
    const int NameSearchDepth = 4;

    /// <returns>False when the entry is seen already.</returns>
    public static bool HighlightEntry(ListView? list, int dataIndex, float tweenTime = 0.15f) =>
        list.Exists() && list.BringIntoView(dataIndex, tweenTime);

    internal static Transform? FindTransformWithName(Transform? transform, string namePart, int maximumDepth = NameSearchDepth)
    {
        if (transform == null || maximumDepth < 0) return null;
        foreach (var child in transform.Children)
            if (child.Object.Name.Contains(namePart, StringComparison.OrdinalIgnoreCase)) return child;
            else if (FindTransformWithName(child, namePart, maximumDepth - 1) is { } found) return found;
        return null;
    }
}
