using System.Numerics;

namespace Ostrevan.Client;

/// <summary>An area of the screen over a view: what the player does there with mouse, fingers, keys or gamepad moves the view, brings it
/// closer, or turns what is shown.</summary>
public sealed partial class InputHandlerMap : VyrnBehaviour, IRaycastFilter, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, IScroll
{
    const int MouseId = -1, MostTouches = 2;
    const float Nothing = 1e-5f, SlowestGlide = 0.001f, ShortestGlide = 1e-10f, Settling = 0.4f, Smoothing = 0.1f;

    readonly List<int> validTouchIds = [];
    readonly Vector2[] touches = new Vector2[MostTouches];
    TaskHandle updateHandle, movement;

    public MapInputSettings? MapInputSettings { get; set; }
    /// <summary>So far, squared, a drag goes before it counts as one.</summary>
    public float HasMovedThreshold { get; set; } = 0.05f;
    /// <summary>The share of the way that a drag covers in each frame, and the degrees that a pixel turns.</summary>
    public float TouchDragDamping { get; set; } = 0.45f;
    /// <summary>What is left of a glide after a second.</summary>
    public float TouchVelocitySmoothing { get; set; } = 0.005f;
    /// <summary>Fingers spread so far bring the view closer by one step.</summary>
    public float TouchZoomRates { get; set; } = 25;
    /// <summary>Glides and sticks lead no further away from the anchor.</summary>
    public float MaxDragDistanceFromAnchorPos { get; set; } = 100;
    /// <summary>For views from the front, where dragging leads up and not away.</summary>
    public bool DragUsesZAxis { get; set; }
    public bool DragReleaseIntertia { get; set; } = true;
    public bool DragRotatesByDefault { get; set; }
    /// <summary>Degrees a second.</summary>
    public float ControllerRotateSpeed { get; set; } = 90;
    public bool OnlyInteractWhenHovered { get; set; }
    public bool OnlyInteractWhenOnSameMenuSystem { get; set; }
    /// <summary>Units that a stick leads on in a sixtieth of a second.</summary>
    public float ControllerMovementMultiplier { get; set; } = 1;
    /// <summary>Steps that sticks and keys bring the view closer in a sixtieth of a second.</summary>
    public float ControllerZoomMultiplier { get; set; } = 0.5f;
    public bool AllowControllerTriggerZoom { get; set; }

    /// <summary>Tells a drag from a tap.</summary>
    public bool WasMoving { get; set; }
    public bool IsPinchZooming { get; private set; }
    public bool IsTouchDragging { get; private set; }
    /// <summary>The view glides on by itself.</summary>
    public bool IsTouchDraggingReleased { get; private set; }
    public Vector3? AnchorDragPosition { get; private set; }
    public Vector3 AverageDragVelocity { get; private set; }

    public Transform? DragTarget => MapInputSettings?.ActiveTarget.IfExists();
    public Transform? RotateTarget => MapInputSettings?.RotateTarget.IfExists();
    public VyrnMenu? ParentMenu => field = field.IfExists() ?? Object.Parent?.GetComponentInParent<VyrnMenu>();

    static InputPlayer Player => Engine.Mapping.Player1;
    static bool IsGamepad => ControllerManager.GetCurrentInputType() == InputType.Controller;

    bool CanDrag => MapInputSettings is { CanDragTarget: true } && DragTarget != null;

    public void SetInputSettings(MapInputSettings? inputSettings) => MapInputSettings = inputSettings;

    public void SetInputActive(bool active)
    {
        if (!active) updateHandle.Kill();
        else if (!updateHandle.IsRunning) updateHandle = Engine.Tasks.Start(MecUtility.EmulateUpdate(UpdateInput, this));
    }

    /// <summary>Moves the view by itself.</summary>
    /// <param name="canDragTarget">Whether the player may move it from then on.</param>
    /// <param name="instant">Without a glide.</param>
    public TaskHandle SetTargetPosition(Vector3 position, bool canDragTarget = false, bool setAnchorPosition = false, bool instant = false)
    {
        if (DragTarget == null) return MecUtility.InvalidHandle;
        if (!canDragTarget) MapInputSettings!.CanDragTarget = false;
        if (setAnchorPosition) AnchorDragPosition = position;
        return movement = Engine.Tasks.StartSingle(
            MoveAsync(position, canDragTarget, instant), movement, SingleRule.Replace, under: Object);
    }

    public void SetDragAnchorPosition(Vector3 anchorPosition) => AnchorDragPosition = anchorPosition;
    public void ClearDragAnchor() => AnchorDragPosition = null;

