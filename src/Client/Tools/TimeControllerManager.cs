namespace Ostrevan.Client.Tools;

/// <summary>Lets developers slow the game down, stop it and speed it up by keys.</summary>
public sealed class TimeControllerManager : VyrnBehaviour
{
    const float LeastSpeed = 0.125f, HighestSpeed = 8;

    static readonly (Key Key, Action Change)[] controls =
    [
        (Key.Home, ResetTime), (Key.End, StopTime), (Key.PageDown, SlowDown), (Key.PageUp, SpeedUp), (Key.Insert, MaxSpeed),
    ];

    bool wasAsked;

    /// <summary>Off, the keys count only when somebody asks for them.</summary>
    public bool AutoCheckInput { get; set; } = true;

    static float Speed { get => TimeManager.debugTimeScale; set => TimeManager.debugTimeScale = value; }

    public static void ResetTime() => Speed = 1;
    public static void StopTime() => Speed = 0;
    public static void SlowDown() => Speed = Speed / 2 < LeastSpeed ? 0 : Speed / 2;
    public static void SpeedUp() => Speed = Math.Clamp(Speed * 2, LeastSpeed, HighestSpeed);
    public static void MaxSpeed() => Speed = HighestSpeed;

    /// <summary>Changes the speed by the key that was pressed. Together with others to be held, a key counts in every frame.</summary>
    /// <returns>Whether there was one.</returns>
    public bool CheckInput(bool shift = false, bool ctrl = false, bool alt = false)
    {
        wasAsked = true;
        var keys = Engine.Keys;
        // There these keys move the caret.
        if (Engine.Events.Selected?.GetComponent<InputField>() is { IsEditing: true }) return false;
        if (shift && !keys.IsShiftDown || ctrl && !keys.IsControlDown || alt && !keys.IsAltDown) return false;
        var isHeld = shift || ctrl || alt;
        foreach (var (key, change) in controls)
        {
            if (!(isHeld ? keys.IsDown(key) : keys.WasPressed(key))) continue;
            change();
            return true;
        }
        return false;
    }

    protected override void OnUpdate()
    {
        if (AutoCheckInput && !wasAsked) CheckInput();
        wasAsked = false;
    }

    protected override void OnDestroyed()
    {
        ResetTime();
        base.OnDestroyed();
    }
}
