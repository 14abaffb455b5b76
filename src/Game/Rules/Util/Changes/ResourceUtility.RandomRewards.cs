namespace Ostrevan.Utility;

// Makes generic rewards concrete. Client and server draw alike: the draws and their order are fixed.
public static partial class ResourceUtility
{
    /// <summary>Completes collectables that are given by their id alone, also in the candidates of a draw.</summary>
    public static void ProccessRandomCollectableRewards(ResourceChange?[] changes, RNGoddess rng)
    {
        foreach (var change in changes)
        {
            if (change is ChangeObjectAdd add and not ChangeCollectableObjectAdd)
                ProccessRandomCollectableRewards(add, rng);
            if (change is not ChangeWeightedRandom random) continue;
            foreach (var candidate in random.PossibleChanges ?? [])
            {
                if (candidate.Data is ChangeObjectAdd possibleAdd) ProccessRandomCollectableRewards(possibleAdd, rng);
            }
        }
    }

    /// <summary>Rolls what an item lacks; gives a spell or minion its first level and marks it as new.</summary>
    public static void ProccessRandomCollectableRewards(ChangeObjectAdd add, RNGoddess rng)
    {
        if (!add.IsCollectable()) return;
        add.GetCollectableVariables(
            out var level, out var rarity, out var element, out var collectableId, out var flags);
        if (add.Hash != Constants.Resources.ItemHash)
            CompleteDescription(add, level, flags);
        else if (ItemData.IsInItemIdRange(collectableId))
            RollItem(add, collectableId, Math.Max(1, level), (RarityType)rarity, (ElementType)element, flags, rng);
    }

    /// <summary>Draws each random choice once and merges what comes out.</summary>
    public static ResourceChange[] ProcessAndConsolidateRandomChanges(
        this IReadOnlyList<ResourceChange> changes, RNGoddess rng)
    {
        var results = new List<ResourceChange>();
        foreach (var change in changes) Resolve(change);
        return [.. results];

        void Resolve(ResourceChange change)
        {
            switch (change)
            {
                case ChangeWeightedRandom random:
                    Resolve(random.PossibleChanges.GetRandomEntryData(rng));
                    break;
                case ChangeGroup or ChangeIntAddRandomFromPool { Then: not null }:
                    foreach (var inner in change.Then ?? []) Resolve(inner);
                    break;
                case IPossibleResourceChangeList and not ChangeIntAddRandomFromPool:
                    throw new NotSupportedException(
                        $"Unsupported possible resource change list type! Please add: {change.GetType().FullName}");
                default:
                    // Merging adds to the change that is kept, and this one belongs to a recipe.
                    AddOrConsolidate(results, change.Clone());
                    break;
            }
        }
    }

    /// <summary>Gives the resource; for the name of a family, one of its members at random.</summary>
    public static ResourceChange BuildDynamicIntResourceChange(string resource, int amount)
    {
        if (resource == DYNAMIC_FOLLOWERCRYSTAL) return new ChangeIntAddFollowerCrystal(amount);
        var isShard = resource is "Shard0" or "Shard1" or "Shard2" or "Shard3" or "Shard4";
        var names = isShard
            ? Array.ConvertAll(
                ResourceCache.ShardBases.ShardTypes,
                shardType => ResourceCache.GetShardResourceName(shardType) + LastDigit(resource))
            : BuildDynamicNameListForResourceType(resource);
        if (names == null) return new ChangeIntAdd(resource, amount);
        var weight = resource == DYNAMIC_SUPERIOR_RELIC ? 100f / ResourceCache.RelicTypes : 1f;
        return new ChangeWeightedRandom(
            Array.ConvertAll(names, name => new WeightedData<ResourceChange>(new ChangeIntAdd(name, amount), weight)));
    }

    static void RollItem(
        ChangeObjectAdd add, int itemId, int level, RarityType rarity, ElementType element, int flags, RNGoddess rng)
    {
        var givenAttributes = (add.Then ?? []).OfType<ChangeStringSet>()
            .Where(set => set.ResourceType.StartsWith("Attribute", StringComparison.Ordinal))
            .Select(set => set.Value ?? "")
            .ToArray();
        var attributes = givenAttributes.Length == 0 ? null : givenAttributes;
        RandomItemGenerator.CreateRandomItemWithChanges(
            itemId, rng, ref attributes, out var itemChanges, level, rarity, element,
            flags | CollectableUtility.FlagTypes.New, ignoreMaxLevel: false);
        add.Then = [.. itemChanges];
    }

    static void CompleteDescription(ChangeObjectAdd add, int level, int flags)
    {
        if (level < 1) FollowOn(add, "Level", () => new ChangeIntSet("Level", 0)).Value = 1;
        if ((flags & CollectableUtility.FlagTypes.New) == 0)
            FollowOn(add, "Flags", () => new ChangeIntFlagAdd("Flags", 0)).Value |= CollectableUtility.FlagTypes.New;
        if (add.Hash == Constants.Resources.MinionHash) add.Then = [.. add.Then ?? [], new ChangeTimerObjectAdd(0)];
    }

    /// <summary>The follow-on change of that field, which is appended when it is missing.</summary>
    static T FollowOn<T>(ChangeObjectAdd add, string fieldName, Func<T> create) where T : ResourceChange
    {
        var hash = ResourceCache.TypeHash[fieldName];
        var found = Array.Find(add.Then ?? [], change => change.GetResourceHash() == hash);
        if (found != null) return (T)found;
        var created = create();
        add.Then = [.. add.Then ?? [], created];
        return created;
    }
}
