namespace Ostrevan;

// Animation controllers, scene templates and effects.
public static partial class AssetAddressConstants
{
    public const string AC_Dialogue = "AC_Dialogue";
    public const string AC_Dialogue_Dragons = "AC_Dialogue_Dragons";
    public const string AC_Dialogue_Heroes = "AC_Dialogue_Heroes";

    public const string MenuController_BattlePuzzleGame = "PuzzleBattleGame/PF_BattleInstanceMenuController";
    public const string MenuController_MinigamePuzzleGame = "PuzzleMinigameGame/PF_MinigameInstanceMenuController";
    public const string ChestPreview = "PF_ChestPreview";
    public const string TransientCamera = "PF_TransientCamera";
    public const string MapLitterContainer = "PF_MapLitterContainer";
    public const string MapCharacterPinContainer = "PF_MapCharacterPinContainer";
    public const string WorldMapController = "PF_WorldMapController";
    public const string CharacterPortrait3D = "PF_CharacterPortrait3D";
}
