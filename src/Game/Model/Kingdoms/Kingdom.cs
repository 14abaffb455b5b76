using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Ostrevan;

/// <summary>The client's copy of the player's kingdom: one tree of resources, which only change sets alter.</summary>
[BlobPack]
public sealed class Kingdom(bool validateResources) : IKingdomInfo
{
    public bool ValidateResources = validateResources;

    [BlobPack] public long KingdomId { get; set; }
    [BlobPack] public int Active { get; set; }
    [BlobPack] public KingdomResource KingdomResource { get; set; } = null!;
    [BlobPack] public MinimalPublicMemberInfo?[] UgcMemberInfo { get; set; } = [];

    public int CohortId { get; set; }

    /// <summary>Newest first.</summary>
    public List<KingdomActivityResource> ActivityLog = [];

    public event Action<ResourceChange, long, object?>? OnResourceChangeAppliedEvent;

    public static Kingdom BlobPackCreate(int typeHash) => new(validateResources: false);

    /// <summary>Attaches the unpacked tree, which fills the lists.</summary>
    public void PostUnpack(object? sneakyObject)
    {
        KingdomResource.OnAdd(null, this, recursive: true, null);
        if (ValidateResources) KingdomResource.Validate(null);
    }

    public void ApplyChangeSet(
        ChangeSet changeSet, RNGoddess? rng = null, object? sneakyObject = null, bool capResource = true)
    {
        var context = new ChangeContext(null, this, KingdomResource,
            changeSet.Date) { Random = rng, CapResource = capResource, Storage = sneakyObject };
        ChangeSetWalk.Apply(changeSet, KingdomResource, sneakyObject, change =>
        {
            change.Apply(context);
            OnResourceChangeAppliedEvent?.Invoke(change, changeSet.Date, sneakyObject);
        });
        if (ValidateResources) KingdomResource.Validate(null);
    }

    // Who wrote the kingdom's texts. Without an editor of its own a text counts as the leader's.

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

    /// <summary>The same by the key of the built-in title. Any other text stays as it is.</summary>
    public string GetKingdomRankTitle(string defaultRankName, Member? memberForUGCCheck)
    {
        for (var rank = 0; rank < (int)KingdomRankType.Count; rank++)
            for (var type = 0; type < RankNameTypes; type++)
            {
                var title = GetKingdomRankTitle(rank, type, memberForUGCCheck, out var builtIn);
                if (builtIn == defaultRankName) return title;
            }
        return defaultRankName;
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

    // The kingdom's bazaar: deals, recipes and what the members bought.

    public enum BazaarDealType { Honor, Food, Ore, Count }

    public List<DailyDealResource> BazaarDeals => KingdomResource.BazaarDeals;
    public int BazaarDealTier => KingdomResource.GetInt("BazaarDealTier");
    public int BazaarTotalDailyPurchases => KingdomResource.GetInt("BazaarTotalDailyPurchases");
    public int BazaarMaxStock => KingdomResource.GetInt("BazaarStockAmount");
    public int BazaarRewardTier => KingdomResource.GetInt("BazaarPurchaseRewardTier");
    public int BazaarPurchaseRewardPurchaseCount => KingdomResource.GetInt("BazaarPurchaseRewardPurchaseCount");
    public long BazaarPurchaseLastRewardedDate => KingdomResource.GetLong("BazaarPurchaseLastRewardDate", 0);

    /// <summary>Who has only come today waits for tomorrow's deals, or one could buy in all kingdoms.</summary>
    public bool IsBazaarOpenTo(Member member) => member.KingdomJoinDate <= LastResetDate;

    public int GetBazaaarDealId(int dealIndex, bool isVIP) =>
        KingdomResource.GetInt(ResourceCache.BazaarDealResourceName(dealIndex, isVIP));

    public string GetBazaarRecipeName(BazaarDealType dealType) => GetBazaarRecipeName((int)dealType);

    public string GetBazaarRecipeName(int dealType) =>
        KingdomResource.GetString(ResourceCache.BazaarRecipeType(dealType));

    public int GetBazaarPurchaseTier(BazaarDealType dealType) => GetBazaarPurchaseTier((int)dealType);

    public int GetBazaarPurchaseTier(int dealType) =>
        KingdomResource.GetInt(ResourceCache.BazaarRecipeTierType(dealType));

    public int GetBazaarPurchaseCount(BazaarDealType dealType) => GetBazaarPurchaseCount((int)dealType);

    public int GetBazaarPurchaseCount(int dealType) =>
        KingdomResource.GetInt(ResourceCache.BazaarRecipePurchaseCountType(dealType));

    public string[] GetBazaarRecipeNames() => ForEachDealType(GetBazaarRecipeName);

    public int[] GetBazaarPurchaseTiers() => ForEachDealType(GetBazaarPurchaseTier);

    public int[] GetBazaarPurchaseCounts() => ForEachDealType(GetBazaarPurchaseCount);

    static T[] ForEachDealType<T>(Func<int, T> read) =>
        [.. Enumerable.Range(0, (int)BazaarDealType.Count).Select(read)];

    // The bosses that the members fight together.

    public enum DefenseRank { Basic, Silver, Gold, Count }

    public int KingdomDefenseHighestTier => KingdomResource.GetInt("KingdomDefenseHighestTier", -1);

    public KingdomDefenseProgressResourceKingdom? GetActiveKingdomDefenseProgress() =>
        KingdomResource.GetActiveKingdomDefenseProgress();

    public bool TryGetActiveKingdomDefenseProgress(
        [NotNullWhen(true)] out KingdomDefenseProgressResourceKingdom? progress) =>
        KingdomResource.TryGetActiveKingdomDefenseProgress(out progress);

    public KingdomDefenseProgressResourceKingdom? GetKingdomDefenseProgress(long resourceId) =>
        KingdomResource.GetKingdomDefenseProgress(resourceId);

    public bool TryGetKingdomDefenseProgress(
        long resourceId, [NotNullWhen(true)] out KingdomDefenseProgressResourceKingdom? progress) =>
        KingdomResource.TryGetKingdomDefenseProgress(resourceId, out progress);

    public KingdomDefenseProgressResourceKingdom? GetKingdomDefenseProgressByDefenseId(int defenseId) =>
        KingdomResource.GetKingdomDefenseProgressByDefenseId(defenseId);

    public bool TryGetKingdomDefenseProgressByDefenseId(
        int defenseId, [NotNullWhen(true)] out KingdomDefenseProgressResourceKingdom? progress) =>
        KingdomResource.TryGetKingdomDefenseProgressByDefenseId(defenseId, out progress);

    /// <summary>The recipe that rewards a won defense.</summary>
    public static string GetKingdomDefenseRewardRecipeId(int tierIndex, DefenseRank rank) =>
        RecipeId("kingdom_defense", tierIndex, rank);

    /// <summary>The recipe that rewards a lost defense.</summary>
    public static string GetKingdomDefenseFailedRewardRecipeId(int tierIndex, DefenseRank rank) =>
        RecipeId("kingdom_defense_failed", tierIndex, rank);

    static string RecipeId(string prefix, int tierIndex, DefenseRank rank) =>
        string.Create(CultureInfo.InvariantCulture, $"{prefix}_{rank.ToString().ToLowerInvariant()}_{tierIndex:00}");

    // What the kingdom says about itself, and how far its members have come.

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
    public IEnumerable<KingdomTitleResource> Titles => [.. MasterOfArms, .. MasterOfCoin, .. MasterOfCrests];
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
