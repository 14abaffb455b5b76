namespace Ostrevan;

// The sprite atlases.
public static partial class AssetAddressConstants
{
    public const string SA_Achievements = "SA_Achievements";
    public const string SA_AdventurersGuide = "SA_AdventurersGuide";
    public const string SA_Attributes = "SA_Attributes";
    public const string SA_BattlePass = "SA_BattlePass";
    public const string SA_Battles = "SA_Battles";
    public const string SA_Bounties = "SA_Bounties";
    public const string SA_ButtonIcons = "SA_ButtonIcons";
    public const string SA_Character = "SA_Character";
    public const string SA_CharacterShopPortraits = "SA_CharacterShopPortraits";
    public const string SA_CharacterUIPortraits = "SA_CharacterUIPortraits";
    public const string SA_Chat = "SA_Chat";
    public const string SA_ChatEmojiPacksOwned = "SA_ChatEmojiPacksOwned";
    public const string SA_ChatEmojis = "SA_ChatEmojis";
    public const string SA_CitadelFollowers = "SA_CitadelFollowers";
    public const string SA_CitadelFollowersRewards = "SA_CitadelFollowersRewards";
    public const string SA_CitadelMenu = "SA_CitadelMenu";
    public const string SA_CommonComponents = "SA_CommonComponents";
    public const string SA_ControllerPS4Icons = "SA_ControllerPS4Icons";
    public const string SA_ControllerPS5Icons = "SA_ControllerPS5Icons";
    public const string SA_ControllerSwitchIcons = "SA_ControllerSwitchIcons";
    public const string SA_ControllerXB1Icons = "SA_ControllerXB1Icons";
    public const string SA_Difficulty = "SA_Difficulty";
    public const string SA_DungeonAltars = "SA_DungeonAltars";
    public const string SA_ElementTypes = "SA_ElementTypes";
    public const string SA_GemTypes = "SA_GemTypes";
    public const string SA_HeroSelect = "SA_HeroSelect";
    public const string SA_HolidayEvent = "SA_HolidayEvent";
    public const string SA_KingdomMenu = "SA_KingdomMenu";
    public const string SA_LiveEvents = "SA_LiveEvents";
    public const string SA_MenuIcons = "SA_MenuIcons";
    public const string SA_MerchantVault = "SA_MerchantVault";
    public const string SA_PassiveAbilities = "SA_PassiveAbilities";
    public const string SA_PlatformIcons = "SA_PlatformIcons";
    public const string SA_PopUpModal = "SA_PopUpModal";
    public const string SA_PortraitFrames = "SA_PortraitFrames";
    public const string SA_PuzzleBattleUI = "SA_PuzzleBattleUI";
    public const string SA_PuzzleGoalIcons = "SA_PuzzleGoalIcons";
    public const string SA_PvPMenu = "SA_PvPMenu";
    public const string SA_QuestMap = "SA_QuestMap";
    public const string SA_Resources = "SA_Resources";
    public const string SA_ResourcesLarge = "SA_ResourcesLarge";
    public const string SA_ResourcesHuge = "SA_ResourcesHuge";
    public const string SA_ResourcesUI = "SA_ResourcesUI";
    public const string SA_Season = "SA_Season";
    public const string SA_ServerStatus = "SA_ServerStatus";
    public const string SA_Settings = "SA_Settings";
    public const string SA_Shop = "SA_Shop";
    public const string SA_SkinGroups = "SA_SkinGroups";
    public const string SA_SkinsOwned = "SA_SkinsOwned";
    public const string SA_WorldMap = "SA_WorldMap";

    public const string SA_CharacterStatIcons = "SA_CharacterStats";
    public const string SA_CompanionIcons = "SA_Companions";
    public const string SA_ConversationIcons = "SA_Conversation";
    public const string SA_GearIcons = "SA_Gear";
    public const string SA_GearSetBonusIcons = "SA_GearSetBonus";
    public const string SA_Professsions = "SA_Professions";
    public const string SA_SpellIcons = "SA_Spells";
    public const string SA_StatusEffectIcons = "SA_StatusEffects";
    public const string SA_LocalCommon = "SA_Common";
    public const string SA_LocalSoftMasks = "SA_SoftMasks";

    public static string AchievementIcon(string iconFileBase) =>
        $"{GameServices.Device.SpriteAtlasFolder}{SA_Achievements}[{iconFileBase}]";

    public static string AchievementIcon(AchievementID achievement) =>
        AchievementIcon($"achievement_{(int)achievement:000}");
}
