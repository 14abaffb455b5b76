namespace Ostrevan.Client;

/// <summary>The slot that something is for, or sits in.</summary>
public sealed class GearSlotIcon : VyrnBehaviour
{
    public TWImage? SlotIcon { get; init; }
    /// <summary>A slot that the icon stands for from the start.</summary>
    public EquipSlotType PresetEquipSlot { get; init; } = EquipSlotType.Count;
    /// <summary>Says that it is worn.</summary>
    public Label? EquippedText { get; init; }

    public void SetPresetEquipSlot()
    {
        if (PresetEquipSlot == EquipSlotType.Count) SlotIcon?.ClearImage();
        else SetSlotIcon(PresetEquipSlot);
    }

    public void SetSlotIcon(EquipSlotType slot) => SetSlotIcon(AssetAddressUtility.GearSlotIcon(slot));
    public void SetSlotIcon(string address) => SlotIcon?.SetImageAddress(address);

    /// <param name="spellEquipSlotIndex">The ultimate spell has no icon of its own.</param>
    public void SetSlotIcon(int spellEquipSlotIndex)
    {
        Object.SetActive(true);
        if (spellEquipSlotIndex < LoadoutResource.UltimateSpellEquipSlot)
            SetSlotIcon(AssetAddressUtility.SpellLoadoutIcon(spellEquipSlotIndex));
    }

    /// <summary>The slot of the active loadout that holds the collectable; hidden when none does.</summary>
    /// <param name="ignoreSpecificSlot">Shows the kind of slot that it is for, wherever it is.</param>
    public void SetSlotIcon(ICollectable? collectable, Member? member, bool ignoreSpecificSlot) =>
        Show(collectable, member?.GetActiveHero()?.ActiveLoadout, ignoreSpecificSlot);

    /// <summary>The slot of whatever loadout holds the collectable; hidden when none does.</summary>
    public void SetSlotIconOfAnyLoadout(ICollectable? collectable, Member? member) => Show(
        collectable, collectable != null && member != null && collectable.IsEquippedInAnyLoadout(member, out var loadouts)
            ? member.GetHero(loadouts[0].HeroId)?.GetLoadout(loadouts[0].LoadoutId) : null, anySlot: false);

    void Show(ICollectable? collectable, LoadoutResource? loadout, bool anySlot)
    {
        // What nobody owns has no number, like an empty slot.
        var (address, isWorn) = collectable is { ResourceId: > 0 } && loadout != null ? Find(collectable, loadout, anySlot) : ("", false);
        Object.SetActive(address != "");
        if (address != "") SetSlotIcon(address);
        EquippedText?.Object.SetActive(isWorn);
    }

    static (string Address, bool IsWorn) Find(ICollectable collectable, LoadoutResource loadout, bool anySlot)
    {
        if (collectable.GetBaseData<ItemData>() is { } item)
        {
            var slot = anySlot ? item.Type.AsFirstEquipSlot() : loadout.GetItemEquipSlotType(collectable.ResourceId, item.Type);
            return slot == EquipSlotType.Count ? ("", false) : (AssetAddressUtility.GearSlotIcon(slot), true);
        }
        if (collectable.IsSpell())
        {
            var slot = anySlot ? 0 : loadout.GetSpellEquipSlotIndex(collectable.ResourceId);
            return (slot is >= 0 and < LoadoutResource.UltimateSpellEquipSlot ? AssetAddressUtility.SpellLoadoutIcon(slot) : "", slot >= 0);
        }
        if (!collectable.IsMinion()) return ("", false);
        var place = anySlot ? 0 : loadout.GetMinionEquipSlotIndex(collectable.ResourceId);
        return place < 0 ? ("", false) : (AssetAddressUtility.MinionLoadoutIcon(place), true);
    }
}
