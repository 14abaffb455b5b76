namespace Ostrevan;

// What the kingdom says about itself, and how far its members have come.
public partial class Kingdom
{
    public enum KingdomRankType { Grunt, Captain, General, Leader, Count }

    [Flags]
    public enum KingdomSettingsFlag
    {
        Invalid = -1,
        None = 0,
        InviteOnly = 1,
        PvP = 2,
        PvE = 4,
        Casual = 8,
        NewFriendly = 16,
        Hardcore = 32,
    }

    public string Name => KingdomResource.GetString("Name");
    public KingdomSettingsFlag SettingsFlags => (KingdomSettingsFlag)KingdomResource.GetInt("KingdomSettingsFlags");

    /// <summary>A field of its own; the bit of the same name in <see cref="SettingsFlags"/> does not count.</summary>
    public bool InviteOnly => KingdomResource.GetInt("IsInviteOnly") == 1;

    public bool PvEFocused => SettingsFlags.HasFlag(KingdomSettingsFlag.PvE);
    public bool PvPFocused => SettingsFlags.HasFlag(KingdomSettingsFlag.PvP);
    public bool Casual => SettingsFlags.HasFlag(KingdomSettingsFlag.Casual);
    public bool Hardcore => SettingsFlags.HasFlag(KingdomSettingsFlag.Hardcore);
    public bool NewPlayerFriendly => SettingsFlags.HasFlag(KingdomSettingsFlag.NewFriendly);

    public string RecruitmentMessage => KingdomResource.GetString("RecruitmentMessage");
    public string LoginMessage => KingdomResource.GetString("LoginMessage");
    public string LoginMessageAuthor => KingdomResource.GetString("LoginMessageAuthor");
    public long LoginMessageDate => KingdomResource.GetLong("LoginMessageDate", 0);
    public int WeeklyCrestRequirement => KingdomResource.GetInt("WeeklyCrestRequirement");
    public int MemberCountCached => KingdomResource.GetInt("MemberCountCached");
    public int MinimumHeroLevelRequirement => KingdomResource.GetInt("MinimumHeroLevelRequirement");
    public int MinimumCitadelLevelRequirement => KingdomResource.GetInt("MinimumCitadelLevelRequirement");
    public int Crests => KingdomResource.GetInt("Crests");
    public int Ingots => KingdomResource.GetInt("Ingot");
    public int PlayStyle => KingdomResource.GetInt("KingdomPlayStyle");
    public int KingdomChapterBackground => KingdomResource.GetInt("ChapterBackgroundIndex", 7);
    public int KingdomDefenceEnvironment => KingdomResource.GetInt("DefenseEnvironmentIndex", 3);
    public long LastResetDate => KingdomResource.GetLong("LastResetDate", 0);
    public int GlobalRankCached => KingdomResource.GetInt("KingdomRankGlobalCached", -1);
    public int SeasonRankCached => KingdomResource.GetInt("KingdomRankSeasonCached", -1);

    public List<KingdomTitleResource> MasterOfArms => KingdomResource.MasterOfArms;
    public List<KingdomTitleResource> MasterOfCoin => KingdomResource.MasterOfCoin;
    public List<KingdomTitleResource> MasterOfCrests => KingdomResource.MasterOfCrests;
    public List<KingdomWeeklyDataResource> WeeklyDatas => KingdomResource.WeeklyDatas;
    public Dictionary<int, List<KingdomMemberSeasonDataResource>> SeasonDatas => KingdomResource.SeasonDatas;

    int IKingdomInfo.MemberCount => MemberCountCached;

    public string GetAvailableTask(int taskIndex) => KingdomResource.GetString($"TaskId{taskIndex}");

    /// <summary>The record of the week that holds the date.</summary>
    public KingdomWeeklyDataResource? GetWeeklyData(long date)
    {
        var week = GameVariables.GetLastWeeklyReset(date);
        return WeeklyDatas.Find(data => data.Date == week);
    }

    public int GetWeeklyKingdomCrestRewardTier(long date) =>
        GameVariables.Inst.GetWeeklyKingdomCrestRewardTier(GetWeeklyData(date)?.Crests ?? 0);

    public KingdomMemberSeasonDataResource? GetMemberSeasonData(int seasonId, long memberId) =>
        SeasonDatas.GetValueOrDefault(seasonId)?.Find(data => data.MemberId == memberId);

    public int GetTotalSeasonCrests(int seasonId) =>
        SeasonDatas.GetValueOrDefault(seasonId)?.Sum(data => data.Crests) ?? 0;
}
