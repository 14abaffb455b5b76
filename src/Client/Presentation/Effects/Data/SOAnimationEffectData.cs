namespace Ostrevan.Client;

/// <summary>What is seen at the events of a figure's own movements. Figures of one kind share it: the last one releases it.</summary>
public sealed class SOAnimationEffectData : DataAsset
{
    public static readonly int AnimationEffectContextHash = SOEffectData.GetReferenceHash("AnimationEffect");

    int referenceCount;

    public EffectEventData[] EventData { get; set; } = [];

    public override IEnumerable<AssetReference> Parts => EventData.Select(entry => entry.Effect);

    public override TaskHandle LoadAssetsAsync()
    {
        referenceCount++;
        return base.LoadAssetsAsync();
    }

    public override void ReleaseAssets()
    {
        if (IsLoading || --referenceCount <= 0) base.ReleaseAssets();
    }

    public void ApplyEffects(string eventName, VyrnBehaviour character)
    {
        if (!EventData.Apply(eventName, character, AnimationEffectContextHash))
            Debug.Log($"Failed to play animation effect '{Name}' with event name '{eventName}'");
    }
}
