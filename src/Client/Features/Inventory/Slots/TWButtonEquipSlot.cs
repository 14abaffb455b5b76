namespace Ostrevan.Client;

/// <summary>A slot of a loadout: empty, or with what the hero has in it.</summary>
public sealed partial class TWButtonEquipSlot : TWButton
{
    /// <summary>In place of the button's own icon.</summary>
    public TWResourceIcon? MainIcon { get; init; }
    public TWImage? RarityBackground { get; init; }
    public required SceneObject ElementGroup { get; init; }
    public required TWImage ElementIcon { get; init; }
    /// <summary>In a corner: which slot it is, once something else takes the middle.</summary>
    public SceneObject? ExtraEquipSlotIconGroup { get; init; }
    public TWImage? ExtraEquipSlotIcon { get; init; }
    /// <summary>Tells rings from each other, and artefacts.</summary>
    public required EquipmentSlotNumberIcon SlotNumber { get; init; }

    // What is in it.

    /// <param name="equipSlotResourceType">The name of the loadout's field.</param>
    public void SetData(string equipSlotResourceType, ICollectable? equippedCollectable)
    {
        var slotIcon = AssetAddressUtility.EquipSlotIcon(equipSlotResourceType, small: true);
        SlotNumber.SetSlotNumber(
            LoadoutResource.TryParseResourceTypeToEquipSlotType(equipSlotResourceType, out var slot) ? slot.GetGearTypeSlotNumber() : 0);
        if (equippedCollectable == null)
        {
            SetEmpty(slotIcon);
            return;
        }
        MainIcon?.SetCollectableIcon(equippedCollectable);
        SetFrame(slotIcon, equippedCollectable.ElementIndex, equippedCollectable.RarityIndex);
    }

    public void SetData(EquipSlotType equipSlot, ItemResource? item)
    {
        if (item == null)
        {
            SetEmpty(equipSlot);
            return;
        }
        SlotNumber.SetSlotNumber(equipSlot);
        MainIcon?.SetItemIcon(item.GetBaseData<ItemData>()!, item);
        SetFrame(SmallIcon(equipSlot), (int)item.Element, item.CurrentRarity);
    }

    public void SetData(EquipSlotType equipSlot, int itemId, int rarityIndex, int elementIndex)
    {
        SlotNumber.SetSlotNumber(equipSlot);
        MainIcon?.SetItemIcon(DataManager<ItemData>.Get(itemId), rarityIndex, elementIndex);
        SetFrame(SmallIcon(equipSlot), elementIndex, rarityIndex);
    }

    /// <param name="iconAddress">The spell's; empty for none.</param>
    public void SetData(int spellLoadoutIndex, string iconAddress, int elementIndex)
    {
        if (iconAddress == "")
        {
            SetEmpty(spellLoadoutIndex);
            return;
        }
        SetIcon(iconAddress);
        SetFrame(AssetAddressUtility.SpellLoadoutIcon(spellLoadoutIndex, small: true), elementIndex, (int)RarityType.Count);
    }

    public void SetEmpty(EquipSlotType equipSlot)
    {
        SlotNumber.SetSlotNumber(equipSlot);
        SetEmpty(AssetAddressUtility.GearSlotIcon(equipSlot));
    }

    public void SetEmpty(int spellLoadoutIndex) => SetEmpty(AssetAddressUtility.SpellLoadoutIcon(spellLoadoutIndex));

    public void SetEmpty(string iconAddress)
    {
        SetElement(-1);
        ExtraEquipSlotIconGroup?.SetActive(false);
        ExtraEquipSlotIcon?.ClearImage();
        ClearRarity();
        SetIcon(iconAddress);
    }

    /// <summary>An empty spell slot that the hero has still to grow up to cannot be chosen.</summary>
    public void SetSpellSlotLock(int spellLoadoutIndex, int heroLevel, bool isEmpty)
    {
        var isOpen = heroLevel >= GameVariables.Inst.SpellSlotUnlockLevel.ElementAtOrDefault(spellLoadoutIndex);
        SetInteratable(isOpen);
        if (!isOpen && isEmpty)
            SetExtraEquipSlotIcon(AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ButtonIcons, "locked"));
    }

    // Its parts.

    public override void SetIcon(string address)
    {
        if (MainIcon.Exists()) MainIcon.SetIconAddress(address);
        else base.SetIcon(address);
    }

    /// <param name="rarityIndex">Count for none.</param>
    public void SetRarity(int rarityIndex)
    {
        if (rarityIndex == (int)RarityType.Count)
        {
            ClearRarity();
            return;
        }
        RarityBackground?.SetImageAddress(AssetAddressUtility.ResourceBackground(rarityIndex, small: true));
        SetVisualTheme(ClientConstants.VisualModes.Rarity(rarityIndex));
    }

    public void ClearRarity()
    {
        RarityBackground?.ClearImage();
        SetVisualTheme("");
    }

    public void SetExtraEquipSlotIcon(string iconAddress)
    {
        ExtraEquipSlotIconGroup?.SetActive(true);
        ExtraEquipSlotIcon?.SetImageAddress(iconAddress);
    }

    void SetFrame(string slotIcon, int element, int rarity)
    {
        SetExtraEquipSlotIcon(slotIcon);
        SetElement(element);
        SetRarity(rarity);
    }

    void SetElement(int element)
    {
        var hasElement = element.IsInRange((int)ElementType.Count);
        ElementGroup.SetActive(hasElement);
        if (hasElement) ElementIcon.SetImageAddress(AssetAddressUtility.MasteryIcon(element));
        else ElementIcon.ClearImage();
    }

    static string SmallIcon(EquipSlotType slot) => AssetAddressUtility.GearSlotIcon(slot, small: true);
}
