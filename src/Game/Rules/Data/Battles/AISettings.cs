using System.Runtime.Serialization;

namespace Ostrevan;

/// <summary>How a computer-controlled side of a battle plays. It draws its random numbers from its own
/// generator.</summary>
public class AISettings
{
    public enum SearchOptionType
    {
        First = 0,
        Best = 1,
        FuzzySearch = 2,
        CompletelyRandom = 3,
        RandomSearchType = 4,
        Count = 5,
    }

    public enum GemWeightingTypes
    {
        NoWeighting = 0,
        PrioritizeColors = 1,
        PrioritizeColorsAndEnemy = 2,
        Custom = 3,
        Count = 4,
    }

    public enum ReviveOptions
    {
        AlwaysRevive = 0,
        AlwaysReviveNoGemLetPlayerDecide = 1,
        NeverRevive = 2,
        LetPlayerDecide = 3,
        Count = 4,
    }

    public enum AltarSelectOptions
    {
        PickBestAltar = 0,
        PickRandomAltar = 1,
        LetPlayerDecide = 2,
        Count = 3,
    }

    public enum ConsumableSelectOptions
    {
        NoConsumables = 0,
        LetPlayerDecide = 1,
        Count = 2,
    }

    public string? Type = "Custom";

    [IgnoreDataMember]
    public RNGoddess RNG { get; private set; } = new(RNGoddess.Algorithm.MersenneTwister, reseed: false);

    /// <summary>Seconds before the side acts.</summary>
    public float MinTurnTime = 0.95f;
    public float MaxTurnTime = 1.35f;
    public MathUtility.TweenEaseType TurnTimeEaseType = MathUtility.TweenEaseType.None;
    public int MinSwapsPerTurn = -1;
    public int MaxSwapsPerTurn = -1;
    public MathUtility.TweenEaseType SwapsPerTurnEaseType = MathUtility.TweenEaseType.None;
    public GemWeightingTypes GemWeightingType;
    public List<float>? OverrideColorWeightings;
    public SearchOptionType SearchType = SearchOptionType.FuzzySearch;
    public MathUtility.TweenEaseType FuzzySearchEaseType = MathUtility.TweenEaseType.None;
    public float FuzzySearchMinAmount = -1.25f;
    public float FuzzySearchMaxAmount = 1.25f;
    public ReviveOptions ReviveOption = ReviveOptions.LetPlayerDecide;
    public AltarSelectOptions AltarOption = AltarSelectOptions.LetPlayerDecide;
    public ConsumableSelectOptions ConsumableOption = ConsumableSelectOptions.LetPlayerDecide;

    /// <summary>By the name of a <see cref="BaseAIAction.ActionType"/>.</summary>
    public Dictionary<string, float>? ActionWeightingModifications;

    public void SetRNG(RNGoddess? rng) => RNG = rng ?? RNG;

    public float GetTurnTime() => Draw(RNG, TurnTimeEaseType, MinTurnTime, MaxTurnTime);

    /// <summary>The largest number where there is no limit.</summary>
    public int GetSwapsPerTurn()
    {
        var swaps = (int)MathF.Round(Draw(RNG, SwapsPerTurnEaseType, MinSwapsPerTurn, MaxSwapsPerTurn));
        return swaps < 1 ? int.MaxValue : swaps;
    }

    public float GetFuzzySearchAmount() =>
        GetFuzzySearchAmount(RNG, FuzzySearchEaseType, FuzzySearchMinAmount, FuzzySearchMaxAmount);

    public static float GetFuzzySearchAmount(
        RNGoddess rng, MathUtility.TweenEaseType fuzzySearchEaseType, float minAmount, float maxAmount) =>
        Draw(rng, fuzzySearchEaseType, minAmount, maxAmount);

    static float Draw(RNGoddess rng, MathUtility.TweenEaseType easeType, float min, float max) =>
        MathUtility.Lerp(min, max, MathUtility.ApplyTween(easeType, rng.rand()));

    public void AddWeightingOverrideForAciton(string? actionType, float weighting)
    {
        if (!string.IsNullOrEmpty(actionType))
            (ActionWeightingModifications ??= [])[actionType] = weighting;
    }

    public void AddWeightingOverrideForAciton(BaseAIAction checkAction, float weighting) =>
        AddWeightingOverrideForAciton(checkAction.Type.ToString(), weighting);

    public float GetWeightingOverrideForType(string actionType) =>
        ActionWeightingModifications?.GetValueOrDefault(actionType) ?? 0;

    public float GetWeightingOverrideForAciton(BaseAIAction? checkAction) =>
        checkAction == null ? 0 : GetWeightingOverrideForType(checkAction.Type.ToString());
}
