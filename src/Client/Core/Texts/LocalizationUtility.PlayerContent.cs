using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// Names and texts that players wrote. A viewer who has blocked the author sees a neutral text instead.
public static partial class LocalizationUtility
{
    /// <summary>The text of a key, or what a player wrote.</summary>
    public static string GetUgcSafeTextFromString(string text, Member? memberForUgcCheck)
    {
        if (!GetUgcValuesFromString(text, out var author, out var written, out var safeText, out var value)) return LocalizationManager.GetText(text);
        var shown = written.GetUgcSafeString(author, memberForUgcCheck, safeText, out var isKey);
        return isKey ? LocalizationManager.GetText(shown, value == "" ? author : value) : shown;
    }

    public static string GetNameFromMemberInfoString(string memberInfoString, Member? memberForUgcCheck)
    {
        if (!GetMemberInformationFromString(memberInfoString, out var id, out var name, out var platformName, out var platform))
            return LocalizationManager.GetText(memberInfoString);
        var shown = LocalizationCodesUtility.GetName(
            name, id, platformName, platform, memberForUgcCheck, GameServices.Platform.Type, out var isKey);
        return isKey ? LocalizationManager.GetText(shown, id) : shown;
    }
}
