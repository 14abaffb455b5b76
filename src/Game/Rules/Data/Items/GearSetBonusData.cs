namespace Ostrevan;

/// <summary>A tier of a set bonus that the equipped pieces reach.</summary>
public struct GearSetBonusData(int gearSetBonusCount, int rarityIndex, int elementIndex)
{
    /// <summary>The number of pieces that the tier asks for.</summary>
    public int GearSetBonusCount = gearSetBonusCount;
    public int RarityIndex = rarityIndex;

    /// <summary>The mana source of a spell set, -1 for gear.</summary>
    public int ElementIndex = elementIndex;

    /// <summary>The tiers of each set, in the order in which the sets appear on the character.</summary>
    /// <param name="items">The equipped items by slot.</param>
    /// <param name="gearSetsEquipSlots">For every set worn, the slots whose pieces count.</param>
    /// <param name="filters">The only sets to count; absent or empty for all.</param>
    public static Dictionary<string, List<GearSetBonusData>> GetGearSetBonuses(
        IList<ICollectable?> items, out Dictionary<string, List<EquipSlotType>> gearSetsEquipSlots,
        string[]? filters = null)
    {
        if (items.Count != (int)EquipSlotType.Count)
            throw new ArgumentException($"Items array ({items.Count}) MUST match the EquipSlotType enum");
        var sets = new Dictionary<string, GearSetPieces>();
        for (var slot = EquipSlotType.Weapon; slot < EquipSlotType.Count; slot++)
        {
            if (items[(int)slot] is not { } item)
                continue;
            var gearSet = DataManager<ItemData>.Get(item.CollectableId)!.GearSet;
            if (string.IsNullOrEmpty(gearSet) || (filters is { Length: > 0 } && !filters.Contains(gearSet)))
                continue;
            if (!sets.TryGetValue(gearSet, out var pieces))
                sets[gearSet] = pieces = new GearSetPieces(items);
            pieces.Add(slot, item);
        }
        gearSetsEquipSlots = sets.ToDictionary(set => set.Key, set => set.Value.Slots);
        return sets.Select(set => KeyValuePair.Create(set.Key, set.Value.GetTiers()))
            .Where(set => set.Value.Count > 0)
            .ToDictionary();
    }

    /// <summary>The highest tier of each mana source whose spells form a set.</summary>
    /// <param name="filteredManaSource">The only mana source to count, or -1 for all.</param>
    public static List<GearSetBonusData> GetSpellSetBonuses(IList<ICollectable?> spells, int filteredManaSource)
    {
        var counts = new int[(int)ManaSourceType.Count];
        foreach (var spell in spells)
        {
            if (spell == null)
                continue;
            var manaSource = (int)DataManager<SpellData>.Get(spell.CollectableId)!.ManaSource;
            if (filteredManaSource == -1 || filteredManaSource == manaSource)
                counts[manaSource]++;
        }
        var bonuses = new List<GearSetBonusData>();
        for (var manaSource = 0; manaSource < counts.Length; manaSource++)
        {
            var requirements = GameVariables.Inst.SpellSetEffectPieceRequirements;
            var tier = Array.FindLastIndex(requirements, requirement => counts[manaSource] >= requirement);
            if (tier >= 0)
                bonuses.Add(new GearSetBonusData(requirements[tier], 0, manaSource));
        }
        return bonuses;
    }
}
