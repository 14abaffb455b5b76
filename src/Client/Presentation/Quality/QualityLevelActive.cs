namespace Ostrevan.Client;

/// <summary>Shows its object from some quality on, or only below it.</summary>
public sealed class QualityLevelActive : QualityLevelBaseComponent
{
    public enum ThresholdType { Over = 0, Under = 1 }

    public float MinimumQualityPercentForObject { get; init; }
    public ThresholdType ActiveThreshold { get; init; }

    protected override void OnQualitySettingsChanged(float currentQualityPercent) =>
        Object.SetActive(currentQualityPercent >= MinimumQualityPercentForObject == (ActiveThreshold == ThresholdType.Over));
}
