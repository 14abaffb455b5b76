using System.Numerics;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Input;

/// <summary>A mouse, or a finger. Places are those of the interface, from the lower left.</summary>
static class Pointer
{
    public static Vector2 PlaceOf(Selectable control) =>
        control.Rectangle?.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.CenterMiddle) is { } place
            ? new Vector2(place.X, place.Y) : new Vector2(control.Transform.Position.X, control.Transform.Position.Y);

    public static void Post(Engine engine, DeviceEventKind kind, Vector2 place)
    {
        var screen = engine.Screen;
        engine.Devices.Post(new DeviceEvent(kind, Value: new Vector2(place.X, screen.Height - place.Y) * screen.PixelsPerUnit));
    }
}
