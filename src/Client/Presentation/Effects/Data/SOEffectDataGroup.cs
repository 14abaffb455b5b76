namespace Ostrevan.Client;

/// <summary>Plays several effects at once.</summary>
public sealed class SOEffectDataGroup : SOEffectData
{
    public AssetReferenceEffectData[] Effects { get; set; } = [];

    public override IEnumerable<AssetReference> Parts => Effects;

    public override void ApplyEffect(VyrnBehaviour owner, string eventName, int contextHash)
    {
        foreach (var effect in Effects) effect.Asset?.ApplyEffect(owner, eventName, contextHash);
    }
}
