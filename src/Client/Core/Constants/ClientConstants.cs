using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Fixed values of the client that several screens share.</summary>
public static class ClientConstants
{
    public const int GameVersionPlaces = 3;

    public const int AnchorMenuSceneIndex = 6;
    public const int FirstHeroCreationSceneIndex = 9;
    public const int RateUsConversationSceneIndex = 1;

    public const string CameraTag3DUI = InputHandler3DUI.CameraTag;
    public const string CameraTagUI = "UICamera";

    public const int UI3DLayerMask = 1 << RenderLayers.Interface3D;
    public const int WorldMapLayerMask = 1 << RenderLayers.WorldMap;
    public const int ConversationLayer = 16;
    public const int ChestLayer = 21;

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

    // Where the servers are.

    public const string ENVIRONMENT_DEVELOPMENT = nameof(Constants.EnvironmentType.Development);
    public const string ENVIRONMENT_STAGING_Vyrn = nameof(Constants.EnvironmentType.Staging_Vyrn);
    public const string ENVIRONMENT_STAGING_Brisq = nameof(Constants.EnvironmentType.Staging_Brisq);
    public const string ENVIRONMENT_STAGING = nameof(Constants.EnvironmentType.Staging);
    public const string ENVIRONMENT_PRODUCTION = nameof(Constants.EnvironmentType.Production);

    public const string OnlineServerHostLocal = "localhost";
    public const string OnlineServerHostDev = OnlineServerHostLocal;
    public const string OnlineServerHostProduction = "play.ostrevan.example";
    public const string OnlineServerHostStaging = OnlineServerHostProduction;
    public const string OnlineServerHostStaging_Vyrn = OnlineServerHostProduction;
    public const string OnlineServerHostStaging_Brisq = OnlineServerHostProduction;
    public const string OnlineServerHost = OnlineServerHostProduction;
    public const int OnlinePort = 2674;

    /// <summary>Lists the servers that players can be sent to.</summary>
    public const string OnlineConnectionProduction = "https://play.ostrevan.example/processes";

    /// <summary>Whose assets each server environment uses.</summary>
    public static readonly IReadOnlyDictionary<string, string> AssetBundleEnvironments = new Dictionary<string, string>
    {
        [ENVIRONMENT_DEVELOPMENT] = ENVIRONMENT_DEVELOPMENT,
        [ENVIRONMENT_STAGING_Vyrn] = ENVIRONMENT_DEVELOPMENT,
        [ENVIRONMENT_STAGING] = ENVIRONMENT_STAGING,
        [ENVIRONMENT_STAGING_Brisq] = ENVIRONMENT_STAGING,
        [ENVIRONMENT_PRODUCTION] = ENVIRONMENT_PRODUCTION,
    };

    /// <summary>A developer's own list of connection addresses by environment, beside the program.</summary>
    public static string ConnectionConfigFilePath => Path.Combine(AppContext.BaseDirectory, "connection_config.json");

    public static class UI
    {
        public static readonly Color ClearWhite = Color.White.WithAlpha(0);
        public static readonly Color LightBlue = new(130 / 255f, 241 / 255f, 241 / 255f);

        public const string ColorRed = "#FF0000";
        public const string ColorGreen = "#00FF00";
        public const string ColorWhite = "#000000";

        public static readonly Vector2 PivotLowerLeft = new(0, 0);
        public static readonly Vector2 PivotLowerCenter = new(0.5f, 0);
        public static readonly Vector2 PivotLowerRight = new(1, 0);
        public static readonly Vector2 PivotMiddleLeft = new(0, 0.5f);
        public static readonly Vector2 PivotMiddleCenter = new(0.5f, 0.5f);
        public static readonly Vector2 PivotMiddleRight = new(1, 0.5f);
        public static readonly Vector2 PivotUpperLeft = new(0, 1);
        public static readonly Vector2 PivotUpperCenter = new(0.5f, 1);
        public static readonly Vector2 PivotUpperRight = new(1, 1);

        public static Vector2 GetPivotVectorForAnchor(Anchor anchorPoint) => anchorPoint switch
        {
            Anchor.UpperLeft => PivotUpperLeft,
            Anchor.UpperCenter => PivotUpperCenter,
            Anchor.UpperRight => PivotUpperRight,
            Anchor.MiddleLeft => PivotMiddleLeft,
            Anchor.MiddleRight => PivotMiddleRight,
            Anchor.LowerLeft => PivotLowerLeft,
            Anchor.LowerCenter => PivotLowerCenter,
            Anchor.LowerRight => PivotLowerRight,
            _ => PivotMiddleCenter,
        };
    }

    /// <summary>The looks that a control can take on.</summary>
    public static class VisualModes
    {
        public const string Normal = "";
        public const string Focused = "Focused";
        public const string CallToAction = "CallToAction";
        public const string Typical = "Typical";
        public const string Purchase = "Purchase";
        public const string Upgrade = "Upgrade";
        public const string VeryImportantPerson = "VIP";
        public const string Disabled = "Disabled";
        public const string Locked = "Locked";

        public static string Rarity(int rarityIndex) => KnownText.Of($"Rarity_{rarityIndex:00}");
    }
}
