namespace Ostrevan;

/// <summary>The form in which the table holds every item; only weapons fill in its own members.</summary>
[BlobPack]
public sealed class WeaponData : ItemData
{
    [BlobPack] public DamageType DamageTypes;
    [BlobPack] public WeaponType WeaponType;
}
