namespace Ostrevan;

/// <summary>A board on which the player plays against the clock; enemies still count moves.</summary>
public class PuzzleBoardTimed : PuzzleBoard
{
    /// <summary>How later moves of a turn extend its time.</summary>
    public enum TimerType
    {
        Mechanical = 0,
        Exponential = 1,
    }

    public PuzzleBoardTimed(PuzzleGame puzzleGame) : base(puzzleGame)
    {
    }

    public PuzzleBoardTimed(PuzzleGame puzzleGame, Data gameData) : base(puzzleGame, gameData)
    {
    }

    /// <summary>The player's deadline in milliseconds since 1970; the largest number while it is open.</summary>
    public long EndTurnDateMs { get; private set; } = long.MaxValue;

    public long EndTurnGracePeriod { get; private set; }

    public float GetBasePlayerMoveTime(float characterSpeedValue) => BasePlayerMoveTime + characterSpeedValue;

    public override bool ShouldTurnEnd(int characterId, bool ignoreHasPotentialMatch)
    {
        if (!PuzzleGame.IsPlayerId(characterId)) return base.ShouldTurnEnd(characterId, ignoreHasPotentialMatch);
        var hasMove = HasPotentialMatch();
        return Utc.GetDateMs() >= EndTurnDateMs + EndTurnGracePeriod || !ignoreHasPotentialMatch && !hasMove;
    }

    public override void ResetMoveCounter(int characterId, int characterSpeed)
    {
        if (!PuzzleGame.IsPlayerId(characterId))
        {
            base.ResetMoveCounter(characterId, characterSpeed);
            return;
        }
        MoveCounters[characterId] = 0;
        EndTurnGracePeriod = Variables.EndTurnGracePeriodMs;
        OpenTurn();
    }

    /// <summary>Time begins to run with the next move. What has passed does not count, as when the player could not be there.</summary>
    public void OpenTurn() => EndTurnDateMs = long.MaxValue - EndTurnGracePeriod;

    public override void AddExtraMoves(int characterId, int extraMoveCount)
    {
        if (!PuzzleGame.IsPlayerId(characterId)) base.AddExtraMoves(characterId, extraMoveCount);
    }

    public override void UseAction(int characterId, int actionCost, float characterSpeedValue)
    {
        if (!PuzzleGame.IsPlayerId(characterId))
        {
            base.UseAction(characterId, actionCost, characterSpeedValue);
            return;
        }
        if (actionCost <= 0) return;
        var movesMade = MoveCounters[characterId];
        var now = Utc.GetDateMs();

        // Whoever comes back in the middle of a turn has no deadline yet, as before the first move.
        if (movesMade == 0 || EndTurnDateMs >= long.MaxValue - Variables.EndTurnGracePeriodMs)
            EndTurnDateMs = now + (long)(GetBasePlayerMoveTime(characterSpeedValue) * 1000);
        else if (EndTurnDateMs >= now) ExtendTurn(movesMade, characterSpeedValue);
        MoveCounters[characterId] = movesMade + 1;
    }

    public override void UseAIAction(int characterId, int actionCost, float characterSpeedValue) =>
        base.UseAction(characterId, actionCost, characterSpeedValue);

    void ExtendTurn(int movesMade, float speed)
    {
        var now = Utc.GetDateMs();
        var moveTime = BasePlayerMoveTime;
        switch (Variables.PuzzleBoardTimerBehaviour)
        {
            case TimerType.Exponential:
                var share = PlayerSubsequentMoveTimeValues.SafeGet(0) / movesMade;
                EndTurnDateMs = Math.Max(EndTurnDateMs, now + (long)((moveTime + speed) * share * 1000));
                break;
            case TimerType.Mechanical:
                var time = PlayerSubsequentMoveTimeValues.SafeGet(movesMade - 1);
                var bonus = (long)Math.Round((double)((time + time * speed) * 1000));
                var limit = now + (long)((Variables.CharacterStats.SpeedCap / 100f + moveTime) * 1000);
                EndTurnDateMs = Math.Min(EndTurnDateMs + bonus, limit);
                break;
        }
    }

    public override void UndoLastSwap(out PuzzleBoardActionSwapGems? lastSwap, out List<int>? newLockedGemIds) =>
        throw new NotSupportedException("Undoing gem swaps is not supported in Timed PuzzleBoards!");
}
