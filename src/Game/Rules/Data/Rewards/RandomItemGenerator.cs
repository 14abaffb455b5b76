namespace Ostrevan;

/// <summary>Rolls gear. The order of the draws is fixed: client and server make the same item from one seed.</summary>
public static class RandomItemGenerator
{
    public static ItemDataProgress CreateRandomItemWithChanges(
        int itemId, RNGoddess RNG, out List<ResourceChange> itemChanges, int itemLevel, RarityType itemRarity,
        ElementType itemElement, int startingItemFlags, bool ignoreMaxLevel)
    {
        string[]? rolledStats = null;
        return CreateRandomItemWithChanges(
            itemId, RNG, ref rolledStats, out itemChanges, itemLevel, itemRarity, itemElement, startingItemFlags,
            ignoreMaxLevel);
    }

    public static ItemDataProgress CreateRandomItemWithChanges(
        int itemId, RNGoddess RNG, ref string[]? rolledStats, out List<ResourceChange> itemChanges, int itemLevel,
        RarityType itemRarity, ElementType itemElement, int startingItemFlags, bool ignoreMaxLevel) =>
        throw new NotImplementedException();

    public static ItemDataProgress CreateRandomItem(
        ItemData itemData, RNGoddess RNG, int itemLevel, RarityType itemRarity, ElementType itemElement,
        bool ignoreMaxLevel, ref string[]? rolledStats) =>
        throw new NotImplementedException();

    /// <summary>Rolls on an item that exists; its stats stay as they are.</summary>
    public static ItemDataProgress CreateRandomItem(
        ItemDataProgress itemProgress, ItemData itemData, RNGoddess RNG, int itemLevel, RarityType itemRarity,
        bool ignoreMaxLevel, ref string[]? rolledStats) =>
        throw new NotImplementedException();

    public static void RollItemAttributes(
        List<string> itemAttributes, ItemData itemData, string[]? rolledStats, RarityType rarity, RNGoddess RNG,
        GameVariables? variables, string[]? ignoreAttributePerSlot) =>
        throw new NotImplementedException();

    public static void UpgradeItemResource(
        ItemResource itemResource, RNGoddess RNG, int newLevel, RarityType newRarity,
        out List<ResourceChange> itemChanges) =>
        throw new NotImplementedException();
}
