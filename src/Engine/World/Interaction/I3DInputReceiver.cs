using System.Numerics;

namespace Tabletop;

/// <summary>A component on an object of the world that takes input where a picture of it is shown on the interface.</summary>
public interface I3DInputReceiver
{
    void OnClickDown();
    /// <summary>Pressed and let go over the same object; <see cref="OnClickUp"/> follows.</summary>
    void OnClick();
    void OnClickUp();
    /// <param name="dragVector">From where the pointer was pressed, in canvas units.</param>
    void OnDrag(Vector2 dragVector, PointerData pointerEventData);
    void OnEnter();
    void OnExit();
}
