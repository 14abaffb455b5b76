using Newtonsoft.Json;

namespace Ostrevan;

public sealed partial class GameVariables
{
    // The rates are amounts per hour.
    public Dictionary<string, float> FarmerBaseResourceRate { get; private set; } = new() { ["Food"] = 18 };
    public Dictionary<string, float> FarmerResourceRatePerLevel { get; private set; } = new() { ["Food"] = 2 };
    public int FarmerCollectionRate { get; private set; } = 3600;

    public int[] FarmerCollectionCapByDurationByRarity { get; private set; } =
        [10800, 14400, 18000, 21600, 25200, 28800];

    public Dictionary<string, float> MinerBaseResourceRate { get; private set; } = new() { ["Ore"] = 9 };
    public Dictionary<string, float> MinerResourceRatePerLevel { get; private set; } = new() { ["Ore"] = 1 };
    public int MinerCollectionRate { get; private set; } = 3600;

    public int[] MinerCollectionCapByDurationByRarity { get; private set; } =
        [10800, 14400, 18000, 21600, 25200, 28800];

    public Dictionary<string, float>[] MerchantResourceRateByRarity { get; private set; } =
    [
        new() { ["Coin"] = 100 }, new() { ["Coin"] = 200 }, new() { ["Coin"] = 300 },
        new() { ["Coin"] = 400 }, new() { ["Coin"] = 500 }, new() { ["Coin"] = 600 },
    ];

    public int MerchantCollectionCapByDuration { get; private set; } = 3600;

    List<int>? harvestedResourceHashes;

    [JsonIgnore]
    public List<int> AllHarvesterFollowerResourceHashes =>
        harvestedResourceHashes ??= GetAllHarvesterFollowerResourceHashes();

    /// <param name="overrideRarity">The rarity to ask for in place of the building's own; none below 0.</param>
    public static int GetFollowerHarvestDuration(IHarvesterBuilding building, int overrideRarity = -1) =>
        GetFollowerHarvestDuration(building.Hash, overrideRarity >= 0 ? overrideRarity : building.CurrentRarity);

    public static int GetFollowerHarvestDuration(int followerTypeHash, int rarity)
    {
        var type = ResourceCache.HashType[followerTypeHash];
        return type switch
        {
            "Farmer" => Inst.FarmerCollectionCapByDurationByRarity[rarity],
            "Miner" => Inst.MinerCollectionCapByDurationByRarity[rarity],
            "Merchant" => Inst.MerchantCollectionCapByDuration,
            _ => throw new NotSupportedException(
                $"Follower '{type}' does have an associated collection duration!"),
        };
    }

    public static ResourceChange[] GetFollowerHarvestResources(IHarvesterBuilding building, long seconds) =>
        GetFollowerHarvestResources(building.Hash, building.Level, building.CurrentRarity, seconds);

    /// <param name="seconds">How long the follower has worked; below 1 the full period.</param>
    public static ResourceChange[] GetFollowerHarvestResources(
        int followerTypeHash, int level, int rarity, long seconds)
    {
        if (seconds < 1) seconds = GetFollowerHarvestDuration(followerTypeHash, rarity);
        var (baseRate, ratePerLevel) = HarvestRates(followerTypeHash, rarity);
        var resources = new List<ResourceChange>();
        ResourceUtility.ConvertToChangeIntAdd(resources, AtLevel(baseRate, ratePerLevel, level), seconds / 3600.0);
        return [.. resources];
    }

    public static List<int> GetFollowerHarvesterResourceHashes(int followerTypeHash)
    {
        var (baseRate, ratePerLevel) = HarvestRates(followerTypeHash, 0);
        return [.. AtLevel(baseRate, ratePerLevel, 0).Keys.Select(name => ResourceCache.TypeHash[name])];
    }

    public static List<int> GetAllHarvesterFollowerResourceHashes() =>
        [.. HarvesterFollowerHashes.SelectMany(GetFollowerHarvesterResourceHashes)];

    public static long GetDurationForNextCollectionTime(long date) => GetDurationToNextDailyReset(date);

    public static int GetDailyCollectionAmout(
        IDailyCollectionBuilding building, int overrideLevel = -1, int overrideRarity = -1) =>
        throw new NotSupportedException(
            $"Follower '{ResourceCache.HashType[building.Hash]}' does have an associated daily collection!");

    public static long GetDailyCollectionResources(IDailyCollectionBuilding building, long duration) =>
        GetDailyCollectionAmout(building);

    static (Dictionary<string, float>? BaseRate, Dictionary<string, float>? RatePerLevel) HarvestRates(
        int followerTypeHash, int rarity)
    {
        var type = ResourceCache.HashType[followerTypeHash];
        return type switch
        {
            "Farmer" => (Inst.FarmerBaseResourceRate, Inst.FarmerResourceRatePerLevel),
            "Miner" => (Inst.MinerBaseResourceRate, Inst.MinerResourceRatePerLevel),
            "Merchant" => (Inst.MerchantResourceRateByRarity[rarity], null),
            _ => throw new NotSupportedException($"Follower '{type}' does have an associated collection amount!"),
        };
    }
}
