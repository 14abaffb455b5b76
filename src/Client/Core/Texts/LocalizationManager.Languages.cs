using System.Globalization;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// Which languages there are, and which one fits the device.
public sealed partial class LocalizationManager
{
    /// <summary>Fonts for letters that the game's own font lacks. Those of the player's language are looked in first, as the
    /// scripts of East Asia share letters that each writes in its own way.</summary>
    static readonly (LanguageType Language, string Font)[] FallbackLanguageFonts =
    [
        (LanguageType.Japanese, "Noto Sans CJK JP"),
        (LanguageType.Korean, "Noto Sans CJK KR"),
        (LanguageType.ChineseSimplified, "Noto Sans CJK SC"),
        (LanguageType.ChineseTraditional, "Noto Sans CJK TC"),
    ];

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
    public static LanguageType GetSystemLanguage() => GetLanguageOf(CultureInfo.InstalledUICulture);

    /// <summary>The language of the device if players are offered it, otherwise English.</summary>
    public static LanguageType GetSupportedSystemLanguage() => GetSupportedLanguageOf(CultureInfo.InstalledUICulture);

    internal static LanguageType GetSupportedLanguageOf(CultureInfo culture) =>
        GetLanguageOf(culture) is var language && IsLanguageAvailable(language) ? language : LanguageType.English;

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
        FallbackLanguageFonts.OrderBy(entry => entry.Language != language).Select(entry => entry.Font));
}
