using System.Globalization;

namespace Ostrevan;

// Members, and texts that players wrote, packed into one string each; and what a viewer gets to see of them.
public static partial class LocalizationCodesUtility
{
    const PlatformType NoPlatform = (PlatformType)(-1);

    static GameVariables.UserGeneratedContentVariables UgcSettings => GameVariables.Inst.UgcSettings;

    public static string CreateMemberInformationString(
        long memberId, string? memberName, string? platformUsername, int platformType) =>
        Key($"{memberId}|{memberName}|{platformUsername}|{platformType}");

    public static string CreateMemberInformationString(IMemberInfo? member) =>
        member == null
            ? ""
            : CreateMemberInformationString(
                member.MemberId, member.Name, member.PlatformUsername, (int)member.PlatformType);

    /// <param name="ugcBlockedValue">Shown instead to a viewer who has blocked the author.</param>
    public static string CreateUgcString(
        string? ugcString, long ownerMemberId, string ugcBlockedValue, string? localizationValue) =>
        Key($"{ownerMemberId}|{ugcString}|{ugcBlockedValue}")
        + (string.IsNullOrEmpty(localizationValue) ? "" : INFO_SEPERATOR + localizationValue);

    public static string CreateUgcString(
        string? ugcString, long ownerMemberId, string ugcBlockedValue, long localizationValue) =>
        CreateUgcString(ugcString, ownerMemberId, ugcBlockedValue, Key($"{localizationValue}"));

    public static string CreateKingdomNameUgcString(string? kingdomName, long authorId, long kingdomId) =>
        CreateUgcString(kingdomName, authorId, UgcSettings.SafeKingdomName, kingdomId);

    public static string CreateKingdomNameUgcString(Kingdom? kingdom) =>
        kingdom == null
            ? ""
            : CreateKingdomNameUgcString(kingdom.Name, kingdom.LastEditedKingdomNameMemberId, kingdom.KingdomId);

    public static string CreateKingdomLoginMessageUgcString(string? welcomeMessage, long authorId) =>
        CreateUgcString(welcomeMessage, authorId, UgcSettings.SafeKingdomRecruitmentMessage, "");

    public static string CreateKingdomAnnouncementUgcString(Kingdom? kingdom) =>
        kingdom == null
            ? ""
            : CreateKingdomLoginMessageUgcString(kingdom.LoginMessage, kingdom.LastEditedKingdomMessageMemberId);

    /// <summary>Fills what it can, also when it answers false for a string of another form.</summary>
    public static bool GetMemberInformationFromString(
        string infoString, out long memberId, out string memberName, out string memberPlatformUserName,
        out PlatformType platformType)
    {
        var parts = infoString.Split(INFO_SEPERATOR);
        memberId = ParseId(parts[0]);
        memberName = parts.SafeGet(1, "");
        memberPlatformUserName = parts.SafeGet(2, "");
        var hasPlatform = int.TryParse(
            parts.SafeGet(3, ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out var platform);
        platformType = hasPlatform ? (PlatformType)platform : NoPlatform;
        return parts.Length == 3 || (parts.Length == 4 && hasPlatform);
    }

    /// <inheritdoc cref="GetMemberInformationFromString"/>
    public static bool GetUgcValuesFromString(
        string ugcString, out long memberId, out string ugcText, out string ugcBlockedText,
        out string localizationValue)
    {
        var parts = ugcString.Split(INFO_SEPERATOR);
        memberId = ParseId(parts[0]);
        ugcText = parts.SafeGet(1, "");
        ugcBlockedText = parts.SafeGet(2, "");
        localizationValue = parts.SafeGet(3, "");
        return parts.Length >= 3;
    }

    public static string GetUgcValueFromUgcString(this string ugcString) =>
        GetUgcValuesFromString(ugcString, out _, out var text, out _, out _) ? text : ugcString;

    /// <param name="localize">Whether the answer is a localisation key.</param>
    public static string GetUgcSafeString(
        this string ugcString, long authorMemberId, Member? memberForUgcCheck, string ugcSafeValue, out bool localize)
    {
        localize = memberForUgcCheck?.IsMemberUGCBlocked(authorMemberId) == true;
        return localize ? ugcSafeValue : ugcString;
    }

    public static string GetUgcSafeString(
        this string ugcString, long authorMemberId, Member? memberForUgcCheck, string ugcSafeValue) =>
        ugcString.GetUgcSafeString(authorMemberId, memberForUgcCheck, ugcSafeValue, out _);

    /// <summary>An author's name as a viewer on <paramref name="platform"/> sees it.</summary>
    public static string GetName(
        string name, long authorMemberId, string? platformUserName, PlatformType authorPlatformType,
        Member? memberForUgcCheck, PlatformType platform, out bool localize)
    {
        localize = false;
        if (UgcSettings.PlatformUsesPlatformNameAsMemberName(platform)) return platformUserName ?? "";
        var isSharedPlatform = platform == NoPlatform
            || platform.AsConsolidatedPlatform() == authorPlatformType.AsConsolidatedPlatform();
        var displayName = isSharedPlatform ? GetMemberDisplayNameWithPlatform(name, platformUserName) : name;
        var safeName = string.IsNullOrEmpty(platformUserName) ? UgcSettings.SafeHeroName : platformUserName;
        return displayName.GetUgcSafeString(authorMemberId, memberForUgcCheck, safeName, out localize);
    }

    public static string GetName(
        string name, long authorMemberId, string? platformUserName, PlatformType authorPlatformType,
        Member? memberForUgcCheck, PlatformType platform) =>
        GetName(name, authorMemberId, platformUserName, authorPlatformType, memberForUgcCheck, platform, out _);

    public static string GetMemberDisplayNameWithPlatform(string memberName, string? platformUserName) =>
        string.IsNullOrEmpty(platformUserName) || platformUserName == memberName
            ? memberName
            : $"{memberName} <color=#FBF5C7><size=75%>({platformUserName})</size></color>";

    public static string GetMemberDisplayNameWithPlatform(Member member) =>
        GetMemberDisplayNameWithPlatform(member.Name, member.PlatformUserName);

    static long ParseId(string text) =>
        long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) ? id : 0;
}
