namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>By battle type.</summary>
    public WeightedData<string>[]?[] ChestChancesPerGameMode { get; private set; } =
    [
        [new("ChestRegular", 1)], null, null, [new("ChestDungeon", 1)], [new("ChestRegular", 1)],
        [new("ChestSkirmish", 1)], null, null, null, null, null, null, null,
    ];

    /// <summary>By battle type.</summary>
    public WeightedData<int>[]?[] ChestTierChancesPerGameMode { get; private set; } =
    [
        StandardChestTiers(), StandardChestTiers(), StandardChestTiers(), StandardChestTiers(), StandardChestTiers(),
        StandardChestTiers(), StandardChestTiers(), null, null, null, null, StandardChestTiers(), null,
    ];

    public int[] ChestStarsRequiredPerTier { get; private set; } = [1, 2, 3, 4, 5];
    public int MaxChestStars => ChestStarsRequiredPerTier[^1];
    public int StoryBattlesRewardsChestTier { get; private set; } = -1;

    /// <summary>In gems, by chest type and tier.</summary>
    public int[][] ChestUnlockCostByType { get; private set; } =
        [[30, 90, 180, 360, 720], [30, 90, 180, 360, 720], [30, 90, 180, 360, 720], [30, 90, 180, 360, 720]];

    public string ChestSalvageRewardType { get; private set; } = "Coin";
    public int[] ChestSalvageReward { get; private set; } = [5, 10, 25, 50, 100];

    /// <summary>In gems, for whoever opens it without a key.</summary>
    public int GetChestUnlockCost(int chestType, int tier) => ChestUnlockCostByType.ClampedGet(chestType, tier);

    public ChangeIntAdd GetChestSalvageReward(int tier) => new(ChestSalvageRewardType, ChestSalvageReward.ClampedGet(tier));

    /// <summary>Weights by chest tier and rarity, at chest level 0.</summary>
    public float[][] ChestCollectablesBaseRarityChances =
    [
        [80, 20, 0, 0, 0, 0],
        [70, 25, 5, 0, 0, 0],
        [60, 30, 10, 0, 0, 0],
        [50, 35, 15, 0, 0, 0],
        [40, 40, 20, 0, 0, 0],
    ];

    public float[][] ChestCollectablesRarityChancesPerLevel =
    [
        [-0.6f, 0.5f, 0.1f, 0, 0, 0],
        [-0.5f, 0.4f, 0.1f, 0, 0, 0],
        [-0.41f, 0.3f, 0.1f, 0.01f, 0, 0],
        [-0.32f, 0.2f, 0.1f, 0.02f, 0, 0],
        [-0.24f, 0.1f, 0.1f, 0.03f, 0.01f, 0],
    ];

    public int[] ChestShardRuneScrollQualityChancesToUse { get; private set; } = [9, 19, 29, 39]; // chest levels

    public Dictionary<string, WeightedData<int>[][]> ChestQualityChances { get; private set; } = new()
    {
        ["Default"] =
        [
            ByIndex(100), ByIndex(50, 50), ByIndex(25, 25, 50), ByIndex(15, 20, 25, 40), ByIndex(10, 15, 15, 25, 35),
        ],
        ["Relic"] = [ByIndex(100), ByIndex(50, 50), ByIndex(25, 25, 50), ByIndex(15, 20, 25, 40)],
    };

    public float ChestShardMaxAmountLevelMultiplier { get; private set; } = 0.05f;

    /// <summary>The highest tier that the stars reach, or -1.</summary>
    public static int GetBattleChestTierFromStarValue(float stars)
    {
        var firstMissed = Array.FindIndex(Inst.ChestStarsRequiredPerTier, required => stars < required);
        return (firstMissed < 0 ? Inst.ChestStarsRequiredPerTier.Length : firstMissed) - 1;
    }

    public WeightedData<RarityType>[] GetChestCollectableRarityChances(int chestTier, int chestLevel)
    {
        var weights = ChestCollectablesBaseRarityChances[chestTier];
        var changes = ChestCollectablesRarityChancesPerLevel[chestTier];
        return ByRarity([.. weights.Zip(changes, (weight, change) => weight + ToHundredths(change * chestLevel))]);
    }

    /// <summary>Of all that comes out of chests.</summary>
    public RarityType FindBestChestRarity(int chestLevel) =>
        GetChestCollectableRarityChances(ChestCollectablesBaseRarityChances.Length - 1, chestLevel).Last(chance => chance.Weight > 0).Data;

    /// <summary>Null when the resource has no row for chests of that level.</summary>
    public WeightedData<int>[]? GetChestResourceQualityChances(string resourceBase, int chestLevel)
    {
        if (!ChestQualityChances.TryGetValue(resourceBase, out var rows)) rows = ChestQualityChances["Default"];

        var row = Array.FindIndex(ChestShardRuneScrollQualityChancesToUse, threshold => threshold >= chestLevel);
        return row < 0 ? rows[^1] : rows.ElementAtOrDefault(row);
    }

    static float ToHundredths(float value) => (float)Math.Round((double)value, 2);

    static WeightedData<int>[] StandardChestTiers() => ByIndex(40, 29, 19, 9, 3);

    static WeightedData<int>[] ByIndex(params float[] weights) =>
        [.. weights.Select((weight, index) => new WeightedData<int>(index, weight))];

    static WeightedData<RarityType>[] ByRarity(params float[] weights) =>
        [.. weights.Select((weight, rarity) => new WeightedData<RarityType>((RarityType)rarity, weight))];
}
