using static Ostrevan.Client.AssetAddressUtility;

namespace Ostrevan.Client.Tests.Assets;

public sealed class AssetAddressTests
{
    public static TheoryData<string, string> Addresses => new()
    {
        { AtlasedSpriteAddress("SA_Gear", "gear_frame"), "SA_Gear[gear_frame]" },
        { SpriteAtlas("SA_gear"), "HD/SA_gear" },
        { ShopBundleIcon(3), "HD/SA_Shop[icon_bundle_03]" },
        { VaultMasteryIcon(3), "SA_Gear[icon_masteries_03]" },
        { VaultMasteryIcon(123), "SA_Gear[icon_masteries_123]" },
        { VaultMasteryIcon(-1), "SA_Gear[icon_masteries_-01]" },
        { ElementIcon(ElementType.None), "HD/SA_CharacterStats[icon_element]" },
        { ElementIcon(GemColor.Red), "HD/SA_CharacterStats[icon_element_02]" },
        { GemTypeIcon(-1), "SA_GemTypes[icon_gemtype_multi]" },
        { GemTypeIcon(5), "SA_GemTypes[icon_gemtype_005]" },
        { GearSlotIcon(EquipSlotType.Ring1, 6), "SA_Gear[icon_ring1]" },
        { GearSlotIcon(EquipSlotType.Ring1, 5), "SA_Gear[icon_ring1_small_05]" },
        { GearSlotIcon(EquipSlotType.Ring1, true, 3), "SA_Gear[icon_ring1_small]" },
        { EquipSlotIcon("EquipSlotTypeHelm"), "SA_Gear[icon_helm]" },
        { SpellLoadoutIcon(2, true), "SA_Gear[icon_spell2_small]" },
        { SpellLoadoutIcon(4, true), "SA_Gear[icon_spell_ultimate]" },
        { ItemFlagIcon(8), "SA_Gear[gear_upgrade]" },
        { ItemFlagIcon(24), "SA_Gear[gear_upgrade]" },
        { ItemFlagIcon(16), "SA_Gear[collectable_locked]" },
        { ItemFlagIcon(4), "" },
        { ItemIcon("Axe", GearType.Weapon, RarityType.Mythic, out _), "HD/SA_axe[icon_axe_02]" },
        { ItemIcon("Band", GearType.Ring, RarityType.Mythic, out _), "HD/SA_band[icon_band_01]" },
        { ItemIcon("Band", GearType.Ring, RarityType.Rare, out _), "HD/SA_band[icon_band_00]" },
        { GetChestTypeIcon(ChestType.Dungeon, 700003)!, "HD/SA_QuestMap[mapicon_chapter_3]" },
        { GetChestTypeIcon(ChestType.Dungeon, "Season_Frost_Chest"), "SA_CitadelMenu[icon_chest_frost]" },
        { GetChestTypeIcon(ChestType.Dungeon, "season"), "" },
        { GetShopIcon("Season_Frost_coin_big"), "HD/SA_Frost[coin_big]" },
        { GetShopIcon("Season_Frost"), "HD/SA_Shop[Season_Frost]" },
        { GetShopIcon(null), "HD/SA_Shop[]" },
        { GetFileBaseFromCharacterName("xione"), "xione" },
        { GetFileBaseFromCharacterName("Merchant"), "NPCMerchant" },
        { GetFileBaseFromCharacterName("Elyra"), "Merchant" },
        { FavouritePlatformFriend(), "HD/SA_QuestMap[skirmish_2]" },
        { SkinIcon("Witch_Female", 4), "HD/SA_HeroSelect[skin_witch_04]" },
        { BuildWeaponFileBase("Axe", RarityType.Epic, ElementType.Fire), "PF_Axe_03_02" },
        { PlayerSpellPrefab(2, true), "PF_PlayerSpellCharged_02" },
        { ControllerIconImage(PlatformType.PC, "A"), "SA_ControllerXB1Icons[A]" },
        { LiveEventMedal(LiveEventType.Siege), "HD/SA_LiveEvents[medalsiege]" },
    };

    [Theory]
    [MemberData(nameof(Addresses))]
    public void AnAddressIsWhatTheContentIsCalled(string address, string expected) => Assert.Equal(expected, address);

    [Theory]
    [InlineData(1000f, 5, "PF_Menu_FlashOffer_ChooseItem_Large")]
    [InlineData(999f, 5, "PF_Menu_FlashOffer_ChooseItem")]
    [InlineData(1000f, 4, "PF_Menu_FlashOffer_ChooseItem")]
    public void ADearOfferOfItemsHasALargeMenu(float price, int changes, string expected)
    {
        var offer = Enumerable.Repeat<ResourceChange>(new ChangeIntAdd("Gem", 1), changes - 1).Append(new ChangeItemObjectAddWithChoice());
        Assert.Equal(expected, FlashOfferMenuAddress([.. offer], price));
    }
}
