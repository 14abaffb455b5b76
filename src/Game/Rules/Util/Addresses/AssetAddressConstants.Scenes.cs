namespace Ostrevan;

// Animation controllers, scene templates and effects.
public static partial class AssetAddressConstants
{
    public const string AC_Battle_Enemy = "AC_Battle_Enemies";
    public const string AC_Battle_Hero = "AC_Battle_Heroes";
    public const string AC_Battle_Hero_Mirror = "AC_Battle_Heroes_Mirror";
    public const string AC_Menu_Hero = "AC_Menu_Heroes";
    public const string AC_Dialogue = "AC_Dialogue";
    public const string AC_Dialogue_Dragons = "AC_Dialogue_Dragons";
    public const string AC_Dialogue_Heroes = "AC_Dialogue_Heroes";

    public const string MenuController_BattlePuzzleGame = "PuzzleBattleGame/PF_BattleInstanceMenuController";
    public const string MenuController_MinigamePuzzleGame = "PuzzleMinigameGame/PF_MinigameInstanceMenuController";
    public const string CellView_GearVaultItem = "Inventory/PF_CellView_GearVaultItem";
    public const string CellView_GearVaultRow = "Inventory/PF_CellView_GearVaultItemRow";
    public const string HeroPortrait_XpDisplay = "PF_HeroXpDisplay";
    public const string ChestPreview = "PF_ChestPreview";
    public const string VIPXpDisplay = "PF_VIPXpDisplay";
    public const string EndOfChapterEffect = "PF_EndOfChapterDisplay";
    public const string EndOfStoryEffect = "PF_EndOfStoryDisplay";
    public const string CharacterPreview = "PF_CharacterPreview";
    public const string CharacterPreviewIntro = "PF_CharacterPreviewIntro";
    public const string CharacterPreviewHeroMenu = "PF_CharacterPreviewHeroMenu";
    public const string CharacterPreviewMemberProfile = "PF_CharacterPreviewMemberProfile";
    public const string CharacterPreviewInventory = "PF_CharacterPreviewInventory";
    public const string EnvironmentPreview = "PF_EnvironmentPreview";
    public const string TransientCamera = "PF_TransientCamera";
    public const string ChestPreviewBackground = "ChestScreen_background";
    public const string MapLitterFileBase_None = "None";
    public const string MapLitterContainer = "PF_MapLitterContainer";
    public const string MapCharacterPinContainer = "PF_MapCharacterPinContainer";
    public const string WorldMapController = "PF_WorldMapController";
    public const string CollectableUpgradeEffect = "PF_CollectableUpgrade";
    public const string FollowerUpgradeEffect = "Tavern/PF_FollowerUpgrade";
    public const string ConversationCharacterRenderer = "PF_ConversationCharacterRenderer";
    public const string CharacterPortrait3D = "PF_CharacterPortrait3D";
    public const string NodeHunt = "PF_Node_Hunt";
}
