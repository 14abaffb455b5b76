/*
 * Holds the weights and delays for moves that the computer chooses, and answers three questions
 * about them: what a special gem is worth, whether auto-play may be switched on, and which
 * settings belong to an AI type. Two type names are reserved for the player's auto-play and the
 * benchmark; other names are looked up in CustomAISettings. The nullable collections may be
 * missing, and each lookup then falls back to a default or to no restriction.
 */
namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>How computer-chosen moves are weighed. Colour arrays go by <see cref="ManaSourceType"/>.</summary>
    public class BattleAIVariables
    {
        /// <summary>
        /// Serves both as the Type of PlayerAISettings and as a case in GetAISettingsFromType,
        /// which needs a constant. As that case is tried first, an entry of this name in
        /// CustomAISettings would not be reached by the lookup; the same holds for the benchmark
        /// name.
        /// </summary>
        const string PLAYER_AI_TYPE_NAME = "PlayerAIDefault";
        const string BENCHMARK_AI_TYPE_NAME = "BenchmarkAIDefault";

        public int FailedMoveAttemptThreshold { get; private set; } = 5;
        public float[] BaseColorWeighting { get; private set; } = [1, 1, 1, 1, 1, 1.15f, 1];
        public float MatchingSpellBonusWeighting { get; private set; } = 0.25f;
        public float MatchingFullSpellBonusWeighting { get; private set; } = 0.05f;
        public float MatchingEnemySpellBonusWeighting { get; private set; } = 0.04f;
        public float LowColorAffinityWeightingMultiplier { get; private set; } = 1.02f;
        public float NormalColorAffinityWeightingMultiplier { get; private set; } = 1;
        public float HighColorAffinityWeightingMultiplier { get; private set; } = 1;
        public float EnemyAIMatchingColorMultiplier { get; private set; } = 1;
        /// <summary>
        /// Departs from BaseColorWeighting only at index 5, where 0.5 stands against 1.15: the
        /// colour that is favoured there is worth half of the others here.
        /// </summary>
        public float[] EnemyBaseColorWeighting { get; private set; } = [1, 1, 1, 1, 1, 0.5f, 1];
        public float Weighting3GemMatch { get; private set; } = 0.7f;
        public float WeightingPerExtraGem { get; private set; } = 0.1f;
        public float WeightingBonusGems { get; private set; } = 0.05f;
        public float WeightingDefaultCustomGem { get; private set; } = 0.06f;
        /// <summary>
        /// Exceptions by gem type. A type without an entry gets WeightingDefaultCustomGem, and so
        /// does each special gem while this is null.
        /// </summary>
        public Dictionary<int, float>? WeightingCustomGem { get; private set; }
        public float MinSpellWeighting { get; private set; } = 0.75f;
        public float MaxSpellWeighting { get; private set; } = 1.5f;
        public float UltimateSpellAddWeighting { get; private set; } = 0.15f;
        public float UltimateSpellLowerMaxIfNotFullWeighting { get; private set; } = 0.75f;
        public float BaseActivateGemWeighting { get; private set; } = 1;
        public float MinActivateGemWeighting { get; private set; } = 0.5f;
        public float MaxActivateGemWeighting { get; private set; } = 1.5f;
        public float DefaultTimeBeforeAIPerformsAction { get; private set; } = 1.5f; // seconds
        public float PlayerInteractionTimeBeforeAIPerformsAction { get; private set; } = 10; // seconds

        public AISettings PlayerAISettings { get; private set; } = new()
        {
            Type = PLAYER_AI_TYPE_NAME,
            MinTurnTime = 0.95f,
            MaxTurnTime = 1.35f,
            TurnTimeEaseType = MathUtility.TweenEaseType.easeInOutQuad,
            MinSwapsPerTurn = -1,
            MaxSwapsPerTurn = -1,
            GemWeightingType = AISettings.GemWeightingTypes.PrioritizeColorsAndEnemy,
            SearchType = AISettings.SearchOptionType.FuzzySearch,
            FuzzySearchMinAmount = -0.45f,
            FuzzySearchMaxAmount = 0.45f,
            ReviveOption = AISettings.ReviveOptions.LetPlayerDecide,
            AltarOption = AISettings.AltarSelectOptions.LetPlayerDecide,
            ConsumableOption = AISettings.ConsumableSelectOptions.LetPlayerDecide,
            ActionWeightingModifications = new() { ["Spell"] = 0.3f, ["ActivateGem"] = 0.275f },
        };

        /// <summary>
        /// Sets nothing but the name, so the benchmark runs on the defaults of AISettings.
        /// </summary>
        public AISettings BenchmarkAISettings { get; private set; } = new() { Type = BENCHMARK_AI_TYPE_NAME };
        /// <summary>
        /// An entry found here wins over the default settings that a caller of
        /// GetAISettingsFromType passes in. That holds for the name "Default" as well.
        /// </summary>
        public Dictionary<string, AISettings>? CustomAISettings { get; private set; } = new() { ["Default"] = new() };

        /// <summary>
        /// Null or an empty list blocks no mode.
        /// </summary>
        public List<BattleData.Type>? AutoPlayBlockedModes { get; private set; } =
            [BattleData.Type.PvP, BattleData.Type.PvPInterception, BattleData.Type.Tutorial];

        public bool AutoPlayBlockedCoOp { get; private set; } = true;

        /// <summary>What a special gem of the type adds to the score of a match.</summary>
        public float GetCustomGemWeighting(int gemType)
        {
            // Ordinary gems have the values below BaseGemTypeCount and add nothing here.
            if (gemType < (int)GemColor.BaseGemTypeCount) return 0;
            // The comparison with true covers the missing dictionary, where the call yields null
            // and not false. By default a special gem therefore adds 0.06.
            return WeightingCustomGem?.TryGetValue(gemType, out var weighting) == true
                ? weighting
                : WeightingDefaultCustomGem;
        }

        /// <summary>
        /// The two blocks work independently: PvP is refused even when played alone, and co-op is
        /// refused in any mode while AutoPlayBlockedCoOp is set. Comparing with true makes a null
        /// list count as not blocking.
        /// </summary>
        public bool CanEnableAutoPlay(BattleData.Type battleType, bool isCoOp) =>
            AutoPlayBlockedModes?.Contains(battleType) != true && !(isCoOp && AutoPlayBlockedCoOp);

        /// <summary>The settings of that name, else the given ones, else new default ones.</summary>
        public AISettings GetAISettingsFromType(string type, AISettings? defaultSettings = null) =>
            type switch
            {
                PLAYER_AI_TYPE_NAME => PlayerAISettings,
                BENCHMARK_AI_TYPE_NAME => BenchmarkAISettings,
                _ => CustomAISettings?.GetValueOrDefault(type) ?? defaultSettings ?? new(),
            };
    }
}
