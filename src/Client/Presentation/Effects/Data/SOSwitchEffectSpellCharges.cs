namespace Ostrevan.Client;

/// <summary>Plays the greater an effect, the more charges the spell has used.</summary>
public sealed class SOSwitchEffectSpellCharges : SOEffectData
{
    public AssetReferenceEffectData OneChargeEffect { get; set; } = "";
    public AssetReferenceEffectData TwoChargeEffect { get; set; } = "";
    public AssetReferenceEffectData ThreeChargeEffect { get; set; } = "";

    public override IEnumerable<AssetReference> Parts => [OneChargeEffect, TwoChargeEffect, ThreeChargeEffect];

    public override void ApplyEffect(VyrnBehaviour owner, string eventName, int contextHash)
    {
        if (owner is not IChargeCountEffect { ChargesUsed: var charges }) return;
        var effect = charges <= 1 ? OneChargeEffect : charges == 2 ? TwoChargeEffect : ThreeChargeEffect;
        effect.Asset?.ApplyEffect(owner, eventName, contextHash);
    }
}
