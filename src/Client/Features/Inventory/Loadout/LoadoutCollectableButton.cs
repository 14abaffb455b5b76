using static Ostrevan.Client.CharacterStatExtensions;

namespace Ostrevan.Client;

/// <summary>What a slot of the hero's loadout holds.</summary>
public partial class LoadoutCollectableButton : CollectableButton
{
    public enum BackgroundType { Default, List, Popup }

    public Label? EquipSlotLabel { get; init; }
    public SceneObject? GearStatGroup { get; init; }
    public TWImage? GearScoreIcon { get; init; }
    public Label? GearScoreLabel { get; init; }
    public Label? GearStatNameLabel { get; init; }
    public TWImage? Background { get; init; }
    public BackgroundType BackgroundMode { get; init; }
    public TWImage? MoreInfoBackground { get; init; }
    public TWImage? GearSetIcon { get; set; }
    /// <summary>Takes the colour of the rarity.</summary>
    public MetroTile? Tile { get; init; }
    public MetroTile? MetroTileComponent => Tile;

    public override void SetData(ICollectable collectable)
    {
        SetInteractable(true);
        var item = collectable.GetBaseData<ItemData>();
        if (item != null) ShowGear(item, collectable);
        else EquipSlotLabel?.SetLocalizedText("");
        GearSetIcon?.SetImageAddress(string.IsNullOrEmpty(item?.GearSet) ? "" : AssetAddressUtility.GearSetIcon(item.GearSet));
        base.SetData(collectable);
        UpdateBackgroundImage(collectable.RarityIndex);
    }

    public override void SetData(EquipSlotType gearSlotType, RarityType rarity, int level)
    {
        EquipSlotLabel?.SetLocalizedText(LocalizationCodesUtility.GetGearName(gearSlotType.AsGearType()));
        SetInteractable(true);
        UpdateBackgroundImage((int)rarity);
        GearStatGroup?.SetActive(false);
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
        Background?.ClearImage();
        EquipSlotLabel?.SetLocalizedText("[EQUIP_MINION]");
        SetInteractable(true);
        base.SetMinionData(minionEquipIndex, iconAddress, OpenSlotAlpha);
    }

    void ShowGear(ItemData item, ICollectable collectable)
    {
        EquipSlotLabel?.SetLocalizedText(LocalizationCodesUtility.GetGearName(item.Type));
        GearStatGroup?.SetActive(true);
        GearScoreIcon?.SetImageAddress(AssetAddressUtility.GearPrimaryStatIcon(item.Type, collectable.RarityIndex));
        if (((int)item.Type).IsInRange(GearPrimaryStatLabel.Count))
            GearStatNameLabel?.SetLocalizedText(GearPrimaryStatLabel[(int)item.Type]);
        if (collectable is ItemDataProgress progress) GearScoreLabel?.SetLocalizedText(progress.GetPrimaryStatValue());
    }

    void UpdateBackgroundImage(int rarityIndex)
    {
        if (BackgroundMode == BackgroundType.Popup)
            Background?.SetImageAddress(AssetAddressUtility.PopupRarityHeaderBackground(rarityIndex));
        else Background?.SetImageAddress(AssetAddressUtility.ResourceBackground(rarityIndex, small: true), Color.White);
        Tile?.SetColorScheme(((RarityType)rarityIndex).ToColorScheme());
        MoreInfoBackground?.SetImageAddress(AssetAddressUtility.VaultListMoreInfoBackground(Math.Max(0, rarityIndex)));
    }
}
