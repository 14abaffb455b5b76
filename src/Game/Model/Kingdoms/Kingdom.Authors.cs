namespace Ostrevan;

// Who wrote the kingdom's texts. Without an editor of its own a text counts as the leader's.
public partial class Kingdom
{
    const int RankNameTypes = 2;

    public long LeaderMemberId => KingdomResource.GetLong("LeaderMemberId", 0);
    public long LastEditedKingdomMessageMemberId => GetEditor("LastEditedKingdomMessageMemberId");
    public long LastEditedKingdomNameMemberId => GetEditor("LastEditedKingdomNameMemberId");
    public long LastEditedRecruitMessageMemberId => GetEditor("LastEditedRecruitMessageMemberId");
    public long LastEditedTitlesMemberId => GetEditor("LastEditedTitlesMemberId");

    long IKingdomInfo.LastEditedKingdomNameId => LastEditedKingdomNameMemberId;
    long IKingdomInfo.LastEditedRecruitmentMessageId => LastEditedRecruitMessageMemberId;

    /// <param name="rank">A <see cref="KingdomRankType"/>.</param>
    /// <param name="type">The gender of the title: 0 male, 1 female.</param>
    public long GetKingdomRankTitleLastEditedMemberId(int rank, int type) =>
        GetEditor($"LastEditedKingdomRankName{rank}_{type}MemberId");

    public string GetKingdomRankTitle(int rank, int type, Member? memberForUGCCheck = null) =>
        GetKingdomRankTitle(rank, type, memberForUGCCheck, out _);

    /// <summary>The kingdom's own title; the built-in one if there is none or the reader blocks its author.</summary>
    public string GetKingdomRankTitle(int rank, int type, Member? memberForUGCCheck, out string defaultRankName)
    {
        defaultRankName = LocalizationCodesUtility.GetKingdomRankName(rank, type == 0 ? "male" : "female");
        return memberForUGCCheck?.IsMemberUGCBlocked(GetKingdomRankTitleLastEditedMemberId(rank, type)) == true
            ? defaultRankName
            : KingdomResource.GetString($"KingdomRankName{rank}_{type}", defaultRankName);
    }

    /// <summary>The writers of the announcement and of the rank titles.</summary>
    public List<long> GetUgcMemberIds()
    {
        List<long> ids = [LastEditedKingdomMessageMemberId];
        for (var rank = 0; rank < (int)KingdomRankType.Count; rank++)
            for (var type = 0; type < RankNameTypes; type++)
                ids.Add(GetKingdomRankTitleLastEditedMemberId(rank, type));
        ids.RemoveAll(id => id <= 0);
        ListExtensions.RemoveDuplicateValues(ids);
        return ids;
    }

    public MinimalPublicMemberInfo? GetUgcMemberFromMemberId(long memberId) => Find(UgcMemberInfo, memberId);

    /// <summary>The author's name as the reader may see it; empty for a stranger.</summary>
    public string GetUgcMemberName(
        long memberId, Member? memberForUgcCheck, IEnumerable<MinimalPublicMemberInfo?>? memberInfoList)
    {
        var author = GetUgcMemberFromMemberId(memberId) ?? Find(memberInfoList, memberId);
        return author == null ? "" : GameServices.MemberNames.GetName(author, memberForUgcCheck);
    }

    long GetEditor(string field) => KingdomResource.GetLong(field, LeaderMemberId);

    static MinimalPublicMemberInfo? Find(IEnumerable<MinimalPublicMemberInfo?>? members, long memberId) =>
        members?.FirstOrDefault(member => member?.MemberId == memberId);
}
