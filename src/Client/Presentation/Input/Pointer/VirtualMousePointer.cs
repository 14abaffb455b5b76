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
            highlighted, isFramed: selectable is BoardSelectable || selectable.GetComponent<ControlLook>() is { Focus: not null });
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
}
