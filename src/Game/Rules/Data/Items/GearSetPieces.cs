namespace Ostrevan;

/// <summary>The equipped pieces of one gear set.</summary>
class GearSetPieces(IList<ICollectable?> items)
{
    readonly int[] _countPerRarity = new int[(int)RarityType.Count];

    public List<EquipSlotType> Slots { get; } = [];

    /// <summary>Equal items in the slots of one gear type count as one piece: the rarest of them.</summary>
    public void Add(EquipSlotType slot, ICollectable item)
    {
        var bestSlot = slot;
        var best = item;
        var sameGearSlots = slot.AsGearType().AvailableEquipSlots();
        for (var i = sameGearSlots.Length - 1; i >= 0; i--)
        {
            var other = items[(int)sameGearSlots[i]];
            if (sameGearSlots[i] == slot || other?.CollectableId != item.CollectableId
                || !Slots.Remove(sameGearSlots[i]))
                continue;
            _countPerRarity[other.RarityIndex]--;
            if (other.RarityIndex > best.RarityIndex)
                (bestSlot, best) = (sameGearSlots[i], other);
        }
        _countPerRarity[best.RarityIndex]++;
        Slots.Add(bestSlot);
    }

    /// <summary>Each piece serves one tier, the rarest the lowest tier; a tier is as rare as its weakest piece.
    /// </summary>
    public List<GearSetBonusData> GetTiers()
    {
        var tiers = new List<GearSetBonusData>();
        var rest = _countPerRarity.ToArray();
        var rarity = (int)RarityType.Mythic;
        var served = 0;
        foreach (var requirement in GameVariables.Inst.GearSetEffectPieceRequirements)
        {
            if (Slots.Count < requirement)
                break;
            for (var need = requirement - served; (need -= Take(ref rest[rarity], need)) > 0;)
                rarity--;
            served = requirement;
            tiers.Add(new GearSetBonusData(requirement, rarity, -1));
        }
        return tiers;
    }

    static int Take(ref int pieces, int need)
    {
        var taken = Math.Min(pieces, need);
        pieces -= taken;
        return taken;
    }
}
