namespace Ostrevan;

public static partial class RandomItemGenerator
{
    /// <summary>Fills the attribute positions that the rarity opens beyond those rolled already.</summary>
    /// <param name="ignoreAttributePerSlot">An attribute to avoid at each position; absent or empty for none.</param>
    public static void RollItemAttributes(
        List<string> itemAttributes, ItemData itemData, string[]? rolledStats, RarityType rarity, RNGoddess RNG,
        GameVariables? variables, string?[]? ignoreAttributePerSlot)
    {
        if (itemData.SecondaryAbilities is not { Length: > 0 } tableIds)
            return;
        var wanted = (variables ?? GameVariables.Inst).GetNumSecondaryAbilitiesForRarity(rarity);
        for (var slot = rolledStats?.Length ?? 0; slot < wanted; slot++)
        {
            var tableId = tableIds[Math.Min(slot, tableIds.Length - 1)];
            var table = DataManager<ItemAbilityTableData>.Get(tableId)
                ?? throw new KeyNotFoundException($"Could not find the ItemAbilityTableData for id {tableId}!");
            var ignored = ignoreAttributePerSlot?.ElementAtOrDefault(slot);
            itemAttributes.Add(RollAttribute(table.ItemAbilityTable, RNG, IsRejected));

            bool IsRejected(string attribute) =>
                itemAttributes.Contains(attribute)
                || (slot == 0 && IsArrayStat(attribute))
                || (!string.IsNullOrEmpty(ignored) && attribute == ignored);
        }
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
