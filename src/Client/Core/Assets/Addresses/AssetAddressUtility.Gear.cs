using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

// Gear, spells and minions as the hero's menus show them.
public static partial class AssetAddressUtility
{
    const int UpgradeableFlags = 2 | 8, FavouriteFlag = 16;

    public static string VaultMasteryIcon(int element) => Gear($"icon_masteries_{element:00}");

    /// <summary>Empty when none of the flags has an icon.</summary>
    public static string ItemFlagIcon(int flags)
    {
        if ((flags & UpgradeableFlags) != 0) return Gear("gear_upgrade");
        return (flags & FavouriteFlag) != 0 ? Gear("collectable_locked") : "";
    }

    public static string GearSlotIcon(EquipSlotType equipSlot, int rarityIndex) => GearSlotIcon(equipSlot, small: false, rarityIndex);

    public static string GearSlotIcon(EquipSlotType equipSlot, bool small = false, int rarityIndex = -1) =>
        SlotIcon(Lower(equipSlot), small, rarityIndex);

    public static string EquipSlotIcon(string resourceType, bool small = false, int rarityIndex = -1) =>
        SlotIcon(Lower(resourceType.Replace("EquipSlotType", "", StringComparison.Ordinal)), small, rarityIndex);

    static string SlotIcon(string slot, bool small, int rarityIndex)
    {
        if (small) return Gear($"icon_{slot}_small");
        return rarityIndex is >= 0 and < (int)RarityType.Count ? Gear($"icon_{slot}_small_{rarityIndex:00}") : Gear($"icon_{slot}");
    }

    public static string GearIcon(GearType gearType) => GearSlotIcon(gearType.AsFirstEquipSlot());

    public static string GearCategoryIcon(GearCategory category) => Gear("icon_" + category switch
    {
        GearCategory.Weapon => "weaponshield",
        GearCategory.Armor => "armor",
        GearCategory.Accessory => "accessories",
        _ => "",
    });

    /// <summary>A name, not an address.</summary>
    public static string GearPrimaryStat(GearType gearType) => gearType switch
    {
        GearType.Shield => "block",
        GearType.Chestpiece or GearType.Pants or GearType.Boots or GearType.Gloves or GearType.Shoulderplates or GearType.Helm => "armor",
        GearType.Necklace or GearType.Belt or GearType.Ring => "resistance",
        _ => "damage",
    };

    public static string GearPrimaryStatIcon(string stat, int rarity = 0) => Gear($"gear_score_{stat}_{rarity:00}");
    public static string GearPrimaryStatIcon(GearType gearType, int rarity = 0) => GearPrimaryStatIcon(GearPrimaryStat(gearType), rarity);
    public static string CompareIcon(int score, int compareScore) => Gear(score > compareScore ? "notify_better" : "notify_worse");
    public static string GearCompareIcon(float gearScore, float compareGearScore) =>
        Gear(gearScore > compareGearScore ? "notify_better" : "notify_worse");
    public static string VaultListBackground(int rarityIndex) => Gear($"item_list_{rarityIndex:00}");
    public static string VaultListMoreInfoBackground(int rarityIndex) => Gear($"item_info_{rarityIndex:00}");
    public static string SpellFrameIcon() => Gear("gear_frame");
    public static string SpellFrameIcon(int rarityIndex) => Gear($"gear_frame_{rarityIndex:00}");
    public static string SpellLoadoutIcon(int loadoutIndex, bool small = false) =>
        loadoutIndex < 4 ? Gear($"icon_spell{loadoutIndex}{Small(small)}") : Gear("icon_spell_ultimate");
    public static string PassiveFrameIcon(bool large = false) => Gear(large ? "passive_frame_big" : "passive_frame");
    public static string MinionLoadoutIcon(int loadoutIndex) => Gear($"icon_equippedminion{loadoutIndex}");
    public static string FavouriteFriend(bool isFavourite) => AtlasedSpriteAddress(SA_MenuIcons, isFavourite ? "star_full" : "star");
    public static string GearSetIcon(string? fileBase) => AtlasedSpriteAddress(SA_GearSetBonusIcons, $"icon_{Lower(fileBase)}");

    public static string SpellIcon(int spellId) => LocalAtlasedSpriteAddress(SA_SpellIcons, $"icon_{spellId:0000}");
    public static string IconAddress(this SpellData? spell) => spell == null ? "" : SpellIcon(spell.Id);
    public static string PassiveAbilityIcon(string? fileBase) => LocalAtlasedSpriteAddress(SA_PassiveAbilities, fileBase);
    public static string GearPassiveAbilityIcon(string? fileBase, int element) => PassiveAbilityIcon($"{fileBase}-{element:00}");

    public static string MinionIcon(string? fileBase) => KnownText.Of($"Minion_{fileBase}");
    public static string MinionIcon(int minionId) => DataManager<MinionData>.Get(minionId) is { } minion
        ? minion.IconAddress()
        : throw new KeyNotFoundException($"Unknown Minion Id {minionId}");
    public static string IconAddress(this MinionData minion) => MinionIcon(minion.FileBase);

    public static string ItemIcon(ItemResource item, string? fileBase, out string subIcon) =>
        ItemIcon(fileBase, DataManager<ItemData>.Get(item.ItemId)?.Type ?? GearType.Count, (RarityType)item.CurrentRarity, out subIcon);

    public static string ItemIcon(ItemDataProgress item, out string subIcon) =>
        ItemIcon(item.BaseItemData!.FileBase, item.BaseItemData.Type, (RarityType)item.CurrentRarity, out subIcon);

    /// <param name="subIcon">What is tinted with the colour of the item's element; empty below the rarity that has one.</param>
    public static string ItemIcon(string? fileBase, GearType gearType, RarityType rarity, out string subIcon)
    {
        var name = Lower(fileBase);
        var atlas = KnownText.Of($"SA_{name}");
        var icon = KnownText.Of($"icon_{name}_{ItemVariant(gearType, rarity):00}");
        subIcon = rarity < GameVariables.Inst.ItemElementUnlockRarity ? "" : AtlasedSpriteAddress(atlas, $"{icon}_sub");
        return AtlasedSpriteAddress(atlas, icon);
    }

    static int ItemVariant(GearType gearType, RarityType rarity) => rarity switch
    {
        RarityType.Mythic => gearType == GearType.Weapon ? 2 : 1,
        RarityType.Epic or RarityType.Legendary => 1,
        _ => 0,
    };

    static string Gear(string icon) => LocalAtlasedSpriteAddress(SA_GearIcons, icon);
    static string Gear(ref PlainLetters icon) => LocalAtlasedSpriteAddress(SA_GearIcons, ref icon);
}
