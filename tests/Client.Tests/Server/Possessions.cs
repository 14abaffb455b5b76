namespace Ostrevan.Client.Tests.Server;

/// <summary>How much a player has of everything that can be bought or paid with.</summary>
sealed class Possessions
{
    public static string[] Marks { get; } =
        [.. Enumerable.Range(0, ResourceCache.DungeonMarkTypes).Select(ResourceCache.GetDungeonMarkResourceName)];

    /// <summary>What the shop notes for itself.</summary>
    static readonly string[] records = ["DailyDealPurchasedFlags", "DailyDealRefreshCount", "AccountFlags", "VipRewardsCollectedDay"];

    readonly SortedDictionary<string, int> amounts = new(StringComparer.Ordinal);

    public Possessions(Member member)
    {
        foreach (var field in member.RootResource.IntFields) Add(ResourceCache.HashType[field.Hash], field.Value);
        foreach (var season in member.Seasons) Add("SeasonCurrency", season.GetInt("SeasonCurrency"));
        foreach (var item in member.Items) Add(Describe(item.ItemId, item.ActualLevel, item.RarityIndex), 1);
        foreach (var chest in member.Chests) Add($"ChestRegular {chest.Tier}", 1);
        Add("Spell", member.NormalSpells.Count);
        Add("Minion", member.Minions.Count);
    }

    /// <summary>What the changes promise.</summary>
    public Possessions Add(IEnumerable<ResourceChange> changes, int count = 1)
    {
        foreach (var change in changes) Add(change, count);
        return this;
    }

    /// <summary>What has been added since then, without what the shop gives to its guests besides.</summary>
    public Dictionary<string, int> FindGains(Possessions before) => amounts.Where(owned => owned.Key != "VipExperience")
        .Select(owned => KeyValuePair.Create(owned.Key, owned.Value - before.amounts.GetValueOrDefault(owned.Key)))
        .Where(gain => gain.Value > 0).ToDictionary();

    /// <summary>What there is too much or too little of; empty when nothing is.</summary>
    public string Compare(Possessions expected) => string.Join(", ",
        from name in amounts.Keys.Union(expected.amounts.Keys)
        let surplus = amounts.GetValueOrDefault(name) - expected.amounts.GetValueOrDefault(name)
        where surplus != 0
        select $"{surplus:+#;-#} {name}");

    void Add(ResourceChange change, int count)
    {
        switch (change)
        {
            case ChangeIntAdd add: Add(add.ResourceType, add.Value * count); break;
            case ChangeIntAddFollowerCrystal crystals: Add(crystals.ResourceType, crystals.Value * count); break;
            case ChangeIntRemove remove: Add(remove.ResourceType, remove.Value * count); break;
            case ChangeObjectAdd { ResourceType: "ChestRegular" } chest: Add($"ChestRegular {chest.GetChestTier()}", count); break;
            case ChangeObjectAdd { ResourceType: "Item" } item:
                item.GetCollectableVariables(out var level, out var rarity, out _, out var id, out _);
                Add(Describe(id, level, rarity), count);
                break;
            // Who chooses nothing gets the first.
            case ChangeIntAddWithChoice offer: Add(offer.PossibleResources![0], offer.Value * count); break;
            case ChangeItemObjectAddWithChoice offer:
                Add(Describe(offer.FindItems(FirstOf(offer), Utc.GetDate()).Single().Id, offer.Level, offer.Rarity), count);
                break;
            case ChangeSkinGroupAddWithChoice { PossibleSkins: [var look, ..] }: Add(look, count); break;
            case ChangeSkinGroupAdd skin: Add(SkinGroup.Unlock(skin.Profession, skin.SkinIndex)); break;
            case ChangeBitArrayFlagAdd flag: Add(flag.ResourceType, 1 << flag.Value % 32); break;
            case ChangeNavigate or ChangeNavigateSeasonProgress: Add(change.Then ?? [], count); break;
            default: throw new NotSupportedException(
                $"Nobody knows how to count {change.GetType().Name} {(change as NamedChange)?.ResourceType}.");
        }
    }

    public static ChangeItemObjectAddWithChoice.ChangeChoice FirstOf(ChangeItemObjectAddWithChoice offer) => new()
    {
        GearType = offer.PossibleGearTypes![0], Element = offer.PossibleElements![0], GearSet = offer.PossibleGearSets![0],
    };

    void Add(string name, int amount)
    {
        if (records.Any(record => name.StartsWith(record, StringComparison.Ordinal))) return;
        if (CrownDistribution.CROWN_TYPES.Contains(name)) name = "Crown";
        // Whose they are is drawn.
        if (name.StartsWith("Crystal_", StringComparison.Ordinal)) name = "Crystal";
        amounts[name] = amounts.GetValueOrDefault(name) + amount;
    }

    static string Describe(int item, int level, int rarity) => $"Item {item} of level {level}, rarity {rarity}:";
}
