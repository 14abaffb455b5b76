namespace Tabletop;

/// <summary>Keeps the screen on for those who look at it. The system itself only notices mouse and keyboard.</summary>
public sealed class Wakefulness
{
    /// <summary>So long somebody with a gamepad in their hands may think or read.</summary>
    const float SecondsAfterGamepad = 600;
    /// <summary>Many sticks are never quite still.</summary>
    const float LeastPush = 0.5f;

    readonly Engine engine;
    readonly HashSet<object> reasons = [];
    double gamepadHoldsUntil;
    bool isKeptOn;

    internal Wakefulness(Engine engine)
    {
        this.engine = engine;
        engine.Events.DeviceEventRead += Read;
        engine.Steps.Add(FrameStep.End, Tell);
    }

    /// <summary>Until the reason is gone, however long nobody touches anything.</summary>
    public void Begin(object reason) => reasons.Add(reason);

    public void End(object reason) => reasons.Remove(reason);

    void Read(DeviceEvent deviceEvent)
    {
        if (deviceEvent.Kind == DeviceEventKind.GamepadButtonDown
            || deviceEvent.Kind == DeviceEventKind.GamepadAxis && MathF.Abs(deviceEvent.Value.X) > LeastPush)
            gamepadHoldsUntil = engine.Clock.RealTime + SecondsAfterGamepad;
    }

    void Tell()
    {
        var isNeeded = reasons.Count > 0 || engine.Clock.RealTime < gamepadHoldsUntil;
        if (isNeeded != isKeptOn) engine.Host.KeepScreenOn(isKeptOn = isNeeded);
    }
}
