using System.Globalization;

namespace Ostrevan;

/// <summary>The supported languages, and the keys under which every text of the game is looked up.</summary>
public static partial class LocalizationCodesUtility
{
    public enum LanguageType
    {
        English, French, Italian, German, Spanish, PortugueseBrazilian,
        Russian, Japanese, Korean, ChineseSimplified, ChineseTraditional,

        /// <summary>Also stands for no language.</summary>
        Count,
    }

    /// <summary>Separates the parts of strings that describe members and texts that players wrote.</summary>
    public const char INFO_SEPERATOR = '|';

    /// <summary>The culture code of each language.</summary>
    public static readonly string[] LocalizationCode =
        ["en-US", "fr-FR", "it-IT", "de-DE", "es-ES", "pt-BR", "ru-RU", "ja-JP", "ko-KR", "zh-CN", "zh-TW"];

    /// <summary>Whether players are offered the language.</summary>
    public static readonly bool[] LanguagesAvailable =
        [true, true, true, true, true, true, true, true, true, false, true];

    /// <summary>The culture codes without their dash, as file names carry them.</summary>
    public static string[] LocalizationCodeShort { get; } = [.. LocalizationCode.Select(code => code.Replace("-", ""))];

    /// <summary>The first language whose short code stands anywhere in the text.</summary>
    public static LanguageType GetLanguageTypeFromStringUsingLocalizationCodeShort(
        string? checkText, bool throwException = false)
    {
        var language = Array.FindIndex(
            LocalizationCodeShort,
            code => checkText?.ContainsCaseInsenitive(code, StringComparison.CurrentCultureIgnoreCase) == true);
        if (language >= 0) return (LanguageType)language;
        return throwException
            ? throw new ArgumentException("Unable to find localization code from text ")
            : LanguageType.Count;
    }

    public static string GetLocalizationFile(string fileBase, string localizationCode) =>
        $"Localization/Tarnwyrd_{fileBase}_{localizationCode}.json";

    /// <summary>Names the culture calendars, so that a build which strips unused code keeps them.</summary>
    public static void InitializeLocalizationCalendars(string? checkVariable)
    {
        if (checkVariable != "_never_POSSIBLE_90210") return;
        _ = new Calendar[]
        {
            new ChineseLunisolarCalendar(), new HebrewCalendar(), new HijriCalendar(), new JapaneseCalendar(),
            new JapaneseLunisolarCalendar(), new KoreanCalendar(), new KoreanLunisolarCalendar(), new PersianCalendar(),
            new TaiwanCalendar(), new TaiwanLunisolarCalendar(), new ThaiBuddhistCalendar(), new UmAlQuraCalendar(),
        };
    }

    static string Key(ref PlainLetters key) => KnownText.Of(ref key);

    static string Upper(string? text) => text == null ? "" : KnownText.Upper(text);

    static string Upper(Enum value) => KnownText.Upper(value.ToString());

    static string Header(bool header) => header ? "_HEADER" : "";

    /// <summary>Nothing for a negative index.</summary>
    static string Suffix(int index) => index < 0 ? "" : $"_{index:00}";
}
