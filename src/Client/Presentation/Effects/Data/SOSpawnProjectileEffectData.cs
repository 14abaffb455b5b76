using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shoots a handful of projectiles from every weapon of its owner.</summary>
public sealed class SOSpawnProjectileEffectData : SOEffectData
{
    public AssetReference<Template> Prefab { get; set; } = "";
    public AssetReference<Template> AttachmentOnFirstPrefab { get; set; } = "";
    public float Velocity { get; set; } = 10;

    /// <summary>The least, and the first that is too many.</summary>
    public Between AmountRange { get; set; } = (3, 10);
    public bool AddRandomPositionOffset { get; set; }
    public Between RandomPositionOffsetX { get; set; } = (-0.2f, 0.2f);
    public Between RandomPositionOffsetY { get; set; } = (-0.3f, 0.3f);
    public Between RandomPositionOffsetZ { get; set; } = (-0.2f, 0.5f);

    public override IEnumerable<AssetReference> Parts => [Prefab, AttachmentOnFirstPrefab];

    public override void ApplyEffect(VyrnBehaviour owner, string eventName, int contextHash)
    {
        if (owner is not IWeaponEffect armed || Prefab.Asset == null) return;
        foreach (var weapon in armed.GetWeapons() ?? [])
        {
            if (!weapon.Exists()) continue;
            var amount = Random.Shared.Next((int)AmountRange.Min, (int)AmountRange.Max);
            for (var i = 0; i < amount; i++) Shoot(owner, weapon.Transform.Parent, contextHash, isFirst: i == 0);
        }
    }

    void Shoot(VyrnBehaviour owner, Transform? from, int contextHash, bool isFirst)
    {
        if (SpawnPooledPrefab(owner, from, Prefab.Asset, makeChild: false, contextHash) is not { } projectile) return;
        if (AddRandomPositionOffset)
            projectile.Transform.Position += new Vector3(
                RandomPositionOffsetX.Draw(), RandomPositionOffsetY.Draw(), RandomPositionOffsetZ.Draw());
        if (projectile.GetComponent<Body>() is { } body)
        {
            body.Thrower = owner.Object;
            // Figures look against their z axis.
            body.Velocity = -owner.Transform.Forward * Velocity;
        }
        if (isFirst) SpawnPooledPrefab(owner, projectile.Transform, AttachmentOnFirstPrefab.Asset, makeChild: true, contextHash);
    }
}
