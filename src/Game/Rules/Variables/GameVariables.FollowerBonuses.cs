namespace Ostrevan;

public sealed partial class GameVariables
{
    public float BardBonusStatsPerLevelMultiplier { get; private set; } = 0.25f;

    public CharacterStats BardBonusStatsPerLevel { get; private set; } =
        new() { Power = 1, Vitality = 1, Masteries = [1, 1, 1, 1, 1] };

    public float MerchantBonusStatsPerLevelMultiplier { get; private set; } = 0.5f;
    public CharacterStats MerchantBonusStatsPerLevel { get; private set; } = new() { CoinBonus = 1 };

    public Dictionary<string, float> FollowerBonusStatusEffectChancePerLevel { get; private set; } =
        new() { ["Fae"] = 1 };

    public Dictionary<string, WeightedData<StatusEffectApplicationData>[]> FollowerBonusStatusEffects
    {
        get;
        private set;
    } = new()
    {
        ["Fae"] =
        [
            StatusEffect("Barrier"), StatusEffect("Reflect"), StatusEffect("Regen"), StatusEffect("Haste"),
        ],
    };

    /// <summary>What the shop followers sell.</summary>
    public Dictionary<string, string[]> FollowerRecipeIds { get; private set; } = new()
    {
        ["Fae"] =
        [
            "follower_fae_minor_gift", "follower_fae_lesser_gift", "follower_fae_greater_gift",
            "follower_fae_major_gift", "follower_fae_superior_gift",
        ],
    };

    public static float GetFollowerDynamicBonusStatsMultiplier(IBonusStatsBuilding building) =>
        BonusStats(building).MultiplierPerLevel * building.Level;

    /// <summary>The stored stats themselves, which the caller must not change.</summary>
    public static CharacterStats GetFollowerDynamicBonusStats(IBonusStatsBuilding building) =>
        BonusStats(building).Stats;

    /// <summary>None of the followers has stats that do not grow with its level.</summary>
    public static CharacterStats? GetFollowerStaticBonusStats(IBonusStatsBuilding building)
    {
        _ = BonusStats(building);
        return null;
    }

    public static float GetFollowerBonusStatusEffectApplicationChance(IBonusStatusEffectBuilding building)
    {
        var type = ResourceCache.HashType[building.Hash];
        return Inst.FollowerBonusStatusEffectChancePerLevel.TryGetValue(type, out var chancePerLevel)
            ? chancePerLevel * building.Level
            : throw new NotSupportedException(
                $"Follower '{type}' does have an associated status effect application chance!");
    }

    public static StatusEffectApplicationData GetRandomFollowerBonusStatusEffect(
        IBonusStatusEffectBuilding building, RNGoddess rng)
    {
        var type = ResourceCache.HashType[building.Hash];
        return Inst.FollowerBonusStatusEffects.TryGetValue(type, out var effects)
            ? effects.GetRandomEntryData(rng)
            : throw new NotSupportedException(
                $"Follower '{type}' does have an associated status effect application data!");
    }

    static (float MultiplierPerLevel, CharacterStats Stats) BonusStats(IBonusStatsBuilding building)
    {
        var type = ResourceCache.HashType[building.Hash];
        return type switch
        {
            "Bard" => (Inst.BardBonusStatsPerLevelMultiplier, Inst.BardBonusStatsPerLevel),
            "Merchant" => (Inst.MerchantBonusStatsPerLevelMultiplier, Inst.MerchantBonusStatsPerLevel),
            _ => throw new NotSupportedException($"Follower '{type}' does have an associated stat modifier rate!"),
        };
    }

    static WeightedData<StatusEffectApplicationData> StatusEffect(string id) =>
        new(new() { StatusEffectId = id, Duration = 2 }, 1);
}
