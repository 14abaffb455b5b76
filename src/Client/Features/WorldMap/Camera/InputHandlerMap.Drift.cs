using System.Numerics;

namespace Ostrevan.Client;

// A view that drifts for as long as a pointer is held. Whoever wants it names the pointer, hands on its drags and calls the update: a map
// that heard of all drags would take presses that slip a little away from the buttons on it.
public sealed partial class InputHandlerMap
{
    const int INVALID_POINTER_ID = -10;

    Vector2 dragDirection;
    Vector3 targetDragPosition, targetVelocity;
    float smoothTime;

    public int CurrentPointerId { get; set; } = INVALID_POINTER_ID;
    public bool IsDragging { get; set; }

    public void OnDrag(PointerData pointer)
    {
        if (pointer.Id != CurrentPointerId || !MapInputSettings.Exists()) return;
        var way = pointer.Position - pointer.PressPosition;
        if (MapInputSettings.InvertyCameraPanY) way.Y = -way.Y;
        dragDirection = way.Length() < Nothing ? Vector2.Zero : Vector2.Normalize(way);
        smoothTime = MapInputSettings.OnDragMoveSmoothTime;
    }

    public void OnEndDrag(PointerData pointer)
    {
        if (pointer.Id != CurrentPointerId || !MapInputSettings.Exists()) return;
        IsDragging = false;
        CurrentPointerId = INVALID_POINTER_ID;
        dragDirection = Vector2.Zero;
        smoothTime = MapInputSettings.OnDragEndSmoothTime;
    }

    public void DragUpdate()
    {
        if (DragTarget is not { } target) return;
        if (dragDirection != Vector2.Zero)
            targetDragPosition = MapInputSettings!.KeepInBounds(
                target.Position + MapInputSettings.GetRelativeDragSpeed() * new Vector3(dragDirection.X, 0, dragDirection.Y));
        target.Position = SmoothDamp(target.Position, targetDragPosition, ref targetVelocity, smoothTime, Engine.Clock.Delta);
        if (!IsDragging && targetVelocity.Length() < Nothing) Engine.Tasks.KillUnder(Object);
    }

    /// <summary>As a spring that never swings beyond its goal.</summary>
    static Vector3 SmoothDamp(Vector3 from, Vector3 to, ref Vector3 velocity, float time, float delta)
    {
        var omega = 2 / MathF.Max(time, 0.0001f);
        var fading = MathF.Exp(-omega * delta);
        var way = from - to;
        var pull = (velocity + omega * way) * delta;
        velocity = (velocity - omega * pull) * fading;
        return to + (way + pull) * fading;
    }
}
