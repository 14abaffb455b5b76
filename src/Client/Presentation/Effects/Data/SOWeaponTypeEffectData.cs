namespace Ostrevan.Client;

/// <summary>Plays what fits each weapon of its owner.</summary>
public sealed class SOWeaponTypeEffectData : SOEffectData
{
    public sealed class WeaponTypeData
    {
        public AssetReferenceEffectData Effect { get; set; } = "";
        public WeaponGroupFlag AnimationGroups { get; set; }
    }

    /// <summary>For owners whose weapons match nothing.</summary>
    public AssetReferenceEffectData FallbackEffect { get; set; } = "";
    public WeaponTypeData[] Data { get; set; } = [];

    public override IEnumerable<AssetReference> Parts => [FallbackEffect, .. Data.Select(entry => entry.Effect)];

    public override void ApplyEffect(VyrnBehaviour owner, string eventName, int contextHash)
    {
        if (owner is not IWeaponEffect armed || armed.GetWeapons() is not { } weapons) return;
        var isMatched = false;
        foreach (var weapon in weapons)
        {
            if (!weapon.Exists()) continue;
            foreach (var entry in Data)
            {
                if (!entry.AnimationGroups.HasWeaponGroupType(weapon.WeaponGroup)) continue;
                isMatched = true;
                entry.Effect.Asset?.ApplyEffect(owner, eventName, contextHash);
            }
        }
        if (!isMatched) FallbackEffect.Asset?.ApplyEffect(owner, eventName, contextHash);
    }
}
