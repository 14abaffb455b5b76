using System.Globalization;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// Which languages there are, and which one fits the device.
public sealed partial class LocalizationManager
{
    /// <summary>Languages whose letters the game's own font lacks: some of the letters, and fonts of plain systems that have them.
    /// Those of the player's language are looked in first, as the scripts of East Asia share letters that each writes in its own
    /// way.</summary>
    static readonly (LanguageType Language, string Letters, string[] Fonts)[] Scripts =
    [
        (LanguageType.Japanese, "あア語",
            ["Yu Gothic UI", "Meiryo", "Hiragino Sans", "Noto Sans CJK JP", "Noto Sans JP", "IPAGothic", "VL Gothic"]),
        (LanguageType.Korean, "한글을",
            ["Malgun Gothic", "Apple SD Gothic Neo", "Noto Sans CJK KR", "Noto Sans KR", "NanumGothic", "UnDotum"]),
        (LanguageType.ChineseSimplified, "简体语",
            ["Microsoft YaHei UI", "PingFang SC", "Noto Sans CJK SC", "Noto Sans SC", "WenQuanYi Micro Hei", "WenQuanYi Zen Hei"]),
        (LanguageType.ChineseTraditional, "繁體語",
            ["Microsoft JhengHei UI", "PingFang TC", "Noto Sans CJK TC", "Noto Sans TC", "Droid Sans Fallback"]),
    ];

    /// <summary>Whether the fonts of this computer have all letters of a text.</summary>
    internal static Func<string, bool> CanShow { get; set; } = text => FontBook.Shared.CanShow(text);

    public static string GetLocalizationCodeForLanguage(LanguageType language) =>
        IsLanguage((int)language) ? LocalizationCodesUtility.LocalizationCode[(int)language] : "en-US";

    public static string GetLocalizationCodeShortForLanguage(LanguageType language) =>
        IsLanguage((int)language) ? LocalizationCodeShort[(int)language] : "enUS";

    /// <summary>The two letters that the server is told.</summary>
    public static string GetLanguageSuffix(LanguageType language) => language switch
    {
        LanguageType.PortugueseBrazilian => "en",
        _ => GetLocalizationCodeForLanguage(language)[..2],
    };

    public static bool IsLanguageAvailable(int languageIndex) => IsLanguage(languageIndex) && LanguagesAvailable[languageIndex];
    public static bool IsLanguageAvailable(LanguageType language) => IsLanguageAvailable((int)language);
    public static int CountLanguagesAvailable() => LanguagesAvailable.Count(isOffered => isOffered);

    /// <summary>The language of the device, or English for one that the game does not know.</summary>
    public static LanguageType GetSystemLanguage() => GetLanguageOf(CultureInfo.CurrentUICulture);

    /// <summary>False where all texts of the language would be blank.</summary>
    public static bool HasLetters(LanguageType language) =>
        Array.Find(Scripts, script => script.Language == language).Letters is not { } letters || CanShow(letters);

    /// <summary>Comes before the player's own until they choose another.</summary>
    public static LanguageType? LanguageForNow { get; set; }

    /// <summary>Roman, but where they would stand between letters of East Asia.</summary>
    internal static string ToNumeral(int value) =>
        Inst != null && Array.Exists(Scripts, script => script.Language == Inst.Language) ? Localize(value) : value.ToRoman();

    /// <summary>The language of the device if players are offered it and can read it here, otherwise English.</summary>
    public static LanguageType GetSupportedSystemLanguage() => GetSupportedLanguageOf(CultureInfo.CurrentUICulture);

    internal static LanguageType GetSupportedLanguageOf(CultureInfo culture) =>
        GetLanguageOf(culture) is var language && IsLanguageAvailable(language) && HasLetters(language) ? language : LanguageType.English;

    internal static LanguageType GetLanguageOf(CultureInfo culture) => culture.TwoLetterISOLanguageName switch
    {
        "fr" => LanguageType.French,
        "it" => LanguageType.Italian,
        "de" => LanguageType.German,
        "es" => LanguageType.Spanish,
        "pt" => LanguageType.PortugueseBrazilian,
        "ru" => LanguageType.Russian,
        "ja" => LanguageType.Japanese,
        "ko" => LanguageType.Korean,
        "zh" => IsTraditional(culture.Name) ? LanguageType.ChineseTraditional : LanguageType.ChineseSimplified,
        _ => LanguageType.English,
    };

    static bool IsTraditional(string culture) =>
        culture.Contains("Hant", StringComparison.Ordinal) || culture is "zh-TW" or "zh-HK" or "zh-MO";

    static bool IsLanguage(int index) => index >= 0 && index < (int)LanguageType.Count;

    static void UseFontsOf(LanguageType language) => FontBook.Shared.SetFallbacks(
        Scripts.OrderBy(script => script.Language != language).SelectMany(script => script.Fonts));
}
