using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

// Heroes, enemies and other people: pictures, models and what they carry.
public static partial class AssetAddressUtility
{
    const string AuriDragonFileBase = "Duru_Rarivo";

    static readonly Dictionary<string, string> storyCharacters = new()
    {
        ["Vivudoder"] = "Vivudoder",
        ["GoldDragon"] = "GoldDragon",
        ["AuriDragon"] = AuriDragonFileBase,
        ["Darkhunter"] = "Hunter",
        ["Adhakus"] = "Miner",
        ["Xione"] = "Mage",
        ["XioneDisguised"] = "Mage_Disguised",
        ["Noble"] = "NPCNoble",
        ["DragonLiche"] = "DragonLiche",
        ["Eveline"] = "Seneschal",
        ["RedDragon"] = "RedDragon",
        ["GreenDragon"] = "GreenDragon",
        ["BlueDragon"] = "BlueDragon",
        ["Jocea"] = "Stablemaster",
        ["Merchant"] = "NPCMerchant",
        ["Elyra"] = "Merchant",
        ["Toragon"] = "Armorer",
        ["Grungli"] = "Runesmith",
        ["Gong"] = "Bard",
        ["Mutiny"] = "Locksmith",
        ["Soulchaser"] = "Weaponsmith",
        ["Northelm"] = "Guard",
        ["Guard"] = "NPCGuard",
        ["Brie"] = "Farmer",
        ["Farmer"] = "NPCFarmer",
        ["Auri"] = "Dragon",
        ["Gemka"] = "Artisan",
    };

    public static string GetFileBaseFromCharacterName(string name) => storyCharacters.GetValueOrDefault(name, name);
    public static string GetCharacterNameFromFileBase(string fileBase) => fileBase == AuriDragonFileBase ? "AuriDragon" : fileBase;
    public static string GetHeroFileBase(CharacterData character) => $"{character.Profession}_{character.Gender}";

    public static string PortraitIcon(int portraitIndex) => AtlasedSpriteAddress("SA_Portraits", $"portrait_{portraitIndex:000}");
    public static string GetPortraitFrame(int frameIndex) => AtlasedSpriteAddress(SA_PortraitFrames, $"portraitframesowned{frameIndex:00}");
    public static string ProfessionIcon(int professionIndex) => AtlasedSpriteAddress(SA_Professsions, IconById(professionIndex));
    public static string ProfessionIcon(ProfessionType profession, bool small = false) =>
        AtlasedSpriteAddress(SA_Professsions, IconById((int)profession) + Small(small));

    /// <param name="skinId">What the hero wears.</param>
    public static string HeroPortrait(string? fileBase, int skinId = -1) =>
        AtlasedSpriteAddress(SA_CharacterUIPortraits, Dress(fileBase, skinId));
    public static string HeroSelectPortrait(string? fileBase) => AtlasedSpriteAddress(SA_HeroSelect, fileBase);
    public static string CharacterShopPortrait(string? fileBase) => AtlasedSpriteAddress(SA_CharacterShopPortraits, Lower(fileBase));

    /// <param name="skinId">Negative for the looks that everybody has.</param>
    public static string SkinIcon(string fileBase, int skinId) => skinId < 0
        ? HeroSelectPortrait(fileBase)
        : AtlasedSpriteAddress(SA_HeroSelect, $"skin_{Lower(fileBase.Split('_')[0])}_{skinId:00}");
    public static string SkinIcon(ProfessionType profession, int skinId) => SkinIcon(profession.ToString(), skinId);

    public static string GetSkinShopIcon(string? iconName) => AtlasedSpriteAddress(SA_SkinGroups, iconName);
    public static string GetSkinShopIcon(ProfessionType profession, int skinId) =>
        AtlasedSpriteAddress(SA_SkinGroups, $"{Lower(profession)}_{skinId:00}");
    public static string GetSkinOwnedIcon(CharacterData character, int heroSkinId) =>
        AtlasedSpriteAddress(SA_SkinsOwned, $"skinsowned_{Lower(character.Profession)}_{Lower(character.Gender)}{heroSkinId:00}");

