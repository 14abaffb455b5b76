namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>A tier is a difficulty that the hero's level unlocks; the loot tables with twenty rows go by battle
    /// tier instead.</summary>
    public partial class LiveEventVariables
    {
        /// <summary>Enemies of so many levels carry the same amount.</summary>
        const int LevelsPerPurse = 4;

        public bool EnableLiveEvents { get; set; } = true;

        public Dictionary<LiveEventType, int> LiveEventEnemyCount { get; set; } =
            LiveEventRules.Types.ToDictionary(type => type, type => LiveEventRules.Of[type].Enemies);

        /// <summary>The reward step whose score admits to the leaderboard; an event without entry has none.</summary>
        public Dictionary<LiveEventType, int> RewardTierThresholdForLeaderboardEntry { get; private set; } =
            LiveEventRules.Types.Where(type => LiveEventRules.Of[type].RankedReward != null)
                .ToDictionary(type => type, type => LiveEventRules.Of[type].RankedReward!.Value);

        public float LiveEventMiniBossIndex { get; set; } = 0.5f;
        public float StartingLevelIncreasePerBattlesWon { get; set; } = 1;
        public int StartingLevelIncreasePerBattlesWonMax { get; set; } = 20;
        public float EnemyLevelIncrease { get; set; } = 2;
        public int MaxEnemyLevel { get; set; } = 100;
        public int RepeatableShopPurchaseTier { get; set; } = 4;
        public float ScoreModifierPerRevive { get; set; } = 5;
        public float MaxReviveScoreModifier { get; set; } = 50;
        public float BossKilledScoreModifier { get; set; } = 25;
        public float EnemyLevelScoreModifier { get; private set; } = 10;
        public int MaxConsumablesPerRest { get; set; } = 3;
        public int ShowRestMenuPerKills { get; set; } = 1;
        public float HealthPotionHealPercentage { get; private set; } = 25;
        public int EssenceMana { get; private set; } = 25;
        public int EssenceGemsCreated { get; private set; } = 3;
        public int HornsPerBattle { get; private set; } = 1;
        public int LiveEventRewardChestStartLevel { get; private set; }
        public int LiveEventRewardChestLevelTierMultiplier { get; private set; } = 5;
        public int LiveEventRewardChestMaxLevel { get; private set; } = 100;
        public int[] TierLevelRequirements { get; private set; } = [0, 10, 15, 20, 25, 30, 35, 40, 45, 50];
        public int[] TierEnemyStartingLevels { get; private set; } = [2, 6, 10, 14, 18, 22, 26, 30, 34, 38];
        public int NumTiers => TierLevelRequirements.Length;
        public long NextHolidayEventShowTime { get; private set; } = 86400; // seconds

        public int GetRewardTierChestLevel(int tier) =>
            Math.Min(
                LiveEventRewardChestMaxLevel,
                LiveEventRewardChestStartLevel + LiveEventRewardChestLevelTierMultiplier * (tier + 1));

        public int GetScoreRequiredForLeaderboard(int tier, LiveEventData liveEvent) =>
            RewardTierThresholdForLeaderboardEntry.TryGetValue(liveEvent.EventType, out var step)
                ? liveEvent.RewardsPerTier!.ClampedGet(tier).Scores.SafeGet(step)
                : 0;

        public bool QualifiesForLeaderboard(LiveEventProgressResource? progress, LiveEventData liveEvent) =>
            progress?.Tier >= 0
            && RewardTierThresholdForLeaderboardEntry.ContainsKey(liveEvent.EventType)
            && progress.Score >= GetScoreRequiredForLeaderboard(progress.Tier, liveEvent);

        public int GetTierForEvent(Member member)
        {
            var level = member.GetHighestHeroLevel(false);
            return Math.Max(0, Array.FindLastIndex(TierLevelRequirements, required => required <= level));
        }

        /// <summary>Of the best heroes for whom a tier is.</summary>
        public IntRange GetHeroLevels(int tier) => new(Math.Max(1, TierLevelRequirements[tier]),
            tier + 1 < NumTiers ? TierLevelRequirements[tier + 1] - 1 : Inst.MaxHeroLevel);

        /// <summary>The first battle of an event chooses it; until then the hero's level tells.</summary>
        public int FindTier(Member member, LiveEventData liveEvent) =>
            member.GetLiveEventProgress(liveEvent.EventId) is { Tier: >= 0 and var tier } ? tier : GetTierForEvent(member);

        /// <summary>The coins that an enemy of this level may carry.</summary>
        public IntRange GetPurse(int enemyLevel) => EventMinMaxGoldPerTierEnemy.ClampedGet(enemyLevel / LevelsPerPurse);

        /// <summary>Of the active hero, in a row. They count in the own tier only.</summary>
        public int CountVictories(Member member, LiveEventData liveEvent, int tier)
        {
            var progress = tier == FindTier(member, liveEvent) ? member.GetLiveEventProgress(liveEvent.EventId) : null;
            return progress?.GetStandingOf(member.GetActiveHero()).BattlesWon ?? 0;
        }

        /// <summary>How strong the enemies of the hero's next battle there are.</summary>
        public GearScoreData FindEnemies(Member member, LiveEventData liveEvent, int tier) =>
            GearScoreDataManager.BuildDataForLiveEventTier(liveEvent, tier, CountVictories(member, liveEvent, tier));

        /// <summary>What any of them may carry.</summary>
        public IntRange FindPurses(Member member, LiveEventData liveEvent, int tier)
        {
            var levels = FindEnemies(member, liveEvent, tier).EnemyLevels!;
            return new IntRange(GetPurse(levels[0]).Min, GetPurse(levels[^1]).Max);
        }

        /// <summary>The more fight together, the more wait for them.</summary>
        public int GetEnemyCount(LiveEventType type, int playerCount = 1)
        {
            var count = LiveEventEnemyCount[type];
            return playerCount > 1 ? Math.Max(count, playerCount * Inst.Party.LiveEventBattleNumMinionsPerPlayer + 2) : count;
        }

        /// <param name="enemyLevels">Those of the battle, in the order in which they come.</param>
        public int GetMiniBossLevel(int[] enemyLevels, int enemyCount)
        {
            var place = (int)MathF.Round(LiveEventMiniBossIndex * enemyCount);
            return enemyLevels[Math.Clamp(place, 1, enemyLevels.Length) - 1];
        }

        /// <summary>The level of the first enemy in a battle of the tier.</summary>
        public int GetEventBattleTierLevel(int tier) =>
            tier >= 0 && tier < TierLevelRequirements.Length
                ? TierEnemyStartingLevels[tier]
                : throw new ArgumentException($"Invalid Tier {tier}.");
    }
}
