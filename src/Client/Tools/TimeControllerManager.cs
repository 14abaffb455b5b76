namespace Ostrevan.Client.Tools;

/// <summary>Lets developers slow the game down, stop it and speed it up by keys.</summary>
public sealed class TimeControllerManager : VyrnBehaviour
{
    const float LeastSpeed = 0.125f, HighestSpeed = 8;

    static float Speed { get => TimeManager.debugTimeScale; set => TimeManager.debugTimeScale = value; }

    public static void ResetTime() => Speed = 1;
    public static void StopTime() => Speed = 0;
    public static void SlowDown() => Speed = Speed / 2 < LeastSpeed ? 0 : Speed / 2;
    public static void SpeedUp() => Speed = Math.Clamp(Speed * 2, LeastSpeed, HighestSpeed);
    public static void MaxSpeed() => Speed = HighestSpeed;

    protected override void OnUpdate()
    {
        // There these keys move the caret.
        if (Engine.Events.Selected?.GetComponent<InputField>() is { IsEditing: true }) return;
        if (Engine.Keys.WasPressed(Key.Home)) ResetTime();
        else if (Engine.Keys.WasPressed(Key.End)) StopTime();
        else if (Engine.Keys.WasPressed(Key.PageDown)) SlowDown();
        else if (Engine.Keys.WasPressed(Key.PageUp)) SpeedUp();
        else if (Engine.Keys.WasPressed(Key.Insert)) MaxSpeed();
    }

    protected override void OnDestroyed()
    {
        ResetTime();
        base.OnDestroyed();
    }
}