    public static string CharacterPose(string? fileBase) => string.IsNullOrEmpty(fileBase) ? "" : "CharacterSprites/" + Lower(fileBase);
    public static string ConversationPortrait(string? fileBase, string spriteName = "") =>
        spriteName == "" ? "CP/" + fileBase : $"CP/{fileBase}[{spriteName}]";

    /// <inheritdoc cref="HeroPortrait"/>
    public static string ConversationPortrait(string? fileBase, int skinId) => ConversationPortrait(Dress(fileBase, skinId));

    /// <summary>The first skin is what everybody wears.</summary>
    static string? Dress(string? fileBase, int skinId) => skinId > 0 ? $"{fileBase}_{skinId:00}" : fileBase;

    public static string ConversationIcon(string interaction) => AtlasedSpriteAddress(SA_ConversationIcons, "conv_" + interaction);
    public static string EnemyPortrait(string? fileBase) => "CP/Enemies/" + fileBase;
    public static string BossPortrait(string? fileBase) => "CP/Boss/" + fileBase;
    public static string EnemyBattlePortrait(string? fileBase) => "CP/Battle/" + fileBase;
    public static string EnemyRender(string? fileBase) => "CR/Enemies/" + fileBase;
    public static string PhobiaCharacterRender(PhobiaType phobia, bool useReplacementRender) =>
        EnemyRender(GameVariables.Inst.PhobiaCharacterNames[phobia]) + (useReplacementRender ? "_Phobia" : "");
    public static string EliteLevelIcon(int eliteLevel) => $"Icon/EliteLevel_{eliteLevel:00}";

    public static string CharacterPrefab(string? fileBase, int skinIndex = -1) =>
        skinIndex < 0 ? "PF_" + fileBase : $"PF_{fileBase}_{skinIndex:00}";

    public static string CharacterPrefab(CharacterData? character, int skinIndex = -1)
    {
        if (character == null) return "";
        return character.IsPhobia && GameVariables.GetLocalCachedPhobiaSetting(character.Phobia) > 0
            ? GetCharacterPhobiaPrefab(character.Phobia)
            : CharacterPrefab(character.FileBase, skinIndex);
    }

    public static string GetCharacterPhobiaPrefab(PhobiaType phobia) => $"PF_{phobia}";
    public static string GetCharacterPrefabForConversation(string? fileBase) =>
        fileBase == AuriDragonFileBase ? "PF_GoldDragon" : "PF_" + fileBase;
    public static string HeroCharacterPin(string? fileBase, int skinIndex = -1) =>
        skinIndex < 0 ? "PF_CharacterPin_" + fileBase : $"PF_CharacterPin_{fileBase}_{skinIndex:00}";
    public static string HeroIntroData(string? fileBase) => "SO_CharacterIntro_" + fileBase;
    public static string HeroIntroData(int characterId) => HeroIntroData(DataManager<CharacterData>.Get(characterId)?.FileBase);
    public static string WeaponAnimator(string animatorController, string? characterFileBase, bool mirrored) =>
        $"{animatorController}_{characterFileBase}{(mirrored ? "_Mirrored" : "")}";

    public static string BuildWeaponFileBase(string? fileBase, RarityType rarity, ElementType element) =>
        BuildWeaponFileBase(fileBase, (int)rarity, (int)element);
    public static string BuildWeaponFileBase(string? fileBase, int rarity, int element) =>
        element == -1 ? $"PF_{fileBase}_{rarity:00}" : $"PF_{fileBase}_{rarity:00}_{element:00}";
    public static string WeaponPrefab(WeaponData weapon, int rarity = 0, int element = -1) =>
        BuildWeaponFileBase(weapon.FileBase, rarity, element);
    public static string WeaponPrefab(ItemDataProgress item, bool ignoreElement = false) =>
        BuildWeaponFileBase(item.BaseItemData!.FileBase, item.CurrentRarity, ignoreElement ? -1 : item.ItemElement);
}
