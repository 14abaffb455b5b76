namespace Ostrevan.Client;

/// <summary>Fixed values of the client that several screens share.</summary>
public static partial class ClientConstants
{
    public const int GameVersionPlaces = 3;

    public const int AnchorMenuSceneIndex = 6;
    public const int FirstHeroCreationSceneIndex = 9;
    public const int RateUsConversationSceneIndex = 1;

    public const string CameraTag3DUI = InputHandler3DUI.CameraTag;
    public const string CameraTagUI = "UICamera";

    public const int UI3DLayerMask = 1 << 3;
    public const int WorldMapLayerMask = 1 << 15;
    public const int ConversationLayer = 16;

    public const string AnimTagLeftAttach = "AnimLeftAttach";
    public const string AnimTagRightAttach = "AnimRightAttach";
    public const string AnimTagProjectileLeftAttach = "ProjectileLeftAttach";
    public const string AnimTagProjectileRightAttach = "ProjectileRightAttach";
    public const string AnimTagEffectAttach = "AnimEffectAttach";
    public const string AnimTagHitSpawn = "HitEffectAttach";
    public const string AnimTagHead = "AnimHead";
    public const string TagMainMesh = "MainMesh";
    public const string TagBattleCameraTarget = "BattleCameraTarget";
    public const string TagMapLocator = "MapLocator";
    public const string TagBlockerRenderTarget = "BlockerRenderTarget";
    public const string TagMenuLookAt = "MenuLookAt";

    public const string VirtualCamera_DefaultMenu = "CM_Menu_Default";
    public const string VirtualCamera_CitadelMenu = "CM_Menu_Citadel";
    public const string Tavern_Object = "GO_Tavern";

    public const string LocatorUi_HeroPreview = "x_HeroPreview";
    public const string LocatorUi_HeroPreviewBackground = "x_HeroPreviewBackground";
    public const string LocatorUi_ShopMerchant = "x_ShopMerchant";
    public const string LocatorUi_CameraHeroLookAt = "x_Neck";
    public const string LocatorUi_CameraHeroBust = "x_CameraBust";
    public const string LocatorUi_CameraHeroFull = "x_CameraFull";
    public const string LocatorUi_CameraJoint = "x_Camera";

    /// <summary>In metres.</summary>
    public const float AverageCharacterHeight = 1.7f;

    public const int ERROR_DOWNLOAD_REQUEST_MANIFEST = 3000;
    public const int ERROR_DOWNLOAD_ASSET = 4000;
    public const int ERROR_DOWNLOAD_ASSET_BINARY = 4001;
    public const int ERROR_DOWNLOAD_ASSET_LOAD_FILE = 4002;
    public const int ERROR_DOWNLOAD_ASSET_TEXT_ASSET = 4003;

    /// <summary>Logs every effect that is spawned.</summary>
    public static bool ShowEditorLog_SpawnEffects { get; set; }

    /// <summary>What a picture of a camera is shown as.</summary>
    public enum RenderSpace
    {
        None = -1, UI, UI3D, World, Character, UIFX, UIEnvironment, Conversations, CharacterPreviewProfile, Count,
    }

    /// <summary>The side on which somebody speaks.</summary>
    public enum ConversationOrientation { Left, Right, None, Count }

    /// <summary>The first parts of the game's version, as the server is told it.</summary>
    public static string GameVersionToPlaces(int numPlaces) =>
        GameVersionToPlaces(typeof(ClientConstants).Assembly.GetName().Version?.ToString() ?? "", numPlaces);

    internal static string GameVersionToPlaces(string version, int numPlaces) =>
        string.Join('.', version.Split('.').Take(numPlaces)).TrimEnd('.');

    public static string GetPlatformName() => "[GOOGLE_PLAY]";
}
