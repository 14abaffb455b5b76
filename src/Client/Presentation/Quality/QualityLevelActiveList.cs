/*
 * Switches on one scene object for the quality that the base class reports, and the others off.
 */
namespace Ostrevan.Client;

/// <summary>Shows the best one of several objects that the quality allows.</summary>
public sealed class QualityLevelActiveList : QualityLevelBaseComponent
{
    readonly ActiveObject[] objects = [];

    public IReadOnlyList<ActiveObject> ActiveObjectList
    {
        get => objects;
        // The search below needs ascending thresholds; entries alike in whole hundredths keep the
        // order they were given in, and the last of them wins.
        init => objects = [.. value.OrderBy(entry => (int)(entry.MinimumQualityPercentForObject * 100))];
    }

    protected override void OnQualitySettingsChanged(float currentQualityPercent)
    {
        // With thresholds 0.2, 0.5 and 0.8, a quality of 0.6 gives index 1; 0.1 gives -1, so none
        // is shown.
        var best = Array.FindLastIndex(objects, entry => entry.MinimumQualityPercentForObject <= currentQualityPercent);
        foreach (var (index, entry) in objects.Index())
            if (entry.SceneObject.Exists()) entry.SceneObject.SetActive(index == best);
    }

    public readonly record struct ActiveObject(SceneObject SceneObject, float MinimumQualityPercentForObject);
}
