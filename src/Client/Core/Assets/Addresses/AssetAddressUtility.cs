using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>Builds the addresses of all pictures, templates and data assets.</summary>
public static partial class AssetAddressUtility
{
    /// <summary>The folders of the atlases by the player's quality level.</summary>
    public static readonly string[] SpriteAtlasQualityStrings = ["SD", "HD", "4K"];

    /// <summary>The atlases that exist in one quality only.</summary>
    public static readonly HashSet<string> SpriteAtlasLocalGroup =
    [
        "SA_BasicBattleTutorial_Page1", "SA_BasicBattleTutorial_Page2", "SA_BasicBattleTutorial_Page3", "SA_CitadelMenu",
        "SA_Common", "SA_ControllerPS4Icons", "SA_ControllerXB1Icons", "SA_DownloadDisplay", "SA_Gear", "SA_GemTypes",
        "SA_MessageDialog", "SA_PassiveAbilities", "SA_PopUpModal", "SA_PuzzleBattleUI", "SA_ResourcesUI", "SA_ServerStatus",
        "SA_Settings", "SA_SoftMasks", "SA_Spells", "SA_StatusEffects", "SA_Tutorial",
    ];

    public static bool IsSpriteAtlasInLocalGroup(string spriteAtlasAddress) => SpriteAtlasLocalGroup.Contains(spriteAtlasAddress);

    public static string SpriteAtlas(string spriteAtlasAddress) =>
        IsSpriteAtlasInLocalGroup(spriteAtlasAddress)
            ? spriteAtlasAddress : KnownText.Of($"{GameServices.Device.SpriteAtlasFolder}{spriteAtlasAddress}");

    public static string SpriteAtlasIcon(string atlasedSpriteAddress) => SpriteAtlas(atlasedSpriteAddress);

    public static string AtlasedSpriteAddress(string spriteAtlasAddress, string? iconName) =>
        KnownText.Of($"{SpriteAtlas(spriteAtlasAddress)}[{iconName}]");
    public static string AtlasedSpriteAddress(string spriteAtlasAddress, ref PlainLetters iconName) =>
        AtlasedSpriteAddress(spriteAtlasAddress, KnownText.Of(ref iconName));

    public static string LocalAtlasedSpriteAddress(string spriteAtlasAddress, string? iconName) =>
        KnownText.Of($"{spriteAtlasAddress}[{iconName}]");
    public static string LocalAtlasedSpriteAddress(string spriteAtlasAddress, ref PlainLetters iconName) =>
        LocalAtlasedSpriteAddress(spriteAtlasAddress, KnownText.Of(ref iconName));

    /// <summary>The name of a sprite, not its address.</summary>
    public static string IconById(int id) => $"icon_{id:00000}";

    public static string MenuIcon(string? fileBase) => AtlasedSpriteAddress(SA_MenuIcons, "icon_" + Lower(fileBase));
    public static string ServerStatusIcon(ReltorServerStatus_Status.StatusType severity) =>
        LocalAtlasedSpriteAddress(SA_ServerStatus, "server_severity_" + Lower(severity));
    public static string LanguageFlag(string localizationCode) => LocalAtlasedSpriteAddress(SA_Settings, localizationCode);
    public static string SettingsLinkIcon(string iconBase) => LocalAtlasedSpriteAddress(SA_Settings, iconBase);
    public static string SettingsPlatformIcon(string platformIconBase) => AtlasedSpriteAddress(SA_PlatformIcons, platformIconBase);

    public static string ControllerIconImage(PlatformType platform, string? fileBase) => platform switch
    {
        PlatformType.PS4 => ControllerPS4IconImage(fileBase),
        PlatformType.Switch => ControllerSwitchIconImage(fileBase),
        PlatformType.PS5 => ControllerPS5IconImage(fileBase),
        _ => ControllerXB1IconImage(fileBase),
    };

    public static string ControllerPS4IconImage(string? fileBase) => LocalAtlasedSpriteAddress(SA_ControllerPS4Icons, fileBase);
    public static string ControllerXB1IconImage(string? fileBase) => LocalAtlasedSpriteAddress(SA_ControllerXB1Icons, fileBase);
    public static string ControllerPS5IconImage(string? fileBase) => AtlasedSpriteAddress(SA_ControllerPS5Icons, fileBase);
    public static string ControllerSwitchIconImage(string? fileBase) => AtlasedSpriteAddress(SA_ControllerSwitchIcons, fileBase);

    static string Lower(string? text) => text == null ? "" : KnownText.Lower(text);
    static string Lower(Enum value) => KnownText.Lower(value.ToString());
    static string Small(bool small) => small ? "_small" : "";
}
