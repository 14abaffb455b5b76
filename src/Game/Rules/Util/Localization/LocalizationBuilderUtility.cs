namespace Ostrevan;

public static partial class LocalizationBuilderUtility
{
    public static string GetLocalizationCodeForLanguage(LocalizationCodesUtility.LanguageType language) =>
        LocalizationCodesUtility.LocalizationCode.SafeGet((int)language, LocalizationCodesUtility.LocalizationCode[0]);

    public static LocalizationCodesUtility.LanguageType GetLanguageTypeForLocalizationCode(string localizationCode)
    {
        var language = Array.IndexOf(LocalizationCodesUtility.LocalizationCode, localizationCode);
        if (language >= 0) return (LocalizationCodesUtility.LanguageType)language;
        Debug.LogError($"Failed to find language type for {localizationCode}! Defaulting to English");
        return LocalizationCodesUtility.LanguageType.English;
    }
}