    public void ResetFocus() => FocusCameraOnScreenSpace(new Vector2(Engine.Screen.Width, Engine.Screen.Height) / 2);

    /// <summary>Keeps what the camera follows under a point of the screen.</summary>
    public void FocusCameraOnScreenSpace(Vector2 screenPosition)
    {
        if (MapInputSettings is not { MapCamera: { } camera, ActiveFramingTransposer: { } framing } || DragTarget is not { } target) return;
        framing.Damping = Vector3.Zero;
        var corrected = GetCorrectedScreenPosForRayCast(screenPosition);
        target.Position = MeetPlane(GetRay(corrected));
        framing.Distance = Vector3.Dot(target.Position - camera.Transform.Position, camera.Transform.Forward);
        framing.ScreenX = corrected.X / Engine.Screen.Width;
        framing.ScreenY = (Engine.Screen.Height - corrected.Y) / Engine.Screen.Height;
    }

    /// <summary>The camera may fill a part of the screen only.</summary>
    public Vector3 GetCorrectedScreenPosForRayCast(Vector2 screenPosition)
    {
        var size = MapInputSettings!.MapCamera!.PixelSize;
        return new Vector3(screenPosition.X * size.X / Engine.Screen.Width, screenPosition.Y * size.Y / Engine.Screen.Height, 0);
    }

    public Vector3 GetScreenWorldPositionAtY(Vector2 screenPosition, float worldYPos)
    {
        var ray = GetRay(GetCorrectedScreenPosForRayCast(screenPosition));
        return ray.At((worldYPos - ray.Origin.Y) / ray.Direction.Y);
    }

    public Vector3 GetScreenWorldPositionAtZ(Vector2 screenPosition, float worldZPos)
    {
        var ray = GetRay(GetCorrectedScreenPosForRayCast(screenPosition));
        return ray.At((worldZPos - ray.Origin.Z) / ray.Direction.Z);
    }

    /// <summary>For a gamepad, which has a pointer of its own.</summary>
    public bool IsCurrentlyHovered() =>
        !OnlyInteractWhenHovered || !IsGamepad || Rectangle!.Rect.Contains(ToLocalPoint(Engine.VirtualMouse.ScreenPosition));

    /// <inheritdoc cref="IsCurrentlyHovered"/>
    public bool IsCursorOnSameMenu() =>
        !OnlyInteractWhenOnSameMenuSystem || !IsGamepad
            || ControllerManager.Inst?.ContainsMenuWithBlocker() is not { } menu || menu == ParentMenu;

    /// <summary>For buttons that turn what is shown.</summary>
    public void ButtonRotateDirection(int direction)
    {
        if (direction == 0 || RotateTarget is not { } turned) return;
        turned.Turn(ControllerRotateSpeed * direction * Engine.Clock.Delta);
        IsTouchDragging = false;
    }

    /// <summary>Where the view stands still, presses go through to what lies behind.</summary>
    public bool LetsHit(Vector2 canvasPoint) => CanDrag;

    public void OnPointerDown(PointerData pointer)
    {
        if (CanDrag && !validTouchIds.Contains(pointer.Id)) validTouchIds.Add(pointer.Id);
    }

    public void OnPointerUp(PointerData pointer) => validTouchIds.Remove(pointer.Id);
    public void OnPointerEnter(PointerData pointer) => isPointerOver = true;
    public void OnPointerExit(PointerData pointer) => isPointerOver = false;
    public void OnScroll(PointerData pointer) => wheel += pointer.ScrollDelta.Y;

    protected override void OnStarted() => SetInputActive(true);

    protected override void OnEnabled() => Engine.Application.FocusChanged += OnFocusChanged;

    protected override void OnDisabled()
    {
        Engine.Application.FocusChanged -= OnFocusChanged;
        validTouchIds.Clear();
        isPointerOver = false;
    }

    protected override void OnDestroyed()
    {
        updateHandle.Kill();
        if (WorldMapController.Inst is { } map && map.MapInputReceiver == this) map.SetActiveMapInputReceiver(null);
        base.OnDestroyed();
    }

