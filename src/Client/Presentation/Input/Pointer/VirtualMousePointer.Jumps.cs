using System.Numerics;

namespace Ostrevan.Client;

// From control to control.
public sealed partial class VirtualMousePointer
{
    static readonly (InputAction Action, MoveDirection Direction)[] dPad =
    [
        (InputAction.DPadLeft, MoveDirection.Left), (InputAction.DPadUp, MoveDirection.Up),
        (InputAction.DPadRight, MoveDirection.Right), (InputAction.DPadDown, MoveDirection.Down),
    ];

    /// <summary>All directions that are held go on in one rhythm.</summary>
    double nextRepeat;
    int repeats;

    /// <summary>How many ways the pointing stick is pushed.</summary>
    int stickPushes;

    protected override void OnUpdate()
    {
        if (Manager.CurrentInputType != InputType.Controller || Engine.Clock.RealTime < nextRepeat || !IsAnyHeld()) return;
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
        if (!IsAnyHeld(except: pressed)) (nextRepeat, repeats) = (Engine.Clock.RealTime + Engine.Navigator.Repeat.Delay, 0);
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
