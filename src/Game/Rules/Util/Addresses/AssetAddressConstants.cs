namespace Ostrevan;

/// <summary>Every address under which code loads an asset. Addresses are case-sensitive.</summary>
public static partial class AssetAddressConstants
{
    const int DetailedWorldMapMegabytes = 2500;

    public static string EnvironmentScene_WorldMap
    {
        get
        {
            var device = GameServices.Device;
            if (!device.IsLargeWorldMapOn) return "SCN_WorldMap";
            return device.SystemMemoryMegabytes >= DetailedWorldMapMegabytes
                ? "SCN_WorldMap_Valdmere_HQ"
                : "SCN_WorldMap_Valdmere_LQ";
        }
    }

    public static string MonsterAbilityAddress(string addressBase) => $"Monster Abilities/{addressBase}.lua";

    public static string ItemAbilityAddress(string addressBase) => $"Items/{addressBase}.lua";

    public static string GearSetAbilityAddress(string addressBase) => $"GearSet/{addressBase}.lua";

    public static string AIScriptAddress(string addressBase) => $"AI/{addressBase}.lua";

    public static string EnemyManaBarBackgroundSpriteName(int elementIndex) =>
        $"enemymanabar_progress_{elementIndex:00}";

    public static string ManaBarBackgroundSpriteName(int elementIndex) => $"manabar_progress_{elementIndex:00}";

    public static string SpellReadyGemIconSpriteName(int elementIndex) => $"spellready_{elementIndex:00}";

    public static string StatusEffectFrameSpriteName(bool isDebuff) =>
        isDebuff ? "statuseffect_debuff_frame" : "statuseffect_buff_frame";

    public static string ConversationText(int conversationId) => $"Conversations/{conversationId}.json";

    public static string LiveEventMenu(LiveEventType type) => $"PF_Menu_LiveEvent_{type}";

    public static string DungeonBackground(int chapterIndex) => $"DungeonBackground_{chapterIndex:00}";

    /// <summary>Whoever invites to the seasons.</summary>
    public const string SeasonHostFileBase = "Duchess";
    public const string SeasonHost = "CP/" + SeasonHostFileBase;

    public static string SeasonBackground(string fileBase) => fileBase + "/Background";

    public static string EnvironmentRenderBackground(int environmentId) => $"EnvironmentRender_{environmentId:00}";

    public static string EnergyFileBase(string energyType) => energyType.ToLowerInvariant() + "token";

    public static string SeasonCurrencyFileBase(string seasonFileBase) =>
        "seasoncurrency_" + seasonFileBase.ToLowerInvariant();

    public static string AdventureData(int adventureId) => $"Adventure/adv_{adventureId}.json";
}
