using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows where a gamepad points. A stick moves it; the direction buttons let it jump from control to control.</summary>
public sealed partial class VirtualMousePointer : VyrnBehaviour
{
    const float DEFAULT_LERP_CURSOR_SPEED = 0.75f, RightStickSnapDelay = 0.05f, MaxSmartSnapDistance = 40, Arrived = 1e-10f;

    /// <summary>Above everything.</summary>
    const int Order = 32760;

    TaskHandle reaching, gliding, snapping;

    public required VirtualMousePointerImage Image { get; init; }

    /// <summary>Snaps also when it already rests on a control.</summary>
    public bool AllowSnapToHovered { get; init; }

    public Selectable? CurrentlyHoveredSelectable { get; private set; }
    public Vector2 CurrentTargetPosition { get; private set; }

    /// <summary>The part of the way that is left after a frame; 0 when it follows at once.</summary>
    public float CurrentCursorLerpAmount { get; private set; }

    public required ControllerManager Manager { get; init; }

    Vector2 Place
    {
        get => new(Transform.Position.X, Transform.Position.Y);
        set => Transform.Position = new Vector3(value, Transform.Position.Z);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Manager.PlayerMouse.ScreenPositionChanged += OnScreenPositionChanged;
        Manager.PlayerMouse.ButtonStateChanged += OnButtonStateChanged;
        Manager.OnSelectableObjectHighlightedEvent += OnHoverButtonEvent;
        Manager.OnInputActionEvent += OnInputChanged;
        Manager.OnControlSchemeChangedEvent += OnControlSchemeChanged;
        OnControlSchemeChanged(Manager.CurrentInputType);
    }

    protected override void OnDestroyed()
    {
        Manager.PlayerMouse.ScreenPositionChanged -= OnScreenPositionChanged;
        Manager.PlayerMouse.ButtonStateChanged -= OnButtonStateChanged;
        Manager.OnSelectableObjectHighlightedEvent -= OnHoverButtonEvent;
        Manager.OnInputActionEvent -= OnInputChanged;
        Manager.OnControlSchemeChangedEvent -= OnControlSchemeChanged;
        base.OnDestroyed();
    }

    void OnControlSchemeChanged(InputType type) => Image.SetVisible(type == InputType.Controller);

    void OnButtonStateChanged(InputAction button, bool isPressed) => Image.OnButtonStateChanged(button, isPressed);

    public void OnHoverButtonEvent(Selectable selectable, bool highlighted)
    {
        // The one that is left may tell so after the one that is entered.
        if (!highlighted && CurrentlyHoveredSelectable.Exists() && selectable != CurrentlyHoveredSelectable) return;
        CurrentlyHoveredSelectable = highlighted ? selectable : null;
        Image.OnHoverButtonEvent(
            highlighted, isFramed: selectable is IBoardCursor || selectable.GetComponent<ControlLook>() is { Focus: not null });
    }

    // The way to where the player points.

    void OnScreenPositionChanged(Vector2 position)
    {
        CurrentTargetPosition = position;
        reaching = Engine.Tasks.StartSingle(MoveVirtualPointerToTargetLocation(), reaching, SingleRule.Keep, under: Object);
    }

    IEnumerator<Wait> MoveVirtualPointerToTargetLocation()
    {
        while (Vector2.DistanceSquared(Place, CurrentTargetPosition) > Arrived)
        {
            Place = Vector2.Lerp(CurrentTargetPosition, Place, Math.Clamp(CurrentCursorLerpAmount, 0, 1));
            yield return Wait.NextFrame;
        }
        Place = CurrentTargetPosition;
    }

    /// <summary>After a jump it is on its way for a moment, so that the eye can follow.</summary>
    public void SlowDownLerpSpeed(
        float duration = 0.25f, float startAmount = DEFAULT_LERP_CURSOR_SPEED, float initialDelay = 0.15f, float targetAmount = 0) =>
        gliding = Engine.Tasks.StartSingle(
            SlowDownLerpSpeedOverTimeAsync(duration, startAmount, initialDelay, targetAmount), gliding, under: Object);

    IEnumerator<Wait> SlowDownLerpSpeedOverTimeAsync(float duration, float startAmount, float initialDelay, float targetAmount)
    {
        CurrentCursorLerpAmount = startAmount;
        if (initialDelay > 0) yield return Wait.Seconds(initialDelay);
        for (var left = duration; left > 0; left -= Engine.Clock.Delta)
        {
            CurrentCursorLerpAmount = float.Lerp(targetAmount, startAmount, Math.Clamp(left / duration, 0, 1));
            yield return Wait.NextFrame;
        }
        CurrentCursorLerpAmount = targetAmount;
    }

