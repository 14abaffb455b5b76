namespace Ostrevan.Utility;

// Turns tables of costs, whose names may stand for what fits a collectable, into changes.
public static partial class ResourceUtility
{
    public static int ConvertToResourceHash(
        string resourceName, int evolutionMaterialHash, int shardHash, int glyphHash, int relicType) =>
        resourceName switch
        {
            DYNAMIC_SCROLL or DYNAMIC_RUNE or DYNAMIC_COLLECTABLE_EVOLUTION_MATERIAL or DYNAMIC_FOLLOWERCRYSTAL =>
                evolutionMaterialHash,
            DYNAMIC_SHARD => shardHash,
            DYNAMIC_GLYPH => glyphHash,
            DYNAMIC_SUPERIOR_RELIC => ResourceCache.GetRelicResourceHash(SuperiorRelicQuality, relicType),
            _ => ResourceCache.TypeHash[resourceName],
        };

    public static int ConvertToQuality(string resourceName) =>
        resourceName is DYNAMIC_SUPERIOR_RELIC or SPECIFIC_SUPERIOR_RELIC ? SuperiorRelicQuality : 0;

    public static void ConvertToChangeIntAdd(
        List<ResourceChange> results, Dictionary<string, float> values, double multiplier = 1) =>
        ConvertToResourceChanges(ref results, values, multiplier, (hash, amount) => new ChangeIntAdd(hash, amount));

    public static void ConvertToChangeIntRemove(
        List<ResourceChange> results, Dictionary<string, float> values, double multiplier = 1) =>
        ConvertToResourceChanges(
            ref results, values, multiplier, (hash, amount) => new ChangeIntRemove(hash, -Math.Abs(amount)));

    public static void ConvertToChangeIntSet(
        List<ResourceChange> results, Dictionary<string, float> values, double multiplier = 1) =>
        ConvertToResourceChanges(ref results, values, multiplier, (hash, amount) => new ChangeIntSet(hash, amount));

    /// <summary>Adds the costs to those that the map holds for the same resources.</summary>
    public static void AddCostToDictionary(
        Dictionary<int, ChangeIntRemove> finalCosts, Dictionary<string, MultiplyValue> costs, int evolutionMaterialHash,
        int shardHash, int costMultiplier, int shardCostMultiplierOffset, int glyphHash, int relicType)
    {
        foreach (var (name, cost) in costs)
        {
            var hash = ConvertToResourceHash(name, evolutionMaterialHash, shardHash, glyphHash, relicType);
            float multiplier = cost.Multiply ? CostMultiplier(name, costMultiplier, shardCostMultiplierOffset) : 1;
            AddCost(finalCosts, hash, MathUtility.Round(cost.Value * multiplier) + cost.BaseValue);
        }
    }

    /// <summary>Adds the costs, each multiplied, to those that the map holds for the same resources.</summary>
    public static void AddCostToDictionary(
        Dictionary<int, ChangeIntRemove> upgradeCosts, Dictionary<string, float> costs, int evolutionMaterialHash,
        int shardHash, int costMultiplier, int shardCostMultiplierOffset, int glyphHash, int relicType)
    {
        foreach (var (name, cost) in costs)
        {
            var hash = ConvertToResourceHash(name, evolutionMaterialHash, shardHash, glyphHash, relicType);
            float multiplier = CostMultiplier(name, costMultiplier, shardCostMultiplierOffset);
            AddCost(upgradeCosts, hash, MathUtility.Round(cost * multiplier));
        }
    }

    /// <param name="sacrificingCollectableResourceIds">None, together with no flux, for a preview of the price.</param>
    /// <param name="defaultEvolutionMaterialHash">Used when there is no collectable.</param>
    public static ResourceChange[] ToCostResourceChanges(
        this Dictionary<string, float> costChanges, ICollectable? collectable,
        long[]? sacrificingCollectableResourceIds = null, int[]? usedFluxHashes = null,
        int defaultEvolutionMaterialHash = 0, int? targetRarityIndex = null)
    {
        var evolutionMaterialHash = collectable?.EvolutionMaterialHash(targetRarityIndex - 1 ?? collectable.RarityIndex)
            ?? defaultEvolutionMaterialHash;
        var shardHash = collectable == null ? 0 : ResourceCache.GetShardResourceHash(collectable.ShardType);
        var glyphHash = collectable == null ? 0 : ResourceCache.GetGlyphResourceHash(collectable.ShardType);
        var relicType = collectable?.RelicType ?? 0;

        var costs = new List<ResourceChange>();
        foreach (var (name, amount) in costChanges)
        {
            if (name == DYNAMIC_COLLECTABLE)
            {
                AddSacrifices(costs, collectable!, (int)amount, sacrificingCollectableResourceIds, usedFluxHashes);
                continue;
            }
            var hash = ConvertToResourceHash(name, evolutionMaterialHash, shardHash, glyphHash, relicType);
            costs.Add(new ChangeIntRemove(hash, -(int)amount));
        }
        return [.. costs];
    }

    /// <summary>What gives back the costs; none when they take nothing countable.</summary>
    public static List<ChangeIntAdd>? GetResourceChangeAddForCosts(IReadOnlyList<ResourceChange?> costs)
    {
        List<ChangeIntAdd>? refunds = null;
        foreach (var cost in costs)
        {
            if (cost is ChangeIntRemove remove)
                AddOrConsolidate(refunds ??= [], new ChangeIntAdd(remove.Hash, Math.Abs(remove.Value)));
            else
                Debug.LogWarningFormat("Change {0} not handled - is this intended?", cost?.GetType().FullName);
        }
        return refunds;
    }

    public static void MultiplyResourceChanges(float rewardMultiplier, ResourceChange[]? changes)
    {
        foreach (var change in changes ?? [])
        {
            switch (change)
            {
                case ChangeIntAdd add: add.Value = MathUtility.Round(add.Value * rewardMultiplier); break;
                case ChangeNavigate: MultiplyResourceChanges(rewardMultiplier, change.Then); break;
                default:
                    throw new InvalidOperationException($"Unhandled Reward Resource {change?.GetType().FullName}");
            }
        }
    }

    static int CostMultiplier(string name, int costMultiplier, int shardCostMultiplierOffset) =>
        name == DYNAMIC_SHARD ? costMultiplier + shardCostMultiplierOffset : costMultiplier;

    static void AddCost(Dictionary<int, ChangeIntRemove> costs, int hash, int amount)
    {
        if (costs.TryGetValue(hash, out var cost)) cost.Value -= amount;
        else costs[hash] = new ChangeIntRemove(hash, -amount);
    }

    /// <summary>Takes the sacrificed copies first, then one flux for each copy that is still missing.</summary>
    static void AddSacrifices(
        List<ResourceChange> costs, ICollectable collectable, int count, long[]? sacrifices, int[]? fluxHashes)
    {
        var copies = sacrifices?.Length ?? 0;
        var isPreview = sacrifices == null && fluxHashes == null;
        if (!isPreview && count != copies + (fluxHashes?.Length ?? 0))
            throw new InvalidOperationException("The amount of sacrificing collectables does not match!");

        for (var i = 0; i < (isPreview ? count : copies); i++)
            costs.Add(new ChangeObjectRemoveCollectable(collectable, sacrifices?[i] ?? 0));
        foreach (var flux in (fluxHashes ?? []).GroupBy(hash => hash))
            costs.Add(new ChangeIntRemoveFlux(collectable, flux.Key, -flux.Count()));
    }
}
