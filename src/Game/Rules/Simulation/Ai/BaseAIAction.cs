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

    public override string ToString() => throw new NotImplementedException();

    /// <summary>Sorts the best moves first. Client and server must sort alike: the order of equal moves decides which
    /// one is taken.</summary>
    public static int SortByWeighting(BaseAIAction a, BaseAIAction b) => throw new NotImplementedException();

    public static T? GetBestMoveFromList<T>(
        IReadOnlyList<T?>? possibleMoves, AISettings.SearchOptionType searchType, RNGoddess rng,
        MathUtility.TweenEaseType fuzzySearchEaseType, float fuzzySearchMinAmount, float fuzzySearchMaxAmount)
        where T : BaseAIAction =>
        throw new NotImplementedException();
}
