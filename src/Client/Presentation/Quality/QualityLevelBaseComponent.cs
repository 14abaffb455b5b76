namespace Ostrevan.Client;

/// <summary>Something in a scene that depends on how good the picture is to be, also while it is switched off.</summary>
public abstract class QualityLevelBaseComponent : VyrnBehaviour
{
    /// <param name="currentQualityPercent">From 0 to 1.</param>
    protected abstract void OnQualitySettingsChanged(float currentQualityPercent);

    protected override void OnCreated() =>
        QualitySettingsManager.SubscribeToQualitySettingsChanged(OnQualitySettingsChanged, triggerAtOnce: true);

    protected override void OnDestroyed()
    {
        QualitySettingsManager.UnsubscribeToQualitySettingsChanged(OnQualitySettingsChanged);
        base.OnDestroyed();
    }
}
