using System.Numerics;

namespace Ostrevan.Client;

// What the player's hands feel.
public sealed partial class ControllerManager
{
    TaskHandle vibration;
    double vibratesUntil;

    public static float CalculateVibrationIntensityFromVelocity(Vector3 velocity, float vibrationMagnitudeDampener = 5) =>
        velocity.Length() / vibrationMagnitudeDampener;

    public static float EstimateVibrationDurationFromIntensity(
        float intensity, float multiplier = 1, float minDuration = 0.25f, float maxDuration = 0.75f) =>
        float.Lerp(minDuration, maxDuration, Math.Clamp(intensity, 0, 1)) * multiplier;

    public void VibrateController(float intensity, float duration, float delay = -1, Vector2 balance = default) =>
        VibrateController(new VibrationData(intensity, duration, delay, balance));

    /// <summary>The latest one counts.</summary>
    public void VibrateController(VibrationData data)
    {
        if (UserPreferences.Settings.ControllerVibrationEnabled)
            vibration = Engine.Tasks.StartSingle(VibrateAsync(data), vibration, phase: TaskPhase.RealTime, under: Object);
    }

    IEnumerator<Wait> VibrateAsync(VibrationData data)
    {
        if (data.Delay > 0) yield return Wait.Seconds(data.Delay);
        vibratesUntil = Engine.Clock.RealTime + data.Duration;
        Vibrate(data.GetIntensityForDirection(leftVal: true), data.GetIntensityForDirection(leftVal: false), data.Duration);
    }

    /// <summary>Only those who hold a gamepad feel anything.</summary>
    void Vibrate(float left, float right, float seconds)
    {
        if (CurrentInputType != InputType.Controller) return;
        var strength = UserPreferences.Settings.ControllerVibrationIntensityValue;
        foreach (var gamepad in Engine.Mapping.Gamepads) Engine.Host.Vibrate(gamepad.Id, left * strength, right * strength, seconds);
    }
}