    /// <summary>Tells by a bump that nothing lies that way.</summary>
    /// <param name="nudgeAmount">Canvas units; below 0 the usual ones.</param>
    public void NudgeControllerInDirectionAndReturn(Vector2 direction, float nudgeAmount = -1)
    {
        if (nudgeAmount < 0) nudgeAmount = GameVariables.Inst?.Features.ControllerCursorNudgeAmount ?? 30;
        var goal = Manager.PlayerMouse.ScreenPosition;
        Place += direction * nudgeAmount;
        SlowDownLerpSpeed();
        OnScreenPositionChanged(goal);
    }

    // From control to control.

    static readonly (InputAction Action, MoveDirection Direction)[] dPad =
    [
        (InputAction.DPadLeft, MoveDirection.Left), (InputAction.DPadUp, MoveDirection.Up),
        (InputAction.DPadRight, MoveDirection.Right), (InputAction.DPadDown, MoveDirection.Down),
    ];

    /// <summary>All directions that are held go on in one rhythm; null while none is.</summary>
    double? nextRepeat;
    int repeats;

    /// <summary>How many ways the pointing stick is pushed.</summary>
    int stickPushes;

    protected override void OnUpdate()
    {
        if (!IsAnyHeld()) nextRepeat = null;
        if (Manager.CurrentInputType != InputType.Controller || nextRepeat == null || Engine.Clock.RealTime < nextRepeat) return;
        var timing = Engine.Navigator.Repeat;
        nextRepeat = Engine.Clock.RealTime + float.Lerp(timing.First, timing.Last, Math.Clamp(repeats++ / (float)timing.Steps, 0, 1));
        foreach (var (action, direction) in dPad)
            if (Manager.CurrentPlayer.GetButton(action)) Jump(direction);
    }

    void OnInputChanged(InputActionEvent happened)
    {
        if (happened.Kind == InputEventKind.Axis)
        {
            if (happened is { Value: not 0, Action: InputAction.RightStickX or InputAction.RightStickY }) Image.OnRightStickAxisStarted();
        }
        else if (happened.Action is InputAction.LeftStickX or InputAction.LeftStickY) CountPushes(happened.Kind);
        else if (happened.Kind == InputEventKind.ButtonDown) OnDirectionPressed(happened.Action);
    }

    void OnDirectionPressed(InputAction pressed)
    {
        if (Array.Find(dPad, way => way.Action == pressed) is not { Action: not 0, Direction: var direction }) return;
        // Another one may have gone down in this very frame.
        if (nextRepeat == null || !IsAnyHeld(except: pressed))
            (nextRepeat, repeats) = (Engine.Clock.RealTime + Engine.Navigator.Repeat.Delay, 0);
        Jump(direction);
    }

    bool IsAnyHeld(InputAction except = InputAction.Any)
    {
        foreach (var (action, _) in dPad)
            if (action != except && Manager.CurrentPlayer.GetButton(action)) return true;
        return false;
    }

    void Jump(MoveDirection direction)
    {
        // The press that brought the pointer here is used up.
        if (Engine.Events.AcceptsMouse && !Manager.IsPointerLost) SnapCursorToClosestInteractable(direction.ToStep());
    }

    /// <param name="directionPressed">None for the nearest of all.</param>
    public void SnapCursorToClosestInteractable(
        Vector2? directionPressed = null, float maxRange = float.MaxValue, bool skipCurrentlyHovered = true)
    {
        var found = Manager.GetSelectableForDirection(
            Manager.PlayerMouse.ScreenPosition, directionPressed ?? Vector2.Zero, Image.GetPointerSize() / 2, maxRange,
            skipCurrentlyHovered ? CurrentlyHoveredSelectable.IfExists() : null);
        if (found != null) GoTo(found);
        else if (directionPressed is { } direction) NudgeControllerInDirectionAndReturn(direction);
    }

    void GoTo(SelectableHolder found)
    {
        if (found.UseScreenPosition || found.InputReceiver != null) Manager.SetVirtualMousePointerToPosition(found.ScreenPosition);
        else Manager.SetVirtualMousePointerToSelectable(found.Selectable!);
        Manager.RequestCheckIfAnyObjectsAreHighlighted();
    }

    // Whoever lets go of the stick beside a control means it.

    void CountPushes(InputEventKind kind)
    {
        var before = stickPushes;
        if (kind is InputEventKind.ButtonDown or InputEventKind.NegativeButtonDown) stickPushes++;
        if (kind is InputEventKind.ButtonUp or InputEventKind.NegativeButtonUp) stickPushes--;
        if (!UserPreferences.Settings.ControllerJoystickSnappingEnabled
            || Manager.CurrentControlScheme == ControllerManager.ControllerControlSchemes.SwapLStickDPad) return;
        if (stickPushes > 0) snapping.Kill();
        else if (before > 0 && (AllowSnapToHovered || !CurrentlyHoveredSelectable.Exists()))
            snapping = MecUtility.DoActionAfterDelay(
                this, RightStickSnapDelay, () => SnapCursorToClosestInteractable(null, MaxSmartSnapDistance, skipCurrentlyHovered: false));
    }
}