    void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus) validTouchIds.Clear();
    }

    IEnumerator<Wait> MoveAsync(Vector3 position, bool canDragTarget, bool instant)
    {
        var framing = instant ? MapInputSettings!.ActiveFramingTransposer : null;
        if (framing != null) framing.Damping = Vector3.Zero;
        DragTarget!.Position = position;
        if (framing != null)
        {
            yield return Wait.NextFrame;
            framing.Damping = Vector3.One;
        }
        MapInputSettings!.CanDragTarget = canDragTarget;
    }

    // Once a frame.

    bool isPointerOver;
    float wheel, leftStickHeldTime, rightStickHeldTime, startPinchZoomDistance;
    Vector2 lastScreenTouchPosition;
    /// <summary>The place that was grabbed; it stays under the pointer.</summary>
    Vector3 draggingWorldPos;

    public void UpdateInput()
    {
        if (!MapInputSettings.Exists() || !IsActiveAndEnabled) return;
        // What is typed or scrolled in a menu above is not meant for the view.
        var isMine = ParentMenu is not { IsCovered: true } && IsCursorOnSameMenu() && IsCurrentlyHovered();
        Zoom(isMine);
        if (isMine)
            ButtonRotateDirection((Player.GetButton(InputAction.RightBumper) ? 1 : 0) - (Player.GetButton(InputAction.LeftBumper) ? 1 : 0));
        if (!CanDrag) return;
        var count = ReadPointers();
        var middle = count == 0 ? Vector2.Zero : count == 1 ? touches[0] : (touches[0] + touches[1]) / 2;
        Settle(isHeld: count > 0);
        if (!Pinch(count)) Drag(count, middle, isMine);
        lastScreenTouchPosition = middle;
    }

    void Zoom(bool isMine)
    {
        var amount = wheel;
        wheel = 0;
        if (!isPointerOver && (!IsGamepad || OnlyInteractWhenHovered) && !MapKeys.AreUsed)
        {
            leftStickHeldTime = rightStickHeldTime = 0;
            return;
        }
        if (amount == 0 && isMine)
        {
            leftStickHeldTime = Hold(
                leftStickHeldTime, Player.GetButton(InputAction.LeftStickClick) || MapKeys.IsFartherHeld, InputAction.LeftTrigger);
            rightStickHeldTime = Hold(
                rightStickHeldTime, Player.GetButton(InputAction.RightStickClick) || MapKeys.IsCloserHeld, InputAction.RightTrigger);
            amount = (rightStickHeldTime - leftStickHeldTime) * ControllerZoomMultiplier * 60 * Engine.Clock.Delta;
        }
        if (amount != 0) MapInputSettings!.AddCameraZoom(amount);
    }

    float Hold(float time, bool isHeld, InputAction trigger)
    {
        time = isHeld ? Math.Clamp(time + Engine.Clock.Delta, 0, 1) : 0;
        return AllowControllerTriggerZoom ? Math.Clamp(time + Player.GetAxis(trigger), 0, 1) : time;
    }

    /// <summary>Only those that were pressed here, and never more than two.</summary>
    int ReadPointers()
    {
        var count = 0;
        if (Player.GetButton(InputAction.MouseLeftButton) && validTouchIds.Contains(MouseId))
            touches[count++] = Engine.Events.Mouse.Position;
        var hasTouches = false;
        foreach (var touch in Engine.Events.Touches)
        {
            if (!hasTouches) count = 0;
            hasTouches = true;
            if (count < MostTouches && validTouchIds.Contains(touch.Id)) touches[count++] = touch.Position;
        }
        return count;
    }

    /// <summary>What is held follows at once; what is let go comes to rest.</summary>
    void Settle(bool isHeld)
    {
        if (MapInputSettings!.ActiveFramingTransposer is { } framing)
        {
            if (isHeld && framing.Damping != Vector3.Zero) StopView(framing);
            framing.Damping = isHeld ? Vector3.Zero : Vector3.One;
        }
        if (!isHeld) AverageDragVelocity *= Settling;
    }

    /// <summary>One that is still on its way would leap to the end of it, and a tap would count as a drag. Between two views nothing can
    /// be told from the picture.</summary>
    void StopView(FramingBody framing)
    {
        if (MapInputSettings!.MapCamera is not { } camera || camera.GetComponent<CameraBlender>() is { IsBlending: true }) return;
        var seen = MeetPlane(camera.ViewportToRay(new Vector2(framing.ScreenX, 1 - framing.ScreenY)));
        if (Vector3.DistanceSquared(seen, DragTarget!.Position) >= HasMovedThreshold) DragTarget.Position = seen;
    }

    /// <summary>True while there is nothing else to do for the fingers.</summary>
    bool Pinch(int count)
    {
        if (count == MostTouches)
        {
            var distance = Vector2.Distance(touches[0], touches[1]);
            if (IsPinchZooming) MapInputSettings!.AddCameraZoom((distance - startPinchZoomDistance) / TouchZoomRates);
            IsPinchZooming = true;
            IsTouchDragging = false;
            WasMoving = true;
            startPinchZoomDistance = distance;
            return true;
        }
        if (!IsPinchZooming) return false;
        IsPinchZooming = false;
        WasMoving = false;
        return true;
    }

    void Drag(int count, Vector2 place, bool isMine)
    {
        if (count == 1 && (!IsTouchDragging || IsTouchDraggingReleased)) BeginDrag(place);
        else if (count == 1) GoOn(place);
        else if (IsTouchDragging) Glide();
        else if (isMine) PanByStick();
    }

    void BeginDrag(Vector2 place)
    {
        IsTouchDragging = true;
        IsTouchDraggingReleased = false;
        AverageDragVelocity = Vector3.Zero;
        draggingWorldPos = GetWorldPoint(place);
    }

    void GoOn(Vector2 place)
    {
        if (RotateTarget is { } turned && Player.GetButton(InputAction.CharacterPreviewRotate) != DragRotatesByDefault)
        {
            turned.Turn((lastScreenTouchPosition.X - place.X) * TouchDragDamping);
            IsTouchDragging = false;
            return;
        }
        var target = DragTarget!;
        var way = draggingWorldPos - GetWorldPoint(place);
        var next = Confine(target.Position + way * TouchDragDamping);
        AverageDragVelocity += (next - target.Position - AverageDragVelocity) * Smoothing;
        target.Position = next;
        WasMoving |= way.LengthSquared() >= HasMovedThreshold;
    }

    void Glide()
    {
        if (!DragReleaseIntertia)
        {
            EndDrag();
            return;
        }
        IsTouchDraggingReleased = true;
        AverageDragVelocity *= MathF.Pow(TouchVelocitySmoothing, Engine.Clock.Delta);
        var target = DragTarget!;
        var next = Confine(target.Position + AverageDragVelocity);
        if (PullToAnchor(ref next)) AverageDragVelocity = (next - target.Position) * Smoothing;
        if (AverageDragVelocity.LengthSquared() < SlowestGlide || Vector3.DistanceSquared(next, target.Position) <= ShortestGlide)
            EndDrag();
        target.Position = next;
    }

    void EndDrag() => (IsTouchDragging, IsTouchDraggingReleased, WasMoving) = (false, false, false);

    void PanByStick()
    {
        var way = new Vector2(Player.GetAxis(InputAction.RightStickX), Player.GetAxis(InputAction.RightStickY)) + MapKeys.Way;
        Settle(isHeld: way != Vector2.Zero);
        if (way == Vector2.Zero) return;
        var next = DragTarget!.Position + (DragUsesZAxis
            ? new Vector3(way, 0) : new Vector3(way.X, 0, way.Y)) * (ControllerMovementMultiplier * 60 * Engine.Clock.Delta);
        PullToAnchor(ref next);
        DragTarget.Position = Confine(next);
    }

    bool PullToAnchor(ref Vector3 place)
    {
        if (AnchorDragPosition is not { } anchor || Vector3.Distance(place, anchor) <= MaxDragDistanceFromAnchorPos) return false;
        var edge = anchor - Direction(anchor - place) * MaxDragDistanceFromAnchorPos;
        place += TouchDragDamping * (edge - place);
        return true;
    }

    static Vector3 Direction(Vector3 way) => way.Length() < Nothing ? Vector3.Zero : Vector3.Normalize(way);

    Vector3 Confine(Vector3 place) => MapInputSettings!.KeepInBounds(place, bottomTopUseYAxis: DragUsesZAxis);

    Vector3 GetWorldPoint(Vector2 place) =>
        DragUsesZAxis ? GetScreenWorldPositionAtZ(place, DragTarget!.Position.Z) : GetScreenWorldPositionAtY(place, DragTarget!.Position.Y);

    Vector3 MeetPlane(Ray ray)
    {
        var plane = DragTarget!.Position;
        return ray.At(DragUsesZAxis ? (plane.Z - ray.Origin.Z) / ray.Direction.Z : (plane.Y - ray.Origin.Y) / ray.Direction.Y);
    }

    Ray GetRay(Vector3 corrected) => MapInputSettings!.MapCamera!.ScreenToRay(new Vector2(corrected.X, corrected.Y));

    Vector2 ToLocalPoint(Vector2 screen)
    {
        var local = Transform.ToLocal(new Vector3(screen, 0));
        return new Vector2(local.X, local.Y);
    }
}
