namespace Ostrevan.Client;

/// <summary>What a slot of the hero's loadout holds.</summary>
public partial class LoadoutCollectableButton : CollectableButton
{
    public Label? EquipSlotLabel { get; init; }
    public TWImage? Background { get; init; }
    public TWImage? GearSetIcon { get; set; }

    public override void SetData(ICollectable collectable)
    {
        SetInteractable(true);
        var item = collectable.GetBaseData<ItemData>();
        EquipSlotLabel?.SetLocalizedText(item == null ? "" : LocalizationCodesUtility.GetGearName(item.Type));
        GearSetIcon?.SetImageAddress(string.IsNullOrEmpty(item?.GearSet) ? "" : AssetAddressUtility.GearSetIcon(item.GearSet));
        base.SetData(collectable);
        UpdateBackgroundImage(collectable.RarityIndex);
    }

    public override void SetData(EquipSlotType gearSlotType, RarityType rarity, int level)
    {
        EquipSlotLabel?.SetLocalizedText(LocalizationCodesUtility.GetGearName(gearSlotType.AsGearType()));
        SetInteractable(true);
        UpdateBackgroundImage((int)rarity);
        GearSetIcon?.ClearImage();
        base.SetData(gearSlotType, rarity, level);
        if (IconItem.Exists()) IconItem.Alpha = OpenSlotAlpha;
    }

    public override void SetData(int spellEquipIndex, int activeHeroLevel, string iconAddress, float iconAlpha)
    {
        UpdateBackgroundImage(-1);
        var (isLocked, unlockLevel) = GetSpellSlotLock(spellEquipIndex, activeHeroLevel);
        EquipSlotLabel?.SetLocalizedText(isLocked ? "[UNLOCKS_AT_LEVEL_N]" : "[EQUIP_SPELL]", unlockLevel);
        SetInteractable(!isLocked);
        if (!isLocked) iconAlpha = OpenSlotAlpha;
        else if (iconAddress == "") (iconAddress, iconAlpha) = GetSpellSlotIcon(spellEquipIndex, activeHeroLevel);
        base.SetData(spellEquipIndex, activeHeroLevel, iconAddress, iconAlpha);
    }

    public override void SetMinionData(int minionEquipIndex, string iconAddress, float iconAlpha)
    {
        EquipSlotLabel?.SetLocalizedText("[EQUIP_MINION]");
        SetInteractable(true);
        base.SetMinionData(minionEquipIndex, iconAddress, OpenSlotAlpha);
    }

    void UpdateBackgroundImage(int rarityIndex) =>
        Background?.SetImageAddress(AssetAddressUtility.ResourceBackground(rarityIndex, small: true), Color.White);
}
