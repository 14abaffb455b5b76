namespace Ostrevan.Utility;

/// <summary>What items, spells and minions have in common.</summary>
public static partial class CollectableUtility
{
    public const string CONSUME_ERROR_USER_LOCKED = "[CONSUME_ERROR_USER_LOCKED]";

    /// <summary>The bits of <see cref="ICollectable.DisplayFlags"/>.</summary>
    public static class FlagTypes
    {
        public const int None = 0;
        public const int CallToAttention = 2;
        public const int New = 4;
        public const int Upgradable = 8;
        public const int UserLocked = 16;
        public const int NotConsumable = 32;
        public const int Improvement = 64;

        /// <summary>A hero has brought it along.</summary>
        public const int Brought = 128;
        public const int DisablyableEvolveFlags = UserLocked | NotConsumable;

        const int Unseen = CallToAttention | New;
        const int Seen = ~Unseen;

        public static int SetAsSeen(int flags) => flags & Seen;

        public static bool IsUnseen(int flags) => (flags & Unseen) != 0;
    }

    public static bool IsLocked(this ICollectable collectable) =>
        (collectable.DisplayFlags & FlagTypes.UserLocked) != 0;

    /// <summary>Heroes come as often as one likes, so what they bring along is worth nothing before somebody has put something into it.
    /// </summary>
    public static bool IsAsBrought(this ICollectable collectable) =>
        (collectable.Flags & FlagTypes.Brought) != 0 && collectable.GetOwn() == (1, 0);

    /// <summary>Without what it was given for nothing.</summary>
    public static (int Level, int Rarity) GetOwn(this ICollectable collectable) =>
        (collectable.ActualLevel - collectable.Given.Count, collectable.RarityIndex - collectable.Given.Rarities);

    public static bool HasLimitedAvailability(this ICollectable collectable) => collectable.LimitedAvailability;

    /// <param name="errorMessage">Empty when it can be consumed.</param>
    /// <param name="notConsumableMessage">When empty, only the player's own lock counts.</param>
    public static bool CanBeConsumed(
        this ICollectable collectable, out string errorMessage, string? notConsumableMessage)
    {
        var isConsumable = (collectable.DisplayFlags & FlagTypes.NotConsumable) == 0;
        if (!isConsumable && !string.IsNullOrEmpty(notConsumableMessage)) errorMessage = notConsumableMessage;
        else errorMessage = collectable.IsLocked() ? CONSUME_ERROR_USER_LOCKED : "";
        return errorMessage.Length == 0;
    }

    public static float GetGearScore<T>(this T collectable, int heroLevel) where T : ICollectable =>
        collectable.GetGearScore(heroLevel);

    /// <summary>The hash of the type that the id belongs to; 0 for none.</summary>
    public static int GetCollectableHashFromId(int id) =>
        GetCollectableTypeFromId(id) is { } type ? ResourceCache.TypeHash[type] : 0;

    public static string? GetCollectableTypeFromId(int id)
    {
        if (ItemData.IsInItemIdRange(id)) return Constants.Resources.Item;
        if (MinionData.IsInIdRange(id)) return Constants.Resources.Minion;
        return SpellData.IsInIdRange(id) ? Constants.Resources.Spell : null;
    }

    public static int EvolutionMaterialHash(string materialType, int rarityIndex, int elementIndex)
    {
        var elementRarity = (int)GameVariables.Inst.ItemElementUnlockRarity;
        // What lacks its element is made of the best material that has none.
        if (!elementIndex.IsInRange((int)ElementType.Count)) rarityIndex = Math.Min(rarityIndex, elementRarity - 1);
        var hasElement = rarityIndex >= elementRarity;
        var quality = Math.Min(ResourceCache.EvolutionMaterialQualityTypes - 1, rarityIndex);
        return ResourceCache.TypeHash[$"{materialType}{quality}{(hasElement ? $"_{elementIndex:00}" : "")}"];
    }

    public static int EvolutionMaterialHash(this ICollectable collectable, int targetRarityIndex) =>
        EvolutionMaterialHash(collectable.EvolutionMaterialType, targetRarityIndex, collectable.ElementIndex);

    public static int EvolutionMaterialHash(this ICollectable collectable) =>
        collectable.EvolutionMaterialHash(collectable.RarityIndex);

    /// <summary>The loadout fields that the collectable fits.</summary>
    public static string[] GetCollectableEquipSlotResourceTypes(this ICollectable collectable) =>
        collectable.GetBaseData<object>() switch
        {
            ItemData item =>
                Array.ConvertAll(item.Type.AvailableEquipSlots(), LoadoutResource.EquipSlotTypeToResourceType),
            SpellData { IsUltimateSpell: true } =>
                [LoadoutResource.SpellEquipSlotResourceType(LoadoutResource.UltimateSpellEquipSlot)],
            SpellData =>
            [
                .. Enumerable.Range(0, LoadoutResource.UltimateSpellEquipSlot)
                    .Select(LoadoutResource.SpellEquipSlotResourceType),
            ],
            MinionData =>
                [.. Enumerable.Range(0, ResourceCache.MaxEquippedMinions).Select(ResourceCache.EquippedMinion)],
            var record => throw new NotSupportedException($"Unsupported type: {record?.GetType()}"),
        };
}
