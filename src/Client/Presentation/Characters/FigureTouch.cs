using System.Numerics;

namespace Ostrevan.Client;

/// <summary>An area over a figure: dragging turns it, as the stick of a gamepad does, and it swings on for a moment when it is let go. A
/// press is answered.</summary>
/// <param name="find">The figure that stands there now.</param>
public sealed class FigureTouch(Func<Animator?> find) : Graphic, IPointerClick, IPointerDown, IPointerUp, IDrag
{
    /// <summary>Degrees a second.</summary>
    const float StickSpeed = 200, Fastest = 540, Slowest = 2;
    const float DegreesPerUnit = 0.45f;
    /// <summary>The share of a swing that is left after a second.</summary>
    const float Swinging = 0.02f;
    /// <summary>Seconds over which the speed of a hand is taken.</summary>
    const float HandSeconds = 0.06f;

    static readonly string[] answers = ["SpellBuff", "Attack", "Block"];

    int next;
    bool isHeld;
    /// <summary>Degrees that the hand has turned it since the last frame, and that it turns in a second.</summary>
    float turned, speed;

    public void OnPointerClick(PointerData pointer)
    {
        if (!pointer.IsDragging) find()?.SetTrigger(answers[next++ % answers.Length]);
    }

    public void OnPointerDown(PointerData pointer) => (isHeld, turned, speed) = (true, 0, 0);
    public void OnPointerUp(PointerData pointer) => isHeld = false;

    public void OnDrag(PointerData pointer)
    {
        var way = -pointer.Delta.X * DegreesPerUnit;
        turned += way;
        Turn(way);
    }

    protected override void OnUpdate()
    {
        var delta = Engine.Clock.Delta;
        if (delta <= 0) return;
        var stick = isHeld ? 0 : ReadStick();
        if (isHeld) speed += (Math.Clamp(turned / delta, -Fastest, Fastest) - speed) * MathF.Min(1, delta / HandSeconds);
        else if (stick != 0) speed = -stick * StickSpeed;
        else speed = MathF.Abs(speed) < Slowest ? 0 : speed * MathF.Pow(Swinging, delta);
        turned = 0;
        if (!isHeld && speed != 0) Turn(speed * delta);
    }

    protected override void OnDisabled() => (isHeld, speed) = (false, 0);

    /// <summary>What lies under a menu keeps still.</summary>
    float ReadStick()
    {
        var stick = Engine.Mapping.Player1.GetAxis(InputAction.CharacterPreviewRotate);
        return stick != 0 && ControllerManager.GetCurrentInputType() == InputType.Controller && IsOnTop() ? stick : 0;
    }

    bool IsOnTop()
    {
        var middle = Transform.ToWorldPoint(new Vector3(Rectangle!.Rect.Center, 0));
        return Engine.Events.Raycaster.Raycast(new Vector2(middle.X, middle.Y)) is { IsValid: true } hit && hit.Object == Object;
    }

    void Turn(float degrees)
    {
        if (find() is { } figure && figure.Exists()) figure.Transform.LocalAngles += new Vector3(0, degrees, 0);
    }

    protected override void Draw(Painter painter) { }
}
