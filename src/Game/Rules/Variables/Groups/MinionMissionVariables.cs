namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>Missions of the citadel's minions. The arrays go by <see cref="RarityType"/>.</summary>
    public class MinionMissionVariables
    {
        int MaxNumMinionSlots = -1;

        public int DailyMinionSlotsBasic = 3;
        public int DailyMinionSlotsVIP = 1;
        public int MaxMissionSlots = 10;
        public int OpenMissionExpireTime = 43200; // seconds
        public int[] HeroLevelRequirementPerRarity = [5, 5, 10, 20, 30, 40];
        public int[] RarityWeighting = [30, 40, 20, 7, 2, 1];
        public RarityType VIPMinRarity = RarityType.Uncommon;
        public int[] MinionSlotsPerRarity = [1, 2, 3, 4, 5, 6];
        public int[]?[] MinionStatRequirementsPerRarity = [null, [40], [80], [200, 150], [400, 300], [600, 400, 400]];
        public int[] ElementsRequirementsPerRarity = [0, 0, 1, 1, 2, 2];
        public int[] DurationPerRarity = [1, 2, 4, 8, 16, 24]; // hours
        public RarityType BonusRewardMinRarity = RarityType.Uncommon;
        public float BonusRewardChancePerStat = 0.005f;
        public string SkipMissionCostResource { get; private set; } = "Food";
        public int SkipMissionCostPerMinute { get; private set; } = 2;

        /// <summary>Heroes below it get no missions.</summary>
        public int FirstHeroLevel => HeroLevelRequirementPerRarity.Min();

        public int GetMaxNumMinionSlots()
        {
            if (MaxNumMinionSlots < 0) MaxNumMinionSlots = MinionSlotsPerRarity.Append(-1).Max();
            return MaxNumMinionSlots;
        }

        /// <summary>Null when the hero's level is too low for any mission.</summary>
        public RarityType? RollMissionRarity(int highestHeroLevel, bool isVipSlot, RNGoddess rng)
        {
            var lowest = isVipSlot ? VIPMinRarity : RarityType.Common;
            var rarities = RarityWeighting
                .Select((weight, rarity) => new WeightedData<RarityType>((RarityType)rarity, weight))
                .Where(entry => entry.Data >= lowest)
                .Where(entry => highestHeroLevel >= HeroLevelRequirementPerRarity[(int)entry.Data])
                .ToArray();
            return rarities.Length > 0 ? rarities.GetRandomEntryData(rng) : null;
        }

        public int GetResourceCostToSkipMission(long remainingSeconds) =>
            SkipMissionCostPerMinute * (int)MathF.Ceiling(remainingSeconds / 60f);

        public ChangeIntRemove? GetResourceChangeCostToCompleteMission(long remainingSeconds) =>
            remainingSeconds < 1 ? null : new(SkipMissionCostResource, -GetResourceCostToSkipMission(remainingSeconds));
    }
}
