namespace Ostrevan;

/// <summary>A kingdom as searches and profiles show it.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Social+KingdomInfo")]
public sealed class KingdomInfo : IKingdomInfo
{
    [BlobPack] public long KingdomId { get; set; }
    [BlobPack] public string Name { get; set; } = "";
    [BlobPack] public long LastEditedKingdomNameId { get; set; }
    [BlobPack] public string RecruitmentMessage { get; set; } = "";
    [BlobPack] public long LastEditedRecruitmentMessageId { get; set; }
    [BlobPack] public int MemberCount { get; set; }
    [BlobPack] public MinimalPublicMemberInfo?[] UgcMemberInfo { get; set; } = [];
    [BlobPack] public int Crests;
    [BlobPack] public int CrestsSeason;
    [BlobPack] public int CrestsWeekly;
    [BlobPack] public int GlobalRank;
    [BlobPack] public int SeasonRank;
    [BlobPack] public int KingdomChapterIndex;
    [BlobPack] public int MinimumCitadelLevelRequirement;
    [BlobPack] public int MinimumHeroLevelRequirement;
    /// <summary>What each member has to earn.</summary>
    [BlobPack] public int WeeklyCrestRequirement;
    [BlobPack] public float PlayStyle;
    [BlobPack] public int SettingsFlags;
    [BlobPack] public bool Casual;
    [BlobPack] public bool Hardcore;
    [BlobPack] public bool NewPlayerFriendly;
    [BlobPack] public bool PvEFocused;
    [BlobPack] public bool PvPFocused;
    [BlobPack] public bool InviteOnly;
    /// <summary>The viewing player is invited.</summary>
    [BlobPack] public bool HasInvite;

    bool IKingdomInfo.InviteOnly => InviteOnly;
    int IKingdomInfo.MinimumHeroLevelRequirement => MinimumHeroLevelRequirement;
    int IKingdomInfo.MinimumCitadelLevelRequirement => MinimumCitadelLevelRequirement;

    public KingdomInfo() { }

    public KingdomInfo(Kingdom kingdom, long date, bool hasInvite)
    {
        KingdomId = kingdom.KingdomId;
        Name = kingdom.Name;
        RecruitmentMessage = kingdom.RecruitmentMessage;
        MemberCount = kingdom.MemberCountCached;
        LastEditedKingdomNameId = kingdom.LastEditedKingdomNameMemberId;
        LastEditedRecruitmentMessageId = kingdom.LastEditedRecruitMessageMemberId;
        (Crests, CrestsWeekly) = (kingdom.Crests, kingdom.GetWeeklyData(date)?.Crests ?? 0);
        CrestsSeason = kingdom.GetTotalSeasonCrests(SeasonDataManager.GetActiveSeasonId(date));
        GlobalRank = kingdom.GlobalRankCached;
        SeasonRank = kingdom.SeasonRankCached;
        KingdomChapterIndex = kingdom.KingdomChapterBackground;
        MinimumCitadelLevelRequirement = kingdom.MinimumCitadelLevelRequirement;
        MinimumHeroLevelRequirement = kingdom.MinimumHeroLevelRequirement;
        WeeklyCrestRequirement = kingdom.WeeklyCrestRequirement;
        PlayStyle = kingdom.PlayStyle;
        SettingsFlags = (int)kingdom.SettingsFlags;
        Casual = kingdom.Casual;
        Hardcore = kingdom.Hardcore;
        NewPlayerFriendly = kingdom.NewPlayerFriendly;
        PvEFocused = kingdom.PvEFocused;
        PvPFocused = kingdom.PvPFocused;
        InviteOnly = kingdom.InviteOnly;
        HasInvite = hasInvite;
    }

    /// <summary>The author's name as the reader may see it; empty for a stranger.</summary>
    public string GetUgcMemberName(long memberId, Member? memberForUgcCheck) =>
        Array.Find(UgcMemberInfo, member => member?.MemberId == memberId) is { } author
            ? GameServices.MemberNames.GetName(author, memberForUgcCheck) : "";

    public List<long> GetUgcMemberIds() => [.. new[] { LastEditedKingdomNameId, LastEditedRecruitmentMessageId }.Distinct()];
}
