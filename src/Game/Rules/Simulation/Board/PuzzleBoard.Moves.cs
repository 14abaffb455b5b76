namespace Ostrevan;

// How many moves a character has.
public abstract partial class PuzzleBoard
{
    public virtual bool ShouldTurnEnd(int characterId, bool ignoreHasPotentialMatch) =>
        MoveCounters[characterId] < 1 || !ignoreHasPotentialMatch && !HasPotentialMatch();

    /// <summary>Begins a turn.</summary>
    public virtual void ResetMoveCounter(int characterId, int characterSpeed)
    {
        MoveCounters[characterId] = GetMovesOfNextTurn(characterId, characterSpeed);
        ExtraMoves[characterId] = 0;
        ClearMoveUndoStack();
    }

    /// <summary>Moves that are left over count only when they are more than the character gets anyway.</summary>
    public int GetMovesOfNextTurn(int characterId, int characterSpeed) => MathUtility.Clamp(
        Math.Max(MoveCounters.GetValueOrDefault(characterId), GetBaseCharacterActionPoints(characterSpeed))
            + ExtraMoves.GetValueOrDefault(characterId), MinAPPerTurn, MaxAPPerTurn);

    /// <summary>They count from the character's next turn on.</summary>
    public virtual void AddExtraMoves(int characterId, int extraMoveCount) =>
        ExtraMoves[characterId] = Math.Min(ExtraMoves[characterId] + extraMoveCount, 99);

    public virtual void UseAction(int characterId, int actionCost, float characterSpeedValue)
    {
        var left = MoveCounters[characterId];
        if (left < actionCost)
            Debug.LogWarning(
                $"Not enough action points remaining to do this action! Cost is {actionCost} actions, and we have "
                + $"{left} actions remaining. Should we break out?\n{PuzzleGame.GetGameDebugInfo()}");
        MoveCounters[characterId] = left - Math.Max(actionCost, 0);
    }

    public virtual void UseAIAction(int characterId, int actionCost, float characterSpeedValue) =>
        UseAction(characterId, actionCost, characterSpeedValue);

    public virtual int GetBaseCharacterActionPoints(int speed) => Math.Max(GetAPFromSpeed(speed), MinAPPerTurn);

    /// <summary>One more move for each threshold that the speed reaches.</summary>
    public int GetAPFromSpeed(float speed)
    {
        var passed = 0;
        while (passed < SpeedRequiredPerAP.Length && speed >= SpeedRequiredPerAP[passed]) passed++;
        return Math.Max(BaseMovesPerTurn, 0) + passed;
    }
}
