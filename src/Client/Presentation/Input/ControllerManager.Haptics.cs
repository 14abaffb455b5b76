using static Ostrevan.Client.HapticFeedbackTypes;

namespace Ostrevan.Client;

// Short taps. A computer has nothing that taps but the gamepad in the player's hands.
public sealed partial class ControllerManager
{
    const float TapSeconds = 0.06f, PauseSeconds = 0.09f;

    TaskHandle taps;

    public void SetHaptics(HapticFeedbackTypes type)
    {
        if (UserPreferences.Settings.HapticsEnabled)
            taps = Engine.Tasks.StartSingle(TapAsync(GetTaps(type)), taps, phase: TaskPhase.RealTime, under: Object);
    }

    /// <summary>A blow that is felt as strongly as it was; below the first limit not at all.</summary>
    public void SetImpact(float intensity, float light, float medium, float heavy)
    {
        if (intensity >= light) SetHaptics(intensity >= heavy ? ImpactHeavy : intensity >= medium ? ImpactMedium : ImpactLight);
    }

    /// <summary>How strong each of them is.</summary>
    static float[] GetTaps(HapticFeedbackTypes type) => type switch
    {
        ImpactLight => [0.35f],
        ImpactMedium => [0.6f],
        ImpactHeavy => [1],
        NotificationError => [0.8f, 0.8f, 0.8f],
        NotificationWarning => [0.5f, 0.9f],
        NotificationSuccess => [0.9f, 0.5f],
        Selection => [0.2f],
        _ => [],
    };

    /// <summary>A tap would end a longer vibration.</summary>
    IEnumerator<Wait> TapAsync(float[] strengths)
    {
        foreach (var strength in strengths)
        {
            if (Engine.Clock.RealTime >= vibratesUntil) Vibrate(strength, strength, TapSeconds);
            yield return Wait.Seconds(TapSeconds + PauseSeconds);
        }
    }
}
