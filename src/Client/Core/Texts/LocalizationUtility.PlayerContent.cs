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

    public static string GetName(IMemberInfo info, Member? memberForUgcCheck)
    {
        var shown = LocalizationCodesUtility.GetName(
            info.Name, info.MemberId, info.PlatformUsername, info.PlatformType, memberForUgcCheck, GameServices.Platform.Type, out var isKey);
        return isKey ? LocalizationManager.GetText(shown, info.MemberId) : shown;
    }

    public static string GetKingdomName(IMemberInfo info, Member? memberForUgcCheck)
    {
        if (GetUgcValuesFromString(info.KingdomName, out _, out _, out _, out _)) return GetUgcSafeTextFromString(info.KingdomName, memberForUgcCheck);
        var safeName = GameVariables.Inst.UgcSettings.SafeKingdomName;
        var shown = info.KingdomName.GetUgcSafeString(info.KingdomNameAuthorMemberId, memberForUgcCheck, safeName, out var isKey);
        return isKey ? LocalizationManager.GetText(shown, info.KingdomId) : shown;
    }
}
