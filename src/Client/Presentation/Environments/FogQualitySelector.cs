namespace Ostrevan.Client;

/// <summary>Shows mist that drifts where the computer has strength for it. Elsewhere plain fog has to do.</summary>
public sealed class FogQualitySelector : VyrnBehaviour
{
    const float FogStart = 14, FogEnd = 60;

    public required Renderer FogMesh { get; init; }
    public required Color FogColor { get; init; }
    /// <summary>The first level of quality that has the mist.</summary>
    public int QualityThresholdForHQ { get; init; } = 1;

    public bool ForceLowQuality
    {
        get;
        set
        {
            field = value;
            if (IsActiveAndEnabled) Refresh();
        }
    }

    protected override void OnEnabled() => QualitySettingsManager.SubscribeToQualitySettingsChanged(OnQualityChanged, triggerAtOnce: true);

    protected override void OnDisabled()
    {
        QualitySettingsManager.UnsubscribeToQualitySettingsChanged(OnQualityChanged);
        SetFog(float.MaxValue, float.MaxValue);
    }

    void OnQualityChanged(float percent) => Refresh();

    void Refresh()
    {
        FogMesh.Enabled = !ForceLowQuality && UserPreferences.Settings.GraphicsQualityIndex >= QualityThresholdForHQ;
        if (FogMesh.Enabled) SetFog(float.MaxValue, float.MaxValue);
        else SetFog(FogStart, FogEnd);
    }

    void SetFog(float start, float end)
    {
        var air = Engine.World.Atmosphere;
        air.FogColor = FogColor;
        air.FogStart = start;
        air.FogEnd = end;
    }
}
