namespace Ostrevan.Client;

// What all reward screens show, and in which order.
public partial class RewardListMenu
{
    static readonly HashSet<int> shownAmounts = Hashes(
            "BankToken", "Experience", "Crests", "CrownSubscriptionDays", "Horns", "Energy", "EnergyMax", "SeasonCurrency",
            "VipTotalDays", "VipExperience",
            "VaultCapacityGearType", "VaultCapacitySpell", "VaultCapacityMinion"),
        records = Hashes("AdventureNodeStepProgressMerchant", "SingleBattle", "ShopProduct", "Timer", "ProfessionQuestProgress", "Offer");

    static readonly int experience = ResourceCache.TypeHash["Experience"];

    /// <summary>Leaves out what is no prize, and makes one row of what comes several times. The rows themselves are changed, so each
    /// answer of the server may be parsed once only.</summary>
    public static void ParseRewardsForDisplay(List<ResourceChange?> rewards)
    {
        var amounts = new Dictionary<int, ChangeIntAdd>();
        var longAmounts = new Dictionary<int, ChangeLongAdd>();
        var flags = new HashSet<(string, int)>();
        rewards.RemoveAll(reward => reward switch
        {
            ChangeIntSet set => !RewardUtility.IsShown(set),
            // Clothes come for both bodies of a class at once.
            ChangeBitArrayFlagAdd flag => !RewardUtility.IsShown(flag)
                || !flags.Add((ResourceUtility.RemoveCharacterTypeFromFilebase(flag.ResourceTypeNoIndex), flag.Value)),
            ChangeLongSet or ChangeStringSet or ChangeIntFlagAdd or ChangeIntFlagRemove => true,
            ChangeBitArrayFlagRemove or ChangeObjectRemove or ChangeTimerObjectAdd or CheckTimerComplete => true,
            ChangeIntAdd add => !IsShown(add) || Merge(amounts, add, sum => sum.Value += add.Value),
            ChangeLongAdd add => add.Hash != experience || Merge(longAmounts, add, sum => Add(sum, add)),
            ChangeObjectAdd added => records.Contains(added.Hash),
            ChangeIntRemove => true,
            _ => false,
        });
    }

    /// <summary>Some goods do their work at once and leave nothing behind, as tea does.</summary>
    public static bool HasAnythingToShow(IEnumerable<ResourceChange> rewards)
    {
        var rows = RewardUtility.GetDisplayResourceChanges(rewards.Select(reward => reward.Clone()));
        ParseRewardsForDisplay(rows);
        return rows.Exists(row => row != null);
    }

    static bool IsShown(ChangeIntAdd add) =>
        ResourceCache.IsCurrencyHash(add.Hash) || ResourceCache.IsLiveEventResourceHash(add.Hash)
            || ResourceCache.IsEventMedalHash(add.Hash)
        || shownAmounts.Contains(add.Hash) || add.ResourceType.StartsWith("AdventureCurrency", StringComparison.Ordinal);

    /// <summary>True when there is a row for it already.</summary>
    static bool Merge<T>(Dictionary<int, T> rows, T next, Action<T> addTo) where T : NamedChange
    {
        if (rows.TryAdd(next.Hash, next)) return false;
        addTo(rows[next.Hash]);
        return true;
    }

    /// <summary>Experience that has been applied also knows who got it.</summary>
    static void Add(ChangeLongAdd sum, ChangeLongAdd next)
    {
        if (sum is ChangeExperienceAdd gained && next is ChangeExperienceAdd more) gained.Merge(more);
        else sum.Value += next.Value;
    }

    static HashSet<int> Hashes(params string[] names) => [.. names.Select(name => ResourceCache.TypeHash[name])];

    /// <summary>Amounts, then followers and the like, then what is collected, the rarest last, and chests at the end.</summary>
    public static List<ResourceChange?> SortRewards(IEnumerable<ResourceChange?> rewards) => [.. rewards.OrderBy(RankOf)];

    static (int Group, int Rarity, int Level) RankOf(ResourceChange? reward)
    {
        if (reward is not ChangeObjectAdd added) return default;
        if (added.IsChest()) return (3, 0, 0);
        if (!added.IsCollectable()) return (1, 0, 0);
        added.GetCollectableVariables(out var level, out var rarity, out _, out _);
        return (2, rarity, level);
    }
}
