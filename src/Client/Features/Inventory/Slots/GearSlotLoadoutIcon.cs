namespace Ostrevan.Client;

/// <summary>In how many loadouts something is worn.</summary>
public sealed class GearSlotLoadoutIcon : VyrnBehaviour
{
    public GearSlotIcon? SlotIcon { get; init; }
    public Label? LoadoutCount { get; init; }
    /// <summary>The same in a sentence.</summary>
    public Label? LongLoadoutCountText { get; init; }

    public void SetData(ICollectable? collectable, Member? member)
    {
        var count = collectable != null && member != null
            && collectable.IsEquippedInAnyLoadout(member, out var loadouts) ? loadouts.Count : 0;
        Object.SetActive(count > 0);
        LongLoadoutCountText?.Object.SetActive(count > 0);
        if (count == 0) return;
        SlotIcon?.SetSlotIcon(collectable, member, ignoreSpecificSlot: true);
        LoadoutCount?.Object.SetActive(true);
        LoadoutCount?.SetLocalizedText("[TIMES_N]", count);
        LongLoadoutCountText?.SetLocalizedText(
            count == 1 ? "[EQUIPPED_IN_N_LOADOUT_HEADER]" : "[EQUIPPED_IN_N_LOADOUTS_PLURAL_HEADER]", count);
    }

    public void SetData(EquipSlotType slot, int loadoutsEquippedCount)
    {
        SlotIcon?.SetSlotIcon(slot);
        SetData(loadoutsEquippedCount);
    }

    public void SetData(int spellEquipSlotIndex, int loadoutsEquippedCount)
    {
        SlotIcon?.SetSlotIcon(spellEquipSlotIndex);
        SetData(loadoutsEquippedCount);
    }

    /// <summary>One needs no number.</summary>
    public void SetData(int loadoutsEquippedCount)
    {
        Object.SetActive(loadoutsEquippedCount > 0);
        LoadoutCount?.Object.SetActive(loadoutsEquippedCount > 1);
        LoadoutCount?.SetLocalizedText("[TIMES_N]", loadoutsEquippedCount);
    }
}
