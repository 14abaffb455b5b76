using Newtonsoft.Json;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan;

public sealed partial class GameVariables
{
    public int HeroNameCharacterMin { get; private set; } = 3;
    public int HeroNameCharacterMax { get; private set; } = 20;
    public int[] HeroRarityLevel { get; private set; } = [0, 10, 20, 30, 40, 50];
    public string UgcInvalidCharacters { get; private set; } = @"[]<>\|";

    public string[] ConversationDragonBases { get; private set; } =
        ["RedDragon", "BlueDragon", "GoldDragon", "GreenDragon", "DragonLiche", "Duru_Rarivo", "Vivudoder", "Flicker"];

    [JsonProperty]
    ChatRoomData[] ChatRoomChannelData =
    [
        new(1, 99, "English", [LanguageType.English]),
        new(300, 399, "Français", [LanguageType.French]),
        new(400, 499, "Italiano", [LanguageType.Italian]),
        new(100, 199, "Deutsch", [LanguageType.German]),
        new(200, 299, "Español", [LanguageType.Spanish]),
        new(700, 799, "Português do Brasil", [LanguageType.PortugueseBrazilian]),
        new(500, 599, "Русский", [LanguageType.Russian]),
        new(800, 899, "日本語", [LanguageType.Japanese]),
        new(900, 999, "한국어", [LanguageType.Korean]),
        new(600, 699, "中文", [LanguageType.ChineseSimplified, LanguageType.ChineseTraditional]),
    ];

    public bool DisableRateUsPrompt { get; private set; }

    public RateUsData[] RateUsTriggers =
    [
        RateUsData.CreateStoryTrigger(700001, 9, false),
        RateUsData.CreateStoryTrigger(700015, 9, true),
        RateUsData.CreateEquipWeaponTrigger(RarityType.Epic, false),
        RateUsData.CreateEquipWeaponTrigger(RarityType.Rare, false),
        RateUsData.CreateEquipWeaponTrigger(RarityType.Legendary, true),
        RateUsData.CreateHeroLevelTrigger(50, true),
        RateUsData.CreateCitadelLevelTrigger(25, true),
        RateUsData.CreateCitadelLevelTrigger(50, true),
    ];

    public bool RequestAppTrackingPermissions;

    public Dictionary<PhobiaType, string> PhobiaCharacterNames { get; private set; } =
        new() { [PhobiaType.Arachnophobia] = "Spider" };

    /// <summary>What the player chose, copied from the account after each sync.</summary>
    public static Dictionary<PhobiaType, int> PhobiaLocalSettings { get; } = new() { [PhobiaType.Arachnophobia] = 0 };

    /// <summary>The localisation key of what is wrong with the name, or an empty text.</summary>
    public static string ValidateHeroName(string name, Member? member)
    {
        name = name.Trim();
        if (name.Length == 0 || name.Length < Inst.HeroNameCharacterMin) return "[ERROR_NAME_TOO_SHORT]";
        if (name.Length > Inst.HeroNameCharacterMax) return "[ERROR_NAME_TOO_LONG]";
        if (!Inst.ValidateUgcString(name) || !WrittenText.IsName(name)) return "[ERROR_NAME_INVALID_CHARACTERS]";
        return member?.HasHeroWithName(name) == true ? "[ERROR_NAME_IN_USE]" : "";
    }

    public bool ValidateUgcString(string text) => text.IndexOfAny(UgcInvalidCharacters.ToCharArray()) < 0;

    public string StripInvalidCharacters(string text) =>
        UgcInvalidCharacters.Aggregate(text, (stripped, invalid) => stripped.Replace(invalid, '_'));

    public static int GetHeroRarityByLevelIndex(int heroLevel) =>
        Math.Max(0, Array.FindLastIndex(Inst.HeroRarityLevel, level => heroLevel >= level));

    public bool IsConversationSpeakerDragon(string fileBase) =>
        ConversationDragonBases.Any(dragon => fileBase.Contains(dragon, StringComparison.CurrentCultureIgnoreCase));

    public ChatRoomData? GetChatRoomByChannel(int channel) =>
        Array.Find(ChatRoomChannelData, room => room.ChannelRange.Min <= channel && channel <= room.ChannelRange.Max);

    public ChatRoomData? GetChatRoomByLanguage(LanguageType language) =>
        Array.Find(ChatRoomChannelData, room => room.SupportedLanguages.Contains(language));

    public ChatRoomData? GetChatRoomByLanguage(int language) => GetChatRoomByLanguage((LanguageType)language);

    /// <summary>The wait doubles with each prompt.</summary>
    public long GetNextRateUsTriggerDate(Member member) =>
        member.RateUsLastTriggerDate + (long)(Math.Pow(2, member.RateUsTriggerCount) * Day);

    public static int GetLocalCachedPhobiaSetting(PhobiaType type) => PhobiaLocalSettings.GetValueOrDefault(type);

    public static void SetLocalCachedPhobiaSetting(PhobiaType type, int value)
    {
        if (type == PhobiaType.Arachnophobia) PhobiaLocalSettings[type] = value;
    }
}
