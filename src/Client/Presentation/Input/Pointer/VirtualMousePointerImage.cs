using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The pointer's picture, which answers to everything that the player does with it.</summary>
public sealed class VirtualMousePointerImage : VyrnBehaviour
{
    const float SmallWhilePressed = 0.8f, DimWhileBusy = 0.25f, DimOnFrames = 0.25f, SecondsToTurn = 0.4f, SecondsBetweenTurns = 0.1f;

    Vector3[] startHoverAngles = [];
    Vector2 rightStickMaxSize;
    TaskHandle stickMovement;
    Tween? fading;
    bool isOnFrame, isOfUse = true;

    /// <summary>Turn upright while something is under the pointer.</summary>
    public required Transform[] HoverObjects { get; init; }
    public required CanvasGroup CanvasGroup { get; init; }

    /// <summary>Grows and turns with the other stick.</summary>
    public required RectTransform RightStickMovementImage { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        startHoverAngles = [.. HoverObjects.Select(static claw => claw.LocalAngles)];
        rightStickMaxSize = RightStickMovementImage.SizeDelta;
        RightStickMovementImage.SizeDelta = Vector2.Zero;
    }

    public void SetVisible(bool enabled)
    {
        Object.SetActive(enabled);
        // The button may have been let go of unseen.
        if (enabled) Transform.LocalScale = Vector3.One;
    }

    public Vector2 GetPointerSize() => Rectangle!.Size;

    public void OnButtonStateChanged(InputAction mouseButton, bool pressed)
    {
        if (mouseButton != InputAction.MouseLeftButton || !IsActiveAndEnabled) return;
        if (pressed)
            Engine.Tweens.Start(Transform, Tweened.LocalScale, new Vector3(SmallWhilePressed), 0.15f, new TweenOptions(Ease.BackInOut));
        else Engine.Tweens.Start(Transform, Tweened.LocalScale, Vector3.One, 0.25f, new TweenOptions(Ease.BackOut));
    }

    /// <param name="isFramed">The frame tells enough, and the text below the pointer is to be read.</param>
    public void OnHoverButtonEvent(bool highlighted, bool isFramed)
    {
        isOnFrame = highlighted && isFramed;
        Fade(delay: 0);
        for (var i = 0; i < HoverObjects.Length; i++)
            Engine.Tweens.Start(
                HoverObjects[i], Tweened.LocalAngles, highlighted ? startHoverAngles[i] - new Vector3(0, 0, 45) : startHoverAngles[i],
                SecondsToTurn, new TweenOptions(Ease.QuadInOut, Delay: i * SecondsBetweenTurns));
    }

    /// <summary>It fades while nothing can be pressed.</summary>
    public void OnVirtualPointerVisibilityEnabled(bool enabled)
    {
        isOfUse = enabled;
        Fade(delay: 0.25f);
    }

    void Fade(float delay)
    {
        // One that still waits would undo this one.
        fading?.Stop();
        fading = Engine.Tweens.Start(
            CanvasGroup, Tweened.GroupAlpha, !isOfUse ? DimWhileBusy : isOnFrame ? DimOnFrames : 1, 0.15f, new TweenOptions(Delay: delay));
    }

    public void OnRightStickAxisStarted() =>
        stickMovement = Engine.Tasks.StartSingle(ShowRightStickAsync(), stickMovement, SingleRule.Keep, under: Object);

    IEnumerator<Wait> ShowRightStickAsync()
    {
        while (ControllerManager.GetCurrentInputType() == InputType.Controller && ReadStick() is { } stick && stick != Vector2.Zero)
        {
            var length = MathF.Max(MathF.Abs(stick.X), MathF.Abs(stick.Y));
            RightStickMovementImage.SizeDelta = rightStickMaxSize with { Y = rightStickMaxSize.Y * length };
            RightStickMovementImage.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(-stick.X, stick.Y)));
            yield return Wait.NextFrame;
        }
        RightStickMovementImage.SizeDelta = Vector2.Zero;
    }

    static Vector2 ReadStick()
    {
        var player = Engine.Mapping.Player1;
        return new Vector2(player.GetAxis(InputAction.RightStickX), player.GetAxis(InputAction.RightStickY));
    }
}
