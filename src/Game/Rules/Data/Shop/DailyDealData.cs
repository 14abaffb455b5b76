namespace Ostrevan;

/// <summary>A cheap offer, for a day or for a kingdom's bazaar.</summary>
[BlobPack]
public class DailyDealData : IGameData
{
    [BlobPack] public int Id;

    /// <summary>The name of a resource; for a collectable, of its kind followed by the rarity ("Armor3").</summary>
    [BlobPack] public string? Reward;

    /// <summary>"Gear", "Spell" or "Minion" for a collectable.</summary>
    [BlobPack] public string? Type;
    [BlobPack] public int Amount;
    [BlobPack] public string? CurrencyType;
    [BlobPack] public int CurrencyCost;
    [BlobPack] public int MinLevel;

    /// <summary>The first level at which it is no longer offered.</summary>
    [BlobPack] public int MaxLevel;
    [BlobPack] public bool VIPSlot;
    [BlobPack] public bool NormalSlot;
    [BlobPack] public bool IsDailyDeal;
    [BlobPack] public bool IsBazaarDeal;
    [BlobPack] public float Weighting;

    public int GetId() => Id;

    public CollectableType GetCollectableType() => Type switch
    {
        "Gear" => CollectableType.Gear,
        "Spell" => CollectableType.Spell,
        "Minion" => CollectableType.Minion,
        _ => CollectableType.None,
    };

    public GearCategory GetGearCategory() => Enum.Parse<GearCategory>(Reward![..^1]);

    /// <returns>-1 when the reward's name has no rarity.</returns>
    public int GetCollectableRarity() => Reward is [.., var last] && char.IsAsciiDigit(last) ? last - '0' : -1;

    /// <summary>What the deal gives, and what it costs.</summary>
    public ResourceChange[] GetResourceChanges() =>
    [
        GetCollectableType() == CollectableType.None
            ? new ChangeIntAdd(Reward!, Amount)
            : new ChangeObjectAdd(Reward!, []),
        new ChangeIntRemove(CurrencyType!, -CurrencyCost),
    ];

    /// <summary>Currencies that the order does not list come last.</summary>
    public int GetCurrencySortValue()
    {
        var position = Array.IndexOf(GameVariables.Inst.DailyDealCurrencySortOrder, CurrencyType);
        return position < 0 ? int.MaxValue : position;
    }

    public override string ToString() => $"{Amount} {Reward} for {CurrencyCost} {CurrencyType}";
}
