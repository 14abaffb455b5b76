namespace Ostrevan.Utility;

public static class ICollectableExtensions
{
    public static bool IsGear(this ICollectable collectable) => ItemData.IsInItemIdRange(collectable.CollectableId);

    public static bool IsSpell(this ICollectable collectable) => SpellData.IsInIdRange(collectable.CollectableId);

    public static bool IsMinion(this ICollectable collectable) => MinionData.IsInIdRange(collectable.CollectableId);

    public static CollectableType GetCollectableType(this ICollectable collectable)
    {
        if (collectable.IsGear()) return CollectableType.Gear;
        if (collectable.IsSpell()) return CollectableType.Spell;
        if (collectable.IsMinion()) return CollectableType.Minion;
        throw new ArgumentException($"Unknown collectable type for id: {collectable.CollectableId}");
    }

    /// <summary>Weapons and ultimate spells can only be exchanged.</summary>
    public static bool CanUnequip(this ICollectable collectable)
    {
        if (collectable.IsGear()) return collectable.GetBaseData<ItemData>() is { Type: not GearType.Weapon };
        return !collectable.IsSpell() || collectable.GetBaseData<SpellData>() is { IsUltimateSpell: false };
    }
}
