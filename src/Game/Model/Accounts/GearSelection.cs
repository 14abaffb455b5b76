namespace Ostrevan;

/// <summary>Picks the collectables with the highest gear scores, whether they are equipped or not. Among equal scores
/// the first one stays.</summary>
sealed class GearSelection(int heroLevel)
{
    readonly Dictionary<EquipSlotType, (float Score, long Id)> bestItems = [];
    readonly (float Score, long Id)[] bestSpells = new (float, long)[4];
    readonly (float Score, long Id)[] bestMinions = new (float, long)[ResourceCache.MaxEquippedMinions];

    public Dictionary<EquipSlotType, long> ItemIds => bestItems.ToDictionary(slot => slot.Key, slot => slot.Value.Id);

    /// <summary>Best first, 0 where there are fewer.</summary>
    public long[] SpellIds => Array.ConvertAll(bestSpells, spell => spell.Id);

    /// <inheritdoc cref="SpellIds"/>
    public long[] MinionIds => Array.ConvertAll(bestMinions, minion => minion.Id);

    public float TotalScore
    {
        get
        {
            var total = 0f;
            foreach (var (score, _) in bestItems.Values.Concat(bestSpells).Concat(bestMinions))
                total += score;
            return total;
        }
    }

    public void AddItem(ItemResource item, GearType gearType)
    {
        var carried = (Score: item.GetGearScore(heroLevel), Id: item.ResourceId);
        foreach (var slot in gearType.AvailableEquipSlots())
        {
            if (bestItems.TryAdd(slot, carried))
                return;
            if (carried.Score > bestItems[slot].Score)
                (bestItems[slot], carried) = (carried, bestItems[slot]);
        }
    }

    public void AddSpell(SpellResource spell) => Add(bestSpells, spell);
    public void AddMinion(MinionResource minion) => Add(bestMinions, minion);

    /// <summary>A collectable without a score is never chosen.</summary>
    void Add((float Score, long Id)[] best, ICollectable collectable)
    {
        var carried = (Score: collectable.GetGearScore(heroLevel), Id: collectable.ResourceId);
        for (var i = 0; i < best.Length; i++)
            if (carried.Score > best[i].Score)
                (best[i], carried) = (carried, best[i]);
    }
}
