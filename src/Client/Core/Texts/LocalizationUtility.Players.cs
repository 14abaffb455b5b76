using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// Names and texts that players wrote. A viewer who has blocked the author sees a neutral text instead.
public static partial class LocalizationUtility
{
    static GameVariables.UserGeneratedContentVariables Safe => GameVariables.Inst.UgcSettings;

    /// <param name="localizationValue">What the neutral text names; the author's number when it is empty.</param>
    public static string GetUgcSafeString(
        string ugcString, long authorMemberId, Member? memberForUgcCheck, string ugcSafeValue, string localizationValue = "")
    {
        var shown = ugcString.GetUgcSafeString(authorMemberId, memberForUgcCheck, ugcSafeValue, out var isKey);
        // Players cannot write brackets: what begins with one is a key, from those whom the game plays.
        return isKey || shown.StartsWith('[') ? Text(shown, localizationValue == "" ? authorMemberId : localizationValue) : shown;
    }

    /// <param name="ugcString">With its author inside; any other text is final.</param>
    public static string GetUgcSafeString(string ugcString, Member? memberForUgcCheck) =>
        GetUgcValuesFromString(ugcString, out var author, out var written, out var safeText, out var value)
            ? GetUgcSafeString(written, author, memberForUgcCheck, safeText, value) : ugcString;

    /// <summary>The text of a key, or what a player wrote.</summary>
    public static string GetUgcSafeTextFromString(string text, Member? memberForUgcCheck) =>
        GetUgcValuesFromString(text, out _, out _, out _, out _) ? GetUgcSafeString(text, memberForUgcCheck) : Text(text);

    /// <summary>Lists are as old as the visit to their room, but players know their own name.</summary>
    public static string GetName(
        string name, long authorMemberId, string? platformUserName, PlatformType authorPlatformType, Member? memberForUgcCheck)
    {
        if (authorMemberId == memberForUgcCheck?.MemberId) name = memberForUgcCheck.Name;
        var shown = LocalizationCodesUtility.GetName(
            name, authorMemberId, platformUserName, authorPlatformType, memberForUgcCheck, GameServices.Platform.Type, out var isKey);
        return isKey ? Text(shown, authorMemberId) : shown;
    }

    public static string GetName(IMemberInfo? info, Member? memberForUgcCheck) =>
        info == null ? Text(Safe.SafeHeroName)
            : GetName(info.Name, info.MemberId, info.PlatformUsername, info.PlatformType, memberForUgcCheck);

    public static string GetNameFromMemberInfoString(string memberInfoString, Member? memberForUgcCheck) =>
        GetMemberInformationFromString(memberInfoString, out var id, out var name, out var platformName, out var platform)
            ? GetName(name, id, platformName, platform, memberForUgcCheck) : Text(memberInfoString);

    public static string GetEntryName(ILeaderboardEntry? entry, Member? memberForUgcCheck) => entry switch
    {
        null => "",
        { IsMember: true } => GetNameFromMemberInfoString(entry.EntryName, memberForUgcCheck),
        _ => GetUgcSafeTextFromString(entry.EntryName, memberForUgcCheck),
    };

    /// <summary>An account as its player knows it, and apart from others of that name.</summary>
    /// <param name="name">None where only the code is known.</param>
    public static string GetAccountName(string? name, string? nameCode) =>
        string.IsNullOrEmpty(name) ? nameCode ?? "" : $"{name} ({nameCode})";

    // Kingdoms.

    /// <returns>For no kingdom a key.</returns>
    public static string GetName(IKingdomInfo? kingdom, Member? memberForUgcCheck) => kingdom == null
        ? Safe.SafeKingdomName
        : GetUgcSafeString(kingdom.Name, kingdom.LastEditedKingdomNameId, memberForUgcCheck, Safe.SafeKingdomName, $"{kingdom.KingdomId}");

    /// <inheritdoc cref="GetName(IKingdomInfo, Member)"/>
    public static string GetRecruitmentMessage(IKingdomInfo? kingdom, Member? memberForUgcCheck) => kingdom == null
        ? Safe.SafeKingdomRecruitmentMessage
        : GetUgcSafeString(kingdom.RecruitmentMessage, kingdom.LastEditedRecruitmentMessageId, memberForUgcCheck,
            Safe.SafeKingdomRecruitmentMessage);

    /// <inheritdoc cref="GetName(IKingdomInfo, Member)"/>
    public static string GetLoginMessage(Kingdom? kingdom, Member? memberForUgcCheck) => kingdom == null
        ? Safe.SafeKingdomLoginMessage
        : GetUgcSafeString(kingdom.LoginMessage, kingdom.LastEditedKingdomMessageMemberId, memberForUgcCheck, Safe.SafeKingdomLoginMessage);

    /// <inheritdoc cref="GetName(IKingdomInfo, Member)"/>
    public static string GetLoginMessageAuthor(
        Kingdom? kingdom, Member? memberForUgcCheck, IEnumerable<KingdomMemberInfo>? members = null)
    {
        if (kingdom == null) return Safe.SafeHeroName;
        var author = KingdomMemberInfo.UpdateName(members, kingdom.LoginMessageAuthor);
        var id = kingdom.LastEditedKingdomMessageMemberId;
        return GetMemberInformationFromString(author, out _, out _, out _, out _)
            ? GetNameFromMemberInfoString(author, memberForUgcCheck)
            : Text(GetName(author, id, "", GameServices.Platform.Type, memberForUgcCheck), id);
    }

    public static string GetKingdomName(IMemberInfo? info, Member? memberForUgcCheck)
    {
        if (info == null) return Safe.SafeKingdomName;
        return GetUgcValuesFromString(info.KingdomName, out _, out _, out _, out _)
            ? GetUgcSafeString(info.KingdomName, memberForUgcCheck)
            : GetUgcSafeString(info.KingdomName, info.KingdomNameAuthorMemberId, memberForUgcCheck,
                Safe.SafeKingdomName, $"{info.KingdomId}");
    }

    /// <summary>A line of what has happened in a kingdom.</summary>
    /// <param name="kingdom">Where its ranks have titles of their own.</param>
    public static string GetLocalisedActivityLogMessage(
        KingdomActivityResource activity, Member? memberForUgcCheck, Kingdom? kingdom = null,
        IEnumerable<KingdomMemberInfo>? members = null)
    {
        var parameters = activity.Parameters;
        // Whoever has moved themselves up or down is named once.
        var isOwnRank = parameters is [var who, var whom, _] && IsSameMember(who, whom);
        var deed = isOwnRank ? "OWNRANK" : activity.ActivityType.ToString().ToUpperInvariant();
        return Text($"[KINGDOM_ACTIVITY_{deed}]",
            [.. parameters.Skip(isOwnRank.AsInt()).Select(parameter => KingdomMemberInfo.UpdateName(members, parameter)).Select(
                parameter => GetNameFromMemberInfoString(
                    kingdom?.GetKingdomRankTitle(parameter, memberForUgcCheck) ?? parameter, memberForUgcCheck))]);
    }

    static bool IsSameMember(string one, string other) =>
        GetMemberInformationFromString(one, out var id, out _, out _, out _)
            && GetMemberInformationFromString(other, out var otherId, out _, out _, out _) && id == otherId;
}
