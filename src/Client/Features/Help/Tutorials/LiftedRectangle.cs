using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Remembers how a part of a menu stands below its parent, while another menu shows it above its dark.</summary>
public sealed class LiftedRectangle(RectTransform part)
{
    readonly (Vector2 Position, Vector2 SizeDelta) home = (part.AnchoredPosition, part.SizeDelta);
    (Vector2 Position, Vector2 SizeDelta) away;

    /// <summary>It stays where it is seen. If it fills its parent, it would grow with a larger one.</summary>
    public void LiftTo(Transform parent)
    {
        var size = part.Size;
        part.SetParent(parent);
        part.SetSize(size);
        away = (part.AnchoredPosition, part.SizeDelta);
    }

    /// <summary>Its own menu may have arranged it anew meanwhile, for a window of another shape.</summary>
    public void ReturnTo(Transform? parent)
    {
        var position = part.AnchoredPosition;
        var size = part.SizeDelta;
        part.SetParent(parent);
        part.AnchoredPosition = position == away.Position ? home.Position : position;
        part.SizeDelta = size == away.SizeDelta ? home.SizeDelta : size;
    }
}
