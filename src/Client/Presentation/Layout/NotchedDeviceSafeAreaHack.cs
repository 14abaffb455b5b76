using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Moves its rectangle once when a notch or a rounded corner covers one of the edges that it asks about.</summary>
public sealed class NotchedDeviceSafeAreaHack : VyrnBehaviour
{
    public bool CheckTopEdge { get; init; }
    public bool CheckBottomEdge { get; init; }
    public bool CheckLeftEdge { get; init; }
    public bool CheckRightEdge { get; init; }
    public bool ModifyPosition { get; init; }
    /// <summary>For a covered edge above or below, its height counts; for one at a side, how far it is from there.</summary>
    public Vector2 NewPosition { get; init; }

    protected override void OnUpdate()
    {
        if (Rectangle is not { } rectangle) return;
        if (ModifyPosition)
            rectangle.AnchoredPosition = Avoid(
                rectangle.AnchoredPosition, new Vector2(Engine.Screen.Width, Engine.Screen.Height), Engine.Screen.SafeArea);
        Enabled = false;
    }

    internal Vector2 Avoid(Vector2 place, Vector2 screen, Rect safe)
    {
        var isBehind = CheckTopEdge && safe.Top < screen.Y || CheckBottomEdge && safe.Y > 0;
        var isBeside = CheckLeftEdge && safe.X > 0 || CheckRightEdge && safe.X + safe.Width < screen.X;
        return new Vector2(isBeside ? NewPosition.X : place.X, isBehind ? NewPosition.Y : place.Y);
    }
}
