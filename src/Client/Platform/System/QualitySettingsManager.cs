namespace Ostrevan.Client;

/// <summary>Tells how good the picture is to be, from 0 to 1, and when the player changes it.</summary>
public static class QualitySettingsManager
{
    static Action<float>? changed;

    /// <summary>A handler is held once.</summary>
    /// <param name="triggerAtOnce">Also tells it how things stand.</param>
    public static void SubscribeToQualitySettingsChanged(Action<float> handler, bool triggerAtOnce)
    {
        changed -= handler;
        changed += handler;
        if (triggerAtOnce) handler(GetQualityPercent());
    }

    public static void UnsubscribeToQualitySettingsChanged(Action<float> handler) => changed -= handler;

    public static float GetQualityPercent() => GetQualityPercent(UserPreferences.Settings.GraphicsQualityIndex);
    public static float GetQualityPercent(int level) => level / (float)SystemUtility.GetTotalGraphicsQualityLevels();

    internal static void QualitySettingsChanged(int level) => changed?.Invoke(GetQualityPercent(level));
}
