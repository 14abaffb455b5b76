using System.Numerics;

namespace Tabletop;

/// <summary>Stands on the picture that a camera draws, and hands the pointer on to the objects that are seen in it.</summary>
public class InputHandler3DUI : Component, IPointerDown, IPointerUp, IDrag, IPointerEnter, IPointerExit
{
    public const string CameraTag = "3DUICamera";
    public const int LEFT_MOUSE_POINTER_ID = -1;
    /// <summary>No pointer is followed.</summary>
    public const int INVALID_POINTER_ID = -10;

    Camera? camera;
    I3DInputReceiver? pressed, hovered;
    bool isInside;

    /// <summary>The picture; the one on the own object when none is given.</summary>
    public RawImage? RenderTexture { get; set; }

    public int[] RaycastCollidingLayers { get; init; } = [RenderLayers.Colliders3D];
    public int LayerMask { get; private set; }

    /// <summary>One pointer at a time, from its press to its release.</summary>
    public int CurrentPointerId { get; private set; } = INVALID_POINTER_ID;

    public Vector2 StartScreenPoint { get; private set; }

    /// <summary>The camera of the picture: the one given, or the one on the object tagged "3DUICamera".</summary>
    public Camera? UI3DCamera
    {
        get => camera.IfExists() ?? (camera = FindCamera());
        set => camera = value;
    }

    /// <summary>The receiver that was under the pointer last; it stays until another one is, or the pointer leaves the picture.</summary>
    public I3DInputReceiver? CachedHoveredObject
    {
        get => Living(hovered);
        set => hovered = value;
    }

    /// <summary>Lets the selection of a gamepad rest on the picture.</summary>
    public Selectable? RenderTextureSelectable { get; set; }

    protected internal override void OnCreated()
    {
        RenderTexture ??= Object.GetComponent<RawImage>();
        foreach (var layer in RaycastCollidingLayers) LayerMask |= 1 << layer;
        if (RenderTexture != null) return;
        Log.Error("No render texture on InputHandler3DUI?!");
        Enabled = false;
    }

    public void ClearCurrentPointerId() => CurrentPointerId = INVALID_POINTER_ID;

    public bool GetHoveredItem(PointerData pointer, out I3DInputReceiver? item) => GetHoveredItem(pointer.Position, out item);

    /// <param name="screenPosition">In canvas units.</param>
    public bool GetHoveredItem(Vector2 screenPosition, out I3DInputReceiver? item)
    {
        item = null;
        if (RenderTexture?.Rectangle is not { } picture || UI3DCamera is not { } eye) return false;
        var ray = eye.InterfaceToRay(picture, screenPosition);
        if (Engine.Physics.Raycast(ray, out var hit, eye.Far, LayerMask)) item = hit.Object.GetComponent<I3DInputReceiver>();
        return item != null;
    }

    /// <summary>Where on the screen a receiver is seen.</summary>
    public Vector2 GetScreenPosition(Transform seen)
    {
        if (RenderTexture?.Rectangle is not { } picture || UI3DCamera is not { } eye) return default;
        var at = eye.WorldToInterface(picture, seen.Position);
        return new Vector2(at.X, at.Y);
    }

    public Vector3 GetRectScreenSpaceMin() => ScreenBounds.Min;
    public Vector3 GetRectScreenSpaceMax() => ScreenBounds.Max;

    public void TryInitRenderTextureSelectable()
    {
        if (RenderTextureSelectable.Exists()) return;
        RenderTextureSelectable = Object.AddComponent<Selectable>();
        RenderTextureSelectable.Navigation = NavigationMode.None;
    }

    public void OnPointerDown(PointerData pointer)
    {
        // The right button leads back, and would pick up again what it has just put down.
        if (pointer.Button != 0) return;
        // A release that got lost must not deafen the picture; the same pointer then starts anew.
        if (CurrentPointerId == pointer.Id) Release(isClick: false);
        if (CurrentPointerId != INVALID_POINTER_ID) return;
        CurrentPointerId = pointer.Id;
        if (!GetHoveredItem(pointer, out pressed)) return;
        StartScreenPoint = pointer.Position;
        pressed!.OnClickDown();
    }

    public void OnDrag(PointerData pointer)
    {
        if (pointer.Id == CurrentPointerId) Living(pressed)?.OnDrag(pointer.Position - StartScreenPoint, pointer);
    }

    public void OnPointerUp(PointerData pointer)
    {
        if (pointer.Id != CurrentPointerId) return;
        Release(isClick: !pointer.IsGivenUp && Living(pressed) != null && GetHoveredItem(pointer, out var below) && below == pressed);
    }

    public void OnPointerEnter(PointerData pointer) => isInside = true;

    public void OnPointerExit(PointerData pointer)
    {
        if (!isInside) return;
        isInside = false;
        var left = CachedHoveredObject;
        hovered = null;
        left?.OnExit();
    }

    protected internal override void OnUpdate()
    {
        if (!isInside || !GetHoveredItem(Engine.Events.Mouse.Position, out var below) || below == CachedHoveredObject) return;
        var left = CachedHoveredObject;
        hovered = below;
        left?.OnExit();
        below!.OnEnter();
    }

    void Release(bool isClick)
    {
        CurrentPointerId = INVALID_POINTER_ID;
        var released = Living(pressed);
        pressed = null;
        if (isClick) released?.OnClick();
        released?.OnClickUp();
    }

    Bounds ScreenBounds
    {
        get
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            (RenderTexture?.Rectangle ?? Rectangle)?.GetWorldCorners(corners);
            return Bounds.None.Including(corners[0]).Including(corners[1]).Including(corners[2]).Including(corners[3]);
        }
    }

    Camera? FindCamera()
    {
        var found = Finding.FindWithTag(CameraTag)?.GetComponent<Camera>();
        if (found != null) return found;
        Log.Warning($"Could not find Camera with the tag {CameraTag}");
        Enabled = false;
        return null;
    }

    static I3DInputReceiver? Living(I3DInputReceiver? receiver) => receiver is EngineObject { IsDestroyed: true } ? null : receiver;
}
