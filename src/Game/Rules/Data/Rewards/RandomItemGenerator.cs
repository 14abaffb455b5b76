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

    /// <param name="rolledStats">The attributes that the item has already; afterwards all of them.</param>
    /// <param name="itemChanges">What makes a new item resource this item.</param>
    public static ItemDataProgress CreateRandomItemWithChanges(
        int itemId, RNGoddess RNG, ref string[]? rolledStats, out List<ResourceChange> itemChanges, int itemLevel,
        RarityType itemRarity, ElementType itemElement, int startingItemFlags, bool ignoreMaxLevel)
    {
        var itemData = DataManager<ItemData>.Get(itemId)
            ?? throw new KeyNotFoundException($"There is no item {itemId}.");
        var item = CreateRandomItem(
            itemData, RNG, itemLevel, itemRarity, itemElement, ignoreMaxLevel, ref rolledStats);
        itemChanges =
        [
            new ChangeIntSet("CurrentRarity", item.CurrentRarity),
            new ChangeIntSet("Element", item.ItemElement),
            new ChangeIntSet("ItemId", item.ItemId),
            new ChangeIntSet("Level", item.Level),
            new ChangeStringSet("AbilityLuaAddress", item.AbilityLuaAddress),
            new ChangeIntFlagAdd("Flags", startingItemFlags),
            .. SetAttributes(rolledStats!, 0),
        ];
        return item;
    }

    public static ItemDataProgress CreateRandomItem(
        ItemData itemData, RNGoddess RNG, int itemLevel, RarityType itemRarity, ElementType itemElement,
        bool ignoreMaxLevel, ref string[]? rolledStats)
    {
        var item = new ItemDataProgress(itemData.Id, itemLevel, itemElement, RarityType.Count, addDefaultUniqueAbility: false, null);
        return CreateRandomItem(item, itemData, RNG, itemLevel, itemRarity, ignoreMaxLevel, ref rolledStats);
    }

    /// <summary>Rolls on an item that exists; its stats stay as they are.</summary>
    public static ItemDataProgress CreateRandomItem(
        ItemDataProgress itemProgress, ItemData itemData, RNGoddess RNG, int itemLevel, RarityType itemRarity,
        bool ignoreMaxLevel, ref string[]? rolledStats)
    {
        var variables = GameVariables.Inst;
        if (!ignoreMaxLevel && variables.CollectableMaxLevelPerRarity[(int)itemRarity] < itemLevel)
            throw new InvalidOperationException($"Item level ({itemLevel}) is too high for {itemRarity} rarity!");
        itemProgress.Level = itemLevel;
        itemProgress.CurrentRarity = (int)itemRarity;
        if (itemRarity < variables.ItemElementUnlockRarity)
            itemProgress.ItemElement = (int)ElementType.None;
        else if (itemProgress.ItemElement == (int)ElementType.None)
            itemProgress.ItemElement = RNG.Range(0, (int)ElementType.Count);

        List<string> attributes = [.. rolledStats ?? []];
        RollItemAttributes(attributes, itemData, rolledStats, itemRarity, RNG, variables, null);
        if (!itemProgress.HasAbility && itemRarity >= variables.ItemAbilityUnlockRarity
            && itemData.UniqueAbility is { } abilities)
            itemProgress.AbilityLuaAddress = abilities.GetRandomEntryData(RNG);
        rolledStats = [.. attributes];
        return itemProgress;
    }

    /// <summary>Gives an owned item a new level and rarity; only the attributes that the rarity adds are rolled.
    /// </summary>
    public static void UpgradeItemResource(
        ItemResource itemResource, RNGoddess RNG, int newLevel, RarityType newRarity,
        out List<ResourceChange> itemChanges)
    {
        var attributes = itemResource.GetAttributes();
        var oldCount = attributes.Length;
        var itemData = itemResource.GetBaseData<ItemData>()
            ?? throw new KeyNotFoundException($"There is no item {itemResource.ItemId}.");
        var item = CreateRandomItem(
            itemResource.GetProgress(0, false), itemData, RNG, newLevel, newRarity, ignoreMaxLevel: false, ref attributes!);

        itemChanges = [new ChangeIntSet("Level", newLevel)];
        if (item.ItemElement != itemResource.Element)
            itemChanges.Add(new ChangeIntSet("Element", item.ItemElement));
        if (item.CurrentRarity != itemResource.CurrentRarity)
            itemChanges.Add(new ChangeIntSet("CurrentRarity", item.CurrentRarity));
        if (item.AbilityLuaAddress != itemResource.AbilityLuaAddress)
            itemChanges.Add(new ChangeStringSet("AbilityLuaAddress", item.AbilityLuaAddress));
        itemChanges.AddRange(SetAttributes(attributes, oldCount));
    }

    static IEnumerable<ResourceChange> SetAttributes(string[] attributes, int from) =>
        attributes.Select((attribute, i) => new ChangeStringSet(ResourceCache.AttributeIndex(i), attribute)).Skip(from);

    /// <summary>Fills the attribute positions that the rarity opens beyond those rolled already.</summary>
    /// <param name="ignoreAttributePerSlot">An attribute to avoid at each position; absent or empty for none.</param>
    public static void RollItemAttributes(
        List<string> itemAttributes, ItemData itemData, string[]? rolledStats, RarityType rarity, RNGoddess RNG,
        GameVariables? variables, string?[]? ignoreAttributePerSlot)
    {
        if (itemData.SecondaryAbilities is not { Length: > 0 })
            return;
        var wanted = (variables ?? GameVariables.Inst).GetNumSecondaryAbilitiesForRarity(rarity);
        for (var slot = rolledStats?.Length ?? 0; slot < wanted; slot++)
        {
            var table = GetAttributeTable(itemData.SecondaryAbilities, slot);
            var ignored = ignoreAttributePerSlot?.ElementAtOrDefault(slot);
            itemAttributes.Add(RollAttribute(table.ItemAbilityTable, RNG, IsRejected));

            bool IsRejected(string attribute) =>
                itemAttributes.Contains(attribute)
                || (slot == 0 && IsArrayStat(attribute))
                || (!string.IsNullOrEmpty(ignored) && attribute == ignored);
        }
    }

    /// <summary>What the attribute of a position is drawn from. The last table serves all positions after it.</summary>
    public static ItemAbilityTableData GetAttributeTable(int[] tableIds, int slot)
    {
        var tableId = tableIds[Math.Min(slot, tableIds.Length - 1)];
        return DataManager<ItemAbilityTableData>.Get(tableId)
            ?? throw new KeyNotFoundException($"Could not find the ItemAbilityTableData for id {tableId}!");
    }

    /// <summary>Draws once; from a rejected entry it walks back through the table. When every entry is rejected, the
    /// last one that the walk reaches is taken all the same.</summary>
    static string RollAttribute(WeightedData<string>[]? table, RNGoddess RNG, Predicate<string> isRejected)
    {
        var attribute = table.GetRandomEntryData(RNG, out var position);
        var length = table!.Length;
        var retries = Math.Max(1, length - 1);
        for (var retry = 1; retry <= retries && isRejected(attribute); retry++)
            attribute = table[(position - retry + length) % length].Data;
        return attribute;
    }

    static bool IsArrayStat(string attribute) => CharacterStatFields.ByName[attribute.Split('_')[0]].Length > 0;
}
