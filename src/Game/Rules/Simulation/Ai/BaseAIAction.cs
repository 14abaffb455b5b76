using System.Globalization;
using System.Text;

namespace Ostrevan;

/// <summary>Something that a computer-controlled side of a battle may do next.</summary>
public abstract class BaseAIAction
{
    public enum ActionType
    {
        GemMatch = 0,
        Spell = 1,
        ActivateGem = 2,
        TargetSpell = 3,
        CancelSpell = 4,
        AltarSelect = 5,
        RevivePlayer = 6,
        UseConsumable = 7,
        EndTurn = 8,
        Count = 9,
    }

    /// <summary>Higher is better.</summary>
    public float Weighting;
    public int CharacterId;

    protected BaseAIAction()
    {
    }

    protected BaseAIAction(int characterId) => CharacterId = characterId;

    public abstract ActionType Type { get; }

    public abstract void CalculateWeighting(BattleGame battleGame);

    /// <summary>Queues what the move does.</summary>
    public abstract bool PerformAction(BattleInstance battleInstance, BattleGame battleGame);

    public virtual void OverrideAISettingsWeighting(AISettings? settings) =>
        Weighting += settings?.GetWeightingOverrideForAciton(this) ?? 0;

    /// <summary>The name of the kind and every field and property, for developers.</summary>
    public override string ToString()
    {
        var text = new StringBuilder(GetType().Name);
        foreach (var field in GetType().GetFields()) Append(field.Name, field.GetValue(this));
        foreach (var property in GetType().GetProperties()) Append(property.Name, property.GetValue(this));
        return text.ToString();

        void Append(string name, object? value) =>
            text.Append(CultureInfo.InvariantCulture, $" {name}: {value ?? "null"}");
    }

    /// <summary>Sorts the best moves first. Client and server must sort alike: the order of equal moves decides which
    /// one is taken.</summary>
    public static int SortByWeighting(BaseAIAction a, BaseAIAction b)
    {
        var order = b.Weighting.CompareTo(a.Weighting);
        return order != 0 ? order : string.CompareOrdinal(b.GetType().Name, a.GetType().Name);
    }

    /// <summary>What there was to choose from, for developers.</summary>
    public static string OutputActions<T>(IReadOnlyCollection<T?>? possibleActions) where T : BaseAIAction
    {
        if (possibleActions is not { Count: > 0 }) return "No Actions have been provided!";
        var lines = possibleActions.Select((action, i) => $"\n{i + 1}. {action?.ToString() ?? "null Action found. This shouldn't happen"}");
        return $"Found {possibleActions.Count} Actions to use{string.Concat(lines)}\nEND";
    }

    public static T? GetBestMoveFromList<T>(
        IReadOnlyList<T?>? possibleMoves, AISettings.SearchOptionType searchType, RNGoddess rng,
        MathUtility.TweenEaseType fuzzySearchEaseType, float fuzzySearchMinAmount, float fuzzySearchMaxAmount)
        where T : BaseAIAction
    {
        if (possibleMoves is not { Count: > 0 }) return null;
        switch (searchType)
        {
            case AISettings.SearchOptionType.First:
                return possibleMoves[0];
            case AISettings.SearchOptionType.Best:
                return GetBest(possibleMoves, rng);
            case AISettings.SearchOptionType.FuzzySearch:
                return GetFuzzyBest(
                    possibleMoves, rng, fuzzySearchEaseType, fuzzySearchMinAmount, fuzzySearchMaxAmount);
            case AISettings.SearchOptionType.CompletelyRandom:
                return possibleMoves[rng.Range(0, possibleMoves.Count)];
            case AISettings.SearchOptionType.RandomSearchType:
                return GetBestMoveFromList(
                    possibleMoves, (AISettings.SearchOptionType)rng.Range(0, (int)AISettings.SearchOptionType.Count),
                    rng, fuzzySearchEaseType, fuzzySearchMinAmount, fuzzySearchMaxAmount);
            default:
                Debug.LogError(
                    $"Unable to find SearchOptionType '{searchType}'. Defaulting to First, but we should fix this!");
                return possibleMoves[0];
        }
    }

    /// <summary>A coin decides between equals; only then does it cost a draw.</summary>
    static T? GetBest<T>(IReadOnlyList<T?> moves, RNGoddess rng) where T : BaseAIAction
    {
        T? best = null;
        float bestWeighting = int.MinValue;
        foreach (var move in moves)
        {
            if (move == null || move.Weighting < bestWeighting) continue;
            if (move.Weighting == bestWeighting && rng.rand() < 0.5f) continue;
            best = move;
            bestWeighting = move.Weighting;
        }
        return best;
    }

    /// <summary>Every move costs one draw, which may raise it above the best so far: a wide range leads down to the worst.</summary>
    static T? GetFuzzyBest<T>(
        IReadOnlyList<T?> moves, RNGoddess rng, MathUtility.TweenEaseType easeType, float minAmount, float maxAmount)
        where T : BaseAIAction
    {
        T? best = null;
        float bestWeighting = int.MinValue;
        foreach (var move in moves)
        {
            if (move == null) continue;
            var fuzz = AISettings.GetFuzzySearchAmount(rng, easeType, minAmount, maxAmount);
            if (move.Weighting + fuzz <= bestWeighting) continue;
            best = move;
            bestWeighting = move.Weighting;
        }
        return best;
    }
}
