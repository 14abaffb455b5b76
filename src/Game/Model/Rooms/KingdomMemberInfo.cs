namespace Ostrevan;

/// <summary>A player as the others of the kingdom see them.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Social+MemberInfo")]
public sealed class KingdomMemberInfo : MinimalPublicMemberInfo
{
    /// <summary>A <see cref="Kingdom.KingdomRankType"/>.</summary>
    [BlobPack] public int KingdomRank;
    /// <summary>Which form of the rank's title they go by: 0 or 1.</summary>
    [BlobPack] public int KingdomRankType;
    [BlobPack] public int CitadelLevel;
    [BlobPack] public int CrestsWeekly;
    [BlobPack] public int IngotsWeekly;
    [BlobPack] public long LastSeenDate;

    public KingdomMemberInfo() { }

    public KingdomMemberInfo(Member member, long date) : base(member)
    {
        KingdomRank = member.KingdomRank;
        KingdomRankType = member.KingdomRankNameType;
        (CitadelLevel, LastSeenDate) = (member.CitadelLevel, member.LastSeenDate);
        if (member.GetWeeklyData(date) is { } week) (CrestsWeekly, IngotsWeekly) = (week.Crests, week.Ingots);
    }

    public static KingdomMemberInfo? GetMemberInfoFromMemberId(IEnumerable<KingdomMemberInfo?>? members, long memberId) =>
        members?.FirstOrDefault(member => member?.MemberId == memberId);

    /// <summary>Whoever is still here is called as today, also in what was noted under an older name.</summary>
    /// <param name="noted">A member information string; any other text stays as it is.</param>
    public static string UpdateName(IEnumerable<KingdomMemberInfo>? members, string noted) =>
        LocalizationCodesUtility.GetMemberInformationFromString(noted, out var id, out _, out _, out _)
            && GetMemberInfoFromMemberId(members, id) is { } member
            ? LocalizationCodesUtility.CreateMemberInformationString(member) : noted;
}
