namespace Ostrevan;

// Groups of assets that are loaded together, and the data and script files.
public static partial class AssetAddressConstants
{
    public const string Label_LoadCritical = "loadcritical";
    public const string Label_LoadBG00 = "loadBG00";
    public const string Label_LoadBG01 = "loadBG01";
    public const string Label_LoadBG02 = "loadBG02";
    public const string Label_LoadBG03 = "loadBG03";
    public const string Label_Standard = "sd";
    public const string Label_High = "hd";
    public const string Label_UltraHigh = "4k";
    public const string Label_Standard_Critical = "sd_critical";
    public const string Label_High_Critical = "hd_critical";
    public const string Label_UltraHigh_Critical = "4k_critical";
    public const string Label_Standard_BG01 = "sd_BG01";
    public const string Label_High_BG01 = "hd_BG01";
    public const string Label_UltraHigh_BG01 = "4k_BG01";
    public const string Label_Standard_BG02 = "sd_BG02";
    public const string Label_High_BG02 = "hd_BG02";
    public const string Label_UltraHigh_BG02 = "4k_BG02";
    public const string Label_AlwaysLoaded = "AlwaysLoaded";
    public const string Label_AlwaysLoaded_Standard = "sd_AlwaysLoaded";
    public const string Label_AlwaysLoaded_High = "hd_AlwaysLoaded";
    public const string Label_AlwaysLoaded_UltraHigh = "4k_AlwaysLoaded";

    public const string BattleDataJsonAddress = "GameData/Battles.json";
    public const string CharacterDataJsonAddress = "GameData/CharacterData.json";
    public const string CharacterStatBlockDataJsonAddress = "GameData/CharacterStatBlockData.json";
    public const string ConversationDataJsonAddress = "GameData/ConversationData.json";
    public const string DailyBattleDataJsonAddress = "GameData/DailyBattleData.json";
    public const string DailyDealDataJsonAddress = "GameData/DailyDealData.json";
    public const string EmojiPackDataJsonAddress = "GameData/EmojiPackData.json";
    public const string EventAdventureDataJsonAddress = "GameData/EventAdventureData.json";
    public const string EventArchiveDataJsonAddress = "GameData/EventArchiveData.json";
    public const string FreebieDataJsonAddress = "GameData/FreebieData.json";
    public const string GearScoreDataJsonAddress = "GameData/GearScoreData.json";
    public const string HuntDataJsonAddress = "GameData/HuntData.json";
    public const string SeasonDataJsonAddress = "GameData/SeasonData.json";
    public const string ItemAbilityTableDataJsonAddress = "GameData/ItemAbilityTableData.json";
    public const string ItemDataJsonAddress = "GameData/ItemData.json";
    public const string LuaStatusEffectDictionaryAddress = "Lua/StatusEffectDictionary";
    public const string MinigameDataJsonAddress = "GameData/Minigames.json";
    public const string MinionDataJsonAddress = "GameData/MinionData.json";
    public const string MissionDataJsonAddress = "GameData/MissionData.json";
    public const string ShopProductData = "GameData/ShopProductData.json";
    public const string SpellDataJsonAddress = "GameData/SpellData.json";
    public const string StoryQuestDataJsonAddress = "GameData/StoryQuestData.json";
    public const string CreditsAddress = "GameData/Credits.txt";
    public const string VariableDataJsonAddress = "GameData/GameVariables.json";
}
