namespace Ostrevan.Client;

/// <summary>Shows the richer of two backgrounds where the device can bear it. The plain one keeps its shape, 16 to 9, on narrow screens.
/// </summary>
public sealed class RewardsBGEffectSelection : Component
{
    const float WideScreen = 1.7777778f;

    public SceneObject? HighQualityEffects { get; init; }
    public SceneObject? LowQualityEffects { get; init; }
    public int HighQualityThreshold { get; init; } = 3;

    /// <summary>Those that never show the rich one.</summary>
    public PlatformType[] PlainPlatforms { get; init; } = [PlatformType.Android, PlatformType.iOS];

    protected override void OnStarted()
    {
        if (HighQualityEffects == null || LowQualityEffects == null) return;
        var isRich = !PlainPlatforms.Contains(GameManager.Platform)
            && UserPreferences.Settings.GraphicsQualityIndex >= HighQualityThreshold;
        HighQualityEffects.SetActive(isRich);
        LowQualityEffects.SetActive(!isRich);
        if (LowQualityEffects.Transform is not RectTransform { Parent: RectTransform { Size: var screen } } area) return;
        var inset = MathF.Min((screen.X - screen.Y * WideScreen) / 2, 0);
        area.SetLeftRight(inset, -inset);
    }
}
