namespace Ostrevan;

/// <summary>A deal of the day: of the player, or of a kingdom's bazaar.</summary>
public class DailyDealResource : WrappedResource
{
    /// <summary>Sorts by slot, VIP deals last.</summary>
    public sealed class DailyDealComparer : IComparer<DailyDealResource>
    {
        public int Compare(DailyDealResource? x, DailyDealResource? y) => GetSortValue(x!).CompareTo(GetSortValue(y!));

        public static int GetSortValue(DailyDealResource deal) =>
            deal.IsVIPDeal ? deal.DealIndex + 1000 : deal.DealIndex;
    }

    static readonly DailyDealComparer Order = new();

    public int DealId => GetInt(NameHash.DailyDealId);
    public int DealIndex => GetInt(NameHash.DailyDealIndex);
    public bool IsVIPDeal => GetInt(NameHash.IsVip) == 1;
    public string RewardType => GetString(NameHash.RewardType);

    /// <summary>For a collectable a name that ends in the digit of its rarity, such as "Armor3".</summary>
    public string RewardResource => GetString(NameHash.RewardResource);

    public int RewardAmount => GetInt(NameHash.RewardAmount);
    public string CostResource => GetString(NameHash.CostResource);
    public int CostAmount => GetInt(NameHash.CostAmount);

    public CollectableType GetCollectableType() => RewardType switch
    {
        "Gear" => CollectableType.Gear,
        "Spell" => CollectableType.Spell,
        "Minion" => CollectableType.Minion,
        _ => CollectableType.None,
    };

    public GearCategory GetGearCategory() => Enum.Parse<GearCategory>(RewardResource[..^1]);

    /// <returns>-1 when the reward's name has no rarity.</returns>
    public int GetCollectableRarity() =>
        RewardResource is [.., var last] && char.IsAsciiDigit(last) ? last - '0' : -1;

    /// <summary>That of the hero, as far as the rarity allows.</summary>
    public int GetCollectableLevel(int heroLevel) => GameVariables.LimitLevel(heroLevel, GetCollectableRarity());

    /// <summary>The reward and the price.</summary>
    public ResourceChange[] GetResourceChanges() =>
    [
        GetCollectableType() == CollectableType.None
            ? new ChangeIntAdd(RewardResource, RewardAmount)
            : new ChangeObjectAdd(RewardResource, []),
        new ChangeIntRemove(CostResource, -CostAmount),
    ];

    public override string GetMinimalDescription() =>
        DataManager<DailyDealData>.Get(DealId)?.ToString() ?? $"{DealId}";

    /// <param name="reusableResource">The deal to overwrite.</param>
    public static ResourceChange CreateResource(
        DailyDealData dealData, int dealIndex, bool isVIP, DailyDealResource? reusableResource)
    {
        ResourceChange[] fields =
        [
            new ChangeIntSet("DailyDealId", dealData.Id),
            new ChangeIntSet("DailyDealIndex", dealIndex),
            new ChangeStringSet("RewardType", dealData.Type),
            new ChangeStringSet("RewardResource", dealData.Reward),
            new ChangeIntSet("RewardAmount", dealData.Amount),
            new ChangeStringSet("CostResource", dealData.CurrencyType),
            new ChangeIntSet("CostAmount", dealData.CurrencyCost),
            new ChangeIntSet("IsVip", isVIP.AsInt()),
        ];
        return reusableResource != null
            ? new ChangeNavigate(reusableResource.ResourceId, fields)
            : new ChangeObjectAdd("DailyDeal", fields);
    }

    public override void OnAdd(WrappedResource? parentResource)
    {
        if (Kingdom != null)
            AddSorted(Kingdom.BazaarDeals);
        if (Member != null)
            AddSorted(Member.DailyDeals);
    }

    void AddSorted(List<DailyDealResource> deals)
    {
        deals.Add(this);
        deals.Sort(Order);
    }

    public override void OnRemove(WrappedResource? parentResource)
    {
        Kingdom?.BazaarDeals.Remove(this);
        Member?.DailyDeals.Remove(this);
    }
}
