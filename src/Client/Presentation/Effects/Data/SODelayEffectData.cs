namespace Ostrevan.Client;

/// <summary>Plays an effect some time later, unless its owner or the effect has gone by then.</summary>
public sealed class SODelayEffectData : SOEffectData
{
    public float Delay { get; set; }
    public AssetReferenceEffectData Effect { get; set; } = "";

    public override IEnumerable<AssetReference> Parts => [Effect];

    public override void ApplyEffect(VyrnBehaviour owner, string eventName, int contextHash)
    {
        if (Effect.Asset != null)
            MecUtility.DoActionAfterDelay(owner, Delay, () => Effect.Asset?.ApplyEffect(owner, eventName, contextHash));
    }
}
