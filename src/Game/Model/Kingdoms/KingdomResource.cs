using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

/// <summary>The root of a kingdom's tree. Its records enter and leave these lists by themselves.</summary>
public sealed class KingdomResource : WrappedResource
{
    public List<KingdomTitleResource> MasterOfArms = [];
    public List<KingdomTitleResource> MasterOfCoin = [];
    public List<KingdomTitleResource> MasterOfCrests = [];
    public List<DailyDealResource> BazaarDeals = [];
    public List<KingdomWeeklyDataResource> WeeklyDatas = [];
    public Dictionary<int, List<KingdomMemberSeasonDataResource>> SeasonDatas = [];
    public List<KingdomDefenseProgressResourceKingdom> KingdomDefenseProgressResources = [];

    public KingdomDefenseProgressResourceKingdom? GetActiveKingdomDefenseProgress() =>
        KingdomDefenseProgressResources.Find(progress => progress.Active);

    public bool TryGetActiveKingdomDefenseProgress(
        [NotNullWhen(true)] out KingdomDefenseProgressResourceKingdom? progress) =>
        (progress = GetActiveKingdomDefenseProgress()) != null;

    public KingdomDefenseProgressResourceKingdom? GetKingdomDefenseProgress(long resourceId) =>
        KingdomDefenseProgressResources.Find(progress => progress.ResourceId == resourceId);

    public bool TryGetKingdomDefenseProgress(
        long resourceId, [NotNullWhen(true)] out KingdomDefenseProgressResourceKingdom? progress) =>
        (progress = GetKingdomDefenseProgress(resourceId)) != null;

    public KingdomDefenseProgressResourceKingdom? GetKingdomDefenseProgressByDefenseId(int defenseId) =>
        KingdomDefenseProgressResources.Find(progress => progress.DefenseId == defenseId);

    public bool TryGetKingdomDefenseProgressByDefenseId(
        int defenseId, [NotNullWhen(true)] out KingdomDefenseProgressResourceKingdom? progress) =>
        (progress = GetKingdomDefenseProgressByDefenseId(defenseId)) != null;
}
