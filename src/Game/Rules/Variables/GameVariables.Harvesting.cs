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

    public static int GetFollowerHarvestDuration(int followerTypeHash, int rarity) =>
        throw new NotImplementedException();

    public static ResourceChange[] GetFollowerHarvestResources(IHarvesterBuilding building, long seconds) =>
        GetFollowerHarvestResources(building.Hash, building.Level, building.CurrentRarity, seconds);

    /// <param name="seconds">How long the follower has worked; below 1 the full period.</param>
    public static ResourceChange[] GetFollowerHarvestResources(
        int followerTypeHash, int level, int rarity, long seconds) =>
        throw new NotImplementedException();

    public static List<int> GetFollowerHarvesterResourceHashes(int followerTypeHash) =>
        throw new NotImplementedException();

    public static List<int> GetAllHarvesterFollowerResourceHashes() =>
        [.. HarvesterFollowerHashes.SelectMany(GetFollowerHarvesterResourceHashes)];

    public static long GetDurationForNextCollectionTime(long date) => GetDurationToNextDailyReset(date);

    public static int GetDailyCollectionAmout(
        IDailyCollectionBuilding building, int overrideLevel = -1, int overrideRarity = -1) =>
        throw new NotImplementedException();

    public static long GetDailyCollectionResources(IDailyCollectionBuilding building, long duration) =>
        throw new NotImplementedException();
}
