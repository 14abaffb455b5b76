namespace Ostrevan.Utility;

/// <summary>Rules of older versions, for accounts that still carry what those left.</summary>
public static class LegacyUtility
{
    /// <summary>How relics and shards were named.</summary>
    public static class v1_4
    {
        public static string GetRelicResourceName(int relicType, int qualityIndex) =>
            $"Relic_{relicType:00}_{qualityIndex:00}";

        public static int GetRelicResourceHash(int relicType, int qualityIndex) =>
            ResourceCache.TypeHash[GetRelicResourceName(relicType, qualityIndex)];

        public static string GetShardResourceName(string shardBase, int shardQuality) =>
            $"Shard{shardBase}{shardQuality}";

        public static int GetShardResourceHash(string shardBase, int shardQuality) =>
            ResourceCache.TypeHash[GetShardResourceName(shardBase, shardQuality)];
    }

    /// <summary>The quest pass, which had fixed rewards.</summary>
    public static class v0_39
    {
        const int HornsPerLevel = 30;

        static readonly string SkirmishTicket = ResourceCache.LootTicketResourceName(BattleData.Type.Skirmish);
        static readonly string DungeonTicket = ResourceCache.LootTicketResourceName(BattleData.Type.Dungeon);

        static readonly GameVariables.SimpleRewardData[] QuestPassFreeTrackRewards =
        [
            new("Coin", 500), new("ChestKey0", 2), new("Gem", 50), new(SkirmishTicket, 2), new("ChestKey1", 1),
            new("Coin", 500), new("Food", 100), new("Gem", 50), new(SkirmishTicket, 2), new("ChestKey1", 1),
            new("Coin", 500), new("Ore", 150), new("Gem", 50), new("Shard0", 25), new("ChestKey1", 1),
            new("Coin", 500), new("ChestKey0", 2), new("Gem", 50), new("Honor", 40), new("ChestKey1", 1),
            new("Coin", 500), new("Shard1", 20), new("Gem", 50), new(SkirmishTicket, 2), new("ChestKey1", 1),
            new("Coin", 500), new("ChestKey0", 1), new("Gem", 50), new("Shard2", 15), new("ChestKey3", 2),
        ];

        static readonly GameVariables.SimpleRewardData[] QuestPassPremiumTrackRewards =
        [
            new("Coin", 2000), new("Crystal_Follower", 1), new("Gem", 200), new(DungeonTicket, 3), new("ChestKey2", 1),
            new("Coin", 2000), new("Food", 400), new("Gem", 200), new(DungeonTicket, 3), new("ChestKey2", 1),
            new("Coin", 2000), new("Ore", 500), new("Gem", 200), new("Shard3", 25), new("ChestKey3", 1),
            new("Coin", 2000), new("Crystal_Follower", 2), new("Gem", 200), new("Honor", 160), new("ChestKey4", 1),
            new("Coin", 2000), new("Shard4", 20), new("Gem", 200), new(DungeonTicket, 3), new("ChestKey3", 1),
            new("Coin", 2000), new("ChestKey1", 2), new("Gem", 200), new("Glyph", 2), new("Relic3", 1),
        ];

        public static ResourceChange? GetQuestPassRewardResourceChange(bool premiumTrack, int levelIndex)
        {
            var rewards = premiumTrack ? QuestPassPremiumTrackRewards : QuestPassFreeTrackRewards;
            return rewards.TryGet(levelIndex, out var reward)
                ? ResourceUtility.BuildDynamicIntResourceChange(reward.ResourceName, reward.Amount)
                : null;
        }

        /// <summary>The rewards that an old pass still owes.</summary>
        /// <param name="collectedFlags">The flags of the track with those of the returned rewards set.</param>
        /// <param name="highestUncollectedLevel">Counts from 1; −1 when nothing is owed.</param>
        public static List<ResourceChange> GetUncollectedRewards(
            BattlePassResource battlePass, bool premiumRewards, out int collectedFlags, out int highestUncollectedLevel)
        {
            collectedFlags = premiumRewards ? battlePass.PremiumCollectedRewardFlags : battlePass.CollectedRewardFlags;
            highestUncollectedLevel = -1;
            var rewards = new List<ResourceChange>();
            if (premiumRewards && battlePass.BattlePassType < BattlePassType.Premium) return rewards;

            var levels = Math.Min(battlePass.Horns / HornsPerLevel, QuestPassFreeTrackRewards.Length);
            for (var level = 0; level < levels; level++)
            {
                if ((collectedFlags & (1 << level)) != 0) continue;
                collectedFlags |= 1 << level;
                highestUncollectedLevel = level + 1;
                rewards.Add(GetQuestPassRewardResourceChange(premiumRewards, level)!);
            }
            return rewards;
        }
    }
}
